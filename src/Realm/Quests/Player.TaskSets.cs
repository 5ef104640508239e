/*
 * Gives the player's task calendar, fetched as a record by name.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public TaskCalendar TaskCalendar => Record<TaskCalendar>("task calendar");
}
