using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// <summary>
/// The first month of a brisk player who pays nothing: three hours on the first day, one and a half on the next two, then one a day.
/// MORVEX_DAYS sets the number of days, MORVEX_SEED the random seed, and MORVEX_WITHOUT the habits to drop after the introduction.
/// </summary>
public sealed class Month : IDisposable
{
    /// <summary>Number of days in which the main tasks introduce every feature.</summary>
    public const int IntroductionDays = 3;

    readonly RealmHouse house = new(seed: Setting("MORVEX_SEED", 1), neighbours: true);
    readonly Seat ann;

    public Month()
    {
        ann = house.Seat("Ann");
        var keeper = new Keeper(house, ann) { MakesFirst = true };
        Chronicle = keeper.Chronicle;
        for (int day = 1; day <= Days; day++)
        {
            if (day > IntroductionDays)
                keeper.Without = Environment.GetEnvironmentVariable("MORVEX_WITHOUT");
            keeper.Play(Minutes(day)).Rest(TimeSpan.FromDays(1) - TimeSpan.FromMinutes(Minutes(day)));
            Chronicle.Diary.Add($"DAY {day} {After(day)}");
            Chronicle.Diary.Add($"HELD {ann.Look(Holdings)}");
        }
        Chronicle.Write("thirty-days");
    }

    public int Days { get; } = Setting("MORVEX_DAYS", 30);

    public Chronicle Chronicle { get; }

    public static int MinutesUntil(int day) => Enumerable.Range(1, day).Sum(Minutes);

    public Moment After(int day) => Chronicle.Moments[MinutesUntil(day)];

    /// <summary>Reads the player's records at the end.</summary>
    public T Look<T>(Func<Player, T> question) => ann.Look(question);

    public void Dispose() => house.Dispose();

    static int Setting(string name, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : otherwise;

    static int Minutes(int day) =>
        day switch
        {
            1 => 180,
            2 or 3 => 90,
            _ => 60,
        };

    /// <summary>Returns what the player has, and what stops them from making their most expensive recipes.</summary>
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
}
