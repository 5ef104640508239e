namespace Morvex.Tests.Realm;

public sealed class NameTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public void Dispose() => house.Dispose();

    [Fact]
    public void NamesAreTakenOnceAndRefusalsTellTheTruth()
    {
        using var ann = house.Play("Ann", out var account);
        using var bo = house.Play("Bo", out _);
        ann.Send(NetMessages.CreateRole, "Annabel", false);
        ann.Send(NetMessages.CreateRole, "Berta", true); // sent again, because the answer was lost with the connection
        Assert.Equal([true, false], ann.Until(SCMsgID.CreateRoleResult).Bool);
        Assert.Equal(["Annabel"], ann.Until(SCMsgID.CreateRoleResult).Str);
        string[] refused =
        [
            "annabel",
            "Anna\u200Bbel",
            "Annаbel", // with a letter of another script
            "no",
            "no\u200B\u200B",
            "a/b/c",
            "seventeen letters",
        ];
        foreach (string name in refused)
        {
            bo.Send(NetMessages.CreateRole, name, true);
            Assert.False(bo.Until(SCMsgID.CreateRoleResult).Bool[0], name);
        }
        ann.Send(NetMessages.ChangePlayerName, "Annabel"); // it is hers already
        Assert.Equal([0], ann.Until(SCMsgID.PlayerNameChangeResult).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annika"); // the first is free
        Assert.Equal([1], ann.Until(SCMsgID.PlayerNameChangeResult).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annalena");
        var paid = ann.Next()!;
        Assert.Equal([5], paid.Single(message => message.Type == (int)SCMsgID.MoneyUpdate).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annemarie");
        var answer = ann.Next()!;
        Assert.Equal([(int)ErrorType.NoEnoughCurrency], answer[0].Int);
        Assert.Equal([5], answer.Single(message => message.Type == (int)SCMsgID.MoneyUpdate).Int);
        bo.Send(NetMessages.QueryOtherGamerInfo, account.id);
        Assert.Equal("Annalena", SerializationHelper.Deserialize<OtherGamerInfo>(bo.Until(SCMsgID.ResponseOtherGamerInfo).Obj[0]).Name);
        bo.Send(NetMessages.QueryOtherGamerInfo, 99);
        Assert.Equal([99], bo.Until(SCMsgID.ResponseOtherGamerInfo).Int);
    }

    [Fact]
    public void NobodyIsCalledByForbiddenWords()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        foreach (string name in new[] { "官方商店", "官\u2060方商店", "aDmins" })
        {
            ann.Do(NetMessages.ChangePlayerName, name);
            Assert.Equal(ErrorType.Forbid, ann.LastRefusal);
        }
    }
}
