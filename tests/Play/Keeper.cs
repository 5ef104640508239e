using System.Reflection;
using System.Text.RegularExpressions;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// <summary>Something that the keeper does: its name, the seconds that a person would need, and the requests that it sends.</summary>
public sealed record Act(string Name, double Seconds, params RequestData[] Requests)
{
    /// <summary>Acts with a note are always written to the diary, others only the first time.</summary>
    public string? Note { get; init; }

    /// <summary>Called after the realm has accepted all requests.</summary>
    public Action? Then { get; init; }
}

/// <summary>Which habit comes first when several have something to do.</summary>
public enum Rank
{
    /// <summary>Takes what is finished or earned.</summary>
    Claim,

    /// <summary>What the main task asks for.</summary>
    Task,

    /// <summary>Keeps something running: teams out, orders taken, bins empty.</summary>
    Chore,

    /// <summary>Spends what isn't needed elsewhere.</summary>
    Growth,

    /// <summary>Making and selling, which fill all other time.</summary>
    Counter,
}

/// <summary>
/// Marks a method <c>Act? Name(Player me)</c> of the keeper, which returns what to do now, or null. It reads the realm's records and
/// changes nothing. After a null, it isn't called again for `every` seconds.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HabitAttribute(Rank rank, double every = 0) : Attribute
{
    public Rank Rank => rank;
    public double Every => every;
}

/// <summary>
/// Plays as people do, against the real realm, whose clock it moves. Sends only requests that the game has a button for, and never
/// pays real money. Each feature adds its habits in its own file of this partial class.
/// </summary>
public sealed partial class Keeper(RealmHouse house, Seat seat)
{
    /// <summary>Seconds it takes to find something, to press it, to visit another scene or page, and to read a story with its rewards.</summary>
    const double Look = 2,
        Press = 1.5,
        Trip = 8,
        Story = 15;

    /// <summary>Length of the end of a sitting, in seconds, when the keeper starts what takes all night.</summary>
    const double Evening = 300;

    /// <summary>Seconds until a habit is tried again after the realm has refused its act.</summary>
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

    /// <summary>What each habit is saving for. Cleared and filled again whenever the habit is called.</summary>
    readonly Dictionary<Habit, (long Coins, bool Pressing)> savings = [];
    readonly Dictionary<Habit, Dictionary<int, int>> needs = [];
    Dictionary<int, int>? wanted;
    Habit[] own = [];
    Habit? looking;

    /// <summary>Seconds played.</summary>
    double now;

    /// <summary>When this sitting ends, in seconds played.</summary>
    double leavesAt;

    /// <summary>True if the keeper makes goods before serving customers.</summary>
    public bool MakesFirst { get; init; }

    /// <summary>Regular expression for the only habits to use, to test a single feature.</summary>
    public string Only { get; init; } = "";

    /// <summary>Regular expression for habits to leave out, to see what a feature is worth.</summary>
    public string? Without { get; set; }

    public Chronicle Chronicle { get; } = new();

    // ---- for habits

    static DateTime Now => SystemClock.UtcNow;

    double SecondsLeft => leavesAt - now;

    bool Leaving => SecondsLeft < Evening;

    static bool Has(Player me, Feature feature) => me.BriefData.HasUnlockFeature(feature);

    public static int Items(Player me, int item) => me.Items.Find(held => held.SourceID == item)?.Count ?? 0;

    /// <summary>The main task, or null while nothing can be done for it.</summary>
    static TaskSource? MainTask(Player me) =>
        me.DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(me.KeeperLevel(), out _)
            ? task.Source
            : null;

    public static int Stock(Player me) => GameCalculator.getCurrentShopInventory(me.Equipments);

    /// <summary>
    /// For anything that the main task needs, and for new crafts and materials. Returns true if the keeper can pay for it, or else saves for it before all
    /// else.
    /// </summary>
    bool MustPay(Player me, long coins)
    {
        if (coins > me.DetailData.LongCoin)
            savings[looking!] = (coins, Pressing: true);
        return coins <= me.DetailData.LongCoin;
    }

    /// <summary>
    /// For anything useful but not necessary. Returns true if the keeper can pay for it and still has enough for what is necessary, or else saves for it.
    /// </summary>
    bool Affords(Player me, long coins)
    {
        long free =
            me.DetailData.LongCoin - savings.Values.Where(saving => saving.Pressing).Select(saving => saving.Coins).DefaultIfEmpty().Min();
        if (coins > free)
            savings[looking!] = (coins, Pressing: false);
        return coins <= free;
    }

    /// <summary>For anything that makes the shop earn more. Saves for it only once it costs no more than a third of all earnings so far.</summary>
    bool Invests(Player me, long coins) => coins * 3 <= me.DetailData.business_income_count ? Affords(me, coins) : coins <= Spare(me);

    /// <summary>Coins that aren't being saved for anything.</summary>
    long Spare(Player me) => Math.Max(0, me.DetailData.LongCoin - savings.Values.Select(saving => saving.Coins).DefaultIfEmpty().Max());

    /// <summary>Coins for small purchases, even while saving for something.</summary>
    long Pocket(Player me) => Math.Max(Spare(me) / 8, Math.Min(me.DetailData.LongCoin, me.DetailData.business_income_count / 200));

    /// <summary>True if there are enough gems for something that isn't urgent. Until the hardest dungeon is open, the price of the next soul is kept.</summary>
    static bool Treats(Player me, int gems) =>
        gems == 0 || gems + (me.SoulEquips.Count < SecretEnvMode.hard.SoulsNeeded() ? SoulPrice : 0) <= me.DetailData.Currency;

    static int SoulPrice => ConfigCache.SoulEquipConfig.SoulsEquips[0].UnlockCostGem;

    /// <summary>Has `count` more of these goods made, and keeps them from being sold.</summary>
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

    /// <summary>Makes a habit ready to be called again at once.</summary>
    void Remember(string habit) => restsUntil.Remove(Array.Find(habits, known => known.Choose.Method.Name == habit)!);

    // ---- playing

    /// <summary>Saves the records only once a minute, because saving after each request would take most of the time.</summary>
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

    /// <summary>Closes the game, lets time pass and logs in again.</summary>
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
