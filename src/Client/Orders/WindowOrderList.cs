/*
 * Lists the configured stores and tells when the next order can come, or why no time can be given.
 * Opening the window binds it to ClientNotifier, and closing it unbinds it; in between, events and
 * the end of the countdown bring it up to date. Obstacle decides between reason and time, and
 * CheckNextTime shows the result. The window is opened from the notice board, whose click handler
 * first checks that the player has a Mall.
 */
namespace Morvex;

/// <summary>All stores, including locked ones, and when the next order can come.</summary>
public sealed class WindowOrderList : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Window_OrderList.prefab";

    public script_Template_OrderListCell TMP;
    public SceneObject InfoDescPanel,
        SlotForNewOrder;
    public Text info1,
        info2,
        NoSlotForNewOrder;
    public Countdown TimeCDText;

    readonly List<script_Template_OrderListCell> CellList = [];

    public static void Open(Action<SceneObject>? onloaded = null) => UIManager.Instance?.OpenWindow<WindowOrderList>(PrefabFile, onloaded);

    public static void Close()
    {
        // Without an open window there is nothing to close, and the building focus must not be
        // reset either.
        if (UIManager.TryGetWindow<WindowOrderList>() == null)
            return;
        UIManager.TryCloseWindow<WindowOrderList>();
        ClientNotifier.Instance.NotifyAll(GameLogType.ResetBuildingFocus);
    }

    public void Close_BtnOnClick() => Close();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        ClientNotifier.Instance.Bind(this);
        CloseDescPanle();
        // The handler doesn't read its event, so an empty one is enough for the first fill.
        UpdateNextStoreOrderAssignTime(new());
        Me.DoUIGuideCheck(TeachUIConditions.NpcStoreDataInfo);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Updates the stores and the time until the next order. Also called when an order comes while the window is open.</summary>
    [Observer(GameLogType.UpdateNextStoreOrderAssignTime)]
    [Observer(GameLogType.StoreOrderFavorChange)]
    public void UpdateNextStoreOrderAssignTime(GameEvent e)
    {
        InitScrollView();
        CheckNextTime();
    }

    void InitScrollView() =>
        SystemUIHelper.FillCells(ConfigCache.StoreOrderConfig.Orders, CellList, TMP, (cell, row) =>
            cell.UpdateData(row, Me.GetStoreOrder(row.SourceID))
        );

    /// <summary>
    /// Also runs when its own countdown ends, so the obstacle is judged afresh at that moment.
    /// </summary>
    void CheckNextTime()
    {
        string? obstacle = Obstacle(Me.DetailData);
        (NoSlotForNewOrder.Object.Active, SlotForNewOrder.Active) = (obstacle != null, obstacle == null);
        NoSlotForNewOrder.Value = obstacle ?? "";
        var next = Me.DetailData.NextStoreOrderAssignTime;
        // Having no obstacle does not mean that the time lies ahead: it may have passed while a
        // free store is ready. The text then stands at zero, and no countdown is started towards a
        // past moment.
        if (obstacle == null && next > SystemClock.UtcNow)
            TimeCDText.CountTo(next, CheckNextTime);
        else
            TimeCDText.Stop(TimeHelper.GetRemainTimeStr3(TimeSpan.Zero));
    }

    /// <summary>Returns the reason why no time can be shown for the next order, or null if one can.</summary>
    public static string? Obstacle(GamerDetailData detail)
    {
        var (orders, now) = (detail.StoreOrderInfos, SystemClock.UtcNow);
        // The order of the tests matters, as only the first reason that applies is shown. A
        // customer who is already waiting comes before a lack of slots, and that before the
        // stores' own waiting times.
        if (orders.Exists(order => order.State == StoreOrderState.WaitAccept))
            return Words("StoreOrderNPCCome");
        var free = orders.FindAll(order => order.State == StoreOrderState.NotAssigned);
        // Stores that are not free take up the slots: with 5 orders of which 2 are free, 3 are in
        // use, which is an obstacle at a limit of 3 but not at 4. Without a free store, the
        // decision falls to the next test.
        if (free.Count > 0 && orders.Count - free.Count >= GlobalVar.StoreOrderAssignMaxCount)
            return Words("NoStoreOrderNewSlot");
        return detail.NextStoreOrderAssignTime > now || free.Exists(order => order.NextOrderValidTime <= now)
            ? null
            : Words("NoStoreOrderAllInCD");
    }

    public void OpenDescPanle()
    {
        var config = ConfigCache.StoreOrderConfig;
        InfoDescPanel.Active = true;
        // The settings are in minutes and the text gets hours, with fractions kept: 90 becomes
        // 1.5.
        info1.Value = MultiStringHelper.Format("StoreorderDesc1", config.WaitingStoreOrderMinitueCD / 60f, config.NextOrderMinitueCD / 60f);
        info2.Value = MultiStringHelper.Format("StoreorderDesc2", config.FavorADD, config.FavorSub);
    }

    public void CloseDescPanle() => InfoDescPanel.Active = false;
}

/// <summary>The notice board in the street before the shop.</summary>
public sealed class StoreOrderBarTrigger : Component, IPointerDown, IPointerClick
{
    public void OnPointerDown(PointerEvent? e) => AudioManager.TryPlaySFX(AudioManager.sound_click);

    public void OnPointerClick(PointerEvent? e)
    {
        // A click that ends a drag doesn't count. Comparing with false also stops here when there
        // is no UIManager, since the result is then null.
        if (e is { Dragging: true } || UIManager.Instance?.IsAsked(typeof(WindowOrderList)) != false)
            return;
        if (Me.DetailData.BuildingInfos.Exists(building => building.Source?.Type == BuildingType.Mall))
            WindowOrderList.Open();
        else
            WindowWarning.Open(Words("StoreOrderIsLocked"), "", true);
    }
}
