using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// Windows are stored and used again.
public sealed class ScrolledWindowsTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static readonly string Long = string.Join('\n', Enumerable.Repeat("A long line about nothing in particular.", 60));

    ScrollView Scrolled()
    {
        stage.Settle(1);
        var view = SampleStage.Roots()[^1].GetAllBelow<ScrollView>().MaxBy(one => one.Range.Y)!;
        Assert.True(view.Range.Y > 50);
        return view;
    }

    /// With the wheel.
    void ToTheEnd(ScrollView view)
    {
        stage.Hand.MoveTo(stage.Hand.Reach(view.Object)!.Value);
        for (int i = 0; i < 40; i++)
        {
            stage.Device.Wheel = -3;
            stage.World.Frame(1 / 30f);
        }
        stage.Settle(1);
        Assert.True(view.Offset.Y > 50);
    }

    [Theory]
    [InlineData("notices")]
    [InlineData("fever")]
    [InlineData("help")]
    [InlineData("letters")]
    public void A_window_begins_at_its_top(string which)
    {
        using var entered = stage.Enter();
        Open(which);
        ToTheEnd(Scrolled());
        UIManager.Instance!.CloseAllWindow();
        stage.Settle(1);
        Open(which);
        Assert.Equal(0, Scrolled().Offset.Y);
    }

    [Fact]
    public void The_next_letter_is_read_from_its_beginning()
    {
        using var entered = stage.Enter();
        Open("letters");
        stage.Settle(1);
        var mail = UIManager.TryGetWindow<PanelMail>()!;
        var text = mail.theMailContent.Object.GetAllBelow<ScrollView>().MaxBy(one => one.Range.Y)!;
        ToTheEnd(text);
        mail.Select(3);
        stage.Settle(1);
        Assert.Equal(0, text.Offset.Y);
    }

    static void Open(string which)
    {
        switch (which)
        {
            case "notices":
                PanelNotice.Open(board =>
                    board.UpdateShow([
                        .. Enumerable
                            .Range(1, 12)
                            .Select(i => new NoticeInfo
                            {
                                ID = i,
                                Title = $"{i}",
                                Content = "News",
                            }),
                    ])
                );
                break;
            case "fever":
                Sample.Find("FeverResult")!.Open();
                break;
            case "help":
                DescInfoPage.Open([.. Enumerable.Repeat(new DescInfoData("Sale_Button_Bargain", "Sale_Hint_Seller"), 12)]);
                break;
            case "letters":
                Gamer.Instance.SetMails([
                    .. Enumerable
                        .Range(1, 14)
                        .Select(i => new MailInfo
                        {
                            Content = new()
                            {
                                ID = i,
                                Title = $"{i}",
                                Content = Long,
                                AttachedList = [],
                                ValidTime = SystemClock.UtcNow.AddMinutes(-i),
                                ExpiredTime = SystemClock.UtcNow.AddDays(3),
                            },
                        }),
                ]);
                PanelMail.Open();
                break;
        }
    }
}
