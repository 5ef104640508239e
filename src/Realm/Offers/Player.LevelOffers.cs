/*
 * Stores when each offer level was reached, which LevelOfferArea.Runs measures from.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public List<LevelAchieveInfo> LevelsReached => Record<List<LevelAchieveInfo>>("level offers");
}
