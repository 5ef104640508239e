namespace Morvex;

/// <summary>The president chooses the guild's emblem, and buys new ones for it.</summary>
public sealed class WindowSelectBadge : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "WindowSelectBadge.prefab";

    public FirmBadge _FirmBadge;
    public FirmBadgeCell TmpCell;

    readonly List<FirmBadgeCell> _toggles = [];
    int selected;

    public static void Open() => UIManager.Instance?.OpenWindow<WindowSelectBadge>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<WindowSelectBadge>();

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    public void OnWindowOpen()
    {
        if (Me.SelfFirmInfo is not { } firm)
            return;
        ClientNotifier.Instance.Bind(this);
        _FirmBadge.Show(firm);
        var rows = ConfigCache.FirmEmblemSourceArray;
        for (int i = 0; i < rows.Length; i++)
            SystemUIHelper.GetObj(i, _toggles, TmpCell).UpdateCell(this, rows[i]);
        SystemUIHelper.HideOtherObj(rows.Length, _toggles);
        UpdateShow(firm.BadgeCenter);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    public void UpdateShow(int emblem)
    {
        selected = FirmBadge.EmblemOf(emblem).SourceID;
        foreach (var cell in _toggles)
            cell.DoSelect(cell.Emblem == selected);
        ChangeCenter(selected);
    }

    public void ChangeCenter(int emblem) => _FirmBadge.SetCenter(emblem);

    [Observer(GameLogType.GetNewFirmBadge)]
    public void GetNewFirmBadge(GameEvent e) => UpdateShow(e.Get<int>(0));

    public void OnClickConfirm()
    {
        if (Me.SelfFirmInfo is { } firm && firm.BadgeCenter != selected)
        {
            Me.SetFirmBadgeCenter(selected);
            Netware.Instance.RequestSetFirmBadgeCenter(selected);
        }
        CloseMe();
    }
}

public sealed class FirmBadgeCell : Component
{
    /// <summary>Scale of a locked emblem, which leaves room for the level above it.</summary>
    const float LockedSize = 0.66f;

    public Image BadgeIcon;
    public SceneObject SelectedFlag,
        LockedGroup,
        PriceGroup;
    public Text LockInfo,
        Price;

    WindowSelectBadge pNode;
    FirmEmblemSource _src;
    bool LevelLocked,
        NeedBuy,
        askbuy;

    public int Emblem => _src.SourceID;

    bool Exist => !LevelLocked && !NeedBuy;

    public void UpdateCell(WindowSelectBadge window, FirmEmblemSource row)
    {
        (pNode, _src, askbuy) = (window, row, false);
        SystemUIHelper.UpdateSpriteAsync(BadgeIcon, row.Icon);
        (LockInfo.Value, Price.Value) = (MultiStringHelper.Format("Firm_BadgeLocked", row.FirmLevel + 1), $"{row.Currency}");
        CheckStatus();
    }

    public void CheckStatus()
    {
        if (Me.SelfFirmInfo is not { } firm)
            return;
        LockedGroup.Active = LevelLocked = firm.Level < _src.FirmLevel;
        PriceGroup.Active = NeedBuy = firm.MustBuy(_src);
        BadgeIcon.Transform.LocalScale = Vector3.One * (LevelLocked ? LockedSize : 1);
    }

    public void DoSelect(bool select)
    {
        (SelectedFlag.Active, askbuy) = (select, false);
        if (select && !Exist)
            CheckStatus();
    }

    public void CellClick()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (Exist)
            pNode.UpdateShow(Emblem);
        else if (!LevelLocked && !askbuy)
        {
            askbuy = true;
            SystemUIHelper.CreateCostGemConfirm(_src.Currency, Words("Firm_PurchaseBadgeConfirm"), null, Buy);
        }
    }

    void Buy()
    {
        if (Me.ChangeCurrency(-_src.Currency, GainSource.BuyFirmBadge))
            Netware.Instance.RequestBuyFirmBadge(Emblem);
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }
}
