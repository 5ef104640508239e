namespace Morvex;

/// <summary>The picker: lists the heroes who could join a team, below the window that edits it.</summary>
public sealed class TeamMemberSelect : Component, IWindow, IBackKey
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/TeamSelect.prefab";

    public TeamMemberCell TmpCell;
    public SceneObject EmptyFlag;
    public ScrollView Strip;

    readonly List<TeamMemberCell> CellList = [];
    ITeamEditor? editor;

    /// <summary>Opens the picker for a team. For the dungeon, it lists only heroes whose soul equipment is awake.</summary>
    public static void Open(ITeamEditor editor) =>
        UIManager.Instance?.OpenWindow<TeamMemberSelect>(PrefabFile, root => root.Get<TeamMemberSelect>()!.InitUI(editor));

    public static void Close()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.ShowBossReady);
        UIManager.TryCloseWindow<TeamMemberSelect>();
    }

    public void CloseMe()
    {
        Me.DoGuideClick("CloseMemberSelectPanel");
        Close();
    }

    public void Back() => CloseMe();

    /// <summary>Closes the list, unless the press was on a free position of the team, which needs the list.</summary>
    public void PressBeside()
    {
        bool IsFree(TeamSlotCell cell) =>
            cell is { Running: true, MyStatus: SlotStatus.Status_Empty } && cell.Rect.Covers(World.Input.Position);
        if ((editor as TeamWindow)?.Cells.Any(IsFree) != true)
            CloseMe();
    }

    public void OnWindowClose()
    {
        StopRoutines();
        editor?.OnPickerClosed();
        editor = null;
    }

    void InitUI(ITeamEditor served)
    {
        editor = served;
        Me.SortHero();
        bool needsSoul = served.Usage == HeroUsage.SecretGame;
        var heroes = Me.GetAllNormalStateHeros(needsSoul);
        EmptyFlag.Get<Text>()!.Value = needsSoul ? Words("Team_NobodyWithSoul") : Words("Team_NobodyFree");
        (EmptyFlag.Active, Strip.Offset) = (heroes.Count == 0, default);
        SystemUIHelper.HideOtherObj(0, CellList);
        Run(SystemUIHelper.FillSlowly(heroes, CellList, TmpCell, (cell, hero) =>
            {
                cell.InitCell(served, hero);
                cell.Marker.SubID = heroes.IndexOf(hero) + 1;
            }));
        Me.DoUIGuideCheck(TeachUIConditions.QuestTeamMemberList);
    }
}
