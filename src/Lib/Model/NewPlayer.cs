namespace Morvex.Lib;

/// The records that an account begins with. Realm, gallery and tests all take them from here.
public static class NewPlayer
{
    public static GamerBriefData Brief() => new()
    {
        TeamSettingSlotCount = ConfigCache.PlayerConfig.TeamSettingSlotMin
    };

    public static GamerDetailData Detail()
    {
        var player = ConfigCache.PlayerConfig;
        return new() { LongCoin = player.DefaultCoin, Currency = player.DefaultCurrency };
    }
}
