/*
 * Gives the player's quest slots and achievements, records with their own factories.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public List<QuestOngoingInfo> QuestSlots => Record("quest slots", () => New.QuestSlots);
    public List<AchieveInfo> Achievements => Record("achievements", () => New.Achievements);
}
