using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// The exchange's panel stays open in the closed catalogue, and its offer falls due meanwhile.
public sealed class ExchangeOverNightTests : StagedGameTests
{
    public ExchangeOverNightTests(SampleStage stage)
        : base(stage)
    {
        house.Change(player, p => p.IsStocked = true);
        house.Change(player, p =>
        {
            (p.Role.Name, p.DetailData.CurrentTask) = ("Ann", null);
            p.Guides.AddRange(TeachGuideInfo.AllDone());
        });
        line.LogIn(player, token);
        Settle();
        GameController.Instance.ChangeToShopScene();
        Settle();
        Settle();
    }

    void Settle()
    {
        line.Exchange();
        stage.Settle(2);
        line.Exchange();
        stage.Settle(0.1f);
    }

    [Theory, InlineData(0), InlineData(3)]
    public void The_catalogue_left_at_the_exchange_serves_the_next_morning(int tab)
    {
        WindowFurniture.LastTabIndex = 3;
        WindowFurniture.Open();
        Settle();
        WindowFurniture.Close();
        Settle();
        var offered = Me.MySplitDecorationInfo!.LastUpdateUtcTime;
        house.MoveClock(TimeSpan.FromDays(4));
        Settle();

        WindowFurniture.LastTabIndex = tab; // as a task that wants furniture does, or a new design
        WindowFurniture.Open();
        Settle();
        Assert.NotEqual(offered, Me.MySplitDecorationInfo!.LastUpdateUtcTime);
        Assert.Null(UIManager.TryGetWindow<WindowWaiting>());
    }

    /// It is three in the morning in Tokyo, and six hours before the realm's midnight.
    [Fact]
    public void The_countdown_goes_to_the_end_of_the_offer_wherever_the_player_is()
    {
        DeviceClock.Instance.Zone = TimeZoneInfo.FindSystemTimeZoneById("Asia/Tokyo");
        WindowFurniture.LastTabIndex = 3;
        WindowFurniture.Open();
        Settle();
        house.MoveClock(new(days: 2, 6, 0, 0));
        Settle();
        Assert.Equal("06:00:00", stage.World.FindAll<PanelFurnitureExchange>().Single().Countdown.Value);
    }
}
