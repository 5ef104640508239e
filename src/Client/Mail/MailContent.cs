namespace Morvex;

/// <summary>The selected letter with its attachments.</summary>
public sealed class MailContent : Component
{
    public Text Title,
        sendtime,
        ExpertTime,
        DescInfo;
    public MailAttachment TmpCell;
    public Button GetButton,
        DelButton;
    public SceneObject Attachments;

    readonly List<MailAttachment> Cells = [];

    /// <summary>IDs of mails whose attachments were requested. The popup opens when the server confirms that they are taken.</summary>
    readonly HashSet<int> taking = [];
    MailInfo? MyMail;
    WindowWarning? warningitemobj;

    public void UpdateShow(int mailID)
    {
        CloseQuestion();
        if (MyMail?.MailID != mailID)
            Object.GetAllBelow<ScrollView>().ForEach(static view => view.Offset = default);
        if ((MyMail = Me.GetMail(mailID)) is not { Content.AttachedList: var attached } mail)
            return;
        for (int i = 0; i < attached.Count; i++)
            SystemUIHelper.GetObj(i, Cells, TmpCell).UpdateShow(attached[i], mail);
        SystemUIHelper.HideOtherObj(attached.Count, Cells);
        Attachments.Active = attached.Count > 0;
        (Title.Value, sendtime.Value) = (mail.Content.Title, PanelMail.DateOf(mail.ValidTimeInLocal));
        DescInfo.Value = MultiStringHelper.ProcessText(mail.Content.Content);
        ExpertTime.Value = MultiStringHelper.Format("Mail_DateLimit", DeviceClock.Instance.ToLocal(mail.ExpiredTime));
        if (!mail.HaveRead)
            Netware.Instance.RequestMailRead(mailID);
        GetButton.Interactable = true;
        GetButton.Object.Active = attached.Count > 0 && !mail.HaveRecvAttached;
        DelButton.Object.Active = !GetButton.Object.Active;
    }

    public void MailUpdate(MailInfo mail)
    {
        if (mail.MailID == MyMail?.MailID)
            UpdateShow(mail.MailID);
        if (mail.HaveRecvAttached && taking.Remove(mail.MailID))
            GetItem.Open([.. mail.Content.AttachedList.Where(IsPresented)], closetb: false, maintask: false, null);
    }

    /// <summary>True if the popup shows this reward. Others have windows of their own, or no picture.</summary>
    static bool IsPresented(GamerCommand reward) => GamerCommandHelper.IsAddEquipment(reward.Type) || RewardIcon.IsCounted(reward.Type);

    public void RecieveAttech()
    {
        if (MyMail is not { IsAttachedListNullOrEmpty: false, HaveRecvAttached: false } mail)
            return;
        GetButton.Interactable = false;
        taking.Add(mail.MailID);
        Netware.Instance.RequestMailAttachment(mail.MailID);
    }

    /// <summary>Asks first, and then deletes the mail that was shown at that time, even if others have arrived meanwhile.</summary>
    public void DeleteMail()
    {
        if (MyMail is not { MailID: var id })
            return;
        SystemUIHelper.CreateWarning(
            Words("Mail_DelConfirm"),
            "",
            true,
            () => warningitemobj = null,
            Delete,
            onloaded: question =>
            {
                warningitemobj = question;
                WindowWarning.AboutLoss(question);
            }
        );

        void Delete()
        {
            warningitemobj = null;
            Netware.Instance.RequestDeleteMail(id);
            Me.RemoveMail(id);
        }
    }

    public void CloseQuestion()
    {
        warningitemobj.Live()?.CloseWarning();
        warningitemobj = null;
    }
}

public sealed class MailAttachment : Component
{
    public Image BG,
        BpBG,
        ItemIcon;
    public Text Count;
    public SceneObject recvedFlag;
    public Vector2 RewardSetSize = new(64);

    public void UpdateShow(GamerCommand reward, MailInfo mail)
    {
        recvedFlag.Active = mail.HaveRecvAttached;
        SystemUIHelper.ProcessEventReward(reward, ItemIcon, Count, RewardSetSize);
        BpBG.Object.Active = reward.Type == GamerCommandType.Unlock_Blueprints;
        if (BpBG.Object.Active)
            SystemUIHelper.UpdateSpriteAsync(BpBG, IconPath.getBluePrintsQualityBG(GamerCommandHelper.GetUnlockBlueprintsQuality(reward)));
        var piece = GamerCommandHelper.IsAddEquipment(reward.Type) ? GamerCommandHelper.GetRewardEquipmentSource(reward) : null;
        var quality = piece == null ? Quality.Common : GamerCommandHelper.GetRewardEquipmentQuality(reward);
        SystemUIHelper.UpdateSpriteAsync(BG, IconPath.getEquipmentQualityBG(quality, piece is { CantSale: true }));
    }

    public void Recieved() => recvedFlag.Active = true;
}
