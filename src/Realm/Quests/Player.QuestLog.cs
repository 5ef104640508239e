/*
 * Gives the player's quest log, fetched as a record by name.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public QuestLog QuestLog => Record<QuestLog>("quest log");
}
