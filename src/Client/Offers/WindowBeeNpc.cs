namespace Morvex;

/// <summary>The bee's offers as they were when the window opened, one per page.</summary>
public sealed class WindowBeeNpc : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/BeeNpc/WindowLevelLimitPurchase.prefab";

    public LevelPurchaseCell Page;
    public SceneObject Paging;
    public Text PageNumber;

    readonly HashSet<int> sold = [];
    OrderedDictionary<LevelPurchaseSource, DateTime> offers = [];
    int page;

    public static void Open()
    {
        WindowChat.CloseChat();
        UIManager.Instance?.OpenWindow<WindowBeeNpc>(PrefabFile, made => made.Get<WindowBeeNpc>()!.Begin());
    }

    public static void Close()
    {
        UIManager.TryCloseWindow<WindowBeeNpc>();
        if (Me.GetVaildLevelLimitPurchase().Count == 0)
            NPCController.GetInstance()?.BeeLeave();
        else
            FloatBeeNpc.GetInstance()?.InitBoard(false);
    }

    public void CloseMe() => Close();

    public void OnWindowOpen() => Gamer.DelegateOnPurchaseCompleted.Add(OnPurchased);

    public void OnWindowClose() => Gamer.DelegateOnPurchaseCompleted.Remove(OnPurchased);

    void Begin()
    {
        (offers, page) = (Me.GetVaildLevelLimitPurchase(), 0);
        sold.Clear();
        if (offers.Count == 0)
            Close();
        else
            Turn(0);
    }

    public void Next() => Turn(1);

    public void Previous() => Turn(offers.Count - 1);

    void Turn(int pages)
    {
        page = (page + pages) % offers.Count;
        var (offer, start) = offers.GetAt(page);
        Page.UpdateShow(offer, start.AddHours(offer.LimitHours), sold.Contains(offer.SourceID));
        (Paging.Active, PageNumber.Value) = (offers.Count > 1, $"{page + 1} / {offers.Count}");
        AudioManager.TryPlaySFX(AudioManager.sound_page);
    }

    LevelPurchaseSource? Shown => page < offers.Count ? offers.GetAt(page).Key : null;

    public void Buy() => PurchaseManager.BuyLevelPurchaseItem(Shown);

    void OnPurchased(PurchaseInfo order)
    {
        if (order.ItemType == PurchaseItemType.LevelLimit && sold.Add(order.SourceID) && order.SourceID == Shown?.SourceID)
            Turn(0);
    }
}

/// <summary>One of the bee's offers.</summary>
public sealed class LevelPurchaseCell : Component
{
    public Text Title,
        Desc,
        Worth,
        Price;
    public CellGameCommand Good;
    public SceneObject Sold,
        NewFlag;
    public Countdown Time;
    public Button BuyBtn;

    readonly List<CellGameCommand> goods = [];

    public void UpdateShow(LevelPurchaseSource offer, DateTime end, bool sold)
    {
        SystemUIHelper.FillCells(offer.Content, goods, Good, static (cell, good) => cell.UpdateShowHeaped(good));
        Title.Value = MultiStringHelper.GetTheName($"LevelPurchase_Title_{offer.Description}");
        Desc.Value = MultiStringHelper.GetTheName($"LevelPurchase_Desc_{offer.Description}");
        (Worth.Value, Price.Value, Sold.Active) = (PurchaseManager.Money(offer.Value), PurchaseManager.Money(offer.Price), sold);
        var unread = LocalPlayer.LevelLimitPurchaseIds_Read;
        NewFlag.Active = unread.Contains(offer.SourceID);
        LocalPlayer.LevelLimitPurchaseIds_Read = unread.FindAll(id => id != offer.SourceID);
        BuyBtn.Interactable = !sold;
        if (end > SystemClock.UtcNow)
            Time.CountTo(end, TimeOver);
        else
            TimeOver();
    }

    void TimeOver()
    {
        Time.Stop(Words("Label_TimeOver"));
        BuyBtn.Interactable = false;
    }
}
