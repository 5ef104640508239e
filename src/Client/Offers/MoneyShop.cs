/*
 * Lists the gem packs with prices and bonuses, starts the purchase of a pressed pack and lets the
 * gems fly from its cell on success. OnWindowOpen gives each pack to the cell with the same index,
 * along with a link back to the shop. The cell reports that index through BuyClick, and the shop
 * holds it until an IAPCurrencyResult event arrives. Each cell also schedules its own recheck for
 * the moment its bonus begins or ends.
 */
namespace Morvex;

/// <summary>Sells gems for real money.</summary>
public sealed class MoneyShop : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PanelMoneyShop.prefab";

    /// <summary>One cell per pack in the table.</summary>
    public CurrencyPurchaseCell[] Tab1Items = [];

    /// <summary>Index of the cell whose button was pressed last. Once paid for, the gems fly from there.</summary>
    int _purchasingIndex = -1;

    public static MoneyShop? Instance => UIManager.TryGetWindow<MoneyShop>();

    /// <summary>Opens the shop. Returns false if the request was dropped, and then never calls `onloaded`.</summary>
    public static bool Open(Action<MoneyShop?>? onloaded = null) =>
        UIManager.Instance?.OpenModalWindow<MoneyShop>(PrefabFile, made => onloaded?.Invoke(made.Get<MoneyShop>())) ?? false;

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<MoneyShop>();
    }

    public void OnWindowOpen()
    {
        // An index left from an earlier opening would let gems fly from a cell that wasn't pressed
        // this time.
        _purchasingIndex = -1;
        ClientNotifier.Instance.Bind(this);
        var packs = ConfigCache.CurrencyBagSourceArray;
        for (int i = 0; i < Tab1Items.Length; i++)
        {
            // With six cells and four packs, cells 4 and 5 are hidden. Packs beyond the last cell
            // aren't shown.
            Tab1Items[i].Object.Active = i < packs.Length;
            if (i < packs.Length)
                Tab1Items[i].initCell(packs[i], this, i);
        }
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    public void BuyClick(int index) => _purchasingIndex = index;

    [Observer(GameLogType.IAPCurrencyResult)]
    public void IAPCurrencyResult(GameEvent e)
    {
        if (e.Get<ErrorType>(0) == ErrorType.NoError && _purchasingIndex >= 0 && _purchasingIndex < Tab1Items.Length)
            SystemUIHelper.FlyCurrency(Object, Tab1Items[_purchasingIndex].Transform.Position);
        // Cleared after a failure too, so that a later result without a new press starts no
        // flight.
        _purchasingIndex = -1;
    }
}

/// <summary>A gem pack and its limited-time bonus.</summary>
public sealed class CurrencyPurchaseCell : Component
{
    public Image Picture;
    public Text Price,
        GemValue,
        Bonus,
        BonusBase,
        BonusDate;
    public SceneObject BonusGroup,
        NormalGroup;

    CurrencyBagSource? BagSource;
    MoneyShop? pNode;
    int Cellindex;
    TickInfo? tick;

    public void initCell(CurrencyBagSource pack, MoneyShop shop, int index)
    {
        (BagSource, pNode, Cellindex) = (pack, shop, index);
        SystemUIHelper.UpdateSpriteAsync(Picture, $"Assets/Sprites/UI/Pay/gems_{index + 1}.png");
        Price.Value = PurchaseManager.Money(pack.Price);
        GemValue.Value = $"×{pack.CurrencyCount:N0}";
        // GemValue must be filled by now, because CheckBonusDate copies its text into BonusBase.
        CheckBonusDate();
        // The packs appear one after another.
        Transform.KillTweens();
        // Starting again from the small size makes the effect repeat on each call. Cell 0 grows at
        // once, cell 5 after 0.15 seconds.
        Transform.LocalScale = new(0.8f, 0.8f, 1);
        Transform.ScaleTo(Vector3.One, 0.2f).Delay(0.03f * index).Ease(Ease.OutBack);
    }

    protected override void OnEnable()
    {
        // The object can be enabled before initCell has given it a pack, and CheckBonusDate relies
        // on one.
        if (BagSource != null)
            CheckBonusDate();
    }

    /// <summary>
    /// A disabled cell has no check scheduled; OnEnable catches up with whatever began or ended
    /// meanwhile.
    /// </summary>
    protected override void OnDisable() => Forget();

    void Forget()
    {
        Ticks.Instance.Remove(tick);
        tick = null;
    }

    /// <summary>Shows the bonus if it is running now, and schedules the next check for when it begins or ends.</summary>
    void CheckBonusDate()
    {
        // This method is reached from initCell, from OnEnable and from the tick itself. Dropping
        // the old tick first keeps the cell at one.
        Forget();
        var (pack, now) = (BagSource!, SystemClock.UtcNow);
        // For a bonus from the 10th to the 20th: on the 5th it is ahead but not running, and the
        // next check is set for the 10th; on the 15th it runs, and the check is set for the 20th;
        // on the 25th neither holds and no check is set. Equal begin and end times mean no bonus.
        bool ahead = pack.BonusBeginTime != pack.BonusEndTime && pack.Bonus > 0 && pack.BonusEndTime > now,
            runs = ahead && pack.BonusBeginTime < now;
        (BonusGroup.Active, NormalGroup.Active) = (runs, !runs);
        if (ahead)
            tick = Ticks.Instance.Add(runs ? pack.BonusEndTime : pack.BonusBeginTime, CheckBonusDate);
        if (!runs)
            return;
        // The comparisons above use UTC; only the printed dates are in the device's local time.
        var (begin, end) = (DeviceClock.Instance.ToLocal(pack.BonusBeginTime), DeviceClock.Instance.ToLocal(pack.BonusEndTime));
        (BonusBase.Value, Bonus.Value) = (GemValue.Value, $"{pack.Bonus:N0}");
        BonusDate.Value = $"{begin.Month}.{begin.Day}-{end.Month}.{end.Day}";
    }

    public void ClickBuy()
    {
        if (BagSource is not { } pack)
            return;
        PurchaseManager.BuyCurrency(pack);
        pNode.Live()?.BuyClick(Cellindex);
    }
}
