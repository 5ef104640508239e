namespace Morvex;

/// <summary>The heroes' book: everybody there is, met or not, profession by profession.</summary>
public sealed class HeroCollectCellIndexPage : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowInn/HeroCollectCellIndexPage.prefab";
    const int PageSize = 12;

    public NewTableList Professions;
    public HeroCollectCellIndex TmpCell;
    public SceneObject NextBtn,
        PreBtn;

    readonly List<HeroCollectCellIndex> HeroCells = [];
    HeroSource[] PHeroSrcList = [];
    int startindex;

    public static HeroCollectCellIndexPage? GetInstance() => UIManager.TryGetWindow<HeroCollectCellIndexPage>();

    public static void Open() => UIManager.Instance?.OpenWindow<HeroCollectCellIndexPage>(PrefabFile);

    public static HeroSource[] Heroes(int profession) =>
        Array.FindAll(ConfigCache.HeroSourceArray, hero => (int)hero.Profession_Group == profession);

    public void CloseMe() => UIManager.TryCloseWindow<HeroCollectCellIndexPage>();

    public void OnWindowOpen()
    {
        Professions.OnSwitchTabCallbacks = profession =>
        {
            PHeroSrcList = Heroes(profession);
            TurnTo(0);
            return true;
        };
        Professions.DoSelect(0);
    }

    public void NextHero() => TurnTo(startindex + PageSize);

    public void PreHero() => TurnTo(startindex - PageSize);

    void TurnTo(int first)
    {
        (startindex, PreBtn.Active, NextBtn.Active) = (first, first > 0, first + PageSize < PHeroSrcList.Length);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        StopRoutines();
        Run(SystemUIHelper.FillSlowly(PHeroSrcList.Skip(first).Take(PageSize), HeroCells, TmpCell, (cell, hero) => cell.InitCell(hero)));
    }
}

public sealed class HeroCollectCellIndex : Component
{
    public Image HeroIcon;
    public Text HeroName,
        HeroType,
        LockedInfo;
    public SceneObject Locked;

    int HeroID;

    public void InitCell(HeroSource hero)
    {
        HeroID = hero.SourceID;
        Locked.Active = Me.GetHero(HeroID) == null;
        HeroIcon.ShowTinted(Me.GetHeroListIcon(HeroID, false), Locked.Active ? HeroLook.Shadow : null);
        (HeroName.Value, HeroType.Value) = (
            Locked.Active ? "???" : MultiStringHelper.HeroName(HeroID),
            MultiStringHelper.HeroNickName(HeroID, 0)
        );
        LockedInfo.Value = NewHeroCell.HeroLockedInfo(HeroID);
    }

    public void ClickCell() => HeroCollectPage.Open(HeroID);
}
