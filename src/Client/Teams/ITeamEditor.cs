namespace Morvex;

/// What the hero list, the picker or the gear panel is opened for.
public enum HeroUsage
{
    Normalview,
    Quest,
    Battle,
    TownEvent,
    FirmMission,
    SecretGame,
}

/// Whoever puts a team together. It holds the team; the picker, the hero list and the gear panel only tell it what the player did.
public interface ITeamEditor
{
    HeroUsage Usage { get; }

    /// Hero ids by position, the leader first. Empty positions hold less than 1.
    List<int> TeamMember { get; }

    /// The position that the player is filling.
    int GetSelectedMemberIndex();

    /// The hero's gear has changed.
    void UpdateCellPower(int heroID);

    bool HeroInTeam(int heroID) => TeamMember.Contains(heroID);

    // ---- for those who open the picker

    /// Puts the cell's hero into the first free position, or takes him out.
    void SetHeroInTeam(TeamMemberCell cell) { }

    bool Recommends(int heroID) => false;

    void OnPickerClosed() { }

    // ---- for those who open the hero list

    /// Puts the hero into the selected position.
    void SetHeroInfo(HeroInfo? hero, bool onlyRefresh) { }

    void PosSwitcher(int first, int second) { }

    void PosXQuitTeam(int position) { }
}

public static class TeamEditors
{
    /// The editor of this kind in any open window.
    public static ITeamEditor? Find(HeroUsage usage) =>
        UIManager
            .Instance?.OpenedWindows.SelectMany(window => window.WindowInst.Live()?.GetAllBelow<ITeamEditor>() ?? [])
            .FirstOrDefault(editor => editor.Usage == usage);
}
