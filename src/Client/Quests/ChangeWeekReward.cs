namespace Morvex;

/// <summary>Swaps the week's reward for a random other one.</summary>
public sealed class ChangeWeekReward : Component, IBackKey
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelChangeWeekReward.prefab";

    public SceneObject Freebtn,
        Costbtn,
        NoEnoughGem;
    public Text CostDesc,
        Andtext,
        CostValue;

    /// <summary>The current reward, and the template for the others.</summary>
    public CellGameCommand Current,
        Other;

    readonly List<CellGameCommand> Icons = [];
    GetWeekReward? TF;
    DateTime? end;
    int cost;

    public static void OpenPanel(TaskBoardCell? cell, GetWeekReward? under) =>
        UIManager.Instance?.OpenWindow<ChangeWeekReward>(PrefabFile, made =>
            made.Get<ChangeWeekReward>()!.Show(cell?.getGroupTaskInfo, under)
        );

    public static void Close() => UIManager.TryCloseWindow<ChangeWeekReward>();

    void Show(GroupTaskInfo? set, GetWeekReward? under)
    {
        (TF, end) = (under, set?.TaskEndDate);
        ScaleUnder(Vector3.Zero);
        (CostDesc.Value, Andtext.Value) = (
            Words(set?.mParam2 > 0 ? "WeekReward_Paid" : "WeekTaskRewardChangeFreeDesc2"),
            Words("WeekTaskAndDesc")
        );
        if (set?.Reward is { } reward)
            Current.UpdateShow(reward);
        var others = ConfigCache.WeekTaskConfig.WeekRewards.Where(other => other.Target != set?.Reward?.Target).ToList();
        SystemUIHelper.FillCells(others, Icons, Other, static (cell, other) => cell.UpdateShow(other));
        ShowPrice(set?.mParam2 ?? 0);
    }

    void ShowPrice(int changes)
    {
        cost = GetNewTaskCostList.Price(ConfigCache.WeekTaskConfig.RefreshRewardCosts, changes);
        (Freebtn.Active, Costbtn.Active) = (changes == 0, changes != 0);
        (NoEnoughGem.Active, CostValue.Value) = (Me.Currency < cost, $"{cost:N0}");
    }

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        ScaleUnder(Vector3.One);
    }

    /// <summary>Closes the window when a new week has begun, because its reward is another one.</summary>
    [Observer(GameLogType.NewTaskGroupAdded)]
    public void NewTaskGroupAdded(GameEvent e)
    {
        if (Me.DetailData.CurrentWeekTask?.TaskEndDate != end)
            Close();
    }

    void ScaleUnder(Vector3 scale)
    {
        if (TF != null)
            TF.Transform.LocalScale = scale;
    }

    public void ChangeReward()
    {
        if (!Me.PayGems(cost, GainSource.RefreshWeekReward))
            return;
        Close();
        Netware.Instance.RequestWeekTaskRewardChange();
    }

    public void CloseMe() => Close();

    public void Back() => Close();
}
