/*
 * Ties each dungeon message ID to the types of its arguments, so that both ends can share one
 * definition. Requests use CSMsgID and travel to the server; pushes use SCMsgID and travel to the
 * client. The fields describe messages only and hold no state of a run. Argument order is part of
 * the contract: where neighbours share a type, the compiler can't notice a swap, so the trailing
 * comments matter.
 */
namespace Morvex.Lib;

/// <summary>The dungeon: party, map, runs and its shop. Comments name the arguments that the types don't explain.</summary>
public static class DungeonMessages
{
    // From the client
    public static readonly Request AskSyncSecretMP = new(CSMsgID.AskSyncSecretMP);
    public static readonly Request AskFillSecretMPWithValue = new(CSMsgID.AskFillSecretMPWithValue);
    public static readonly Request AskFillSecretMPMax = new(CSMsgID.AskFillSecretMPMax);
    public static readonly Request AskSyncSecretShop = new(CSMsgID.AskSyncSecretShop);
    /// <summary>
    /// The flag selects the shop in the same sense as SecretStoreItemInfo.CurrencyBuy: true means
    /// gems.
    /// </summary>
    public static readonly Request<bool> AskRenewSecretShop = new(CSMsgID.AskRenewSecretShop);  // gem shop (else coins)
    public static readonly Request<int, bool> BuyItemFromSecretShop = new(CSMsgID.BuyItemFromSecretShop);  // item, gem shop (else coins)
    public static readonly Request<int> UseSecretGameItem = new(CSMsgID.UseSecretGameItem);  // item
    public static readonly Request AskRenewSecretGame = new(CSMsgID.AskRenewSecretGame);
    /// <summary>
    /// The ID lacks the "Ask" of the field's name. The heroes go out as JoinedInts, but
    /// SyncSecretTeam brings them as a list.
    /// </summary>
    public static readonly Request<JoinedInts> AskSyncSecretTeam = new(CSMsgID.SyncSecretTeam);  // heroes
    public static readonly Request<SecretEnvMode> AskStartSecretGame = new(CSMsgID.AskStartSecretGame);
    public static readonly Request AskEndSecretGame = new(CSMsgID.AskEndSecretGame);
    /// <summary>
    /// Carries no number: the client only asks for a roll, and the numbers come from the server in
    /// SendCurRollStepRsl.
    /// </summary>
    public static readonly Request PlaySecretGame_Roll = new(CSMsgID.PlaySecretGame_Roll);
    public static readonly Request PlaySecretGame_Battle = new(CSMsgID.PlaySecretGame_Battle);
    public static readonly Request<string> PlaySecretGame_Event = new(CSMsgID.PlaySecretGame_Event);  // the player's answer
    public static readonly Request<bool> PlayerOpenEventBox = new(CSMsgID.PlayerOpenEventBox);  // with gems (else a key)
    public static readonly Request PlayerGiveupEventBox = new(CSMsgID.PlayerGiveupEventBox);
    /// <summary>
    /// The difficulty identifies the run, since a player has at most one run for each, and a box
    /// index alone would be ambiguous.
    /// </summary>
    public static readonly Request<int, SecretEnvMode> PlayerOpenFinalBox = new(CSMsgID.PlayerOpenFinalBox);  // box
    public static readonly Request<bool> PlayerSecretGameExchange = new(CSMsgID.PlayerSecretGameExchange);  // accept
    public static readonly Request UpdateSecretNormalInfo = new(CSMsgID.UpdateSecretNormalInfo);
    public static readonly Request TestSecretGameDie = new(CSMsgID.TestSecretGameDie);

    // From the server
    public static readonly Push<GamerSecretEnvironmentInfo> SyncAllSecretEnvs = new(SCMsgID.SyncAllSecretEnvs);
    /// <summary>
    /// Has the same payload type as SyncAllSecretEnvs, so only the ID tells the two apart.
    /// </summary>
    public static readonly Push<GamerSecretEnvironmentInfo> SyncSecretSimple = new(SCMsgID.SyncSecretSimple);
    public static readonly Push<List<SecretStoreItemInfo>, bool, DateTime> SyncSecretShop = new(SCMsgID.SyncSecretShop);  // gem shop (else coins), renewal
    public static readonly Push<SecretEnvironmentInfo> SyncSecretMap = new(SCMsgID.SyncSecretMap);
    public static readonly Push<Dictionary<ProfessionGroup, int>> SyncHeroGroupAtkBuffer = new(SCMsgID.SyncHeroGroupAtkBuffer);
    public static readonly Push<List<int>> SyncSecretTeam = new(SCMsgID.SyncSecretTeam);  // heroes
    /// <summary>
    /// Both arguments are ints, so a swapped map and cell would still compile.
    /// </summary>
    public static readonly Push<int, int> SyncMapMove = new(SCMsgID.SyncMapMove);  // map, cell
    public static readonly Push<string, string> SyncCellEnvEvent = new(SCMsgID.SyncCellEnvEvent);  // event, its parameter
    public static readonly Push SyncSecretGameStart = new(SCMsgID.SyncSecretGameStart);
    /// <summary>
    /// The reason travels as a plain int, not as an enum, and sits next to the map ID, another int.
    /// </summary>
    public static readonly Push<List<int>, bool, int, int> SyncSecretGameEnd = new(SCMsgID.SyncSecretGameEnd);  // heroes, success, reason, map
    public static readonly Push SecretCellEventDone = new(SCMsgID.SecretCellEventDone);
    /// <summary>
    /// Replaces one cell rather than the whole map, so references to cells shouldn't be kept across
    /// this push.
    /// </summary>
    public static readonly Push<SecretCellData, int> UpdateSecretMapCells = new(SCMsgID.UpdateSecretMapCells);  // last cell reached
    public static readonly Push<bool> UpdateSecretDoubleMove = new(SCMsgID.UpdateSecretDoubleMove);
    public static readonly Push<List<int>> SendCurRollStepRsl = new(SCMsgID.SendCurRollStepRsl);  // numbers rolled
    public static readonly Push<GamerCommand> SendSecretItemUseRsl = new(SCMsgID.SendSecretItemUseRsl);
    /// <summary>
    /// The count of free boxes comes before the box, unlike in PlayerOpenFinalBox, where the box is
    /// first.
    /// </summary>
    public static readonly Push<int, int, SecretEnvMode> UpdateSecretGameFinalRewardBox = new(SCMsgID.UpdateSecretGameFinalRewardBox);  // free boxes left, box
}
