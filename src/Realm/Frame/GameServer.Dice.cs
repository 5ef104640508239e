namespace Morvex.Realm;

/// <summary>The realm's own seed, counters and clock.</summary>
[ProtoContract]
sealed class RealmBook
{
    [ProtoMember(1)]
    public int Seed { get; set; }

    /// <summary>How often the realm was started.</summary>
    [ProtoMember(2)]
    public int Runs { get; set; }

    [ProtoMember(3)]
    public DateTime Founded { get; set; }

    [ProtoMember(4)]
    public Dictionary<string, int> LastIds { get; } = [];

    /// <summary>A random number that identifies this realm. Realms from before there was such a number have 1.</summary>
    [ProtoMember(5)]
    public int Number { get; set; } = 1;

    /// <summary>The latest time that the realm has shown, accurate to a minute.</summary>
    [ProtoMember(6)]
    public DateTime Latest { get; set; }

    /// <summary>How far the realm's clock runs ahead of its machine's clock.</summary>
    [ProtoMember(7)]
    public TimeSpan Lead { get; set; }

    /// <summary>
    /// Converts the machine's time to the realm's, which never goes back, because everything in progress would stall. If the machine's clock is set back, the
    /// realm stays ahead of it by `Lead`. After a break in play, the lead shrinks to whole days or to zero. A lead that is 60 days or more longer than needed
    /// shrinks to the days needed: hardly anybody is away for so long, so the machine's clock must have been behind for a moment.
    /// </summary>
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

/// <summary>Random numbers and ids. With the same seed and the same requests, a realm behaves the same again.</summary>
public sealed partial class GameServer
{
    /// <summary>Lower realm numbers have a special meaning to some clients.</summary>
    const int FirstNumber = 10_000;

    int seed;

    internal RealmBook Book => Record<RealmBook>("book");

    /// <summary>Noon of the day on which the realm first ran. Recurring events are counted from here.</summary>
    public DateTime FirstDay { get; private set; }

    /// <summary>Identifies this realm. Clients store a player's local settings under it.</summary>
    public int Number { get; private set; }

    /// <summary>Random numbers for results that are drawn once and then stored. The rules in Lib use the same generator.</summary>
    public Random Dice => MathHelper.GetGlobalRandom();

    /// <summary>Returns random numbers that are always the same for the same arguments, for example for one war or one offer.</summary>
    public Random DiceFor(string what, long key) => new(Mix(what, key));

    /// <summary>Returns the next id for this kind of thing, starting with 1.</summary>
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

    /// <summary>A hash that is the same in every process, unlike GetHashCode.</summary>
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
