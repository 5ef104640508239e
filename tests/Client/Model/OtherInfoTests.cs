/*
 * Checks a store of lists by id that calls asked when it needs a list and keeps callers waiting
 * until Set, NotExist or Clear answers them. Waiting callers share one question.
 */
using Morvex.Tests.Framework;

namespace Morvex.Tests.Client;

public sealed class OtherInfoTests : IDisposable
{
    readonly Room room = new();
    readonly List<int> asked = [];
    readonly List<string> heard = [];
    readonly FirmToplistMgr lists;

    public OtherInfoTests() => lists = new(asked.Add);

    public void Dispose() => room.Dispose();

    void Get(int id, string who) => lists.Get(id, info => heard.Add($"{who} {info?.Length}"));

    [Fact]
    public void OneQuestionServesEverybodyWhileTheAnswerIsFresh()
    {
        var until = SystemClock.UtcNow.AddHours(1);
        // Nobody has asked yet, so this answer isn't kept: the callers below still have to wait
        // for the second Set.
        lists.Set(1, [1], until);
        lists.Get(1, (info, time) => heard.Add($"timed {info?.Length} {time == until}"));
        Get(1, "a");
        Get(1, "b");
        lists.Set(1, [5, 6], until);
        Assert.Equal(["a 2", "b 2", "timed 2 True"], heard);
        // The answer is still fresh at its very last tick, and one tick later it is asked for
        // again.
        room.Clock.Fixed = until;
        Get(1, "c");
        Assert.Equal((1, "c 2"), (asked.Single(), heard[^1]));
        room.Clock.Fixed = until.AddTicks(1);
        Get(1, "d");
        Assert.Equal((2, 4), (asked.Count, heard.Count));
    }

    [Fact]
    public void NobodyWaitsForEver()
    {
        lists.Get(1, (info, _) => heard.Add($"timed {info?.Length}"));
        // Asks again from within its own callback, which must start a new question rather than be
        // lost.
        lists.Get(1, info => Get(1, "again"));
        lists.NotExist(1);
        Assert.Equal(("timed ", 2), (heard.Single(), asked.Count));
        lists.AskAgain();
        Assert.Equal([1, 1, 1], asked);
        lists.Clear();
        Assert.Equal(["timed ", "again "], heard);
    }
}
