using Morvex.Lib;

namespace Morvex.Tests.Realm;

public sealed class NoticeTests
{
    [Fact]
    public void A_notice_is_heard_when_written_and_at_each_login_until_its_end()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        File.WriteAllText(
            Path.Combine(house.Folder, "notices.json"),
            """[{ "Text": "now" }, { "Text": "over", "End": "2020-01-01" }, { "Text": "later", "Begin": "2031-01-01" }]"""
        );
        house.Pass(TimeSpan.FromSeconds(1));
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(["now", "later"], ann.Listen().All(NetMessages.NewServerMessage).Select(notice => notice.Content));
        Assert.Equal(["now", "later"], ann.Reconnect().One(NetMessages.ServerMessages).Select(notice => notice.Content));
    }
}
