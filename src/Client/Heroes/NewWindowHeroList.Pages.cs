/*
 * Fills the gear and skill pages and the note on the level limit for a hero whom the player has.
 * UpdatePages prepares both pages, then selects the remembered tab, which leads to ShowPage; that
 * shows one page and decides whether the skill tab is marked as new. ShowLimit describes the limit
 * and the building tied to the hero, and GotoTownBuilding offers the way there.
 */
namespace Morvex;

// The chosen hero's gear and skills, and the building that raises their level limit.
public sealed partial class NewWindowHeroList
{
    /// <summary>
    /// Positions of the tabs in Tabs, also stored as the last page.
    /// </summary>
    const int GearPage = 0,
        SkillPage = 1;

    /// <summary>Remembers the last page until the game closes.</summary>
    sealed class Memory
    {
        /// <summary>
        /// Starts at 0, so the gear page comes first.
        /// </summary>
        public int lastpage;
    }

    public NewTableList Tabs;
    public PanelChangeEquip _panelequipchange;
    public SceneObject TabLayer2,
        LimitedExp,
        DescGroup_Building;
    public script_HeroView_SkillCell TmpSkill;
    public Text LevelLimitInfo,
        RelationBuildingInfo;
    public Image BuildingIcon;

    readonly List<script_HeroView_SkillCell> SkillSlots = [];

    /// <summary>
    /// Looked up on each read, so it follows CurrentHeroID. It is null for a hero without a
    /// building.
    /// </summary>
    BuildingSource? _bsource => Gamer.FindBuildingByHero(CurrentHeroID);

    void UpdatePages(HeroInfo hero)
    {
        _panelequipchange.InitPage(CurrentHeroID, Usage);
        UpdateSkillPage(hero);
        // Set before DoSelect, so that selecting the remembered tab already goes through ShowPage.
        Tabs.OnSwitchTabCallbacks = ShowPage;
        Tabs.DoSelect(LocalPlayer.ThisRun<Memory>().lastpage);
        ShowLimit(hero);
    }

    void UpdateSkillPage(HeroInfo hero) =>
        SystemUIHelper.FillCells(hero.Source!.UnlockSkills, SkillSlots, TmpSkill, (cell, entry) => cell.UpdateData(hero, entry));

    /// <summary>Shows the page with gear or skills. New skills are marked until the player has opened their page.</summary>
    bool ShowPage(int page)
    {
        LocalPlayer.ThisRun<Memory>().lastpage = page;
        (_panelequipchange.Object.Active, TabLayer2.Active) = (page == GearPage, page == SkillPage);
        int known = CurrentHeroInfo?.ActivedSkills.Count ?? 0;
        // Compares the number of skills seen with the number active. With 2 saved and 3 active the
        // tab is marked on the gear page; opening the skill page saves 3 and ends it. A hero
        // without a saved number counts as 0 seen.
        bool fresh = SystemUIHelper.GetHeroSkillStatus().GetValueOrDefault(CurrentHeroID) < known;
        if (fresh && page == SkillPage)
            SystemUIHelper.SaveHeroSkillStatus(CurrentHeroID, known);
        Tabs.Tabs.Get(SkillPage)?.ShowAlart(fresh && page == GearPage);
        return true;
    }

    void ShowLimit(HeroInfo hero)
    {
        LimitedExp.Active = hero.IsHeldBack();
        // The text gives one more than LevelLimit: a value of 19 is shown as 20.
        LevelLimitInfo.Value = hero.IsMaxLevel
            ? Words("PopUpInfo_LevelAtMax")
            : MultiStringHelper.Format("CurrentLevelLimitMax", hero.LevelLimit + 1);
        LevelLimitInfo.Color = hero.IsHeldBack() ? SystemUIHelper.ColorSaleDis : SystemUIHelper.defaultColor;
        // The group is hidden without a building, and the rest, which needs the building's ID, is
        // skipped.
        DescGroup_Building.Active = _bsource != null;
        if (_bsource is not { SourceID: var building })
            return;
        string name = MultiStringHelper.BuildingName(building);
        RelationBuildingInfo.Value = hero.IsMaxLevel
            ? MultiStringHelper.Format("BCW_CostToPower", name)
            : MultiStringHelper.Format("BCW_BaToBb", name);
        SystemUIHelper.UpdateSpriteAsync(BuildingIcon, IconPath.Building(building));
    }

    public void GotoTownBuilding()
    {
        if (_bsource == null || !TownWay.IsOpen())
            return;
        TownWay.Offer(_bsource, CurrentHeroInfo!.IsMaxLevel ? Words("BCW_CostToGetBuffer") : Words("BCW_CostToLimitUp"), building =>
        {
            // Closing resets CurrentHeroID, and _bsource depends on it, so the callback goes on
            // with the building it was given.
            Close();
            TownWay.Go(building);
        });
    }
}

/// <summary>One skill on a hero's page.</summary>
public sealed class script_HeroView_SkillCell : Component
{
    public Image SkillIcon;
    public Text SkillName,
        SkillDesc,
        SkillUnlockInfo;
    public SceneObject Leaderflag,
        Uniqueflag,
        Locked;

    /// <summary>
    /// Kept from the last UpdateData so that ClickCell can name the kind of skill.
    /// </summary>
    SkillType type;

    public void UpdateData(HeroInfo hero, HeroSkillSourceEntity entry)
    {
        var skill = entry.Skill()!;
        (type, Locked.Active) = (skill.Type, !hero.Knows(entry));
        // A skill not yet known is drawn at half brightness; null leaves a known one without a
        // tint.
        SkillIcon.ShowTinted(IconPath.GetSkillIcon(skill.IconName), Locked.Active ? new Color(0.5f, 0.5f, 0.5f) : null);
        (SkillName.Value, SkillDesc.Value) = (MultiStringHelper.SkillName(skill.SourceID), skill.Describe());
        SkillUnlockInfo.Value = MultiStringHelper.Format("Skill_UnlockAtHeroLevel", entry.UnlockHeroLevel);
        (Leaderflag.Active, Uniqueflag.Active) = (type == SkillType.Leader, type == SkillType.Unique);
    }

    public void ClickCell() => SystemUIHelper.SystemError(SkillPanel.Kind(type));
}
