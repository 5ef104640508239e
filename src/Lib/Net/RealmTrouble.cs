namespace Morvex.Lib;

/// <summary>Why a realm couldn't start. It reports this to the game that started it.</summary>
public enum RealmTrouble
{
    Other,
    Unwritable,
    DiskFull,

    /// <summary>The data was written by a later version of the game.</summary>
    NewerData,

    /// <summary>The design tables that come with the game are missing or damaged.</summary>
    Incomplete,
}
