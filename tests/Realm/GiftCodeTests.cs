/*
 * Tries gift codes against a gifts.json that the constructor writes into the house's folder before
 * any player logs in. Use sends one code, waits for its result and returns the first number of the
 * answer as a GiftState. Since it waits, codes are judged in the order in which the test names
 * them, and later answers depend on earlier ones.
 */
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Tests.Realm;

public sealed class GiftCodeTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public GiftCodeTests() =>
        File.WriteAllText(
            Path.Combine(house.Folder, "gifts.json"),
            """
            [
              { "Code": "Spring", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "Kind": "season" },
              { "Code": "SUMMER", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }], "Kind": "season" },
              { "Code": "OLD", "End": "2020-01-01" },
              { "Code": "PHONES", "Channel": "phones" },
              { "Code": "FLAMES", "Rewards": [{ "Type": "Add_VipGuard_Days", "Value": 3 }] },
              { "Code": "FIRST", "Uses": 1, "Rewards": [{ "Type": "Add_Currency", "Value": 50 }] }
            ]
            """
        );

    public void Dispose() => house.Dispose();

    static GiftState Use(RealmClient client, string code)
    {
        client.Send(NetMessages.ExchangeGiftCode, code, "desktop");
        return (GiftState)client.Until(SCMsgID.ExchangeGiftCodeResult).Int[0];
    }

    [Fact]
    public void ACodeCountsOnceAPlayer()
    {
        using var ann = house.Play("Ann", out var account);
        using var bo = house.Play("Bo", out _);
        // The order matters. The spaces and small letters of the first code are ignored, so the
        // second is the same code again, and SUMMER shares its Kind. Ann takes the only use of
        // FIRST, so Bo hears Used, but SPRING is still open to him because it counts for each
        // player.
        GiftState[] heard =
        [
            Use(ann, " spring "),
            Use(ann, "SPRING"),
            Use(ann, "SUMMER"),
            Use(ann, "OLD"),
            Use(ann, "PHONES"),
            Use(ann, "FLAMES"), // nothing in the realm gives them
            Use(ann, ""),
            Use(ann, "FIRST"),
            Use(bo, "FIRST"),
            Use(bo, "SPRING"),
        ];
        Assert.Equal(
            [
                GiftState.Succeed,
                GiftState.Used,
                GiftState.GotSameType,
                GiftState.Expired,
                GiftState.ChannelLimit,
                GiftState.InvalidCode,
                GiftState.InvalidCode,
                GiftState.Succeed,
                GiftState.Used,
                GiftState.Succeed,
            ],
            heard
        );
        int gems = 0;
        house.Change(account.id, player => gems = player.DetailData.Currency);
        // Ann has 15 gems without any code, and SPRING and FIRST add 50 each. The refused codes
        // must add nothing.
        Assert.Equal(15 + 100, gems);
    }

    [Fact]
    public void NobodyGuessesForLong()
    {
        using var client = house.Play("Ann", out _);
        for (int i = 0; i < 10; i++)
            Assert.Equal(GiftState.InvalidCode, Use(client, $"{i}"));
        // Ten wrong codes use up the attempts, so even a right one is refused without being
        // redeemed. An hour later the same code works.
        Assert.Equal(GiftState.UnKnowError, Use(client, "SPRING"));
        house.MoveClock(TimeSpan.FromHours(1));
        Assert.Equal(GiftState.Succeed, Use(client, "SPRING"));
    }
}
