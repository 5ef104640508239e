/*
 * Asks for several portraits through a connected client and checks that only the one earned by
 * experience is given, once and without taking gems.
 */
namespace Morvex.Tests.Realm;

public sealed class EarnedLooksTests
{
    const int ForGems = 3,
        ForLevel = 6,
        ForRecipes = 8;

    [Fact]
    public void APortraitIsGivenForItsDeedAndOnlyOnce()
    {
        using var house = RealmHouse.Running();
        using var client = house.Play("Ann", out var account);
        house.Change(account.id, player => player.Give(new GamerCommand(GamerCommandType.Add_Exp, 1_000_000), GainSource.UnCategory));
        int gems = house.Ask(account.id, player => player.DetailData.Currency);
        foreach (int portrait in (int[])[ForGems, ForRecipes, 4711, ForLevel, ForLevel])
            client.Send(HeroMessages.GetAvatarIcon, portrait);
        Assert.Equal(ForLevel, client.Until(SCMsgID.GotNewAvatarIcon).Int[0]);
        // The echo is awaited so that the second request for the same portrait has been handled
        // before the player's data is checked.
        client.Send(NetMessages.Echo);
        client.Until(SCMsgID.Echo);
        house.Change(account.id, player =>
        {
            // The list holds a single entry although this portrait was requested twice.
            Assert.Equal([ForLevel], player.DetailData.OwnAvatarIcons.Where(id => id is ForGems or ForLevel or ForRecipes));
            Assert.Equal(gems, player.DetailData.Currency);
        });
    }
}
