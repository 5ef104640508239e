namespace Morvex.Tests.Realm;

/// <summary>An item's way from its materials to the storage, with the real recipes.</summary>
public sealed partial class ProductionTests : IDisposable
{
    const int Sword = 11,
        Axe = 21;

    readonly RealmHouse house = RealmHouse.Bare();
    readonly RealmClient client;
    readonly int player;

    public ProductionTests()
    {
        house.UseRealTables();
        client = house.Play("Ann", out var account);
        player = account.id;
        house.Change(player, player => player.Equipments.Clear());
    }

    public void Dispose()
    {
        client.Dispose();
        house.Dispose();
    }

    T Ask<T>(Func<Morvex.Realm.Player, T> question) => house.Ask(player, question);

    int Wood => Ask(player => player.getResourceCount(ResourceType.MuLiao));
    int[] Storage => Ask(player => player.Equipments.Select(piece => piece.DataID).Order().ToArray());

    /// <summary>Returns all messages until the realm has handled everything sent so far.</summary>
    List<Message> Answers()
    {
        client.Send(NetMessages.Echo);
        var heard = new List<Message>();
        while (heard.All(message => message.Type != (int)SCMsgID.Echo))
            heard.AddRange(client.Next()!);
        return [.. heard.Where(message => message.Type != (int)SCMsgID.Echo)];
    }

    static int Count(List<Message> heard, SCMsgID id) => heard.Count(message => message.Type == (int)id);

    void Start(int equipment, int slot) => client.Send(CraftingMessages.ProduceEquipment, equipment, slot, house.Now);

    void Collect(int equipment, int slot) => client.Send(CraftingMessages.EquipmentIsDone, equipment, Quality.Common, slot);

    [Fact]
    public void APieceIsMadeOnceHoweverOftenOneClicks()
    {
        int wood = Wood,
            price = Ask(player => player.GetUnlockedBlueprintInfo(Sword)!.RequireResources[0].Value);
        Start(Sword, 0);
        Start(Sword, 0);
        var begun = Answers();
        Assert.Equal((1, 1), (Count(begun, SCMsgID.ProduceEquipmentCanStart), Count(begun, SCMsgID.ProductSlotError)));
        Assert.Equal(wood - price, Wood);

        Collect(Sword, 0);
        var early = Answers();
        Assert.Equal((1, 0), (Count(early, SCMsgID.SyncProductInfo), Count(early, SCMsgID.JudgedProductInfo)));

        house.MoveClock(TimeSpan.FromHours(1));
        Collect(Sword, 0);
        Collect(Sword, 0);
        var judged = Answers().Where(message => message.Type == (int)SCMsgID.JudgedProductInfo).ToList();
        Assert.Equal(2, judged.Count);
        Assert.Equal(judged[0].Int, judged[1].Int);
        for (int i = 0; i < 2; i++)
            client.Send(CraftingMessages.DoEquipmentJudgement, 0, false);
        var taken = Answers();
        Assert.Equal(
            (1, 1, 1),
            (Count(taken, SCMsgID.AddEquipment), Count(taken, SCMsgID.ProductEquipmentDone), Count(taken, SCMsgID.ProductingItemNotFind))
        );
        Assert.Equal([Sword], Storage);
        Assert.Equal(1, Ask(player => player.GetUnlockedBlueprintInfo(Sword)!.ProduceCount));
    }

    [Fact]
    public void TwoPiecesForOnePlaceLoseNothing()
    {
        Start(Sword, 0);
        Start(Axe, 1);
        Answers();
        house.Change(player, player =>
        {
            int room = GameCalculator.getCurrentShopMaxInventory(player.DetailData);
            while (player.Equipments.Count < room - 1)
                player.AddEquipment(Axe, Quality.Good, GainSource.GMGrant);
        });
        house.MoveClock(TimeSpan.FromHours(1));
        Collect(Sword, 0);
        Collect(Axe, 1);
        var full = Answers();
        Assert.Equal((1, 1), (Count(full, SCMsgID.JudgedProductInfo), Count(full, SCMsgID.NoMoreStorage)));
        client.Send(CraftingMessages.DoEquipmentJudgement, 0, false);
        client.Send(CraftingMessages.DeleteEquipment, Axe, Quality.Good, 1);
        Collect(Axe, 1);
        client.Send(CraftingMessages.DoEquipmentJudgement, 1, false);
        Assert.Equal(2, Count(Answers(), SCMsgID.ProductEquipmentDone));
        Assert.All(Ask(player => player.ProductSlots.ToArray()), slot => Assert.Equal(0, slot.EquipmentDataID));
    }

    [Fact]
    public void WhatIsRefusedCostsNothing()
    {
        house.Change(player, player => player.DetailData.Currency = 1000);
        client.Send(CraftingMessages.ProduceEquipment, 31, 0, house.Now); // a recipe that she hasn't learnt
        client.Send(CraftingMessages.ProduceEquipment_Senior, Sword, 0, house.Now); // no such slot
        house.Change(player, player =>
            player.Change(ResourceType.MuLiao, 3 - player.getResourceCount(ResourceType.MuLiao), GainSource.GMGrant)
        );
        Start(Sword, 1);
        client.Send(CraftingMessages.AddNormalResource, ResourceType.MuLiao, -500); // would pay gems out
        client.Send(CraftingMessages.BuyLackResForProduct, -5, [new() { Type = ResourceType.MuLiao, Value = int.MinValue }], []);
        client.Send(CraftingMessages.DeleteEquipment, Sword, Quality.Common, 1);
        client.Send(CraftingMessages.DoEquipmentJudgement, 0, true);
        var heard = Answers();
        Assert.Equal(
            [CannotStartReason.NoBlueprint, CannotStartReason.NoSeniorSlot, CannotStartReason.LackStuff],
            heard
                .Where(message => message.Type == (int)SCMsgID.ProduceEquipmentCannotStart)
                .Select(message => (CannotStartReason)message.Int[0])
        );
        Assert.Equal((3, 1000), (Wood, Ask(player => player.DetailData.Currency)));

        client.Send(CraftingMessages.BuyLackResForProduct, 0, [new() { Type = ResourceType.MuLiao, Value = 1 }], []);
        Assert.Equal(
            [SCMsgID.SyncResource, SCMsgID.BuyLacResForProductDone],
            Answers().Select(answer => (SCMsgID)answer.Type).Where(id => id is SCMsgID.SyncResource or SCMsgID.BuyLacResForProductDone)
        );
        Start(Sword, 1);
        Assert.Equal(1, Count(Answers(), SCMsgID.ProduceEquipmentCanStart));
    }

    [Fact]
    public void TimeCanBeBoughtButNotOnCredit()
    {
        Start(Sword, 0);
        house.Change(player, player => player.DetailData.Currency = 0);
        client.Send(CraftingMessages.EquipmentQuickDone, Sword, Quality.Common, 0);
        var poor = Answers();
        Assert.Equal((1, 1, 1), (Count(poor, SCMsgID.Error), Count(poor, SCMsgID.SyncProductInfo), Count(poor, SCMsgID.MoneyUpdate)));
        house.Change(player, player => player.DetailData.Currency = 50);
        client.Send(CraftingMessages.EquipmentQuickDone, Sword, Quality.Common, 0);
        client.Send(CraftingMessages.EquipmentQuickDone, Sword, Quality.Common, 0);
        Collect(Sword, 0);
        Assert.Equal(1, Count(Answers(), SCMsgID.JudgedProductInfo));
        Assert.Equal(50 - 1, Ask(player => player.DetailData.Currency));

        // Better quality costs gems, too. The offer stays until it's paid for or declined.
        house.Change(player, player => player.DetailData.Currency = 0);
        client.Send(CraftingMessages.DoEquipmentJudgement, 0, true);
        Assert.Equal((1, 0), (Count(Answers(), SCMsgID.JudgedProductInfo), Storage.Length));
        var offered = Ask(player => player.ProductSlots[0].CostCurrencyQuality);
        house.Change(player, player => player.DetailData.Currency = 50);
        client.Send(CraftingMessages.DoEquipmentJudgement, 0, true);
        Answers();
        Assert.Equal(offered, Ask(player => player.Equipments[0].eQuality));
    }

    [Fact]
    public void WhatIsPaidForIsDoneAlsoWhenTheClockHasGoneBack()
    {
        Start(Sword, 0);
        Answers();
        house.Pass(TimeSpan.FromHours(-1));
        house.Change(player, player => player.DetailData.Currency = 1000);
        client.Send(CraftingMessages.EquipmentQuickDone, Sword, Quality.Common, 0);
        Collect(Sword, 0);
        Assert.Equal(1, Count(Answers(), SCMsgID.JudgedProductInfo));
    }

    [Fact]
    public void AStageIsReachedOnceAndItsRecipeIsLearnt()
    {
        // Seven swords; the fifth and the seventh teach something new.
        house.Change(player, player => player.GetUnlockedBlueprintInfo(Sword)!.ProduceCount = 4);
        var heard = new List<Message>();
        for (int i = 0; i < 3; i++)
        {
            house.Change(player, player => player.CountProduction(Sword, Quality.Common, DateTime.UnixEpoch));
            heard.AddRange(Answers());
        }
        Assert.Equal(
            (3, 2, 2),
            (Count(heard, SCMsgID.UpdateBlueprint), Count(heard, SCMsgID.UpgradeBlueprintsInfo), Count(heard, SCMsgID.UnlockBlueprint))
        );
        Assert.Equal(4, Ask(player => player.Blueprints.Count(blueprint => blueprint.HasUnlock)));
    }

    [Fact]
    public void TimeGoesOnWhileTheRealmIsOff()
    {
        int Bin(Func<ResourceBinInfo, int> question) =>
            Ask(player => question(player.DetailData.ResourceBinInfos.Find(bin => bin.Source!.ResourceType == ResourceType.MuLiao)!));
        int bin = Bin(bin => bin.ID),
            full = Bin(bin => bin.GetCurLevelInfo()!.RefillCapacity);
        client.Send(FurnitureMessages.GatherResourcebin, bin, house.Now);
        Start(Sword, 0);
        Answers();
        int wood = Wood;
        Assert.Equal(0, Bin(bin => bin.CurrentResource));

        house.Restart(TimeSpan.FromDays(1));
        house.UseRealTables();
        var account = house.Login("Ann");
        using var back = new RealmClient(house.Server.GamePort);
        back.Send(NetMessages.Login, account.id, account.token);
        back.Until(SCMsgID.QuickLoginSuceed);
        back.Send(FurnitureMessages.GatherResourcebin, bin, house.Now);
        back.Send(CraftingMessages.EquipmentIsDone, Sword, Quality.Common, 0);
        back.Until(SCMsgID.JudgedProductInfo);
        Assert.Equal(wood + full, Wood);
    }

    [Fact]
    public void WorkersAreHiredTaughtAndGivenABench()
    {
        house.Change(player, player =>
        {
            player.DetailData.WorkBenchInfos.RemoveAll(bench => bench.DataID == 3);
            player.DetailData.WorkerInfos.Find(worker => worker.DataID == 3)?.Hired = false;
            player.Earn(GainSource.GMGrant, coins: 100_000);
            player.Unlock(Feature.UnlockWorkerExp);
        });
        client.Send(CraftingMessages.BuyWorkbench, 3); // no worker for it yet
        client.Send(CraftingMessages.HireWorker, 3);
        client.Send(CraftingMessages.BuyWorkbench, 3);
        client.Send(CraftingMessages.HireWorker, 4); // no place left
        Assert.Equal(2, Count(Answers(), SCMsgID.Error));
        Assert.Equal(
            (2, true),
            Ask(player =>
                (player.DetailData.WorkerInfos.Count(worker => worker.Hired), player.GetWorkbenchInfo(CraftType.WeaponCrafting, 0) != null)
            )
        );

        house.Change(player, player => player.DetailData.WorkerInfos.Find(worker => worker.DataID == 3)!.Learn(20));
        int[] points = [0, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0],
            tooMany = [1, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0];
        client.Send(CraftingMessages.UpdateWorkerCraftAssign, 3, tooMany, false);
        client.Send(CraftingMessages.UpdateWorkerCraftAssign, 3, points, false);
        Answers();
        Assert.Equal(14, Ask(player => player.DetailData.GetCraftPoint(CraftType.WeaponCrafting)));
    }
}
