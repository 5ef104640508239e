namespace Morvex;

/// <summary>Asks the player to confirm a payment. The button that pays shows the price.</summary>
public sealed class UseGemConfirm : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_UseGem.prefab";

    /// <summary>Kinds of money, for the `type` parameter of Open.</summary>
    public const int Coins = 0,
        Gems = 1,
        Credit = 2,
        SecretCoins = 3,
        SplitCoins = 4;

    const int Tokens = -1;

    public SceneObject coin,
        gemicon,
        crediticon,
        secretcoin,
        splitcoin,
        Title,
        Boss,
        TeamHeal;
    public Image FestivalToken;
    public Text costvalue,
        InfoDesc,
        TeamPrice,
        FestivalExchangeLast;
    public Button CBtn,
        KBtn;

    /// <summary>Changes with each question. The window is reused, so check this before closing it later.</summary>
    public int Ticket { get; private set; }

    public static void Open(int cost, string info, Action? LeftAct, Action? RightAct, int type, Action<UseGemConfirm>? onloaded) =>
        Show(window =>
        {
            window.Fill(cost, info, LeftAct, RightAct, type);
            onloaded?.Invoke(window);
        });

    /// <summary>Asks before festival tokens are spent on something that can be bought only `lasttime` more times.</summary>
    public static void Open(int cost, string name, Action? LeftAct, Action? RightAct, int festivalid, int lasttime) =>
        Show(window =>
        {
            window.Fill(cost, MultiStringHelper.Format("FestivalExchangeWarning", name), LeftAct, RightAct, Tokens);
            window.FestivalExchangeLast.Object.Active = window.FestivalToken.Object.Active = true;
            window.FestivalExchangeLast.Value = MultiStringHelper.Format("FestivalExchangeLimitTimeLeft", lasttime);
            SystemUIHelper.UpdateSpriteAsync(window.FestivalToken, IconPath.FestivalTokenIcon(festivalid));
        });

    static void Show(Action<UseGemConfirm> fill) =>
        UIManager.Instance?.OpenModalWindow<UseGemConfirm>(PrefabFile, window => fill(window.Get<UseGemConfirm>()!));

    void Fill(int cost, string info, Action? left, Action? right, int type)
    {
        Ticket++;
        (costvalue.Value, InfoDesc.Value) = ($"{cost:N0}", info);
        SceneObject[] icons = [coin, gemicon, crediticon, secretcoin, splitcoin];
        for (int i = 0; i < icons.Length; i++)
            icons[i].Active = i == type;
        foreach (var part in (SceneObject[])[FestivalToken.Object, FestivalExchangeLast.Object, Title, Boss, TeamHeal])
            part.Active = false;
        CBtn.Answers(CloseWarning, left);
        KBtn.Answers(CloseWarning, right);
        KBtn.Style = Held(type) < cost ? "button.dull" : "button.spend";
    }

    /// <summary>Returns the player's balance. For other kinds of money, assumes that there is enough, because callers have checked it.</summary>
    static long Held(int type) =>
        (Gamer.Maybe, type) switch
        {
            ({ } player, Coins) => player.Coin,
            ({ } player, Gems) => player.Currency,
            ({ } player, SplitCoins) => player.MySplitDecorationInfo?.CoinCount ?? 0,
            _ => long.MaxValue,
        };

    // ---- what the opener may add

    /// <summary>Says that coins are missing.</summary>
    public void ShowNoCoin() => Title.Active = true;

    public void ShowBoss() => Boss.Active = true;

    /// <summary>Shows the discount that the team's bonus gives.</summary>
    public void ShowTeam(int priceoff)
    {
        TeamPrice.Value = $"{priceoff:N0}";
        TeamHeal.Active = priceoff > 0;
    }

    public void CloseWarning() => UIManager.TryCloseWindow<UseGemConfirm>();
}
