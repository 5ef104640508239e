using System.Collections;

namespace Morvex;

/// The heroes who could go, below a team editor.
public sealed class TeamMemberSelect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/TeamSelect.prefab";

    public TeamMemberCell TmpCell;
    public SceneObject EmptyFlag;
    public ScrollView Strip;

    readonly List<TeamMemberCell> CellList = [];
    ITeamEditor? editor;

    /// The dungeon takes only heroes whose soul equipment is awake.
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
        var heroes = Me.GetAllNormalStateHeros(served.Usage == HeroUsage.SecretGame);
        (EmptyFlag.Active, TmpCell.Object.Active, Strip.Offset) = (heroes.Count == 0, false, default);
        SystemUIHelper.HideOtherObj(0, CellList);
        Run(Deal(heroes, served));
        Me.DoUIGuideCheck(TeachUIConditions.QuestTeamMemberList);
    }

    /// One card a frame.
    IEnumerator Deal(List<HeroInfo> heroes, ITeamEditor served)
    {
        for (int i = 0; i < heroes.Count; i++)
        {
            var cell = SystemUIHelper.GetObj(i, CellList, TmpCell);
            cell.InitCell(served, heroes[i]);
            cell.Marker.SubID = i + 1;
            yield return null;
        }
    }
}
