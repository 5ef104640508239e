using Morvex.Tests.Play;
using static Morvex.Lib.DungeonMessages;

namespace Morvex.Tests.Realm;

public sealed class DungeonTests : IDisposable
{
    const int Sandwich = 201,
        Bandage = 203,
        ForKnights = 212,
        ForRangers = 213,
        LoadedDie = 221,
        Smoke = 222,
        BorrowedDie = 223,
        Key = 224;

    readonly RealmHouse house = new();
    readonly Seat ann;

    public DungeonTests() => ann = Delver.Seat(house, "Ann", heroes: 2, level: 12, tier: 5);

    public void Dispose() => house.Dispose();

    int Food => ann.Do(AskSyncSecretMP).One(SyncSecretSimple).SecretEnvironmentMP;
    int Gems => ann.Look(me => me.DetailData.Currency);

    int Held(int item) => ann.Look(me => me.Items.Find(held => held.SourceID == item)?.Count ?? 0);

    static void Refused(Heard heard) => Assert.True(heard.Has(NetMessages.SomethingError), $"{heard}");

    Heard Use(int item)
    {
        ann.Change(me => me.ChangeItem(item, 1));
        return ann.Do(UseSecretGameItem, item);
    }

    /// <summary>Starts a run and rolls a six, from six cells before the first `wanted` cell, or from `beyond` cells further on.</summary>
    Heard ThrowAt(Predicate<SecretCellData> wanted, int beyond = 0)
    {
        ann.SetOut();
        ann.Change(me =>
        {
            me.Dungeon.PlayerMapPos = me.Map().celldatas.Find(cell => cell.cellindex >= 6 && wanted(cell))!.cellindex - 6 + beyond;
            me.Here().ReachedCell = true;
            // nothing holds the team up on the way
            me.Map()
                .celldatas.FindAll(cell => cell.Environment!.EffectType == CellEffect.Hold && !wanted(cell))
                .ForEach(cell => cell.ReachedCell = true);
        });
        return Use(LoadedDie);
    }

    [Fact]
    public void SettingOutTakesFoodAndHeroesAndComingHomeLetsThemRest()
    {
        Assert.Equal([2, 1], ann.Do(AskSyncSecretTeam, new[] { 2, -1, 2, 9, 1 }).One(SyncSecretTeam));
        Refused(ann.Do(AskStartSecretGame, SecretEnvMode.normal));
        ann.Do(AskStartSecretGame, SecretEnvMode.easy).InOrder(HeroMessages.RenewHeroInfo, SyncSecretSimple, SyncSecretGameStart);
        Refused(ann.Do(AskStartSecretGame, SecretEnvMode.easy));
        Assert.Equal(90, Food);
        Assert.Equal([2, 1], ann.Do(AskSyncSecretTeam, new[] { 1 }).One(SyncSecretTeam));
        var home = ann.Do(AskEndSecretGame).InOrder(HeroMessages.RenewHeroInfo, SyncSecretSimple, SyncSecretGameEnd);
        Assert.All(home.All(HeroMessages.RenewHeroInfo), hero => Assert.Equal(HeroState.Rest, hero.State));
        Assert.Empty(ann.Do(AskEndSecretGame).Messages);
        Refused(ann.Do(AskStartSecretGame, SecretEnvMode.easy));
    }

    [Fact]
    public void FoodGrowsInWholeTicksFromTheMomentThatSomeIsMissing()
    {
        house.Pass(TimeSpan.FromHours(5));
        ann.SetOut();
        house.Pass(TimeSpan.FromMinutes(14));
        Assert.Equal(92, Food);
        house.Pass(TimeSpan.FromMinutes(1));
        Assert.Equal(93, Food);
        ann.Do(AskFillSecretMPMax);
        Refused(ann.Do(AskFillSecretMPWithValue));
        Assert.Equal((100, 97), (Food, Gems));
    }

    [Fact]
    public void WithoutFoodARollIsRefusedUntilASandwichIsEaten()
    {
        ann.SetOut();
        ann.Change(me => me.Dungeon.SecretEnvironmentMP = 1);
        Refused(ann.Do(PlaySecretGame_Roll));
        Use(Sandwich);
        Use(BorrowedDie);
        var roll = ann.Do(PlaySecretGame_Roll).InOrder(SyncMapMove, UpdateSecretMapCells, SendCurRollStepRsl);
        Assert.Equal(2, roll.One(SendCurRollStepRsl).Count);
        Assert.False(roll.One(UpdateSecretDoubleMove));
    }

    [Fact]
    public void ABandageTellsWhatItHasHealed()
    {
        ann.SetOut();
        ann.Change(me => me.Dungeon.TeamHp -= 7);
        Assert.Equal(7, Use(Bandage).One(SendSecretItemUseRsl).Value);
        Refused(Use(Bandage));
    }

    [Fact]
    public void APotionForAProfessionThatTheTeamLacksIsKept()
    {
        ann.SetOut();
        Refused(Use(ForRangers));
        Assert.Equal(3, Use(ForKnights).One(SendSecretItemUseRsl).Value);
        Assert.Equal((1, 0), (Held(ForRangers), Held(ForKnights)));
    }

    /// <summary>Even a potion that strengthens only one hero out of six must lower the health that a fight costs on average.</summary>
    [Fact]
    public void EveryAttackPotionSparesHealth()
    {
        const int Monster = 1000;
        Assert.Empty(
            house.Ask(() => Enumerable.Range(Monster / 2, 2 * Monster).Where(attack => Cost(Strengthened(attack)) >= Cost(attack)).ToList())
        );

        static int Strengthened(int attack) =>
            attack + attack * DungeonRules.GetProfessionGroupAtkBuff(ProfessionGroup.Group_Knight)!.Command.Target / 100 / 6;

        static int Cost(int attack) =>
            DungeonRules
                .Table.GetWinRate(attack, Monster)!
                .Chances()
                .Zip([Victory.Narrow, Victory.Complete, Victory.Rolling], (chance, how) => chance * DungeonRules.HpLoss(how, Monster))
                .Sum();
    }

    [Theory]
    [InlineData(CellEffect.Hurt, "")]
    [InlineData(CellEffect.LoseFood, "")]
    [InlineData(CellEffect.HurtAndSlow, CellEffect.Slow)]
    public void APlaceDoesNotBoastOfWhatItCouldNotTake(string place, string told)
    {
        ann.SetOut();
        ann.Change(me =>
        {
            (me.Dungeon.TeamHp, me.Dungeon.SecretEnvironmentMP) = (1, 0);
            var (cell, ground) = (me.Map().Cell(6)!, DungeonRules.Table.GetEnvironment(place)!);
            (cell.EnvironmentID, cell.battletask, cell.eventtask) = (ground.SourceID, null, null);
        });
        Assert.Equal(told, string.Join(' ', Use(LoadedDie).All(SyncCellEnvEvent).Select(heard => heard.Item1).Except([CellEvent.Coins])));
    }

    [Theory]
    [InlineData(CellEvent.Door, 0, "5 6 7 8 9 10 13")]
    [InlineData(CellEffect.GoBack, 0, "18 19 20 21 22 23 22 21 20")]
    [InlineData(CellEffect.Hold, 2, "16 17 18 19")]
    public void SomeCellsChangeTheWay(string word, int beyond, string cells)
    {
        var move = ThrowAt(cell => cell.EventWord == word || cell.Environment!.EffectType == word, beyond);
        Assert.Equal(cells, string.Join(' ', move.All(SyncMapMove).Select(step => step.Item2 + 1)));
        Assert.Contains(word, move.All(SyncCellEnvEvent).Select(told => told.Item1));
    }

    [Fact]
    public void AFightCostsWhatWasPreviewedPaysOnceAndOutlastsALostLine()
    {
        var (cell, _) = ThrowAt(cell => cell.battletask != null).All(UpdateSecretMapCells)[^1];
        Refused(ann.Do(PlaySecretGame_Roll));
        var before = ann.Reconnect().One(SyncAllSecretEnvs);
        Assert.Equal(cell.cellindex, before.PlayerMapPos);
        var fight = ann.Do(PlaySecretGame_Battle).InOrder(SyncSecretSimple, UpdateSecretMapCells);
        var monster = fight.One(UpdateSecretMapCells).Item1.battletask!.battledatas[0];
        Assert.Equal(
            house.Ask(() => DungeonRules.HpLoss((Victory)monster.passed, monster.enemy_power)),
            before.TeamHp - fight.One(SyncSecretSimple).TeamHp
        );
        Assert.True(fight.Has(NetMessages.OnGetGameReward));
        Refused(ann.Do(PlaySecretGame_Battle));
    }

    [Fact]
    public void TheBossCannotBeFledAndWaitsForTheNextTeam()
    {
        ThrowAt(cell => cell.isFinishCell);
        Refused(Use(Smoke));
        Refused(Use(Bandage));
        Refused(ann.Do(PlayerOpenFinalBox, 0, SecretEnvMode.easy));
        Assert.Equal((1, 1), (Held(Smoke), Held(Bandage)));
        ann.Change(me => me.Dungeon.TeamHp = 1);
        var (_, won, reason, _) = ann.Do(PlaySecretGame_Battle).One(SyncSecretGameEnd);
        Assert.Equal((false, (int)EndSecretGameReason.PlayerDead), (won, reason));
        house.Pass(TimeSpan.FromHours(1));
        ann.SetOut();
        ann.Do(PlaySecretGame_Battle);
        Assert.True(ann.Look(me => me.Map().IsWon));
    }

    [Fact]
    public void FinalBoxesOpenOnceAndCostGemsAfterTheFreeOnes()
    {
        ThrowAt(cell => cell.isFinishCell);
        ann.Do(PlaySecretGame_Battle);
        ann.Do(AskEndSecretGame);
        ann.Change(me => me.Map().FinalRewardInfo.ForEach(box => box.RewardCMDs = [new(GamerCommandType.Add_BlockImg_Part, 1, 7)]));
        int coins = ann.Look(me => me.Dungeon.SecretCoin);
        Assert.True(ann.Do(PlayerOpenFinalBox, 0, SecretEnvMode.easy).Has(PuzzleMessages.SyncBlockImg));
        Refused(ann.Do(PlayerOpenFinalBox, 0, SecretEnvMode.easy));
        ann.Do(PlayerOpenFinalBox, 1, SecretEnvMode.easy);
        Assert.Equal(100, Gems);
        ann.Do(PlayerOpenFinalBox, 2, SecretEnvMode.easy);
        // the two duplicate pieces were turned into coins
        Assert.Equal((85, 2, coins + 20), (Gems, ann.Look(me => me.PuzzlePoints), ann.Look(me => me.Dungeon.SecretCoin)));
    }

    [Theory]
    [InlineData(0, 20)]
    [InlineData(1, 10)]
    [InlineData(2, 0)]
    public void WhoClosesTheGameOverHisBoxesGetsTheFreeOnesWithTheNextMap(int opened, int coins)
    {
        ThrowAt(cell => cell.isFinishCell);
        ann.Do(PlaySecretGame_Battle);
        ann.Change(me => me.Map().FinalRewardInfo.ForEach(box => box.RewardCMDs = [new(GamerCommandType.Add_SecretCoin, 10)]));
        for (int box = 0; box < opened; box++)
            ann.Do(PlayerOpenFinalBox, box, SecretEnvMode.easy);
        int before = ann.Look(me => me.Dungeon.SecretCoin);
        ann.Leave();
        house.Pass(TimeSpan.FromDays(1));
        ann.Reconnect();
        ann.Do(AskRenewSecretGame);
        ann.Do(AskRenewSecretGame);
        Assert.Equal(before + coins, ann.Look(me => me.Dungeon.SecretCoin));
    }

    [Fact]
    public void AQuizTakesOneAnswer()
    {
        var (cell, _) = ThrowAt(cell => CellEvent.Quizzes.Contains(cell.EventWord)).All(UpdateSecretMapCells)[^1];
        Assert.False(ann.Do(PlaySecretGame_Event, "").Has(NetMessages.OnGetGameReward));
        Refused(ann.Do(PlaySecretGame_Event, cell.eventtask!.eventdata!.answer));
        Assert.True(ann.Do(PlaySecretGame_Roll).Has(SendCurRollStepRsl));
    }

    [Fact]
    public void ABoxStaysShutWithoutAKeyAndOpensOnce()
    {
        ThrowAt(cell => cell.EventWord == CellEvent.Box);
        Refused(ann.Do(PlayerOpenEventBox, false));
        ann.Change(me => me.ChangeItem(Key, 2));
        Assert.True(ann.Do(PlayerOpenEventBox, false).Has(NetMessages.OnGetGameReward));
        Refused(ann.Do(PlayerOpenEventBox, false));
        Assert.Equal(1, Held(Key));
    }

    [Fact]
    public void HealthIsSoldOnlyToATeamThatLacksSomeAndCanPay()
    {
        int Health() => ann.Look(me => me.Dungeon.TeamHp);
        ann.SetOut();
        ann.Change(me => me.Here().EnvironmentID = DungeonRules.Table.GetEnvironment(CellEffect.SellHp)!.SourceID);
        Refused(ann.Do(PlayerSecretGameExchange, true));
        Assert.Equal(100, Gems);
        ann.Change(me => (me.Dungeon.TeamHp, me.DetailData.Currency) = (1, 0));
        Refused(ann.Do(PlayerSecretGameExchange, true));
        Assert.Equal(1, Health());
        ann.Change(me => me.DetailData.Currency = 100);
        ann.Do(PlayerSecretGameExchange, true);
        Assert.True(Health() > 1 && Gems < 100);
    }

    [Fact]
    public void AnExpiredMapIsPlayedOnUntilTheNextIsAskedFor()
    {
        ann.SetOut();
        house.Pass(TimeSpan.FromDays(1));
        Assert.True(ann.Do(PlaySecretGame_Roll).Has(SendCurRollStepRsl));
        var renewed = ann.Do(AskRenewSecretGame).InOrder(SyncSecretGameEnd, SyncSecretMap);
        Assert.Equal((int)EndSecretGameReason.GameOvertime, renewed.One(SyncSecretGameEnd).Item3);
        Assert.Equal([2, 4, 6], renewed.All(SyncSecretMap).Select(map => map.MapID));
        Assert.Empty(ann.Do(AskRenewSecretGame).Messages);
    }

    [Fact]
    public void TheShopSellsEachGoodOnceAndFillsUpTheNextDay()
    {
        Refused(ann.Do(BuyItemFromSecretShop, 0, false));
        var (goods, _, renewal) = ann.Do(BuyItemFromSecretShop, 0, true).One(SyncSecretShop);
        Refused(ann.Do(BuyItemFromSecretShop, 0, true));
        Assert.Equal(100 - goods[0].Price, Gems);
        Assert.True(ann.Do(AskSyncSecretShop).All(SyncSecretShop)[0].Item1[0].Sold);
        house.Pass(renewal - house.Now);
        Assert.All(ann.Do(AskSyncSecretShop).All(SyncSecretShop), shop => Assert.True(shop.Item3 > renewal && !shop.Item1[0].Sold));
    }

    [Fact]
    public void TheKeeperPlaysAMapToItsBoxes()
    {
        var day = new Keeper(house, ann).Play(8).Chronicle;
        Assert.Empty(day.Refusals);
        Assert.Equal(1, day.Count("wins in the dungeon"));
    }
}
