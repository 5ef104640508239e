namespace Morvex;

/// <summary>The monsters of a cell, one at a time.</summary>
public sealed class SecretCellEvent_Battle : Component
{
    public BattleMonster tmpcell;
    public Text monstercountlab;

    /// <summary>The monster whose result is still to come: its map, its cell and its index there.</summary>
    (int Map, int Cell, int Monster)? shown;

    protected override void OnEnable() => Gamer.DelegateOnSecretSecretCellDataChanged.Add(UpdateSecretCellData);

    protected override void OnDisable() => Gamer.DelegateOnSecretSecretCellDataChanged.Remove(UpdateSecretCellData);

    /// <summary>Shows the cell's next monster. If `teamatk` is null, the team is elsewhere and no odds are shown.</summary>
    public void InitView(SecretCellData cell, SecretBattleTask task, int? teamatk)
    {
        int next = task.battledatas.FindIndex(monster => monster.passed == (int)Victory.None);
        if (next < 0)
            return;
        (Object.Active, shown) = (true, (cell.mapid, cell.cellindex, next));
        monstercountlab.Value = $"{next + 1}/{task.battledatas.Count}";
        tmpcell.InitView(task.battledatas[next], teamatk);
    }

    public void CloseMonsterView()
    {
        tmpcell.CleanMode();
        (Object.Active, shown) = (false, null);
    }

    void UpdateSecretCellData(SecretCellData data)
    {
        if (shown is not var (map, cell, index) || (data.mapid, data.cellindex) != (map, cell) || data.battletask is not { } task)
            return;
        if (task.battledatas.ElementAtOrDefault(index) is not { passed: > 0 } beaten)
            return;
        shown = null;
        tmpcell.Fall();
        PanelSecretGameEnvinfo.Instance?.ShowBattleResult(
            (Victory)beaten.passed,
            index == task.battledatas.Count - 1 ? task.gamerCommands : []
        );
    }
}
