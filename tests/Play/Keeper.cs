using System.Reflection;
using System.Text.RegularExpressions;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// One thing to do: what it is called, how many seconds a hand and an eye need for it, and its requests.
public sealed record Act(string Name, double Seconds, params RequestData[] Requests)
{
    /// With a note it goes into the diary; the first of its name always does.
    public string? Note { get; init; }

    /// What he keeps in mind of it.
    public Action? Then { get; init; }
}

/// Which habit comes first when several have something to do.
public enum Rank
{
    /// Takes what is finished or earned.
    Claim,

    /// What the main task asks for.
    Task,

    /// Keeps something running: teams out, orders taken, bins empty.
    Chore,

    /// Spends what is spare.
    Growth,

    /// Making and selling, which fill all other time.
    Counter,
}

/// Marks <c>Act? Name(Player me)</c> of the keeper: it looks at the realm's records, changes nothing, and says what he would do now, if anything.
/// After it had nothing to do, he looks there again only so many seconds later.
[AttributeUsage(AttributeTargets.Method)]
public sealed class HabitAttribute(Rank rank, double every = 0) : Attribute
{
    public Rank Rank => rank;
    public double Every => every;
}

/// Somebody who plays as people do, against the real realm, whose clock he moves. He sends only what the game has a button for,
/// and never pays real money. A partial class: each feature adds its habits in a file of its own.
public sealed partial class Keeper(RealmHouse house, Seat seat)
{
    /// Seconds: to find something, to press it, to go to another scene or page and back, to read a story with its rewards.
    const double Look = 2,
        Press = 1.5,
        Trip = 8,
        Story = 15;

    /// The last seconds of a sitting, in which he starts what takes all night.
    const double Evening = 300;

    /// How long he leaves alone what the realm has refused.
    const double Sulk = 120;

    sealed class Habit(HabitAttribute mark, Func<Keeper, Player, Act?> choose)
    {
        public HabitAttribute Mark => mark;
        public Func<Keeper, Player, Act?> Choose => choose;
    }

    static readonly Habit[] habits =
    [
        .. from method in typeof(Keeper).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        let mark = method.GetCustomAttribute<HabitAttribute>()
        where mark != null
        orderby mark.Rank, method.Name
        select new Habit(mark, method.CreateDelegate<Func<Keeper, Player, Act?>>()),
    ];

    readonly Dictionary<Habit, double> restsUntil = [];

    /// By the habit that said so; it says it anew whenever it looks.
    readonly Dictionary<Habit, (long Coins, bool Pressing)> savings = [];
    readonly Dictionary<Habit, Dictionary<int, int>> needs = [];
    Dictionary<int, int>? wanted;
    Habit[] own = [];
    Habit? looking;

    /// Seconds played.
    double now;

    /// When he means to close the game.
    double leavesAt;

    /// He turns to his benches before his customers.
    public bool MakesFirst { get; init; }

    /// He has only the habits whose names match: for the test of one feature.
    public string Only { get; init; } = "";

    /// He lacks the habits whose names match: to see what a feature is worth.
    public string? Without { get; set; }

    public Chronicle Chronicle { get; } = new();

    // ---- for habits

    static DateTime Now => SystemClock.UtcNow;

    double SecondsLeft => leavesAt - now;

    bool Leaving => SecondsLeft < Evening;

    static bool Has(Player me, Feature feature) => me.BriefData.HasUnlockFeature(feature);

    public static int Items(Player me, int item) => me.Items.Find(held => held.SourceID == item)?.Count ?? 0;

    /// The main task, while it can be worked on.
    static TaskSource? MainTask(Player me) =>
        me.DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(me.KeeperLevel(), out _)
            ? task.Source
            : null;

    public static int Stock(Player me) => GameCalculator.getCurrentShopInventory(me.Equipments);

    /// For what the task waits for, or a new craft or material: true when he can pay it, else he saves up for it before all else.
    bool MustPay(Player me, long coins)
    {
        if (coins > me.DetailData.LongCoin)
            savings[looking!] = (coins, Pressing: true);
        return coins <= me.DetailData.LongCoin;
    }

    /// The same for what he wants: it waits for what he needs.
    bool Affords(Player me, long coins)
    {
        long free =
            me.DetailData.LongCoin - savings.Values.Where(saving => saving.Pressing).Select(saving => saving.Coins).DefaultIfEmpty().Min();
        if (coins > free)
            savings[looking!] = (coins, Pressing: false);
        return coins <= free;
    }

    /// What makes the shop earn more he saves up for, once it is within reach of what he has earned so far.
    bool Invests(Player me, long coins) => coins * 3 <= me.DetailData.business_income_count ? Affords(me, coins) : coins <= Spare(me);

    /// The coins that he is not saving for anything.
    long Spare(Player me) => Math.Max(0, me.DetailData.LongCoin - savings.Values.Select(saving => saving.Coins).DefaultIfEmpty().Max());

    /// What he spends on small things without thinking, also while he saves up.
    long Pocket(Player me) => Math.Max(Spare(me) / 8, Math.Min(me.DetailData.LongCoin, me.DetailData.business_income_count / 200));

    /// Gems for what is not pressing: those for the next soul stay, until the hardest dungeon is open.
    static bool Treats(Player me, int gems) =>
        gems == 0 || gems + (me.SoulEquips.Count < SecretEnvMode.hard.SoulsNeeded() ? SoulPrice : 0) <= me.DetailData.Currency;

    static int SoulPrice => ConfigCache.SoulEquipConfig.SoulsEquips[0].UnlockCostGem;

    /// He makes so many of these goods, and keeps them from the customers.
    void Needs(int equipment, int count)
    {
        if (!needs.TryGetValue(looking!, out var goods))
            needs[looking!] = goods = [];
        goods[equipment] = goods.GetValueOrDefault(equipment) + count;
        wanted = null;
    }

    Dictionary<int, int> Wanted =>
        wanted ??= needs
            .Values.SelectMany(goods => goods)
            .GroupBy(goods => goods.Key)
            .ToDictionary(goods => goods.Key, goods => goods.Sum(one => one.Value));

    /// He looks there next, however lately he has.
    void Remember(string habit) => restsUntil.Remove(Array.Find(habits, known => known.Choose.Method.Name == habit)!);

    // ---- playing

    /// A minute is one change of the realm: storing his records after each request would be most of the cost.
    public Keeper Play(double minutes)
    {
        own = Array.FindAll(habits, IsOwn);
        for (leavesAt = now + minutes * 60; now < leavesAt; )
        {
            double began = now;
            seat.Change(PlayMinute);
            house.Pass(TimeSpan.FromSeconds(now - began));
        }
        seat.Change(Keep);
        return this;
    }

    bool IsOwn(Habit habit) =>
        Regex.IsMatch(habit.Choose.Method.Name, Only) && (Without == null || !Regex.IsMatch(habit.Choose.Method.Name, Without));

    void PlayMinute(Player me)
    {
        Keep(me);
        LookThroughRecipes(me);
        for (double end = Math.Min(leavesAt, Math.Floor(now / 60 + 1) * 60); now < end; )
        {
            var (habit, act) = Choose(me);
            if (act == null)
                Chronicle.Waits(now);
            else
                Do(me, habit!, act);
            Pass(me, act?.Seconds ?? 1);
        }
    }

    void Pass(Player me, double seconds)
    {
        now += seconds;
        DeviceClock.Instance.Offset += TimeSpan.FromSeconds(seconds);
        foreach (var area in me.Server.Areas)
            area.Advance();
        foreach (var area in me.Server.Areas)
            area.Advance(me);
    }

    /// Closes the game for so long.
    public Keeper Rest(TimeSpan away)
    {
        seat.Leave();
        house.Pass(away);
        seat.Reconnect();
        restsUntil.Clear();
        inside.Clear();
        return this;
    }

    (Habit?, Act?) Choose(Player me)
    {
        bool fever = me.DetailData.IsExcitedState() && Stock(me) > 0;
        foreach (var habit in own)
        {
            if (restsUntil.GetValueOrDefault(habit) > now || fever && habit.Mark.Rank != Rank.Counter)
                continue;
            looking = habit;
            savings.Remove(habit);
            if (needs.Remove(habit))
                wanted = null;
            if (habit.Choose(this, me) is { } act)
                return (habit, act);
            restsUntil[habit] = now + habit.Mark.Every;
        }
        return default;
    }

    void Do(Player me, Habit habit, Act act)
    {
        Chronicle.Ledger.Book("time", me);
        foreach (var request in act.Requests)
            try
            {
                me.Server.Answer(me, request);
            }
            catch (Refusal refusal)
            {
                Chronicle.Refused(now, act, $"{(CSMsgID)request.Type}: {refusal.Why}");
                restsUntil[habit] = now + Sulk;
                return;
            }
        act.Then?.Invoke();
        Chronicle.Did(now, act);
        Chronicle.Ledger.Book(act.Name, me);
    }

    void Keep(Player me)
    {
        if (Chronicle.Moments.Count <= now / 60)
            Chronicle.Moments.Add(Moment.Of(me, now / 60, Chronicle.Waited / 60));
    }

    [Habit(Rank.Claim)]
    Act? ClaimMainTask(Player me) =>
        me.DetailData.CurrentTask is { HaveAchievement: true, HaveGetRewards: false } task
            ? new("finishes a task", Story, QuestMessages.RequireAchievementTask.Pack(TaskGroup.MainTask, task.DataID))
            {
                Note = $"{task.DataID} {task.Source!.SourceName}",
            }
            : null;
}
