using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>Windows that show what was bought, and sell more of it.</summary>
public sealed class ReceiptTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory, InlineData("GuildBox", "Again"), InlineData("LotteryWon", "OnceAgain"), InlineData("LotteryTen", "TenAgain")]
    public void NothingSpendsWhereReceiptsAreClickedAway(string sample, string spending)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        SystemClock.Instance.setLocalTimeOffset(SystemClock.UtcNow.AddSeconds(3), SystemClock.Server_Span); // the box has burst
        stage.Settle();
        Assert.NotNull(stage.Hand.FindReachable(spending));
        var seen = new HashSet<string>();
        for (int height = 20; height < 300; height += 10)
        for (int x = 580; x <= 750; x += 10)
        for (var at = HitTest.Find(stage.World, new Vector2(x, height), out _); at != null; at = at.Parent)
            seen.Add(at.Name);
        Assert.Contains("Done", seen);
        Assert.DoesNotContain(spending, seen);
    }
}
