using Morvex.Lib;
using Morvex.Tests.Realm;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

/// A brisk player who pays nothing: three hours on the first day, one and a half on the next two, then one a day.
/// MORVEX_DAYS says how many days he plays, MORVEX_SEED with which dice.
[Trait("Category", "slow")]
public sealed class ThirtyDaysTests
{
    static int Setting(string name, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : otherwise;

    static int Minutes(int day) =>
        day switch
        {
            1 => 180,
            2 or 3 => 90,
            _ => 60,
        };

    /// One act of each, all of which he does in his first six or seven hours.
    static readonly string[] features =
    [
        "signs the calendar",
        "hires a worker",
        "builds a bench",
        "invests",
        "meets a request",
        "hires a hero",
        "sends a team",
        "claims a task of a set",
        "starts a fever",
        "draws furniture",
        "enlarges the inn",
        "delivers an order",
        "takes a challenge",
        "sends a hero on a mission",
        "deposits",
        "wakes a soul",
        "goes down to the dungeon",
        "accepts a faction's order",
    ];

    /// The pace that prices and rewards are sized for.
    static readonly (int Minute, int Level)[] levels =
    [
        (30, 8),
        (60, 12),
        (120, 16),
        (360, 25),
        (600, 30),
        (900, 35),
        (1260, 40),
        (1980, 48),
    ];

    /// What he has, and what keeps him from his dearest recipes.
    static string Holdings(Player me)
    {
        var detail = me.DetailData;
        var hindrances = me
            .Blueprints.Where(recipe => recipe.HasUnlock)
            .OrderByDescending(recipe => recipe.ProductEquipmentSource!.Price)
            .Take(15)
            .Select(recipe =>
                new ProductChecker(me).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), false, false) switch
                {
                    { LackWorkbench.Count: > 0 } => "bench",
                    { CanBuild: false } => "craft",
                    { LackSpecialResource.Count: > 0 } => "finds",
                    { LackResource.Count: > 0 } lack => $"{lack.LackResource.Keys.First()}",
                    { LackStuff: true } => "parts",
                    _ => "none",
                }
            );
        static string Levels(IEnumerable<int> levels) => string.Join('/', levels.Select(level => level + 1));
        return $"hall {me.GetHallBuilding()!.Level + 1}, shop {me.BriefData.ShopLevel + 1}, inn {me.BriefData.InnLevel + 1}, slots {me.ProductSlots.Count}, teams {me.QuestSlots.Count} of {me.TeamLimit},  "
            + $"benches {Levels(detail.WorkBenchInfos.Select(bench => bench.Level))}, workers {Levels(detail.WorkerInfos.Where(worker => worker.Hired).Select(worker => worker.CurrentLevel))}, "
            + $"heroes {Levels(detail.HeroInfos.Select(hero => hero.CurrentLevel))}, bench tools {me.GetUpgradeToolCount(UpgradeToolType.Type_Workbench)}; "
            + $"charm {me.GetDecorationPoints()}, power {detail.HeroInfos.Select(me.HeroPower).DefaultIfEmpty().Max()}, machine {me.Machine.MyLevel + 1}, seniors {me.ProductSlots.Count(slot => slot.SlotLevel > 0)}, "
            + $"souls {Levels(me.SoulEquips.Select(soul => soul.CurrentLevel))}, prestige {string.Join('/', detail.LegionRelationInfos.Select(relation => relation.Prestige))}, "
            + $"puzzles {string.Join('/', me.PuzzleBook.Pictures.Select(picture => picture.Pieces.Count))}, pass {me.Business.Progress.Level + 1}; "
            + $"hindered by {string.Join(' ', hindrances.CountBy(why => why).Select(why => $"{why.Key}:{why.Value}"))}";
    }

    [Fact]
    public void A_keeper_meets_the_whole_game_and_is_never_stuck()
    {
        int days = Setting("MORVEX_DAYS", 3);
        using var house = new RealmHouse(seed: Setting("MORVEX_SEED", 1), neighbours: true);
        var ann = house.Seat("Ann");
        var keeper = new Keeper(house, ann) { MakesFirst = true, Without = Environment.GetEnvironmentVariable("MORVEX_WITHOUT") };
        var chronicle = keeper.Chronicle;
        for (int day = 1; day <= days; day++)
        {
            keeper.Play(Minutes(day)).Rest(TimeSpan.FromDays(1) - TimeSpan.FromMinutes(Minutes(day)));
            chronicle.Diary.Add($"DAY {day} {chronicle.Moments[^1]}");
            chronicle.Diary.Add($"HELD {ann.Look(Holdings)}");
        }
        chronicle.Write("thirty-days");
        Assert.Empty(chronicle.Refusals);
        Assert.InRange(chronicle.LongestWait.Seconds, 0, 60);
        Assert.All(features, act => Assert.InRange(chronicle.Acts.GetValueOrDefault(act)?[0] ?? double.MaxValue, 0, 400));
        Assert.All(levels.Where(goal => goal.Minute < chronicle.Moments.Count), goal =>
            Assert.InRange(chronicle.Moments[goal.Minute].Level, goal.Level * 0.85, goal.Level * 1.15)
        );
        double[] news =
        [
            .. chronicle
                .Acts.Values.Select(times => times[0])
                .Concat(chronicle.Acts["finishes a task"])
                .Where(minute => minute < 120)
                .Append(120)
                .Order(),
        ];
        Assert.InRange(news.Zip(news.Skip(1), (before, after) => after - before).Max(), 0, 16);
    }
}
