namespace Morvex;

/// <summary>Shows coins, gems or both, and stays up to date even while it is hidden.</summary>
public abstract class MoneyBar : Component
{
    const float CountSeconds = 0.5f;

    protected virtual Text? Coins => null;

    protected virtual Text? Gems => null;

    protected override void OnCreate()
    {
        ShowDetailOnPress(Coins, coins: true);
        ShowDetailOnPress(Gems, coins: false);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.MoneyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (Gamer.Maybe is not { } gamer)
            return;
        Show(Coins, gamer.Coin);
        Show(Gems, gamer.Currency);
    }

    [Observer(GameLogType.CoinChanged)]
    public void OnCoins(GameEvent e) => CountOn(Coins, e.Get<long>(0), e.Get<long>(1));

    [Observer(GameLogType.CurrencyChanged)]
    public void OnGems(GameEvent e) => CountOn(Gems, e.Get<int>(0), e.Get<int>(1));

    public void PayForCurrencyBtn_OnClick()
    {
        SystemUIHelper.StopEditingFurniture();
        SystemUIHelper.CreateMoneyShop();
    }

    /// <summary>Makes a click on the shortened number show or hide the exact one.</summary>
    static void ShowDetailOnPress(Text? text, bool coins)
    {
        if (text == null || text.Object.Get<Button>() != null)
            return;
        text.Touchable = true;
        text.Object.Add<Flips>();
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

    /// <summary>Shows the amount immediately. Stops a running animation, because the realm may have corrected the amount.</summary>
    static void Show(Text? text, long amount)
    {
        if (text == null)
            return;
        text.KillTweens();
        Write(text, amount);
    }

    static void CountOn(Text? text, long old, long amount)
    {
        if (text == null)
            return;
        text.KillTweens();
        Tween
            .Number(() => 0f, share => Write(text, old + (long)((amount - old) * (double)share)), 1, CountSeconds)
            .Ease(Ease.OutCubic)
            .On(text)
            .OnDone(() => Write(text, amount));
        SystemUIHelper.ScaleMe(text.Object);
    }

    static void Write(Text text, long amount) => text.Value = Digits.Short(amount);
}

public sealed class UICoin : MoneyBar
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerCoin.prefab";

    public Text MoneyTextCoin;

    protected override Text Coins => MoneyTextCoin;
}

public sealed class UICurrency : MoneyBar
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerCurrency.prefab";

    public Text MoneyTextCurrency;

    protected override Text Gems => MoneyTextCurrency;
}

/// <summary>Shows coins and gems together. Coins and gems that fly across the screen end at its icons.</summary>
public sealed class UIMoney : MoneyBar
{
    public Text MoneyTextCoin,
        MoneyTextCurrency;

    protected override Text Coins => MoneyTextCoin;

    protected override Text Gems => MoneyTextCurrency;
}
