using System.Reflection;
using System.Text.RegularExpressions;
using Brevatis.Framework;
using Morvex.Lib;
using Morvex.Tests.Realm;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

/// One thing to do: what it is called, how many seconds a hand and an eye need for it, and its requests.
public sealed record Act(string Name, double Seconds, params RequestData[] Requests)
{
    /// With a note it goes into the diary; the first of its name always does.
    public string? Note { get; init; }

    /// Gets what the realm answered.
    public Action<Heard>? Then { get; init; }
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

    /// How long he leaves alone what the realm has refused.
    const double Sulk = 120;

    sealed record Habit(HabitAttribute Mark, Func<Keeper, Player, Act?> Choose);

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
    readonly Dictionary<Habit, long> savings = [];
    readonly Dictionary<Habit, Dictionary<int, int>> needs = [];
    Habit? looking;

    /// Seconds played.
    double now;

    /// He turns to his benches before his customers.
    public bool MakesFirst { get; init; }

    /// He has only the habits whose names match: for the test of one feature.
    public string Only { get; init; } = "";

    public Chronicle Chronicle { get; } = new();

    // ---- for habits

    static DateTime Now => SystemClock.UtcNow;

    /// The main task, while it can be worked on.
    static TaskSource? MainTask(Player me) =>
        me.DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(me.KeeperLevel(), out _)
            ? task.Source
            : null;

    public static int Stock(Player me) => GameCalculator.getCurrentShopInventory(me.Equipments);

    /// For what he must have: true when he can pay it, else he saves up for it.
    bool Affords(Player me, long coins)
    {
        if (coins > me.DetailData.LongCoin)
            savings[looking!] = coins;
        return coins <= me.DetailData.LongCoin;
    }

    /// What makes the shop earn more he saves up for, once it is within reach of what he has earned so far.
    bool Invests(Player me, long coins) => coins * 3 <= me.DetailData.business_income_count ? Affords(me, coins) : coins <= Spare(me);

    /// The coins that he is not saving for anything.
    long Spare(Player me) => Math.Max(0, me.DetailData.LongCoin - savings.Values.DefaultIfEmpty().Max());

    /// He makes so many of these goods, and keeps them from the customers.
    void Needs(int equipment, int count)
    {
        if (!needs.TryGetValue(looking!, out var own))
            needs[looking!] = own = [];
        own[equipment] = own.GetValueOrDefault(equipment) + count;
    }

    Dictionary<int, int> Wanted =>
        needs
            .Values.SelectMany(own => own)
            .GroupBy(goods => goods.Key)
            .ToDictionary(goods => goods.Key, goods => goods.Sum(one => one.Value));

    // ---- playing

    public Keeper Play(double minutes)
    {
        for (double end = now + minutes * 60; now < end; )
        {
            if (Chronicle.Moments.Count <= now / 60)
                Keep();
            var (habit, act) = seat.Look(Choose);
            if (act == null)
                Chronicle.Waits(now);
            else
                Do(habit!, act);
            double seconds = act?.Seconds ?? 1;
            now += seconds;
            house.Pass(TimeSpan.FromSeconds(seconds));
        }
        Keep();
        return this;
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
        foreach (var habit in habits)
        {
            if (restsUntil.GetValueOrDefault(habit) > now || Only != "" && !Regex.IsMatch(habit.Choose.Method.Name, Only))
                continue;
            looking = habit;
            savings.Remove(habit);
            needs.Remove(habit);
            if (habit.Choose(this, me) is { } act)
                return (habit, act);
            restsUntil[habit] = now + habit.Mark.Every;
        }
        return default;
    }

    void Do(Habit habit, Act act)
    {
        var heard = new List<Message>();
        foreach (var request in act.Requests)
        {
            heard.AddRange(seat.Do(request).Messages);
            if (seat.LastRefusal is not { } why)
                continue;
            Chronicle.Refused(now, act, $"{(CSMsgID)request.Type}: {why}");
            restsUntil[habit] = now + Sulk;
            return;
        }
        act.Then?.Invoke(new(heard));
        Chronicle.Did(now, act);
    }

    void Keep()
    {
        if (Chronicle.Moments.Count <= now / 60)
            Chronicle.Moments.Add(seat.Look(me => Moment.Of(me, now / 60, Chronicle.Waited / 60)));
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
