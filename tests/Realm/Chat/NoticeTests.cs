namespace Morvex.Tests.Realm;

public sealed class NoticeTests
{
    [Fact]
    public void ANoticeIsHeardWhenWrittenAndAtEachLoginUntilItsEnd()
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

    [Fact]
    public void ANoticeThatSaysNothingIsNamedWithItsLine()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        var complaints = new List<string>();
        ann.Change(_ => Log.Instance.Written += (text, _, kind) => complaints.AddRange(kind == LogKind.Error ? [text] : []));
        File.WriteAllText(
            Path.Combine(house.Folder, "notices.json"),
            """
            [
              { "Text": "now" },
              { "Text": " ", "Begin": "2027-04-01" },
              { "Text": "later", "Begin": "01.04.2027" }
            ]
            """
        );
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal("now", Assert.Single(ann.Listen().All(NetMessages.NewServerMessage)).Content);
        Assert.Equal(["notices.json, line 3", "notices.json, line 4"], complaints.ConvertAll(text => text.Split(':')[0]));
    }

    /// <summary>The server list opens its board automatically for each notice that a player hasn't read.</summary>
    [Fact]
    public void OnlyNoticesWithATitleStandOnTheBoardWhileTheyRun()
    {
        using var house = RealmHouse.Bare();
        string file = Path.Combine(house.Folder, "notices.json");
        File.WriteAllText(file, """[{ "Text": "The realm rests at ten.", "End": "2037-04-01T10:00:00" }]""");
        Assert.Empty(house.Register("Ann").notices);
        File.WriteAllText(
            file,
            """
            [
              { "Text": "for the banner" },
              { "ID": 1, "Title": "Autumn", "End": "2030-01-01" },
              { "ID": 3, "Title": "Spring", "Content": "Gifts for all", "Year": 2031, "Month": 4, "Day": 1, "End": "2031-04-08" },
              { "ID": 4, "Title": "Summer", "Begin": "2031-07-01" },
            ]
            """
        );
        var notice = Assert.Single(house.Login("Ann").notices);
        Assert.Equal((3, "Spring", "Gifts for all", 2031), (notice.ID, notice.Title, notice.Content, notice.Year));
        File.WriteAllText(file, """[{ "ID": 3, "Title": "Spring", "Content": "Gifts for everybody", "Month": "April" }]""");
        Assert.Equal("Gifts for all", Assert.Single(house.Login("Ann").notices).Content);
    }

    [Theory]
    [InlineData("""{ "ID": 1, "Title": "Spring" }, { "ID": 1, "Title": "Summer", "Month": "July" }""")]
    [InlineData("""{ "ID": 1, "Title": "Spring" }, { "ID": 1, "Title": "Summer" }, { "Text": "\ud83c" }""")] // half an emoji
    public void ANoticeWithAFaultCostsNoOtherAndKeepsNobodyOut(string rows)
    {
        using var house = RealmHouse.Bare();
        string file = Path.Combine(house.Folder, "notices.json");
        File.WriteAllText(file, """[{ "ID": 1, "Title": "Spring" }, { "ID": 1, "Title": "Summer" }]""");
        house.Register("Ann");
        File.WriteAllText(file, $"[{rows}]");
        Assert.Equal(["Spring", "Summer"], house.Login("Ann").notices.Select(notice => notice.Title));
    }
}
