namespace Morvex.Tests.Client;

/// <summary>
/// Random trades in a full shop, mixed with everything else that changes the stock. After each move, client and realm must agree.
/// MORVEX_SEED sets the random seed and MORVEX_MOVES the number of moves.
/// </summary>
[Trait("Category", "slow")]
public sealed class RandomTradeTests : StagedGameTests
{
    static readonly int seed = Setting("MORVEX_SEED", 1),
        moves = Setting("MORVEX_MOVES", 150);

    readonly Random dice = new(seed);
    readonly List<string> trail = [];

    public RandomTradeTests(SampleStage stage)
        : base(stage)
    {
        Host.Set(new ClientUi()); // this test loads the scene itself
        house.Change(player, player => player.IsStocked = true);
        house.Change(player, player =>
        {
            (player.Role.Name, player.DetailData.CurrentTask) = ("Ann", null);
            player.Guides.Clear();
            player.Guides.AddRange(TeachGuideInfo.AllDone());
            // customers want sold-out goods in better quality, if the shop can make that
            foreach (var recipe in player.Blueprints.Where((_, place) => place % 2 == 0))
                recipe.ProduceCount = 500;
        });
        line.LogIn(player, token);
        GameController.Instance.Run(GameScenes.Load(stage.World, GameController.ShopScene, _ => { }));
        stage.Settle(5);
        Tidy();
        Until(() => Waiting.Count > 0, "the first customer");
    }

    static int Setting(string name, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : otherwise;

    static List<ShopingHero> Waiting =>
        NPCController.GetInstance() is { } people
            ? [.. people.ShopingHeros.Where(one => one is { State: ShopingHero.Status.Shopping, FloatShoppingIcon: not null })]
            : [];

    T? Any<T>(IEnumerable<T> things) => things.ToList() is { Count: > 0 } list ? list[dice.Next(list.Count)] : default;

    [Fact]
    public void BothSidesAgreeAfterEveryMove()
    {
        Func<string?>[] kinds = [Trade, Trade, Trade, Dress, Undress, Lock, ThrowAway, Make, Deliver, Fever, Rest];
        for (int i = 0; i < moves; i++)
        {
            if (Any(kinds)!() is not { } did)
                continue;
            trail.Add(did);
            stage.Settle(0.3f);
            Tidy();
            Compare();
        }
    }

    /// <summary>Windows that belong to the shop's screen.</summary>
    static readonly Type[] standing =
    [
        typeof(WindowShopMain),
        typeof(WindowFloatBoard),
        typeof(WindowFloatup),
        typeof(WindowServerMessage),
    ];

    /// <summary>Closes news, which may come at any time.</summary>
    static void Tidy() => UIManager.Instance!.CloseAllWindowExclude(standing);

    // ---- both sides

    static string Of(IPlayerState player)
    {
        var detail = player.DetailData;
        string[] lines =
        [
            $"{detail.LongCoin} coins, {detail.Currency} gems, {detail.Energy} energy, {player.Exp} experience, fever {detail.InExcitMode}",
            .. player.OwnEquipments.Select(piece => $"{piece.Key} on {piece.EquippedHeroID}").Order(),
            .. detail.LockedNotForSale.Select(key => $"{key} locked").Distinct().Order(),
            .. detail
                .CustomerInfos.Select(one =>
                    $"{one.mHumanType} {one.PeopleDataID}: {one.TradedItem}, {one.incrPrice} {one.decrPrice} {one.decrPriceTimes_InSell}"
                )
                .Order(),
        ];
        return string.Join('\n', lines);
    }

    void Compare()
    {
        var (realm, refusal) = ("", (Enum?)null);
        stage.World.RunUntil(
            () =>
            {
                house.Change(player, player => (realm, refusal) = (Of(player), player.LastRefusal));
                return realm == Of(Me);
            },
            seconds: 2
        );
        string client = Of(Me);
        if (realm == client && refusal == null)
            return;
        var (one, other) = (realm.Split('\n'), client.Split('\n'));
        Assert.Fail(
            $"""
            Seed {seed}, move {trail.Count}. Refused: {refusal}
            Realm:  {string.Join("; ", one.Except(other))}
            Client: {string.Join("; ", other.Except(one))}
            After:  {string.Join("\n        ", trail.TakeLast(8))}
            """
        );
    }

    // ---- moves: each returns what it did, or null if it wasn't possible

    string? Trade()
    {
        if (Any(Waiting) is not { } figure)
            return null;
        var customer = figure.TheShoppingHeroInfo;
        string did = $"{customer.mHumanType} {customer.PeopleDataID} about {customer.TradedItem}:";
        customer.CreateTime = default;
        figure.FloatShoppingIcon!.OnClick();
        stage.Settle(0.5f);
        for (int i = dice.Next(4); i > 0 && WindowSale.GetInstance() is { } window; i--)
            did += dice.Next(3) switch
            {
                0 => Press(window.OnClickGetThumbAction, " lower"),
                1 => Press(window.OnClickLoseThumbAction, " raise"),
                _ => Recommend(window),
            };
        if (WindowSale.GetInstance() is not { } open)
            return did + " nobody";
        return did
            + dice.Next(5) switch
            {
                0 => Press(open.OnClickRefuseTrade, " refuse"),
                1 => Press(open.OnClickClose, " later"),
                _ => Press(open.OnClickAcceptTrade, " accept"),
            };
    }

    static string Press(Action button, string name)
    {
        button();
        return name;
    }

    string Recommend(WindowSale window)
    {
        var panel = window._panelTradeRecommend;
        if (!panel._objRecommendGroup.ActiveInTree || Any(panel._cellRecommendEquipments) is not { } cell)
            return "";
        string did = $" rather {cell.EquipmentSourceID}:{cell.EquipmentQuality}";
        cell.BtnOnClick();
        stage.Settle(0.8f);
        return did;
    }

    string? Dress()
    {
        var (hero, slot) = (Any(Me.DetailData.HeroInfos.Where(one => one is { CanChangeEquip: true, Source: not null })), dice.Next(7));
        var types = hero?.Source!.GetCanEquipTypes(slot);
        if (
            Any(Me.OwnEquipments.Where(one => one is { HaveEquipped: false, Broken: false } && types?.Contains(one.Source!.Type) == true))
            is not { } piece
        )
            return null;
        var key = piece.Key;
        Me.EquipToHero(key, hero!.DataID, slot);
        Netware.Instance.RequestEquipToHero(key.DataID, key.eQuality, hero.DataID, slot);
        return $"hero {hero.DataID} puts on {key}";
    }

    string? Undress()
    {
        if (
            Any(Me.OwnEquipments.Where(one => one.HaveEquipped && Me.GetHero(one.EquippedHeroID) is { CanChangeEquip: true }))
            is not { } piece
        )
            return null;
        int hero = piece.EquippedHeroID;
        PanelChangeEquip.TakeOff(hero, piece.EquippedSlotIndex);
        return $"hero {hero} takes off {piece.Key}";
    }

    IEnumerable<EquipmentInfo> ForSale =>
        Me.OwnEquipments.Where(one => !one.HaveEquipped && Me.HasEquipmentToSell(one.DataID, one.eQuality, true) > 0);

    string? Lock()
    {
        if (Any(Me.OwnEquipments) is not { } piece)
            return null;
        bool locks = !Me.isLockedNotForSale(piece.DataID, piece.eQuality);
        Me.KeepFromSale(piece.Key, locks);
        return $"{piece.Key} is {(locks ? "locked" : "set free")}";
    }

    string? ThrowAway()
    {
        if (Any(ForSale)?.Key is not { } key)
            return null;
        Me.DoLocalDelete(key.DataID, key.eQuality, false, 1, GainSource.ManualDelete);
        Netware.Instance.RequestDeleteEquipment(key.DataID, key.eQuality, 1);
        return $"{key} is thrown away";
    }

    string? Make()
    {
        string? did = null;
        house.Change(player, player =>
        {
            if (player.IsInventoryFull() || Any(player.Blueprints.Where(recipe => recipe.HasUnlock)) is not { } recipe)
                return;
            var key = new EquipmentKey(recipe.EquipmentDataID, (Quality)dice.Next(3));
            player.AddEquipment(key.DataID, key.eQuality, GainSource.NormalProduct);
            did = $"{key} is made";
        });
        return did;
    }

    string? Deliver()
    {
        if (
            Any(Me.DetailData.StoreOrderInfos.Where(one => one.State is StoreOrderState.WaitAccept or StoreOrderState.Dealing))
            is not { } order
        )
            return null;
        if (order.State == StoreOrderState.WaitAccept)
        {
            Me.AcceptStoreOrder(order);
            return $"order {order.DataID} is accepted";
        }
        if (order.RequireItems.Find(item => Me.SubmitStoreOrder(order, item)) is { } given)
            return $"order {order.DataID} gets {given.Count} of {given.DataID}:{given.eQuality}";
        Me.TradeStoreOrder(order);
        return $"order {order.DataID} is settled";
    }

    string? Fever()
    {
        if (Me.InExcitedState)
            return null;
        house.Change(player, player =>
        {
            (player.DetailData.MyHighSaleInfo.MyTickets, player.DetailData.MyHighSaleInfo.isSetActive) = (3, true);
            player.DetailData.ExcitedProgress = player.DetailData.ExcitedProgressNow;
            player.SendEnergy();
        });
        stage.Settle(0.2f);
        Netware.Instance.RequestStartExictedSell();
        return "a fever begins";
    }

    string? Rest()
    {
        int seconds = dice.Next(5, 200);
        house.Pass(TimeSpan.FromSeconds(seconds));
        stage.Settle(10);
        return $"{seconds} seconds pass";
    }
}
