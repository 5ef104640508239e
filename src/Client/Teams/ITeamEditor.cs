namespace Morvex;

/// <summary>What the hero list, the picker or the gear panel is opened for.</summary>
public enum HeroUsage
{
    Normalview,
    Quest,
    Battle,
    TownEvent,
    FirmMission,
    SecretGame,
}

/// <summary>A window in which the player puts a team together. The picker, the hero list and the equipment panel report the player's choices to it.</summary>
public interface ITeamEditor
{
    HeroUsage Usage { get; }

    /// <summary>Hero ids by position, the leader first. Empty positions hold less than 1.</summary>
    List<int> TeamMember { get; }

    /// <summary>The position that the player is filling.</summary>
    int GetSelectedMemberIndex();

    /// <summary>Updates a hero's power after their gear has changed.</summary>
    void UpdateCellPower(int heroID);

    bool HeroInTeam(int heroID) => TeamMember.Contains(heroID);

    // ---- for editors that open the picker

    /// <summary>Puts the cell's hero into the first free position, or removes them from the team.</summary>
    void SetHeroInTeam(TeamMemberCell cell) { }

    bool Recommends(int heroID) => false;

    void OnPickerClosed() { }

    // ---- for editors that open the hero list

    /// <summary>Puts the hero into the selected position.</summary>
    void SetHeroInfo(HeroInfo? hero, bool onlyRefresh) { }

    void PosSwitcher(int first, int second) { }

    void PosXQuitTeam(int position) { }
}

public static class TeamEditors
{
    /// <summary>The editor of this kind in any open window.</summary>
    public static ITeamEditor? Find(HeroUsage usage) =>
        UIManager
            .Instance?.OpenedWindows.SelectMany(window => window.WindowInst.Live()?.GetAllBelow<ITeamEditor>() ?? [])
            .FirstOrDefault(editor => editor.Usage == usage);
}
