using Morvex.Tests.Play;
using static Morvex.Lib.DungeonMessages;

namespace Morvex.Tests.Realm;

/// <summary>Whole runs over all maps, by the heroes that a player has when a difficulty opens.</summary>
[Trait("Category", "slow")]
public sealed class ManyRunsTests(ITestOutputHelper output) : IDisposable
{
    const int LongestRun = 150;

    readonly RealmHouse house = new();
    readonly HashSet<string> met = [];
    readonly HashSet<int> maps = [];

    public void Dispose() => house.Dispose();

    [Theory]
    [InlineData(SecretEnvMode.easy, 1, 13, 4, 0, 0.75, 0.99)]
    [InlineData(SecretEnvMode.normal, 3, 15, 4, 1000, 0.6, 0.92)]
    [InlineData(SecretEnvMode.hard, 6, 20, 6, 2500, 0.3, 0.7)]
    public void AnEasyMapIsMostlyWonAndAHardOneIsARisk(
        SecretEnvMode mode,
        int heroes,
        int level,
        int tier,
        int soulExp,
        double least,
        double most
    )
    {
        const int Runs = 200;
        var ann = Delver.Seat(house, "Ann", heroes, level, tier, soulExp);
        double won = Enumerable.Range(0, Runs).Count(_ => Play(ann, mode, mischief: null)) / (double)Runs;
        output.WriteLine(
            ann.Look(me =>
                $"{mode}: {won:P0} won, power {me.Power(me.DetailData.HeroInfos.FindAll(hero => hero.DataID <= heroes)) / heroes} a hero, {me.Dungeon.TeamHpMax} HP; "
                + $"a run: {me.DetailData.LongCoin / Runs} coins, {me.Dungeon.SecretCoin / Runs} dungeon coins"
            )
        );
        Assert.InRange(won, least, most);
    }

    /// <summary>Between moves, the player sends random dungeon requests, some of them twice or out of turn.</summary>
    [Fact]
    public void WhateverIsSentTheTeamCanGoOnOrLeave()
    {
        var (ann, dice) = (Delver.Seat(house, "Ann", heroes: 6, level: 22, tier: 7), new Random(1));
        int[] items = ann.Look(_ =>
            ConfigCache.ItemSourceArray.Where(row => row.Type == "SecretGame").Select(row => row.SourceID).ToArray()
        );
        ann.Change(me =>
        {
            me.DetailData.Currency = 1_000_000;
            Array.ForEach(items, item => me.ChangeItem(item, 10_000));
        });
        for (int run = 0; run < 400; run++)
            Play(ann, (SecretEnvMode)(run % 3), () => dice.Next(16) switch
                {
                    0 => PlaySecretGame_Roll.Pack(),
                    1 => PlaySecretGame_Battle.Pack(),
                    2 => PlaySecretGame_Event.Pack("1"),
                    3 => PlayerOpenEventBox.Pack(true),
                    4 => PlayerSecretGameExchange.Pack(true),
                    5 => PlayerOpenFinalBox.Pack(dice.Next(7), (SecretEnvMode)(run % 3)),
                    6 or 7 or 8 => UseSecretGameItem.Pack(items[dice.Next(items.Length)]),
                    _ => null,
                });
        var table = house.Ask(() => DungeonRules.Table);
        Assert.Equal(table.MapDatas.Length, maps.Count);
        Assert.Empty(
            table
                .Environments.Select(row => row.EffectType)
                .Concat(CellEvent.Quizzes)
                .Concat([CellEvent.Door, CellEvent.Box, CellEvent.Coins])
                .Except([.. met, CellEffect.Flag])
        );
    }

    /// <summary>Plays a run. Returns true if the boss was beaten.</summary>
    bool Play(Seat seat, SecretEnvMode mode, Func<RequestData?>? mischief)
    {
        seat.Change(me =>
        {
            me.DungeonMaps.Find(map => map.Difficulty == mode)!.EndTime = default;
            me.DetailData.HeroInfos.FindAll(hero => hero.IsResting()).ForEach(hero => hero.State = HeroState.Normal);
            me.Dungeon.SecretEnvironmentMP = me.Dungeon.SecretEnvironmentMP_MAX;
        });
        maps.Add(seat.Do(AskRenewSecretGame).One(SyncSecretMap).MapID);
        Assert.True(seat.SetOut(mode).Has(SyncSecretGameStart));
        for (int turn = 0; turn < LongestRun; turn++)
        {
            var odd = mischief?.Invoke();
            var heard = seat.Do(odd ?? seat.Look(me => Keeper.NextInDungeon(me).Requests[0]));
            Assert.True(odd != null || !heard.Has(NetMessages.SomethingError), "The plain way on was refused.");
            Assert.NotEqual(ErrorType.Unknow, heard.Error);
            if (heard.All(SyncSecretGameEnd) is [var (_, won, _, _)])
                return won;
            foreach (var (cell, _) in heard.All(UpdateSecretMapCells))
                met.UnionWith([cell.EventWord, house.Ask(() => cell.Environment!.EffectType)]);
        }
        throw new InvalidOperationException("The run does not end.");
    }
}
