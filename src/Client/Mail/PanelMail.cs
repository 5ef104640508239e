namespace Morvex;

/// <summary>The mailbox: all letters, newest first, and the selected one.</summary>
public sealed class PanelMail : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Mail/Panel_Mail.prefab";

    public MailCell tmpCell;
    public MailContent theMailContent;
    public SceneObject EmptyList,
        Letters;

    readonly List<MailCell> Cells = [];

    public static void Open(Action<SceneObject>? act = null) => UIManager.Instance?.OpenWindow<PanelMail>(PrefabFile, root =>
        {
            root.Get<PanelMail>()!.UpdateShow();
            act?.Invoke(root);
        });

    public void CloseMe() => UIManager.TryCloseWindow<PanelMail>();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        ClientNotifier.Instance.Bind(this);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        theMailContent.CloseQuestion();
    }

    [Observer(GameLogType.MailListUpdated)]
    public void MailListUpdated(GameEvent e) => UpdateShow();

    [Observer(GameLogType.MailUpdate)]
    public void MailUpdate(GameEvent e)
    {
        if (e.Get<MailInfo>(0) is not { } mail)
            return;
        Cells.Find(cell => cell.MailID == mail.MailID)?.ShowMarks(mail);
        theMailContent.MailUpdate(mail);
    }

    void UpdateShow()
    {
        var mails = Me.Mails;
        mails.Sort((a, b) => (b.ValidTime, b.MailID).CompareTo((a.ValidTime, a.MailID)));
        for (int i = 0; i < mails.Count; i++)
            SystemUIHelper.GetObj(i, Cells, tmpCell).UpdateShow(this, mails[i]);
        SystemUIHelper.HideOtherObj(mails.Count, Cells);
        (EmptyList.Active, Letters.Active) = (mails.Count == 0, mails.Count > 0);
        if (mails.Count > 0)
            Select(mails[0].MailID);
        else
            theMailContent.CloseQuestion();
    }

    public void Select(int mailID)
    {
        foreach (var cell in Cells)
            cell.ShowSelected(cell.MailID == mailID);
        theMailContent.UpdateShow(mailID);
    }

    public static string DateOf(DateTime local) => local.ToString(Words("Mail_DateForm"));
}

/// <summary>A letter in the list.</summary>
public sealed class MailCell : Component
{
    public SceneObject SelectedBG,
        OpenedFlag,
        UnOpenFlag,
        WithGift;
    public Text TimeFlag,
        Name;

    readonly TickSlot tickexpert = new();
    PanelMail pNode;

    [NotCopied]
    public int MailID { get; private set; }

    protected override void OnDestroy() => tickexpert.Stop();

    public void UpdateShow(PanelMail window, MailInfo mail)
    {
        (pNode, MailID) = (window, mail.MailID);
        (TimeFlag.Value, Name.Value) = (PanelMail.DateOf(mail.ValidTimeInLocal), mail.Content.Title);
        ShowMarks(mail);
        tickexpert.Stop();
        if (mail.ExpiredTime > SystemClock.UtcNow)
            tickexpert.At(mail.ExpiredTime, () => Gamer.Maybe?.RemoveMail(mail.MailID));
    }

    public void ShowMarks(MailInfo mail)
    {
        (OpenedFlag.Active, UnOpenFlag.Active, WithGift.Active) = (mail.IsOpened, !mail.IsOpened, !mail.IsAttachedListNullOrEmpty);
        SystemUIHelper.SetGray(WithGift.Get<Image>()!, mail.HaveRecvAttached);
    }

    public void ShowSelected(bool selected) => SelectedBG.Active = selected;

    public void SelectMe() => pNode.Select(MailID);
}
