namespace Morvex.Lib;

/// Why a realm does not start, as it tells the game that started it.
public enum RealmTrouble
{
    Other,
    Unwritable,
    DiskFull,

    /// A later version of the game has written the data.
    NewerData,

    /// The design tables that come with the game are missing or damaged.
    Incomplete,
}
