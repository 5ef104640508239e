namespace Morvex;

/// <summary>One appeal: who asks for what, how far it has come, and what the player can do for it.</summary>
public sealed class FirmOrderAppealsCell : Component
{
    public AppealMember Member;
    public EquipmentTile Tile;
    public ItemSetNotForSale ISNFS;
    public Countdown CellMemberTimeLine;
    public Text ItemName,
        ItemInBagCount,
        HaveSubmit,
        WillRewardCredit;
    public ProgressBar MineOrderProcess;
    public SceneObject rewardgroup,
        submitbtn;
    public Button buildbtn;

    /// <summary>True for the player's own appeal. It has no buttons to submit or craft, because the order's own page has them.</summary>
    public bool isMineOrderCell;

    readonly TickSlot BuffTicks = new();
    FirmLegionOrderAppeal? mAppeal;
    PanelDingdan pNode;

    EquipmentKey cKey => mAppeal!.PurchaseItem.Key;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        BuffTicks.Stop();
    }

    public void InitCell(FirmLegionOrderAppeal appeal, PanelDingdan tab)
    {
        (mAppeal, pNode) = (appeal, tab);
        Member.Show(appeal.OrderAppealInfo.UserID);
        Tile.Show(cKey);
        ItemName.Value = MultiStringHelper.EquipName(cKey.DataID);
        WillRewardCredit.Value = $"+{GameFormula.ConvertCreditPointByID(cKey.DataID, 1)}";
        ShowCounts(appeal);
    }

    /// <summary>Updates the counts, or removes the appeal from the list if it is full, expired or withdrawn.</summary>
    public void UpdateDefaultSubmitCount()
    {
        if (mAppeal is not { OrderAppealInfo: var who })
            return;
        mAppeal = Me.GetAppealOrder(who.UserID, who.LegionID);
        if (mAppeal is { Missing: > 0 } && mAppeal.SubmitDeadline > SystemClock.UtcNow)
            ShowCounts(mAppeal);
        else
        {
            Object.Active = false;
            pNode.DoUpdateOrderList();
        }
    }

    void ShowCounts(FirmLegionOrderAppeal appeal)
    {
        int Mymaxcount = HandIn.Held(cKey);
        CellMemberTimeLine.CountTo(appeal.SubmitDeadline, UpdateDefaultSubmitCount);
        MineOrderProcess.ShowShare(HaveSubmit, appeal.PurchaseItem.SubmittedCount, appeal.PurchaseCount);
        ISNFS.InitItem(cKey.DataID);
        ItemInBagCount.Value = $"{Mymaxcount}";
        (submitbtn.Active, buildbtn.Object.Active, rewardgroup.Active) = (
            !isMineOrderCell && Mymaxcount > 0,
            !isMineOrderCell && Mymaxcount == 0,
            !isMineOrderCell
        );
        CheckCraft();
    }

    /// <summary>Dulls the craft button while something is missing, and checks again when the first bonus runs out.</summary>
    void CheckCraft()
    {
        var check = HandIn.Check(cKey);
        buildbtn.Style = check.CanProduct && HandIn.HasSlot(check) && !check.NormalChecker.LackStuff ? "button.other" : "button.dull";
        BuffTicks.Stop();
        var running = check
            .GetNormal_Buffer.Values.OfType<BufferInfo>()
            .Where(bonus => bonus.EndTime > SystemClock.UtcNow && bonus.EndTime < DateTime.MaxValue);
        if (running.MinBy(bonus => bonus.EndTime) is { } first)
            BuffTicks.At(first.EndTime, UpdateDefaultSubmitCount);
    }

    [
        Observer(GameLogType.OneCellSubmitValueChanged),
        Observer(GameLogType.InventoryUpdate),
        Observer(GameLogType.GatherProduceDoneEquipment)
    ]
    [
        Observer(GameLogType.EquipLockForSaleChanged),
        Observer(GameLogType.GotNewBlueprints),
        Observer(GameLogType.RefreshUIResource),
        Observer(GameLogType.RefreshUISpecResource)
    ]
    public void Refresh(GameEvent e) => UpdateDefaultSubmitCount();

    public void DoSubmit() => SingleItemSubmitPanel.Open(mAppeal!);

    public void ClickBuild() => HandIn.OpenBuildPanel(cKey);

    public void ShowOtherHelpers() => pNode.ShowHelperPanel(mAppeal!);

    public void ShowEquipInfo() => SubmitEquipmentShowPanel.Open(cKey.DataID, cKey.eQuality, showNFS: true);
}
