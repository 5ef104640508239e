/*
 * Replaces a player's team presets on request and sells preset slots one at a time for gems, up to
 * a configured maximum. Both handlers check the request before they change the player's brief
 * data.
 */
namespace Morvex.Realm;

/// <summary>Stores the player's team presets and sells slots for more.</summary>
sealed class PresetArea : Area
{
    /// <summary>Longest preset that is accepted, in characters. Six ids and their commas need far less.</summary>
    const int LongestPreset = 80;

    public PresetArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.syncteamsetting, Keep);
        On(QuestMessages.RequestBuyTeamSettingSlot, Sell);
    }

    static void Keep(Player player, List<string> presets)
    {
        Refusal.Unless(presets.Count <= ConfigCache.PlayerConfig.TeamSettingSlotMax && presets.TrueForAll(IsPreset), ErrorType.Forbid);
        player.BriefData.TeamSettingData = presets;
    }

    /// <summary>
    /// Checks characters only, not the order of ids: "12,-1, 7" passes, "12;7" doesn't, and an
    /// empty string passes.
    /// </summary>
    static bool IsPreset(string ids) =>
        ids.Length <= LongestPreset && ids.All(sign => char.IsAsciiDigit(sign) || sign is ',' or '-' or ' ');

    static void Sell(Player player)
    {
        player.IfRefusedCorrect(() => SendCount(player));
        // With 3 slots, the price comes from the row whose SlotCount is 4; without such a row the
        // sale is refused.
        int wanted = player.BriefData.TeamSettingSlotCount + 1;
        var place = Array.Find(ConfigCache.TeamSlotPriceSourceArray, row => row.SlotCount == wanted);
        Refusal.Unless(place != null && wanted <= ConfigCache.PlayerConfig.TeamSettingSlotMax, ErrorType.CountLimit);
        player.Pay(GainSource.UnCategory, gems: place.CostGem);
        player.BriefData.TeamSettingSlotCount = wanted;
        SendCount(player);
    }

    static void SendCount(Player player) => player.Send(QuestMessages.BuyTeamsettingSlotRsl, player.BriefData.TeamSettingSlotCount);
}
