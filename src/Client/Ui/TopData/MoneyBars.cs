namespace Morvex;

/// What the bars with coins and gems share.
static class MoneyText
{
    /// A press on the shortened number shows it in full; the next one puts that away.
    public static void ShowDetailOnPress(Text text, bool coins)
    {
        if (text.Object.Get<Button>() != null)
            return;
        text.Touchable = true;
        text.Object.Add<Button>()
            .Click.Add(() =>
            {
                if (text.Object.Parent is not { } bar)
                    return;
                if (bar.GetBelow<NumberDetail>() is { } open)
                    open.CloseMe();
                else
                    NumberDetail.OpenMe(bar, coins);
            });
    }

    /// A count under way ends here: its amount may be one that the realm has corrected.
    public static void Show(Text text, long amount)
    {
        text.KillTweens();
        Write(text, amount);
    }

    static void Write(Text text, long amount) => text.Value = MathHelper.ToDigital(amount);

    /// Counts on to the new amount.
    public static void Change(Text text, long old, long amount)
    {
        text.KillTweens();
        Tween
            .Number(() => 0f, share => Write(text, old + (long)((amount - old) * (double)share)), 1, 0.5f)
            .Ease(Ease.OutCubic)
            .On(text)
            .OnDone(() => Write(text, amount));
        SystemUIHelper.ScaleMe(text.Object);
    }

    public static void OpenShop()
    {
        if (WindowShopMain.GetInstance() != null)
            WindowShopMain.CloseFurnitureCFG();
        SystemUIHelper.CreateMoneyShop();
    }
}

public sealed class UICoin : Component
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerCoin.prefab";

    public Text MoneyTextCoin;

    protected override void OnCreate()
    {
        MoneyText.ShowDetailOnPress(MoneyTextCoin, true);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (Gamer.Maybe is { } gamer)
            MoneyText.Show(MoneyTextCoin, gamer.Coin);
    }

    [Observer(GameLogType.CoinChanged)]
    public void OnCoins(GameEvent e) => MoneyText.Change(MoneyTextCoin, e.Get<long>(0), e.Get<long>(1));
}

public sealed class UICurrency : Component
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerCurrency.prefab";

    public Text MoneyTextCurrency;

    protected override void OnCreate()
    {
        MoneyText.ShowDetailOnPress(MoneyTextCurrency, false);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (Gamer.Maybe is { } gamer)
            MoneyText.Show(MoneyTextCurrency, gamer.Currency);
    }

    [Observer(GameLogType.CurrencyChanged)]
    public void OnGems(GameEvent e) => MoneyText.Change(MoneyTextCurrency, e.Get<int>(0), e.Get<int>(1));

    public void PayForCurrencyBtn_OnClick() => MoneyText.OpenShop();
}

/// Coins and gems together. Coins that fly through the air land on its pictures.
public sealed class UIMoney : Component
{
    public Text MoneyTextCoin,
        MoneyTextCurrency;

    protected override void OnCreate()
    {
        MoneyText.ShowDetailOnPress(MoneyTextCoin, true);
        MoneyText.ShowDetailOnPress(MoneyTextCurrency, false);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (Gamer.Maybe is not { } gamer)
            return;
        MoneyText.Show(MoneyTextCoin, gamer.Coin);
        MoneyText.Show(MoneyTextCurrency, gamer.Currency);
    }

    [Observer(GameLogType.CoinChanged)]
    public void OnCoins(GameEvent e) => MoneyText.Change(MoneyTextCoin, e.Get<long>(0), e.Get<long>(1));

    [Observer(GameLogType.CurrencyChanged)]
    public void OnGems(GameEvent e) => MoneyText.Change(MoneyTextCurrency, e.Get<int>(0), e.Get<int>(1));

    public void PayForCurrencyBtn_OnClick() => MoneyText.OpenShop();
}

/// A plain gem counter with a button that buys more.
public sealed class CurrencyBar : Component
{
    Text? _txtCurrency;
    Button? _btnAddCurrency;

    protected override void OnCreate()
    {
        _txtCurrency = Object.GetBelow<Text>(inactiveToo: true);
        _btnAddCurrency = Object.GetBelow<Button>(inactiveToo: true);
        _btnAddCurrency?.Click.Add(Buy);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable()
    {
        Refresh(new());
        // The shop's answer may never have come.
        if (_btnAddCurrency != null)
            _btnAddCurrency.Interactable = true;
    }

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (_txtCurrency != null)
            _txtCurrency.Value = $"{Gamer.Maybe?.Currency ?? 0}";
    }

    void Buy()
    {
        var button = _btnAddCurrency!;
        button.Interactable = false;
        if (!SystemUIHelper.CreateMoneyShop(_ => button.Interactable = true))
            button.Interactable = true;
    }
}

/// A price: its coin or gem, and the amount.
public sealed class PanelPrice : Component
{
    public void UpdateShow(int currency, int coin)
    {
        var image = Object.GetAllBelow<Image>(inactiveToo: true).Find(one => one.Object != Object);
        if (image != null)
            SystemUIHelper.UpdateSpriteAsync(image, currency != 0 ? IconPath.CurrencyFile : IconPath.CoinFile);
        else
            Log.Warning("Can not find Image for showing Price type");
        if (Object.GetBelow<Text>(inactiveToo: true) is { } text)
            text.Value = $"{(currency != 0 ? currency : coin)}";
        else
            Log.Warning("Can not find Text for showing Price count");
    }
}
