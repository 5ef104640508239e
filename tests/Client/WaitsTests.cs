using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// Every request that holds the player, while no window that cares about the answer is open.
public sealed class WaitsTests : StagedGameTests
{
    public WaitsTests(SampleStage stage)
        : base(stage)
    {
        house.Change(player, p => p.IsStocked = true);
        house.Change(player, p =>
        {
            (p.Role.Name, p.DetailData.CurrentTask) = ("Ann", null);
            p.Guides.AddRange(TeachGuideInfo.AllDone());
        });
        Host.Set<Front>(new GameFront());
        line.LogIn(player, token);
        Until(() => ShopController.Instance != null && UIManager.TryGetWindow<PanelLoading>() == null, "the shop");
    }

    static readonly Dictionary<string, Action<Netware>> requests = new()
    {
        ["gift code"] = line => line.RequestExchangeGiftCode("nothing", "desktop"),
        ["split"] = line => line.RequestSplitDecorations(1, 999),
        ["exchange"] = line => line.TransSplitCoinToDecoration(-5),
        ["offer"] = line => line.RequestGetSplitDecorationList(),
        ["return"] = line => line.RequestReconnect(),
    };

    public static TheoryData<string> Requests => [.. requests.Keys];

    static bool Waits => UIManager.Instance!.IsAsked(typeof(WindowWaiting));

    [Theory, MemberData(nameof(Requests))]
    public void TheAnswerEndsTheWaitWhoeverLooks(string request)
    {
        requests[request](Netware.Instance);
        Assert.True(Waits);
        line.Exchange();
        stage.Settle();
        Assert.False(Waits);
    }

    /// A present lies over the wait when the line ends, and word of that comes after it.
    [Fact]
    public void WhoWaitsIsToldOfTheLostLine()
    {
        requests["gift code"](Netware.Instance);
        line.LoseAnswers();
        Until(() => UIManager.TryGetWindow<WindowWaiting>() != null, "the wait");
        GetBlockImgPanel.Open(1, 0);
        Until(() => UIManager.TryGetWindow<GetBlockImgPanel>() != null, "the present");
        Netware.Instance.Close(true);
        stage.Settle();
        UIManager.TryCloseWindow<GetBlockImgPanel>();
        Until(() => UIManager.TryGetWindow<WindowWarning>() != null, "word of the lost line");
    }
}
