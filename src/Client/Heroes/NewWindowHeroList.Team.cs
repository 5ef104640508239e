/*
 * Connects the chosen hero with the team editor that belongs to the window's usage.
 * OfferTeamButton shows at most one of three buttons, and the method behind each passes the change
 * to the editor and closes the window. Without an editor no button is shown.
 */
namespace Morvex;

// For a team that is being put together: adds a free hero, moves them to another position, or removes them.
public sealed partial class NewWindowHeroList
{
    public SceneObject BtnJoin,
        BtnQuit,
        BtnSwitchPos;
    public Text JoinLabel,
        SwitchLabel;

    ITeamEditor? Editor => TeamEditors.Find(Usage);

    /// <summary>The first free hero who isn't in the team being edited, or null.</summary>
    HeroInfo? NextForTeam => Editor is { } editor ? CurrentHeroInfos.Find(hero => hero.isNormal && !editor.HeroInTeam(hero.DataID)) : null;

    /// <summary>
    /// The chosen hero's position, or -1 outside the team. Needs a hero whom the player has.
    /// </summary>
    int TeamPos => NewHeroCell.GetTeamPos(Usage, CurrentHeroInfo!);

    void OfferTeamButton(HeroInfo hero)
    {
        // Cleared first, so that the early return leaves no button from the previous hero.
        BtnJoin.Active = BtnQuit.Active = BtnSwitchPos.Active = false;
        if (!hero.isNormal || Editor is not { } editor)
            return;
        // With position 2 being filled, the hero in position 2 can quit, one in position 0 can
        // switch, and one outside the team (-1) can join.
        int wanted = editor.GetSelectedMemberIndex();
        (
            NewHeroCell.ShowQuitTeam(Usage, TeamPos) ? BtnQuit
            : NewHeroCell.ShowSwitchPos(Usage, TeamPos) ? BtnSwitchPos
            : BtnJoin
        ).Active = true;
        // Position 0 is the leader. Others are counted from 1 in the text, so position 2 reads as
        // 3.
        SwitchLabel.Value = wanted == 0 ? Words("BtnName_ToLeader") : MultiStringHelper.Format("BtnName_ToMember", wanted + 1);
        // An ID below 1 means an empty position, so the hero joins instead of replacing someone.
        JoinLabel.Value =
            editor.TeamMember.Get(wanted) < 1 ? Words("BtnName_JoinTeam")
            : wanted == 0 ? Words("BtnName_ChangeLeader")
            : MultiStringHelper.Format("BtnName_ChangeMember", wanted + 1);
    }

    public void JoinQuest()
    {
        Editor?.SetHeroInfo(CurrentHeroInfo, false);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShowBossReady);
        Close();
    }

    public void SwitchPos()
    {
        Editor?.PosSwitcher(TeamPos, Editor.GetSelectedMemberIndex());
        Close();
    }

    public void QuitTeam()
    {
        Editor?.PosXQuitTeam(TeamPos);
        Close();
    }
}
