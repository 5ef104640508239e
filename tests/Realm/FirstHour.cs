/*
 * Plays a shop with a scripted keeper and checks the course of the first hour in numbers. Play is
 * the loop: it asks one chooser after another for an Act, sends it, and moves the clock on by the
 * act's seconds. The choosers look at the live Player inside house.Change and put their requests
 * into closures, which run only after Ask has returned. Keep samples the state minute by minute,
 * and Draw turns the samples into curves. FirstHourTests plays with both orders of preference, and
 * tests apart from that how many recipes practice opens.
 */
using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Realm;

/// Somebody who plays a new shop as people do, against the real realm, while its clock runs ahead of ours.
/// He sends only what the game has a button for, sees only the customers who have come in, and every act takes the time that a hand and an eye need for it.
public sealed class FirstHour(RealmHouse house, RealmClient client, int player, bool makesFirst)
{
    /// <summary>
    /// Minute and Waited are in minutes, Waited being the total so far. Recipes counts what is
    /// unlocked, Makes what CanMake allows of it or beyond, and Kinds the different equipment types
    /// among Makes.
    /// </summary>
    public sealed record Moment(double Minute, long Coins, int Level, int Stock, double Waited, int Recipes, int Makes, int Kinds);

    /// Seconds: to find something, to press it, to read a story with its rewards, from one customer's going to the next one's wish, and until a wish is given up.
    const double Look = 2,
        Press = 1.5,
        Story = 15,
        Walk = 30,
        Patience = 100;

    /// Who is in the shop or on the way, and from when on his wish shows.
    readonly Dictionary<(int, HumanType), double> inside = [];
    /// <summary>
    /// Seconds played so far. Samples, tasks and diary divide it by 60.
    /// </summary>
    double now;

    public List<Moment> Moments { get; } = [];
    /// <summary>
    /// The longest unbroken run of idle seconds; Waited below is the sum of all of them, also in
    /// seconds.
    /// </summary>
    public double LongestWait { get; private set; }
    public double Waited { get; private set; }

    /// The minutes at which main tasks were paid.
    public List<double> Tasks { get; } = [];

    /// How often he did what.
    public SortedDictionary<string, int> Deeds { get; } = [];

    /// What happened, with its minute.
    public List<string> Diary { get; } = [];

    /// <summary>
    /// Change hands nothing back, so the answer leaves through a captured local. This relies on the
    /// callback having run by the time Change returns.
    /// </summary>
    T Ask<T>(Func<Player, T> question)
    {
        T answer = default!;
        house.Change(player, player => answer = question(player));
        return answer;
    }

    /// One thing to do: what it is called, how long it takes, and its requests.
    sealed record Act(string Name, double Seconds, Action Send, string? Note = null);

    public void Play(double minutes)
    {
        double wait = 0;
        while (now < minutes * 60)
        {
            // Count is the next minute due: with samples for minutes 0 to 2, the next is taken
            // from second 180 on. No act lasts a minute, so none is skipped and Moments[n] is the
            // state at about minute n, which the tests rely on.
            if (Moments.Count <= now / 60)
                Keep();
            // The order is his order of preference, and the chain stops at the first act found.
            // Null from a chooser means there is nothing for it to do now, or that he is saving or
            // waiting.
            if (Ask(me => Claim(me) ?? Invest(me) ?? Reap(me) ?? (makesFirst ? Make(me) ?? Serve(me) : Serve(me) ?? Make(me))) is { } act)
            {
                act.Send();
                // The echo goes out after the act's requests. Waiting for its return lets the
                // realm get through them first, so that the next choice sees their result.
                client.Send(NetMessages.Echo);
                client.Until(SCMsgID.Echo);
                Deeds[act.Name] = Deeds.GetValueOrDefault(act.Name) + 1;
                // Only acts with a note reach the diary, under the minute in which they began, as
                // the clock is moved afterwards.
                if (act.Note != null)
                    Diary.Add($"{now / 60:00.0}  {act.Name} {act.Note}");
                (wait, now) = (0, now + act.Seconds);
            }
            else
                (wait, Waited, now) = (wait + 1, Waited + 1, now + 1);
            // Each idle pass costs one second and each act sets wait back to 0, so wait is the
            // length of the present pause.
            LongestWait = Math.Max(LongestWait, wait);
            // The clock is given the whole time played, not the seconds of the last act.
            house.MoveClock(TimeSpan.FromSeconds(now));
        }
        // The loop ends before minute 60 can be sampled, so this call adds Moments[60] to the 60
        // samples of an hour.
        Keep();
    }

    void Keep() =>
        Moments.Add(
            Ask(me => new Moment(
                now / 60,
                me.DetailData.LongCoin,
                me.KeeperLevel() + 1,
                me.Equipments.Count,
                Waited / 60,
                me.Blueprints.Count(recipe => recipe.HasUnlock),
                me.Blueprints.Count(me.CanMake),
                me.Blueprints.Where(me.CanMake).DistinctBy(recipe => recipe.ProductEquipmentSource!.Type).Count()
            ))
        );

    /// <summary>
    /// The main task still to be worked at; null once it is achieved, paid or locked at his level.
    /// The choosers then act as if no task asked for anything.
    /// </summary>
    static TaskSource? Goal(Player me) =>
        me.DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(me.KeeperLevel(), out _)
            ? task.Source
            : null;

    Act? Claim(Player me)
    {
        if (me.DetailData.CurrentTask is not { HaveAchievement: true, HaveGetRewards: false } task)
            return null;
        // The minute is noted before anything is sent. That works because Claim stands first in
        // Play's chain, so an act it returns is the one played.
        Tasks.Add(now / 60);
        return new(
            "task",
            Story,
            () => client.Send(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, task.DataID),
            task.Source!.SourceName
        );
    }

    // ---- production

    Act? Make(Player me) => Begin(me) ?? Collect(me);

    Act? Collect(Player me)
    {
        // With a full inventory a finished piece stays on its bench. Otherwise the pattern fails
        // when Find gives null, and takes item and slot out of the bench it found.
        if (
            me.IsInventoryFull()
            || me.ProductSlots.Find(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true })
                is not { EquipmentDataID: var item, SlotIndex: var slot }
        )
            return null;
        return new("collects", Press + Look, () =>
        {
            client.Send(CraftingMessages.EquipmentIsDone, item, Quality.Common, slot);
            client.Send(CraftingMessages.DoEquipmentJudgement, slot, false);
        });
    }

    /// What the task asks for, what somebody waits for, what was never made, else what the shop has least of; of those the dearest.
    Act? Begin(Player me)
    {
        // A bench with an item id below 1 is empty.
        if (me.ProductSlots.Find(slot => slot.EquipmentDataID < 1) is not { } free)
            return null;
        int Coming(int item) => me.ProductSlots.Count(slot => slot.EquipmentDataID == item);
        // Counts pieces on the benches, finished or not, and those in stock, whatever their
        // quality.
        int Have(int item) => Coming(item) + me.Equipments.Count(piece => piece.DataID == item);
        // The item the task wants made, or 0 if there is none or enough are under way: with a
        // target of 3, a progress of 1 and two on the benches, no further one is begun for it.
        int asked =
            Goal(me) is { Type: TaskType.ProductEquipment } goal
            && me.DetailData.CurrentTask!.Progress + Coming(goal.Param1) < goal.TargetCount
                ? goal.Param1
                : 0;
        var wishes = Waiting(me).FindAll(customer => customer.isBuyOrSale).ConvertAll(customer => customer.TradedItem.DataID);
        // If the wanted recipe is known, or nothing is wanted, only the asked item matches, and 0
        // matches none. If it is still locked, the recipes that lead to it count instead, until
        // those made and those on the benches reach the stage's count.
        bool Needed(BlueprintsInfo recipe) =>
            me.GetUnlockedBlueprintInfo(asked) != null || asked == 0
                ? recipe.EquipmentDataID == asked
                : recipe.Source!.Stages.Any(stage =>
                    stage.BoundsType == ProductStageBoundsType.GainBlueprint
                    && stage.BoundsIntParam1 == asked
                    && recipe.ProduceCount + Coming(recipe.EquipmentDataID) < stage.LevelupProductCount
                );
        // True while more customers wait for the item than there are pieces made or coming: two
        // wishes and one piece call for another, two pieces do not.
        bool Wished(BlueprintsInfo recipe) => wishes.Count(wish => wish == recipe.EquipmentDataID) > Have(recipe.EquipmentDataID);
        // Above four fifths of the room only needed or wished items are begun, so that other goods
        // do not fill the shelves.
        bool full = me.Equipments.Count > 0.8 * GameCalculator.getCurrentShopMaxInventory(me.DetailData);
        // The tuple is compared from its first value on, and true ranks above false. Halving in
        // whole numbers puts stocks into pairs: 0 and 1 both give 0, 2 and 3 give -1. Within a
        // pair the price decides, so a dear item with one piece in stock still goes before a cheap
        // one with none, if both were made before.
        var best = me
            .Blueprints.Where(recipe =>
                recipe.HasUnlock
                && (!full || Needed(recipe) || Wished(recipe))
                && new ProductChecker(me).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), false, false)
                    is { CanBuild: true, LackStuff: false }
            )
            .MaxBy(recipe =>
                (
                    Needed(recipe),
                    Wished(recipe),
                    recipe.ProduceCount + Coming(recipe.EquipmentDataID) == 0,
                    -Have(recipe.EquipmentDataID) / 2,
                    recipe.ProductEquipmentSource!.Price
                )
            );
        return best == null
            ? null
            : new("makes", Press + Look + Press, () =>
                client.Send(CraftingMessages.ProduceEquipment, best.EquipmentDataID, free.SlotIndex, DateTime.UtcNow)
            );
    }

    /// Takes a bin that holds something worth the way.
    Act? Reap(Player me) =>
        me.DetailData.ResourceBinInfos.Find(bin =>
            bin.Placed
            && GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow) >= 20
            && me.getResourceCount(bin.Source!.ResourceType) + 20
                <= GameCalculator.GetCurCommonResourceCapacity(bin.Source.ResourceType, me.DetailData)
        )
            is { } bin
            ? new("reaps", Press, () => client.Send(FurnitureMessages.GatherResourcebin, bin.ID, DateTime.UtcNow))
            : null;

    // ---- trade

    static (int, HumanType) Who(CustomerInfo customer) => (customer.PeopleDataID, customer.mHumanType);

    /// Those whose wishes show.
    List<CustomerInfo> Waiting(Player me)
    {
        // Only the first customers up to the visitor limit come in. TryAdd keeps the time of the
        // first look, so looking again does not start the walk anew: someone first seen at second
        // 100 shows his wish from 130 on.
        foreach (var customer in me.DetailData.CustomerInfos.Take(me.GetVisitorLimit()))
            inside.TryAdd(Who(customer), now + Walk);
        return me.DetailData.CustomerInfos.FindAll(customer => inside.TryGetValue(Who(customer), out double since) && since <= now);
    }

    Act? Serve(Player me)
    {
        var waiting = Waiting(me);
        // Customers are tried in list order, and only until one gives an act; null means that this
        // one is left waiting. Someone without an item is sent off with a refusal.
        return waiting
            .Select(customer =>
                customer.TradedItem.DataID < 1 ? Part(customer, "lets go", 0, accepts: false)
                : customer.isBuyOrSale ? Sell(me, customer, waiting)
                : Buy(me, customer)
            )
            .FirstOrDefault(act => act != null);
    }

    Act Part(CustomerInfo customer, string name, double seconds, bool accepts, Action? first = null) => new(name, seconds, () =>
        {
            // Forgets the customer, so that the same person has to walk in again on a later visit.
            inside.Remove(Who(customer));
            // A change of price has to go out before the deal that it is meant for.
            first?.Invoke();
            if (accepts)
                client.Send(
                    ShopMessages.SellTradeWithHero,
                    customer.PeopleDataID,
                    customer.mHumanType,
                    customer.TradedItem.eQuality,
                    DateTime.UtcNow
                );
            else
                client.Send(ShopMessages.RefuseTradeWithHero, customer.PeopleDataID, customer.mHumanType);
        });

    Act? Sell(Player me, CustomerInfo customer, List<CustomerInfo> waiting)
    {
        const double sale = Press + Look + Press;
        var (item, energy, goal) = (customer.TradedItem, me.DetailData.Energy, Goal(me)?.Type);
        // Both this and the next check ask for the exact quality, as the customer takes no other.
        bool stocked = me.HasEquipmentToSell(item.DataID, item.eQuality, true) > 0;
        bool coming = me.ProductSlots.Exists(slot => slot.EquipmentDataID == item.DataID && slot.EquipmentQuality == item.eQuality);
        // He recommends only to someone who has had no recommendation yet, and only if the task
        // asks for it or the wish can be met neither from stock nor from the benches.
        if (
            me.DetailData.CurrentTask!.DataID >= 13
            && customer.recommendEquipmentDataID < 1
            && (goal == TaskType.RecommendEquipment || !stocked && !coming)
        )
        {
            int Cost(EquipmentInfo piece) => GameCalculator.Calculate_Recommend_EnergyChange(piece.DataID, piece.Source!.Level, customer);
            var kinds = GameCalculator.GetCivilianEquipmentHobbyList(customer.PeopleDataID).Select(liking => liking.Equipment).ToHashSet();
            // Picks the piece that costs the least energy, among the kinds this customer likes and
            // other than the one he wants. It must be spare: with two in stock and two others
            // waiting for it, it is not offered. The act does not go through Part, so the customer
            // stays inside and is served in a later pass.
            if (
                me
                    .Equipments.Where(piece =>
                        piece.Key != item
                        && kinds.Contains(piece.Source!.Type)
                        && Cost(piece) <= energy
                        && waiting.Count(other => other.TradedItem == piece.Key) < me.HasEquipmentToSell(piece.DataID, piece.eQuality, true)
                    )
                    .MinBy(Cost) is
                { } offer
            )
                return new("recommends", Look + Press, () =>
                    client.Send(
                        ShopMessages.RecommendTradeWithHero,
                        customer.PeopleDataID,
                        customer.mHumanType,
                        offer.DataID,
                        offer.eQuality
                    )
                );
        }
        if (!stocked)
        {
            bool hope =
                me.GetUnlockedBlueprintInfo(item.DataID) is { } recipe && recipe.CanBuildQuality == item.eQuality && me.CanMake(recipe);
            // A piece on the bench is waited for without limit. If it could only be made, he waits
            // until Patience is over: a wish shown at second 130 is refused from 230 on. The
            // lookup finds an entry because Waiting returns only customers it has noted.
            return coming || hope && now < inside[Who(customer)] + Patience ? null : Part(customer, "refuses", sale, accepts: false);
        }
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale))
            return Part(customer, "sells", sale, accepts: true);
        // A little energy is kept for recommending.
        if (energy >= customer.SurchargeEnergy() + (goal == TaskType.PriceDiscuss ? 0 : 10))
            return Part(customer, "sells dearer", sale + Press, accepts: true, () =>
                client.Send(ShopMessages.IncrPriceTradeWithHero, customer.PeopleDataID, customer.mHumanType)
            );
        // With a surcharge of 12, he sells dearer from 22 energy on, or from 12 if the task is
        // about prices. From 5 up to there he takes the plain price, and below 5 he lowers it.
        return energy >= 5
            ? Part(customer, "sells", sale, accepts: true)
            : Part(customer, "sells cheaper", sale + Press, accepts: true, () =>
                client.Send(ShopMessages.DecrPriceTradeWithHero, customer.PeopleDataID, customer.mHumanType)
            );
    }

    /// <summary>
    /// Stops buying at 70 percent of the room, below the 80 at which Begin turns choosy, so bought
    /// goods alone do not hold up the benches.
    /// </summary>
    Act Buy(Player me, CustomerInfo customer) =>
        me.DetailData.LongCoin >= customer.NpcBaseSellPrice
        && me.Equipments.Count < 0.7 * GameCalculator.getCurrentShopMaxInventory(me.DetailData)
            ? Part(customer, "buys", Press + Look + Look + Press, accepts: true)
            : Part(customer, "buys not", Press + Look + Press, accepts: false);

    // ---- growth

    static IEnumerable<ISceneFurniture> Pieces(Player me) =>
        me
            .Decorations.Concat<ISceneFurniture>(me.DetailData.RackInfos)
            .Concat(me.DetailData.StorageInfos)
            .Concat(me.DetailData.ResourceBinInfos);

    /// He saves for what the task asks for, else for the next slot; what is left over beyond that goes into furniture.
    Act? Invest(Player me)
    {
        long coins = me.DetailData.LongCoin;
        // A finished upgrade must be confirmed by a request. Until then the piece counts as
        // upgrading, which holds back the next upgrade below.
        if (Pieces(me).FirstOrDefault(piece => piece.Upgrading && piece.UpgradeDoneTime <= SystemClock.UtcNow) is { } ready)
            return new("finishes an upgrade", Press + Look, () =>
                client.Send(FurnitureMessages.FurnitureUpgradeDone, ready.ID, ready.Source!.Type, DateTime.UtcNow)
            );
        // A full inventory stops Collect, so storage goes before a new slot. If none can be had,
        // the search goes on.
        if (me.IsInventoryFull() && Furnish(me, ConfigCache.StorageSource, coins) is { } room)
            return room;
        if (
            GameCalculator.GetBuyProductSlotCost(me.ProductSlots.Count, out int price, out _, out int level)
            && me.KeeperLevel() >= level
            && price <= coins
        )
            return new("buys a slot", Press + Look + Press, () => client.Send(CraftingMessages.BuyProductSlot, true), $"for {price}");
        var goal = Goal(me);
        var designs = ConfigCache
            .DecorationSource.Concat<IFurnitureSource>(ConfigCache.RackSource)
            .Concat(ConfigCache.StorageSource)
            .Concat(ConfigCache.ResourceBinSource);
        // A case that returns null spends nothing: he saves for the task, and the furniture of the
        // default case is not bought meanwhile.
        switch (goal?.Type)
        {
            case TaskType.OwnFurnitureByType:
                return Furnish(me, designs.Where(row => row.Type == (FurnitureType)goal.Param1), coins);
            case TaskType.PlacedFurnitureByID:
                return Furnish(me, designs.Where(row => row.Type == (FurnitureType)goal.Param1 && row.SourceID == goal.Param2), coins);
            case TaskType.BuyDecoration:
                return Furnish(me, ConfigCache.DecorationSource, coins);
            case TaskType.UpgradeShop:
                return Enlarge(me);
            case TaskType.UpgradeFurniture:
                // Only the first bin is upgraded, and only while no other piece is. The "is var"
                // always matches and merely names the bin for the check of its price.
                return
                    Pieces(me).Any(piece => piece.Upgrading)
                    || me.DetailData.ResourceBinInfos[0] is var bin && bin.Source!.LevelDatas[1].CostCoins > coins
                    ? null
                    : new(
                        "upgrades",
                        Press + Look + Look + Press,
                        () =>
                            client.Send(
                                FurnitureMessages.FurnitureUpgradeBegin,
                                me.DetailData.ResourceBinInfos[0].ID,
                                FurnitureType.ResourceBin,
                                DateTime.UtcNow
                            ),
                        "a bin"
                    );
            default:
                // Only designs he does not own yet. A bin may take all his coins, other pieces an
                // eighth of them: with 800 coins a bin may cost 800, a decoration 100. Racks are
                // left out here and bought only for a task.
                var lacking = designs.Where(row => !Pieces(me).Any(piece => piece.Source == row)).ToList();
                return me.KeeperLevel() < 3
                    ? null
                    : Furnish(me, lacking.Where(row => row.Type == FurnitureType.ResourceBin), coins)
                        ?? Furnish(me, lacking.Where(row => row.Type != FurnitureType.Rack), coins / 8);
        }
    }

    /// <summary>
    /// Null if the coins or the keeper's level do not suffice; a caller that needed the room then
    /// buys nothing either.
    /// </summary>
    Act? Enlarge(Player me) =>
        me.GetCurrentShopSource().LevelupCoin is var price && price <= me.DetailData.LongCoin && me.KeeperLevel() > me.BriefData.ShopLevel
            ? new("enlarges", Story, () => client.Send(ShopMessages.LevelupShop, true), $"for {price}")
            : null;

    /// Buys the cheapest of these designs that can be had, and puts it up; a shop without room grows first.
    Act? Furnish(Player me, IEnumerable<IFurnitureSource> designs, long most)
    {
        // The price pattern also drops designs that cost nothing. The limit is compared with the
        // pieces bought of that very design, and grows with the keeper's level.
        var design = designs
            .Where(row =>
                row.Source == Source.Common
                && !me.CheckLocked(row)
                && row.FurinitureLevelDatas[0].CostCoins is > 0 and var price
                && price <= most
                && PlayerFurniture.BoughtCount(Pieces(me).Where(piece => piece.Source!.Type == row.Type), row.SourceID)
                    < row.OwnCountLimit(me.KeeperLevel(), out _)
            )
            .MinBy(row => row.FurinitureLevelDatas[0].CostCoins);
        if (design == null)
            return null;
        if (!me.HasRoom(design.Type, design.Type == FurnitureType.Decoration ? 4 : 2, out _, out _))
            return Enlarge(me);
        var buy = design.Type switch
        {
            FurnitureType.Rack => FurnitureMessages.BuyRack,
            FurnitureType.Storage => FurnitureMessages.BuyStorage,
            FurnitureType.ResourceBin => FurnitureMessages.BuyResourcebin,
            _ => FurnitureMessages.BuyDecoration,
        };
        // The place is sought before anything is bought, so no coins go into a piece that cannot
        // be put up. A null fails the pattern.
        if (FreePlace(me, design) is not var (row, column))
            return Enlarge(me);
        // Buying and placing go out in one act, before he can learn the new piece's id, so it is
        // worked out ahead: after 41 comes 42. This holds only if nothing else draws an id before
        // the purchase.
        int id = me.DetailData.LastGenerateID + 1;
        return new(
            "puts up",
            10,
            () =>
            {
                client.Send(buy, design.SourceID);
                client.Send(FurnitureMessages.UpdateFurnitureLocation, design.Type, id, true, row, column, 0);
            },
            $"{design.SourceName} for {design.FurinitureLevelDatas[0].CostCoins}"
        );
    }

    static (int Row, int Column)? FreePlace(Player me, IFurnitureSource design)
    {
        var (shop, first) = (me.GetCurrentShopSource(), design.FurinitureLevelDatas[0]);
        var holders = Footprint.Holders(Pieces(me), shop.Row, shop.Column);
        // Tries the cells row by row, unturned, and takes the first fit. Only pieces on the same
        // layer are in the way.
        for (int row = 0; row < shop.Row; row++)
        for (int column = 0; column < shop.Column; column++)
            if (
                Footprint.Fits(
                    design.PlaceLayer,
                    Footprint.Cells(row, column, new(first.OccupyRows, first.OccupyColumns), 0),
                    shop.Row,
                    shop.Column,
                    cell => !holders.ContainsKey((design.PlaceLayer, cell))
                )
            )
                return (row, column);
        return null;
    }

    // ---- the picture

    /// Coins gold, level blue, stock green, time spent waiting red; each against its own highest.
    public Picture Draw()
    {
        const int width = 720,
            height = 260;
        // Four bytes a pixel, all 255: a white, opaque ground.
        var picture = new Picture(width, height, [.. Enumerable.Repeat((byte)255, width * height * 4)]);
        (Func<Moment, double> Value, byte Red, byte Green, byte Blue)[] curves =
        [
            (moment => moment.Coins, 230, 170, 30),
            (moment => moment.Level, 50, 110, 220),
            (moment => moment.Stock, 60, 170, 60),
            (moment => moment.Waited, 220, 50, 40),
        ];
        foreach (var (value, red, green, blue) in curves)
        {
            // The small floor keeps a curve that is zero throughout from dividing by zero. Max
            // throws on an empty list, so Play has to come first.
            double most = Math.Max(1e-9, Moments.Max(value));
            for (int x = 0, last = -1; x < width; x++)
            {
                // Spreads the samples over the width: with 61 of them, x = 719 falls on sample 60,
                // and x = 6 about halfway between samples 0 and 1. The fraction weighs the two
                // neighbours.
                double place = (double)x / (width - 1) * (Moments.Count - 1),
                    share = place % 1;
                var (left, right) = (Moments[(int)place], Moments[Math.Min((int)place + 1, Moments.Count - 1)]);
                // The highest value lands on row 0 and zero on row 256. With a line three pixels
                // thick the lowest row touched is 258, still inside the 260.
                int y = (int)((height - 4) * (1 - (value(left) * (1 - share) + value(right) * share) / most));
                if (last < 0)
                    last = y;
                // Fills from the last column's height to this one, so that steep parts leave no
                // gaps. Three bytes are copied and the fourth keeps its 255.
                for (int at = Math.Min(y, last); at < Math.Max(y, last) + 3; at++)
                    new[] { red, green, blue }.CopyTo(picture.Pixels, (at * width + x) * 4);
                last = y;
            }
        }
        return picture;
    }
}

[Trait("Category", "slow")]
public sealed class FirstHourTests : IDisposable
{
    /// Set the first to a folder to get the curves and the diary, the second to play on for more minutes than 60.
    const string Wish = "MORVEX_CURVES",
        Length = "MORVEX_MINUTES";

    readonly RealmHouse house = RealmHouse.Bare();
    readonly RealmClient client;
    readonly int player;

    public FirstHourTests()
    {
        // The tables are set before Ann joins, so that her shop is played by them from the start;
        // the bounds below are meant for them.
        house.UseRealTables();
        client = house.Play("Ann", out var account);
        player = account.id;
    }

    public void Dispose()
    {
        // The client goes first, while the house it talks to still stands.
        client.Dispose();
        house.Dispose();
    }

    /// One keeper turns to his customers first, the other to his benches.
    [Theory]
    [InlineData("seller", false)]
    [InlineData("maker", true)]
    public void ANewShopKeepsItsKeeperBusy(string keeper, bool makesFirst)
    {
        var hour = new FirstHour(house, client, player, makesFirst);
        // Anything that is not a number gives 60. Fewer than 60 minutes would leave no Moments[60]
        // for the checks below.
        hour.Play(int.TryParse(Environment.GetEnvironmentVariable(Length), out int minutes) ? minutes : 60);
        // Written before the checks, so a run that fails them still leaves its curves and diary.
        if (Environment.GetEnvironmentVariable(Wish) is { Length: > 0 } folder)
        {
            File.WriteAllBytes(Path.Combine(folder, $"first-hour-{keeper}.png"), hour.Draw().Encode());
            File.WriteAllLines(
                Path.Combine(folder, $"first-hour-{keeper}.txt"),
                [
                    .. hour.Diary,
                    .. hour.Moments.Select(moment => $"{moment}"),
                    $"{string.Join(", ", hour.Deeds.Select(deed => $"{deed.Key} {deed.Value}"))}; waited {hour.Waited / 60:0.0} min, at most {hour.LongestWait} s",
                ]
            );
        }
        // Something to do at any time, and something to save for; something new in every quarter of an hour.
        Assert.InRange(hour.LongestWait, 0, 60);
        Assert.InRange(hour.Moments[60].Waited, 0, 8);
        // The first 61 samples are minutes 0 to 60, so a longer run does not change this check.
        Assert.InRange(hour.Moments.Take(61).Max(moment => moment.Coins), 700, 4000);
        // The prefix takes in plain, dearer and cheaper sales. Of 100 pieces collected, more than
        // 80 must be sold.
        Assert.True(
            hour.Deeds.Where(deed => deed.Key.StartsWith("sells")).Sum(deed => deed.Value) > 0.8 * hour.Deeds["collects"],
            "what is made does not sell"
        );
        Assert.InRange(hour.Moments[60].Level, 8, 14);
        Assert.InRange(hour.Moments[60].Kinds, 18, 25);
        // Checks three stretches of 20 minutes. In each, recipes he can make and level together
        // must have grown, and a main task must have been paid; one paid exactly at minute 20
        // belongs to the first.
        for (int minute = 20; minute <= 60; minute += 20)
        {
            Assert.True(
                hour.Moments[minute].Makes + hour.Moments[minute].Level > hour.Moments[minute - 20].Makes + hour.Moments[minute - 20].Level,
                $"nothing new before minute {minute}"
            );
            Assert.Contains(hour.Tasks, paid => paid > minute - 20 && paid <= minute);
        }
    }

    /// With what the main tasks give and what practice teaches, and without a gem.
    [Fact]
    public void EveryKindCanBeMadeInFourTiers() => house.Change(player, me =>
        {
            foreach (var task in TaskSource.Chain)
                me.Give(task.RewardItems, GainSource.TaskAchievement);
            // The bins are added directly and already placed, at no cost, so that no purchase
            // stands between him and the recipes.
            foreach (var bin in ConfigCache.ResourceBinSource.Where(bin => !me.CheckLocked(bin)))
                me.DetailData.ResourceBinInfos.Add(
                    new()
                    {
                        ID = me.NextFurnitureID(),
                        DataID = bin.SourceID,
                        Placed = true,
                    }
                );
            // Each round makes one of every recipe that is open and below 15. What a round opens
            // is taken up by the next, so long chains unfold. FindAll gives a list of its own, so
            // Blueprints may change during the loop.
            for (int round = 0; round < 60; round++)
                foreach (var recipe in me.Blueprints.FindAll(recipe => recipe.ProduceCount < 15 && me.CanMake(recipe)))
                {
                    me.CountProduction(recipe.EquipmentDataID, Quality.Common, default);
                    me.AddWorkerExp(recipe.ProductEquipmentSource!);
                }
            var made = me.Blueprints.Where(recipe => recipe.ProduceCount > 0).ToLookup(recipe => recipe.ProductEquipmentSource!.Type);
            // A lookup gives an empty group for a kind never made, so such a kind fails with its
            // name and a count of 0.
            Assert.All(Enum.GetValues<EquipmentType>(), kind => Assert.True(made[kind].Count() >= 4, $"{kind}: {made[kind].Count()}"));
        });
}
