namespace Morvex;

/// A hero in the list; one whom the player has not met says where he will be found.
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

    /// -1 for one who is not in the team that is being put together.
    public static int GetTeamPos(HeroUsage usage, HeroInfo hero) => TeamEditors.Find(usage)?.TeamMember.IndexOf(hero.DataID) ?? -1;

    /// He stands in the position that is being filled.
    public static bool ShowQuitTeam(HeroUsage usage, int pos) => TeamEditors.Find(usage)?.GetSelectedMemberIndex() == pos;

    /// He stands in another.
    public static bool ShowSwitchPos(HeroUsage usage, int pos) => pos >= 0 && TeamEditors.Find(usage) != null && !ShowQuitTeam(usage, pos);

    /// The building that brings the hero, and with which level.
    public static string HeroLockedInfo(int heroID) =>
        Gamer.FindBuildingByHero(heroID) is { } building
            ? BuildingInfoHelper.NameAndLevel(building.SourceID, building.LevelThatBrings(GamerCommandType.Unlock_Hero, heroID))
            : Words("Hero_Unknown");
}
