/*
 * UpdateShow restores the stored filter, and each filter change stores it again and refills the
 * cells. A cell writes each press straight into the preset kept by LocalPlayer, so panel and cells
 * share that list and not a copy of their own. Only CloseMe tidies the preset and sends it to the
 * server, which makes it the way to leave the window.
 */
namespace Morvex;

/// <summary>Edits one preset. Its members stand first; the others can be filtered by skill, profession or sex.</summary>
public sealed class PanelMemberSelect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelTeamSetting/PanelMemberSelect.prefab";
    const int BySkill = 0,
        ByProfession = 1;

    public MyDropDown MainDD,
        SubDD;
    public Toggle DoFliter;
    public TeamSettingSelectCell CellTmp;
    public Text Title;
    public SceneObject NobodyFits;

    readonly List<TeamSettingSelectCell> CellList = [];
    int CurrentTeamIndex;

    public static void Open(int preset) =>
        UIManager.Instance?.OpenWindow<PanelMemberSelect>(PrefabFile, root => root.Get<PanelMemberSelect>()!.UpdateShow(preset));

    public void CloseMe()
    {
        // Saved before the redraw, so that PanelTeamSetting is drawn from the tidied preset.
        SaveTeam();
        PanelTeamSetting.Redraw();
        UIManager.TryCloseWindow<PanelMemberSelect>();
    }

    void UpdateShow(int preset)
    {
        (CurrentTeamIndex, Title.Value) = (preset, MultiStringHelper.Format("Team_Preset", preset));
        // Set quietly because DoFilterChange stores all three settings together, and the dropdowns
        // don't hold the stored choices yet.
        DoFliter.SetQuietly(LocalPlayer.TeamSettingDoFliter);
        MainDD.AddOptions_ML(["Team_BySkill", "Team_ByProfession", "Team_BySex"]);
        // The options of the second dropdown depend on the first, so a new choice there starts
        // again at 0; the stored second choice is restored only on opening.
        MainDD.FakeInitIt(() => ShowOptions(0), LocalPlayer.TeamSettingFilter1);
        ShowOptions(LocalPlayer.TeamSettingFilter2);
    }

    void ShowOptions(int chosen)
    {
        // Passes casts the position of an option back to its enum value, so both enums must count
        // up from 0 without gaps. For sex, position 0 is male.
        SubDD.AddOptions_ML(
            MainDD.Value switch
            {
                BySkill => [.. Enum.GetValues<SkillEffect>().Select(effect => $"Teamsetting_{effect}")],
                ByProfession => [.. Enum.GetValues<ProfessionGroup>().Select(HeroLook.ProfessionKey)],
                _ => ["Sex_male", "Sex_female"],
            }
        );
        SubDD.FakeInitIt(DoFilterChange, chosen);
        DoFilterChange();
    }

    public void DoFilterChange()
    {
        (LocalPlayer.TeamSettingFilter1, LocalPlayer.TeamSettingFilter2, LocalPlayer.TeamSettingDoFliter) = (
            MainDD.Value,
            SubDD.Value,
            DoFliter.On
        );
        UpdateCells();
    }

    public List<HeroInfo> GetTeam() => Me.GetHeros(LocalPlayer.DoGetTeamSettingHeroList(CurrentTeamIndex).Where(Me.HasHiredHero));

    void UpdateCells()
    {
        // Union keeps the first of two equal entries, so members stay in front and aren't
        // repeated: team 7, 3 and others 3, 5, 7 give 7, 3, 5. The filter applies only to the
        // second list, so members show even if they don't fit.
        List<HeroInfo> heroes =
        [
            .. GetTeam().Union(Me.GetHerosBeside(HeroState.UnHired).Where(hero => !DoFliter.On || Passes(hero.Source!))),
        ];
        SystemUIHelper.FillCells(heroes, CellList, CellTmp, (cell, hero) => cell.InitCell(CurrentTeamIndex, hero));
        NobodyFits.Active = heroes.Count == 0;
    }

    bool Passes(HeroSource hero) =>
        MainDD.Value switch
        {
            BySkill => hero.UnlockSkills.Any(entry => entry.Skill()?.Effect == (SkillEffect)SubDD.Value),
            ByProfession => hero.Profession_Group == (ProfessionGroup)SubDD.Value,
            _ => hero.isMale == (SubDD.Value == 0),
        };

    /// <summary>Closes the gaps in the preset, and sends all presets to the server.</summary>
    void SaveTeam()
    {
        // Presses leave a 0 where a hero was removed: 0, 12, 0, 7 is stored as 12, 7, and the
        // first hero left moves to the front.
        LocalPlayer.DoSetTeamSettingHeroList(
            CurrentTeamIndex,
            LocalPlayer.DoGetTeamSettingHeroList(CurrentTeamIndex).FindAll(id => id > 0)
        );
        // Presets are numbered from 1. An empty one becomes an empty string, so the later ones
        // keep their place in the message.
        var presets = Enumerable.Range(1, ConfigCache.PlayerConfig.TeamSettingSlotMax);
        Netware.Instance.RequestSyncTeamSetting([
            .. presets.Select(preset => string.Join(',', LocalPlayer.DoGetTeamSettingHeroList(preset))),
        ]);
        Me.UpdatePreTeamHeros();
    }
}

/// <summary>A hero in the preset editor. Each press is stored at once.</summary>
public sealed class TeamSettingSelectCell : Component, IFlips
{
    public HeroHead Head;
    public GroupHeroSkill Skills;
    public Text HeroName,
        TeamSlotIndex,
        Power;
    public SceneObject Inteam,
        Chosen;

    int preset;

    public int CurrentHeroID { get; private set; }

    public void InitCell(int index, HeroInfo hero)
    {
        (preset, CurrentHeroID) = (index, hero.DataID);
        Head.Show(hero.DataID);
        Skills.InitHeroSkill(hero.DataID, false);
        (HeroName.Value, Power.Value, Inteam.Active) = (
            MultiStringHelper.HeroName(hero.DataID),
            $"{Me.GetHeroPower(hero):N0}",
            Me.isInPreteam(hero.DataID)
        );
        ShowPosition();
    }

    void ShowPosition()
    {
        // A hero outside the team has index -1 and isn't marked as chosen; the first position
        // shows as 1.
        int selectedindex = GetTeamList().IndexOf(CurrentHeroID);
        (Chosen.Active, TeamSlotIndex.Value) = (selectedindex >= 0, $"{selectedindex + 1}");
    }

    /// <summary>Returns a hero ID for each position that a team may have now. Empty positions hold 0.</summary>
    public List<int> GetTeamList()
    {
        var stored = LocalPlayer.DoGetTeamSettingHeroList(preset);
        // Fits the stored list to the present limit: with a limit of 4, 12, 7 becomes 12, 7, 0, 0,
        // while entries beyond the limit are left out.
        return [.. Enumerable.Range(0, Me.GetQuestTeamMemberLimit()).Select(i => stored.Get(i))];
    }

    public void PressCell()
    {
        // A member's position is set to 0 without moving the others; anyone else takes the first
        // free one. From 12, 7, 0, pressing 12 gives 0, 7, 0, and pressing 9 then gives 9, 7, 0.
        // In a full team, pressing another hero changes nobody's position.
        var team = GetTeamList();
        if (team.IndexOf(CurrentHeroID) is >= 0 and var own)
            team[own] = 0;
        else if (team.FindIndex(id => id < 1) is >= 0 and var free)
            team[free] = CurrentHeroID;
        LocalPlayer.DoSetTeamSettingHeroList(preset, team);
        ShowPosition();
    }
}
