/*
 * Shows the reward of a finished weekly set and lets the player take it or go on to change it.
 * OpenPanel links the window to a board cell, which calls ChangeIcon on each later update, so the
 * picture follows the set's reward. Taking the reward goes through the cell's own Claim.
 */
namespace Morvex;

/// <summary>Shows what the week's tasks have earned, to be taken or changed.</summary>
public sealed class GetWeekReward : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelGetWeekReward.prefab";

    public Text CostDesc;
    public CellGameCommand Icon;

    TaskBoardCell? pNode;

    public static void OpenPanel(TaskBoardCell cell) =>
        UIManager.Instance?.OpenWindow<GetWeekReward>(PrefabFile, made => made.Get<GetWeekReward>()!.Link(cell));

    public static void Close() => UIManager.TryCloseWindow<GetWeekReward>();

    void Link(TaskBoardCell cell)
    {
        pNode = cell;
        cell.SetGWPanel(ChangeIcon);
        ChangeIcon();
    }

    /// <summary>
    /// Unhooks ChangeIcon from the cell; otherwise later board updates would still call into the
    /// disabled window.
    /// </summary>
    protected override void OnDisable() => pNode?.SetGWPanel(null);

    public void ChangeIcon()
    {
        // A new week may have begun under the open window.
        if (pNode?.getGroupTaskInfo is not { Reward: { } reward } set || !set.IsDone(Me.DetailData))
        {
            Close();
            return;
        }
        Icon.UpdateShow(reward);
        // An mParam2 of 0 gives the free-change text, 1 or more the paid one.
        CostDesc.Value = Words(set.mParam2 > 0 ? "WeekReward_Paid" : "WeekTaskRewardFreeChangeDesc");
    }

    public void GetReward()
    {
        pNode?.Claim();
        Close();
    }

    public void CloseMe() => Close();

    public void OpenRefresh() => ChangeWeekReward.OpenPanel(pNode, this);
}
