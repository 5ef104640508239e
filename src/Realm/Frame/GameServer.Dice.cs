namespace Morvex.Realm;

/// What the realm drew and counted for itself.
[ProtoContract]
sealed class RealmBook
{
    [ProtoMember(1)]
    public int Seed { get; set; }

    /// How often it was started.
    [ProtoMember(2)]
    public int Runs { get; set; }

    [ProtoMember(3)]
    public DateTime Founded { get; set; }

    [ProtoMember(4)]
    public Dictionary<string, int> LastIds { get; } = [];

    /// Of the realm among all realms. The first ones had none.
    [ProtoMember(5)]
    public int Number { get; set; } = 1;

    /// The latest time that it has shown, to a minute.
    [ProtoMember(6)]
    public DateTime Latest { get; set; }

    /// How far it is ahead of its machine.
    [ProtoMember(7)]
    public TimeSpan Lead { get; set; }

    /// What the realm shows when its machine shows that. It never goes back, or all that was begun would wait: when the machine's clock
    /// was ahead and is set right, the realm keeps a lead. It drops the lead's hours, or all of it, after a time without players as long.
    /// After two months it keeps no day that it need not: hardly anybody is away for so long, the machine's clock was behind for a moment.
    public DateTime TimeFor(DateTime machine)
    {
        var least = Latest - machine;
        double days = Lead - least < TimeSpan.FromDays(60) ? Lead.Days : Math.Ceiling(least.TotalDays);
        // The last one is needed when the machine's clock has just gone back.
        TimeSpan[] leads = [TimeSpan.Zero, TimeSpan.FromDays(days), Lead, least];
        Lead = leads.First(lead => lead >= least);
        var now = machine + Lead;
        if (now - Latest >= TimeSpan.FromMinutes(1))
            Latest = now;
        return now;
    }
}

/// Chance and numbers. With the same seed and the same requests, a realm does the same again.
public sealed partial class GameServer
{
    /// Lower ones have a meaning to some clients.
    const int FirstNumber = 10_000;

    int seed;

    internal RealmBook Book => Record<RealmBook>("book");

    /// The middle of the day on which it ran for the first time: what recurs is counted from here.
    public DateTime FirstDay { get; private set; }

    /// Clients keep what a player has set on their device by it.
    public int Number { get; private set; }

    /// For what is drawn once and then stored. It is the generator of the game's thread, which the rules in Lib use too.
    public Random Dice => MathHelper.GetGlobalRandom();

    /// The same draws whenever it is asked: for the war or the offer of that number.
    public Random DiceFor(string what, long key) => new(Mix(what, key));

    /// 1, 2, 3, ... for each kind of thing.
    public int NextId(string kind) => Book.LastIds[kind] = Book.LastIds.GetValueOrDefault(kind) + 1;

    void OpenBook()
    {
        var book = Book;
        if (book.Runs++ == 0)
        {
            (book.Seed, book.Founded) = (Options.Seed ?? MathHelper.GetRandomSeed(), SystemClock.UtcNow);
            book.Number = new Random(Options.Seed ?? MathHelper.GetRandomSeed()).Next(FirstNumber, int.MaxValue);
        }
        (seed, FirstDay, Number) = (book.Seed, book.Founded.Date.AddHours(12), book.Number);
        MathHelper.SetSeed(Mix("run", book.Runs) | 1);
    }

    /// A hash that is the same in every process, which those of the class library are not.
    int Mix(string what, long key)
    {
        ulong hash = Stir(Stir((ulong)seed) ^ (ulong)key);
        foreach (char letter in what)
            hash = Stir(hash ^ letter);
        return (int)(hash >> 33);

        static ulong Stir(ulong value)
        {
            value += 0x9E3779B97F4A7C15;
            value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
            value = (value ^ value >> 27) * 0x94D049BB133111EB;
            return value ^ value >> 31;
        }
    }
}
