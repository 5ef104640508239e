using Morvex.Engine;
using Morvex.Lib;
using ViduvuVered;

namespace Morvex.Tests.Client;

/// Nobody is connected, so a request leaves a complaint.
public sealed class FeverStartTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_question_gives_way_to_Escape_and_to_the_account(bool escape)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverReady")!);
        new SceneObject("Keys").Add<QuitGame>();
        WindowShopMain.GetInstance()!.EnterExcited();
        stage.Settle();
        if (escape)
            stage.Hand.Press(Key.Escape);
        else
            stage.Hand.Click(UIManager.TryGetWindow<WindowWarning>()!.Hidebtn.Object);
        stage.Settle();
        Assert.Null(UIManager.TryGetWindow<WindowWarning>());
        Assert.Equal((!escape, false), (Sent(CSMsgID.GetRankList), Sent(CSMsgID.AskStartExcitedSell)));

        bool Sent(CSMsgID request) => stage.Complaints.Exists(text => text.StartsWith($"Request {request} "));
    }
}
