namespace Morvex;

/// <summary>One hero's page of the book: their skins and story or, if the player hasn't met them, where to find them.</summary>
public sealed class HeroCollectPage : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowInn/Window_HeroCollectPage.prefab";
    const int HighestPrestige = 3;

    public NewTableList Professions;
    public HeroStage Stage;
    public HeroFacts Facts;
    public HeroAvatarCell TmpSkin;
    public Image HeroGroup,
        LockIcon;
    public Text HeroName,
        AvatarOwnProcess,
        LockName,
        LockValue;
    public SceneObject Held,
        Locked,
        LockTitle;

    /// <summary>Numbers of sales, refusals, wins, losses and wounds, in this order.</summary>
    public List<Text> Counters = [];

    readonly List<HeroAvatarCell> skins = [];
    HeroSource[] PHeroSrcList = [];
    int CurrentHeroIndex;

    HeroSource? heroSource => PHeroSrcList.Get(CurrentHeroIndex);

    public static HeroCollectPage? GetInstance() => UIManager.TryGetWindow<HeroCollectPage>();

    /// <summary>Opens the book at this hero, or at the first one.</summary>
    public static void Open(int heroID = 0) =>
        UIManager.Instance?.OpenWindow<HeroCollectPage>(PrefabFile, root => root.Get<HeroCollectPage>()!.ToHero(heroID));

    public void CloseMe() => UIManager.TryCloseWindow<HeroCollectPage>();

    public void OnWindowOpen()
    {
        StepAside(false);
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnHeroInfoChanged.Add(HeroAvatarDressResult);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnHeroInfoChanged.Remove(HeroAvatarDressResult);
    }

    /// <summary>Hides the page while the page of skins is open.</summary>
    public void StepAside(bool aside) => Transform.LocalScale = new(aside ? 0 : 1);

    public void ToHero(int heroID)
    {
        int profession = (int)(ConfigCache.HeroSourceArray.GetBySourceID(heroID)?.Profession_Group ?? 0);
        Professions.OnSwitchTabCallbacks = tab => ShowProfession(tab, 0);
        Professions.DoSelect(profession, dontInvokeCallback: true);
        ShowProfession(profession, heroID);
    }

    bool ShowProfession(int profession, int heroID)
    {
        if (HeroCollectCellIndexPage.Heroes(profession) is not [_, ..] heroes)
            return false;
        PHeroSrcList = heroes;
        HeroCollectCellIndexPage.GetInstance()?.Professions.DoSelect(profession);
        TurnTo(Math.Max(0, Array.FindIndex(heroes, hero => hero.SourceID == heroID)));
        return true;
    }

    public void NextHero() => TurnTo(CurrentHeroIndex + 1);

    public void PreHero() => TurnTo(CurrentHeroIndex - 1);

    void TurnTo(int index)
    {
        if (PHeroSrcList.Length == 0)
            return;
        CurrentHeroIndex = (index + PHeroSrcList.Length) % PHeroSrcList.Length;
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        Fill(null);
    }

    public void HeroAvatarDressResult(HeroInfo hero)
    {
        if (hero.Source == heroSource)
            Fill(null);
    }

    [Observer(GameLogType.HeroAvatarExchageResult)]
    public void Fill(GameEvent? e)
    {
        if (heroSource is not { } row)
            return;
        var hero = Me.GetHero(row.SourceID);
        Stage.Show(row.SourceID);
        SystemUIHelper.UpdateSpriteAsync(HeroGroup, HeroLook.ProfessionIcon(row.Profession_Group));
        SystemUIHelper.FillCells(HeroAvatarCell.Listed(row), skins, TmpSkin, (cell, skin) => cell.InitCell(row.SourceID, skin.id));
        (Held.Active, Locked.Active) = (hero != null, hero == null);
        if (hero == null)
            ShowStranger(row.SourceID);
        else
            ShowHeld(hero);
    }

    void ShowHeld(HeroInfo hero)
    {
        (HeroName.Value, AvatarOwnProcess.Value) = (
            HeroLook.FullName(hero.DataID, hero.AvatarID),
            MultiStringHelper.Format("HeroAvatarInfoText_Process", hero.AvatarGetRate())
        );
        int[] counts =
        [
            hero.SaleTimesCount,
            hero.RefuseTimesCount,
            hero.adventure_success_count,
            hero.adventure_failure_count,
            hero.QuestHurtCount,
        ];
        foreach (var (text, count) in Counters.Zip(counts))
            text.Value = $"{count}";
        Facts.Show(hero.Source!);
    }

    void ShowStranger(int heroID)
    {
        (HeroName.Value, AvatarOwnProcess.Value) = ("?????", Words("HeroAvatarInfoText_UnknowHero"));
        var hint = BuildingHint(heroID) ?? FactionHint(heroID) ?? ("", Words("Hero_Unknown"), "");
        (LockName.Value, LockValue.Value, LockTitle.Active) = (hint.Name, hint.Value, hint.Value != "");
        SystemUIHelper.UpdateSpriteAsync(LockIcon, hint.Icon);
    }

    static (string Icon, string Name, string Value)? BuildingHint(int heroID)
    {
        foreach (var building in ConfigCache.BuildingSourceArray)
            if (building.LevelThatBrings(GamerCommandType.Unlock_Hero, heroID) is >= 0 and var level)
                return (
                    IconPath.Building(building.SourceID),
                    MultiStringHelper.BuildingName(building.SourceID),
                    MultiStringHelper.Format("UnlockAtLevel", level + 1)
                );
        return null;
    }

    static (string Icon, string Name, string Value)? FactionHint(int heroID)
    {
        foreach (var faction in ConfigCache.LegionConfig.Legions)
            if (Array.FindIndex(faction.PrestigeStagesInfo, stage => Unlocks(stage.Reward)) is >= 0 and var index)
            {
                string prestige = Words($"Prestige_{Math.Min(HighestPrestige, index + 1)}");
                return (
                    IconPath.LegionFlag(faction.SourceID),
                    MultiStringHelper.Format("EquipSourceGroupDesc_LP", MultiStringHelper.LegionName(faction.SourceID), prestige),
                    ""
                );
            }
        return null;

        bool Unlocks(GamerCommand? reward) => reward is { Type: GamerCommandType.Unlock_Hero } && reward.Value == heroID;
    }
}
