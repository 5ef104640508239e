/*
 * Gives each dungeon request a method of its own, which passes its arguments on to Send with the
 * matching message. No method returns an answer or checks whether the request makes sense at the
 * moment, so callers check that first and read results from the player's data later.
 */
namespace Morvex;

/// <summary>Requests about the dungeon.</summary>
public sealed partial class Netware
{
    /// <summary>
    /// The entrance sends this just before it opens the map window or resumes a run, and doesn't
    /// wait for the answer.
    /// </summary>
    public void RequestAskSyncSecretMP() => this.Send(DungeonMessages.AskSyncSecretMP);

    public void RequestAskFillSecretMPWithValue() => this.Send(DungeonMessages.AskFillSecretMPWithValue);

    public void RequestAskFillSecretMPMax() => this.Send(DungeonMessages.AskFillSecretMPMax);

    public void RequestAskSyncSecretShop() => this.Send(DungeonMessages.AskSyncSecretShop);

    public void RequestAskRenewSecretShop(bool currencyshop) => this.Send(DungeonMessages.AskRenewSecretShop, currencyshop);

    /// <summary>
    /// The index counts within one of two shops, so the flag must name the shop that the index was
    /// taken from.
    /// </summary>
    public void RequestBuyItemFromSecretShop(int itemindex, bool currencyshop) =>
        this.Send(DungeonMessages.BuyItemFromSecretShop, itemindex, currencyshop);

    public void RequestUseSecretGameItem(int itemid) => this.Send(DungeonMessages.UseSecretGameItem, itemid);

    /// <summary>
    /// The map card sends this when its map has expired.
    /// </summary>
    public void RequestAskRenewSecretGame() => this.Send(DungeonMessages.AskRenewSecretGame);

    public void RequestAskSyncSecretTeam(JoinedInts heroIDs) => this.Send(DungeonMessages.AskSyncSecretTeam, heroIDs);

    public void RequestAskStartSecretGame(SecretEnvMode mode) => this.Send(DungeonMessages.AskStartSecretGame, mode);

    /// <summary>
    /// The entrance sends this when the run's map has expired or is missing.
    /// </summary>
    public void RequestAskEndSecretGame() => this.Send(DungeonMessages.AskEndSecretGame);

    public void PlaySecretGame_Roll() => this.Send(DungeonMessages.PlaySecretGame_Roll);

    public void PlaySecretGame_Battle() => this.Send(DungeonMessages.PlaySecretGame_Battle);

    public void PlaySecretGame_Event(string answer) => this.Send(DungeonMessages.PlaySecretGame_Event, answer);

    public void PlayerOpenEventBox(bool costgem) => this.Send(DungeonMessages.PlayerOpenEventBox, costgem);

    public void PlayerGiveupEventBox() => this.Send(DungeonMessages.PlayerGiveupEventBox);

    /// <summary>
    /// Unlike PlayerOpenEventBox, this carries no word on payment. The box cell therefore limits
    /// how many it sends while free openings remain.
    /// </summary>
    public void PlayerOpenFinalBox(int index, SecretEnvMode mode) => this.Send(DungeonMessages.PlayerOpenFinalBox, index, mode);

    public void PlayerSecretGameExchange(bool exchange) => this.Send(DungeonMessages.PlayerSecretGameExchange, exchange);

    public void UpdateSecretNormalInfo() => this.Send(DungeonMessages.UpdateSecretNormalInfo);

    public void TestSecretGameDie() => this.Send(DungeonMessages.TestSecretGameDie);
}
