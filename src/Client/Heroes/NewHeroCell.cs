namespace Morvex;

/// <summary>A hero in the list. For one whom the player hasn't met, it says where to find them.</summary>
public sealed class NewHeroCell : Component, IListCell
{
    public HeroHead Head;
    public HeroStatus Status;
    public Image Profession;
    public Text HeroName,
        HeroType,
        Unlockinfo;
    public SceneObject SelectedFlag,
        LockedObj,
        NewFlag,
        LvFlag;
    public TeachGuideUnit Marker;

    public int HeroID { get; private set; }

    public void ScrollCellIndex(int index)
    {
        if (NewWindowHeroList.Instance is not { } list)
            return;
        var row = list.CurrentHeroInfos[index].Source!;
        var hero = Me.GetHero(row.SourceID);
        (HeroID, Marker.SubID) = (row.SourceID, index + 1);
        Head.Show(HeroID);
        SystemUIHelper.UpdateSpriteAsync(Profession, HeroLook.ProfessionIcon(row.Profession_Group));
        (HeroName.Value, HeroType.Value) = (
            hero == null ? "???" : MultiStringHelper.HeroName(HeroID),
            MultiStringHelper.HeroNickName(HeroID, hero?.AvatarID ?? 0)
        );
        (SelectedFlag.Active, NewFlag.Active) = (HeroID == list.CurrentHeroID, LocalPlayer.UnlockedButNotHiredHero.Contains(HeroID));
        LockedObj.Active = hero == null;
        Status.Object.Active = hero != null;
        HeroType.Object.Active = hero != null;
        LvFlag.Active = hero?.IsHeldBack() == true;
        if (hero == null)
            Unlockinfo.Value = HeroLockedInfo(HeroID);
        else
            Status.CheckStatus(hero, list.Usage, () => ScrollCellIndex(index));
    }

    public void SelectMe() => NewWindowHeroList.Instance?.SelectCell(HeroID);

    /// <summary>Returns the hero's position in the team that is being edited, or -1.</summary>
    public static int GetTeamPos(HeroUsage usage, HeroInfo hero) => TeamEditors.Find(usage)?.TeamMember.IndexOf(hero.DataID) ?? -1;

    /// <summary>True if the hero is in the position that is being filled.</summary>
    public static bool ShowQuitTeam(HeroUsage usage, int pos) => TeamEditors.Find(usage)?.GetSelectedMemberIndex() == pos;

    /// <summary>True if the hero is in another position of the team.</summary>
    public static bool ShowSwitchPos(HeroUsage usage, int pos) => pos >= 0 && TeamEditors.Find(usage) != null && !ShowQuitTeam(usage, pos);

    /// <summary>Names the building and the level that unlock the hero.</summary>
    public static string HeroLockedInfo(int heroID) =>
        Gamer.FindBuildingByHero(heroID) is { } building
            ? BuildingInfoHelper.NameAndLevel(building.SourceID, building.LevelThatBrings(GamerCommandType.Unlock_Hero, heroID))
            : Words("Hero_Unknown");
}
