/*
 * Turns presses on a team position into calls on its cell and on the window that owns the cell.
 * Serve has to run first, because the handlers read the cell it stores. The menu's own buttons
 * close the menu before they act.
 */
namespace Morvex;

/// <summary>Takes the presses on a position of a team window: an empty one opens the picker, a filled one its menu.</summary>
public sealed class TeamSlotBtn : Component, IStepsBack
{
    public SceneObject SubMenu,
        BeLeader;
    public TeachGuideUnit Marker;

    TeamSlotCell BaseCell;

    TeamWindow Owner => BaseCell.Owner!;

    public void Serve(TeamSlotCell cell)
    {
        BaseCell = cell;
        Marker.SubID = cell.SlotIndex + 1;
        BeLeader.Active = cell.SlotIndex > 0;
    }

    public void openSubmenu()
    {
        if (BaseCell.MyStatus == SlotStatus.Status_Locked)
        {
            ExplainLock();
            return;
        }
        Owner.SetSelectedMemberIndex(BaseCell.SlotIndex);
        // Worked out before the loop, which overwrites SubMenu.Active. A second press on the same
        // hero therefore closes the menu, and the loop also closes those of the other cells.
        bool open = BaseCell.HasHero && !SubMenu.Active;
        foreach (var cell in Owner.Cells)
            cell.Button?.SubMenu.Active = open && cell == BaseCell;
        if (BaseCell.HasHero)
            return;
        Me.DoGuideClick("QuestMemberClick");
        BaseCell.ChangeHero();
    }

    public bool StepBack()
    {
        // Read before the menu is closed, so the result tells whether there was anything to step
        // back from.
        bool open = SubMenu.Active;
        SubMenu.Active = false;
        return open;
    }

    /// <summary>
    /// LevelFor wants a team size, not an index: slot 4 asks for the level of a team of 5.
    /// </summary>
    void ExplainLock() =>
        WindowWarning.Open(
            TeamSizes.LevelFor(BaseCell.SlotIndex + 1) is { } level
                ? MultiStringHelper.Format("LevelUpHeroToAddTeamMember", level)
                : Words("HaveNotDesigned"),
            "",
            true
        );

    public void btn_BeLeader()
    {
        SubMenu.Active = false;
        Owner.ChangeLeader(BaseCell.SlotIndex);
    }

    public void btn_Equip()
    {
        SubMenu.Active = false;
        ClientNotifier.Instance.NotifyAll(GameLogType.HideBossReady);
        Owner.OpenEquipPanel(BaseCell.MyHeroInfo!);
    }

    public void btn_Change()
    {
        SubMenu.Active = false;
        BaseCell.ChangeHero();
    }

    public void btn_Remove()
    {
        SubMenu.Active = false;
        BaseCell.CleanHero(true);
    }
}
