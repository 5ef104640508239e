using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Realm;

/// Somebody who plays a new shop as people do, against the real realm, while its clock runs ahead of ours.
/// Every act takes the time that a hand and an eye need for it.
public sealed class FirstHour(RealmHouse house, RealmClient client, int player)
{
    public sealed record Moment(double Minute, long Coins, int Level, int Stock, double Waited, int Recipes, int Makes);

    const double Look = 3, Press = 2, Walk = 9, Errand = 120;

    readonly Dictionary<int, int> made = [];
    double now, waited, nextCustomer, errandEnds;
    int sold, bargained, task = 1;
    (int Made, int Sold, int Bargained) before;

    public List<Moment> Moments { get; } = [];
    public double LongestWait { get; private set; }
    public double Waited => waited;
    public int Sold => sold;
    public int Made(int item) => item > 0 ? made.GetValueOrDefault(item) : made.Values.Sum();
    public int TasksDone => task - 1;

    /// What happened, with its minute.
    public List<string> Diary { get; } = [];

    T Ask<T>(Func<Morvex.Realm.Player, T> question)
    {
        T answer = default!;
        house.Change(player, player => answer = question(player));
        return answer;
    }

    void Note(string what) => Diary.Add($"{now / 60:00.0}  {what}");

    void Spend(double seconds)
    {
        now += seconds;
        house.MoveClock(TimeSpan.FromSeconds(now));
    }

    void Did()
    {
        client.Send(NetMessages.Echo);
        client.Until(SCMsgID.Echo);
    }

    public void Play(double minutes)
    {
        double wait = 0;
        while (now < minutes * 60)
        {
            if (Moments.Count <= now / 60) Keep();
            if (Collect() || DoTask() || Invest() || Serve() || Begin() || Empty())
            {
                wait = 0;
                continue;
            }
            Spend(1);
            (wait, waited) = (wait + 1, waited + 1);
            LongestWait = Math.Max(LongestWait, wait);
        }
        Keep();
    }

    void Keep() => Moments.Add(Ask(player => new Moment(now / 60, player.DetailData.LongCoin, player.KeeperLevel() + 1, player.Equipments.Count, waited / 60, player.Blueprints.Count(recipe => recipe.HasUnlock),
        player.Blueprints.Count(recipe => recipe.HasUnlock && new ProductChecker(player).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), false, false).CanBuild))));

    // ---- production

    bool Collect()
    {
        var (item, slot) = Ask(player => player.ProductSlots.Find(slot => slot.EquipmentDataID > 0 && slot.EquipmentHasDone) is { } done && !player.IsInventoryFull() ? (done.EquipmentDataID, done.SlotIndex) : (0, 0));
        if (item == 0) return false;
        client.Send(CraftingMessages.EquipmentIsDone, item, Quality.Common, slot);
        client.Send(CraftingMessages.DoEquipmentJudgement, slot, false);
        Did();
        made[item] = made.GetValueOrDefault(item) + 1;
        Spend(Press + Look);
        return true;
    }

    /// What the task asks for, what somebody waits for, else what the shop has least of; of those the dearest.
    bool Begin()
    {
        int asked = Task is { Type: TaskType.ProductEquipment } row && Made(row.Param1) - before.Made < row.TargetCount ? row.Param1 : 0;
        var (slot, item) = Ask(player =>
        {
            var free = player.ProductSlots.Find(slot => slot.EquipmentDataID < 1);
            if (free == null) return (-1, 0);
            var wanted = player.DetailData.CustomerInfos.Where(customer => customer.isBuyOrSale).Select(customer => customer.TradedItem.DataID).ToHashSet();
            bool full = player.Equipments.Count > 0.8 * GameCalculator.getCurrentShopMaxInventory(player.DetailData);
            var best = player.Blueprints.Where(recipe => recipe.HasUnlock && (!full || recipe.EquipmentDataID == asked || wanted.Contains(recipe.EquipmentDataID)) && new ProductChecker(player).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), false, false) is { CanBuild: true, LackStuff: false })
                .OrderByDescending(recipe => recipe.EquipmentDataID == asked).ThenByDescending(recipe => wanted.Contains(recipe.EquipmentDataID) && player.Equipments.All(piece => piece.DataID != recipe.EquipmentDataID))
                .ThenBy(recipe => player.Equipments.Count(piece => piece.DataID == recipe.EquipmentDataID) / 3)
                .ThenByDescending(recipe => recipe.ProductEquipmentSource!.Price).FirstOrDefault();
            return (free.SlotIndex, best?.EquipmentDataID ?? 0);
        });
        if (item == 0) return false;
        client.Send(CraftingMessages.ProduceEquipment, item, slot, DateTime.UtcNow);
        Did();
        Spend(Press + Look);
        return true;
    }

    /// Takes a bin that holds something worth the way.
    bool Empty()
    {
        var bin = Ask(player => player.DetailData.ResourceBinInfos.Find(bin => bin.Placed && GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow) >= 12
            && player.getResourceCount(bin.Source!.ResourceType) < GameCalculator.GetCurCommonResourceCapacity(bin.Source.ResourceType, player.DetailData)));
        if (bin == null) return false;
        client.Send(FurnitureMessages.GatherResourcebin, bin.ID, DateTime.UtcNow);
        Did();
        Spend(Press);
        return true;
    }

    // ---- trade

    bool Serve()
    {
        if (now < nextCustomer) return false;
        var (customer, can) = Ask(player =>
        {
            var people = player.DetailData.CustomerInfos.FindAll(one => one.TradedItem.DataID > 0);
            var buyer = people.Find(one => one.isBuyOrSale && player.HasEquipmentToSell(one.TradedItem.DataID, one.TradedItem.eQuality, true) > 0);
            return (buyer ?? people.FirstOrDefault() ?? player.DetailData.CustomerInfos.FirstOrDefault(), buyer != null);
        });
        if (customer == null) return false;
        if (can)
        {
            if (Ask(player => player.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale) && player.DetailData.Energy >= customer.SurchargeEnergy()))
            {
                client.Send(ShopMessages.IncrPriceTradeWithHero, customer.PeopleDataID, customer.mHumanType);
                bargained++;
            }
            client.Send(ShopMessages.SellTradeWithHero, customer.PeopleDataID, customer.mHumanType, customer.TradedItem.eQuality, DateTime.UtcNow);
            sold++;
        }
        else client.Send(ShopMessages.RefuseTradeWithHero, customer.PeopleDataID, customer.mHumanType);
        Did();
        Spend(Press + Look);
        nextCustomer = now + Walk;
        return true;
    }

    // ---- growth

    /// The main tasks. What needs a part of the game that this player does not play takes him two minutes beside the shop.
    bool DoTask()
    {
        if (Task is not { } row || Ask(player => player.KeeperLevel()) < row.RequireShopkeeperLevel) return false;
        bool done = row.Type switch
        {
            TaskType.ProductEquipment => Made(row.Param1) - before.Made >= row.TargetCount,
            TaskType.SellEquipment => sold - before.Sold >= row.TargetCount,
            TaskType.PriceDiscuss => bargained - before.Bargained >= row.TargetCount,
            TaskType.HireWorker => Ask(player => player.DetailData.WorkerInfos.Count(worker => worker.Hired)) >= row.TargetCount,
            TaskType.OwnBluePrints => Ask(player => player.Blueprints.Count(recipe => recipe.HasUnlock)) >= row.TargetCount,
            TaskType.OwnFurnitureByType => Ask(player => Owned(player, (FurnitureType)row.Param1)) >= row.TargetCount || Furnish((FurnitureType)row.Param1) && false,
            TaskType.UpgradeShop => Ask(player => player.BriefData.ShopLevel) >= row.TargetCount,
            _ => Errands(),
        };
        if (!done) return false;
        house.Change(player, player =>
        {
            foreach (var reward in row.RewardItems) player.Give(reward, GainSource.TaskAchievement);
            if (row.UnlockGameLockerID != Feature.None) player.Unlock(row.UnlockGameLockerID);
        });
        Note($"task {row.SourceID}: {row.SourceName}");
        task = row.NextID;
        errandEnds = 0;
        before = (Made(Task?.Param1 ?? 0), sold, bargained);
        Spend(Look);
        return true;
    }

    TaskSource? Task => Ask(_ => ConfigCache.TaskSourceArray.GetBySourceID(task));

    /// Goes on beside the shop.
    bool Errands()
    {
        if (errandEnds == 0) errandEnds = now + Errand;
        return now >= errandEnds;
    }

    static int Owned(Morvex.Realm.Player player, FurnitureType type) => type == FurnitureType.Rack ? player.DetailData.RackInfos.Count : player.DetailData.StorageInfos.Count;

    /// Buys the cheapest piece of the kind that can be had, and puts it up.
    bool Furnish(FurnitureType type)
    {
        var (design, spot) = Ask(player =>
        {
            IEnumerable<IFurnitureSource> designs = type == FurnitureType.Rack ? ConfigCache.RackSource : ConfigCache.StorageSource;
            IEnumerable<ISceneFurniture> owned = type == FurnitureType.Rack ? player.DetailData.RackInfos : player.DetailData.StorageInfos;
            var best = designs.Where(row => row.Source == Source.Common && !player.CheckLocked(row) && row.FurinitureLevelDatas[0].CostCoins is > 0 and var price && price <= player.DetailData.LongCoin
                && PlayerFurniture.BoughtCount(owned, row.SourceID) < row.OwnCountLimit(player.KeeperLevel(), out _) && player.HasRoom(type, 2, out _, out _)).MinBy(row => row.FurinitureLevelDatas[0].CostCoins);
            return (best?.SourceID ?? 0, player.DetailData.ResourceBinInfos[0]);
        });
        if (design == 0) return false;
        client.Send(type == FurnitureType.Rack ? FurnitureMessages.BuyRack : FurnitureMessages.BuyStorage, design);
        Did();
        client.Send(FurnitureMessages.UpdateFurnitureLocation, type, Ask(player => player.DetailData.LastGenerateID), true, spot.Row, spot.Column, 0);
        Did();
        Note($"puts up a {type}");
        Spend(Press + Look + Look);
        return true;
    }

    /// Workers, benches, slots: whatever opens more recipes first.
    bool Invest()
    {
        if (Ask(player => player.IsInventoryFull()) && Furnish(FurnitureType.Storage)) return true;
        var act = Ask<Action?>(player =>
        {
            var detail = player.DetailData;
            long coins = detail.LongCoin;
            foreach (var worker in detail.WorkerInfos)
                if (!worker.Hired && detail.WorkerInfos.Count(other => other.Hired) < detail.CurrentWorkerHireCapacity && GameCalculator.GetHireWorkerCost(worker) + FirstBench(worker.DataID) <= coins)
                    return () => { Note($"hires {worker.Source!.SourceName}"); client.Send(CraftingMessages.HireWorker, worker.DataID); };
            foreach (var bench in ConfigCache.WorkbenchSourceArray)
                if (player.DetailData.WorkBenchInfos.All(own => own.DataID != bench.SourceID) && detail.WorkerInfos.Exists(worker => worker.Hired && worker.DataID == bench.HireWorkerToUnlock)
                    && detail.WorkspaceInfos.Exists(room => room.Source!.WorkbenchList.Contains(bench.SourceID)) && bench.LevelDatas[0].CostCoins <= coins)
                    return () => { Note($"builds {bench.SourceName}"); client.Send(CraftingMessages.BuyWorkbench, bench.SourceID); };
            foreach (var worker in detail.WorkerInfos)
                if (worker.Hired && worker.getWorkerSkillPointOverage() is > 0 and var free)
                    return () =>
                    {
                        var points = worker.CraftPointsAssign.ToArray();
                        points[(int)worker.Source!.Crafts[0].Type] += free;
                        client.Send(CraftingMessages.UpdateWorkerCraftAssign, worker.DataID, points, false);
                    };
            if (GameCalculator.GetBuyProductSlotCost(player.ProductSlots.Count, out int price, out _, out int level) && player.KeeperLevel() >= level && price <= coins)
                return () => { Note($"buys slot {player.ProductSlots.Count + 1}"); client.Send(CraftingMessages.BuyProductSlot, true); };
            if (detail.WorkBenchInfos.Find(bench => bench.Upgrading) is { } busy)
            {
                if (busy.UpgradeDoneTime <= SystemClock.UtcNow) return () => { Note($"{busy.Source!.SourceName} is level {busy.Level + 2}"); client.Send(CraftingMessages.WorkbenchUpgradeDone, busy.DataID, DateTime.UtcNow); };
            }
            else if (detail.WorkBenchInfos.Find(bench => bench.GetNxtLevelInfo() is { } next && player.KeeperLevel() >= next.KeepLevelNeed && next.CostCoins <= coins && player.GetUpgradeToolCount(next.SpecialUpgradeItemType) >= next.SpecialUpgradeItemCount) is { } bench)
                return () => client.Send(CraftingMessages.WorkbenchUpgradeBegin, bench.DataID, DateTime.UtcNow);
            if (player.GetCurrentShopSource().LevelupCoin is > 0 and var size && player.KeeperLevel() > player.BriefData.ShopLevel && size <= coins)
                return () => { Note("enlarges the shop"); client.Send(ShopMessages.LevelupShop, true); };
            if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(detail.CurrentWorkerHireCapacity + 1) is { } place && player.KeeperLevel() >= place.NeedLevel && place.Coin <= coins * 0.8)
                return () => { Note("makes room for a worker"); client.Send(CraftingMessages.AddWorkerSlot, true); };
            return null;
        });
        if (act == null) return Build();
        act();
        Did();
        Spend(Press + Look + Look);
        return true;
    }

    /// Raises the town's houses from which workers come, as soon as the road is open.
    bool Build()
    {
        string? built = Ask(player =>
        {
            if (!player.BriefData.HasUnlockFeature(Feature.UnlockHeroMenu)) return null;
            var next = player.DetailData.BuildingInfos.Where(house => house.Source is { Type: BuildingType.Hall or BuildingType.Worker } row && house.Level + 1 < row.LevelDatas.Length && player.KeeperLevel() >= row.LevelDatas[house.Level + 1].NeedKeeperLevel)
                .Select(house => (house, Price: house.Source!.LevelDatas[house.Level].SingleInvestCoin * house.Source.LevelDatas[house.Level].LevelupInvestCount)).Where(one => one.Price <= player.DetailData.LongCoin)
                .OrderByDescending(one => one.house.Source!.LevelDatas[one.house.Level + 1].LevelEffect.Any(effect => effect.Type is GamerCommandType.Unlock_Worker or GamerCommandType.Unlock_Building)).ThenBy(one => one.Price).FirstOrDefault();
            if (next.house == null) return null;
            player.Pay(next.Price);
            next.house.Level++;
            foreach (var effect in next.house.Source!.LevelDatas[next.house.Level].LevelEffect) player.Give(effect, GainSource.BuildingLevelup);
            return $"raises {next.house.Source.SourceName} to {next.house.Level + 1}";
        });
        if (built == null) return false;
        Note(built);
        Spend(Errand / 8);
        return true;
    }

    static int FirstBench(int worker) => Array.Find(ConfigCache.WorkbenchSourceArray, bench => bench.HireWorkerToUnlock == worker)?.LevelDatas[0].CostCoins ?? 0;

    // ---- the picture

    /// Coins gold, level blue, stock green, time spent waiting red; each against its own highest.
    public Picture Draw()
    {
        const int width = 720, height = 260;
        var picture = new Picture(width, height, [.. Enumerable.Repeat((byte)255, width * height * 4)]);
        (Func<Moment, double> Value, byte Red, byte Green, byte Blue)[] curves =
            [(moment => moment.Coins, 230, 170, 30), (moment => moment.Level, 50, 110, 220), (moment => moment.Stock, 60, 170, 60), (moment => moment.Waited, 220, 50, 40)];
        foreach (var (value, red, green, blue) in curves)
        {
            double most = Math.Max(1e-9, Moments.Max(value));
            for (int x = 0, last = -1; x < width; x++)
            {
                double place = (double)x / (width - 1) * (Moments.Count - 1), share = place % 1;
                var (left, right) = (Moments[(int)place], Moments[Math.Min((int)place + 1, Moments.Count - 1)]);
                int y = (int)((height - 4) * (1 - (value(left) * (1 - share) + value(right) * share) / most));
                if (last < 0) last = y;
                for (int at = Math.Min(y, last); at < Math.Max(y, last) + 3; at++) new[] { red, green, blue }.CopyTo(picture.Pixels, (at * width + x) * 4);
                last = y;
            }
        }
        return picture;
    }
}

public sealed class FirstHourTests
{
    /// Set this to a folder to get the curves and the diary.
    const string Wish = "MORVEX_CURVES";

    [Fact]
    public void ANewShopKeepsItsKeeperBusy()
    {
        using var house = new RealmHouse();
        house.UseRealTables();
        using var client = house.Play("Ann", out var account);
        var hour = new FirstHour(house, client, account.id);
        hour.Play(60);
        if (Environment.GetEnvironmentVariable(Wish) is { Length: > 0 } folder)
        {
            File.WriteAllBytes(Path.Combine(folder, "first-hour.png"), hour.Draw().Encode());
            File.WriteAllLines(Path.Combine(folder, "first-hour.txt"), [.. hour.Diary, .. hour.Moments.Select(moment => $"{moment}"), $"made {hour.Made(0)}, sold {hour.Sold}, waited {hour.Waited / 60:0.0} min, at most {hour.LongestWait} s"]);
        }
        // Something to do at any time, and something to save for; something new in every quarter of an hour.
        Assert.InRange(hour.LongestWait, 0, 30);
        Assert.InRange(hour.Waited, 0, 12 * 60);
        Assert.InRange(hour.Moments.Max(moment => moment.Coins), 700, 8000);
        Assert.InRange(hour.Moments[^1].Level, 8, 16);
        for (int minute = 15; minute <= 60; minute += 15) Assert.True(Reached(minute) > Reached(minute - 15), $"nothing new before minute {minute}");
        int Reached(int minute) => hour.Moments[minute] is var moment ? moment.Level + moment.Recipes + moment.Makes : 0;
        Assert.InRange(hour.Moments[^1].Makes, 7, 20);
    }
}
