namespace Morvex;

/// <summary>Lists the customers beside the shop, for players who don't want them inside.</summary>
public sealed class SimpleCustomerList : Component
{
    /// <summary>Seconds until the next customer replaces one who has left. InFever applies during a sale fever.</summary>
    const int Soonest = 7,
        Latest = 15;
    const float InFever = 1.5f;

    /// <summary>Number of cells that are visible without scrolling.</summary>
    const int Visible = 5;

    public SimpleCustomerCell TmpCell;
    public RectTransform MainRT;
    public float CellH = 74,
        GapH = 6,
        Border = 16;

    readonly List<SimpleCustomerCell> CellList = [];
    readonly List<TickInfo> CreateTicks = [];

    public static SimpleCustomerList? Instance => Host.Find<SimpleCustomerList>() is { Running: true } list ? list : null;

    IEnumerable<SimpleCustomerCell> Shown => CellList.Where(static cell => cell.isActived);

    // ---- who is here; without a list everybody counts as here, so that nobody is let in

    public static int CustomerCount => Instance?.Shown.Count(static cell => cell.isCustomerOrHeroOrder) ?? 0;

    public static bool ExistCustomer(CustomerInfo customer) => Instance?.Shown.Any(cell => cell.isSame(customer)) ?? true;

    public static bool isContainStoreOrder(StoreOrderInfo order) => Instance?.Shown.Any(cell => cell.isSame(order)) ?? true;

    // ---- opening and closing

    protected override void OnEnable()
    {
        Host.Set(this);
        TmpCell.Object.Active = false;
        Gamer.DelegateOnAddCustomerInfo.Add(AddCustomerCell);
        Gamer.DelegateOnAddStoreOrderInfo.Add(AddStoreOrderCell);
        Gamer.DelegateOnRemoveCustomerInfo.Add(RemoveCustomerCell);
        Gamer.DelegateOnRemoveStoreOrderInfo.Add(RemoveStoreOrderCell);
        Gamer.DelegateOnExciteStatusChange.Add(UpdateExciteStatus);
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnAddCustomerInfo.Remove(AddCustomerCell);
        Gamer.DelegateOnAddStoreOrderInfo.Remove(AddStoreOrderCell);
        Gamer.DelegateOnRemoveCustomerInfo.Remove(RemoveCustomerCell);
        Gamer.DelegateOnRemoveStoreOrderInfo.Remove(RemoveStoreOrderCell);
        Gamer.DelegateOnExciteStatusChange.Remove(UpdateExciteStatus);
        foreach (var tick in CreateTicks)
            Ticks.Instance.Remove(tick);
        CreateTicks.Clear();
    }

    /// <summary>Rebuilds the list from the player's records.</summary>
    public void UpdateView()
    {
        SystemUIHelper.HideOtherObj(0, CellList);
        while (NPCController.GetInstance()?.UpdateStoreOrderNpc() == true) { } // here they needn't come one after another
        CheckNewCustomer();
        CheckWindowSize();
    }

    // ---- who comes

    static void CheckNewCustomer() => NPCController.GetInstance()?.RecoverAllCustomer();

    SimpleCustomerCell Free()
    {
        int at = CellList.FindIndex(static cell => !cell.isActived);
        var cell = SystemUIHelper.GetObj(at < 0 ? CellList.Count : at, CellList, TmpCell);
        cell.Object.MoveToLast();
        return cell;
    }

    void AddCustomerCell(CustomerInfo customer)
    {
        var cell = Free();
        cell.UpdateView(customer);
        CheckWindowSize();
        if (customer.TradedItem.DataID < 1)
            SendAway(cell, customer);
    }

    /// <summary>The customer finds nothing to buy, says so and leaves.</summary>
    void SendAway(SimpleCustomerCell cell, CustomerInfo customer)
    {
        Me.RemoveCustomer(customer);
        Netware.Instance.RequestRefuseTradeWithHero(customer);
        cell.SetWord(FloatingShoppingIcons.AnyLine("NPC_ItemAllLocked_"));
        DelayCheck();
    }

    void AddStoreOrderCell(StoreOrderInfo order)
    {
        Free().UpdateView(order);
        CheckWindowSize();
    }

    /// <summary>Lets new customers in after a while. Does nothing if they are already expected because somebody has left.</summary>
    public void Expect()
    {
        if (CreateTicks.Count == 0)
            DelayCheck();
    }

    void DelayCheck()
    {
        TickInfo? tick = null;
        tick = Ticks.Instance.Add(Me.IsExcitedState ? InFever : MathHelper.GetRandom(Soonest, Latest), () =>
        {
            CreateTicks.Remove(tick!);
            CheckNewCustomer();
        });
        CreateTicks.Add(tick);
    }

    // ---- who goes

    void RemoveCustomerCell(CustomerInfo customer, ShoppingResultType result)
    {
        if (Shown.FirstOrDefault(cell => cell.isSame(customer)) is not { } cell)
            return;
        cell.SetFace(result);
        DelayCheck();
    }

    void RemoveStoreOrderCell(StoreOrderInfo order, bool accepted)
    {
        if (Shown.FirstOrDefault(cell => cell.isSame(order)) is not { } cell)
            return;
        if (accepted)
            cell.SetWord(Words("SeeYouInInn"));
        else
            cell.SetFace(ShoppingResultType.Angry);
        DelayCheck();
    }

    void UpdateExciteStatus()
    {
        foreach (var cell in Shown)
            cell.UpdateMainBG();
    }

    public void CheckWindowSize()
    {
        int count = Math.Min(Shown.Count(), Visible);
        MainRT.Object.Active = count > 0;
        MainRT.SetSize(new(MainRT.Size.X, CellH * count + GapH * (count - 1) + Border));
    }
}

public sealed partial class WindowShopMain
{
    public SimpleCustomerList SideList;

    /// <summary>Shows the customers in the shop or in the list beside it, as the player prefers.</summary>
    public void CheckSimpleListAdded_Customer()
    {
        SideList.Object.Active = !LocalPlayer.CustomerON;
        if (!LocalPlayer.CustomerON)
            SideList.UpdateView();
        CheckSimpleListAdded_Worker();
    }
}
