namespace Morvex;

/// The monsters of a cell, one at a time.
public sealed class SecretCellEvent_Battle : Component
{
    public BattleMonster tmpcell;
    public Text monstercountlab;

    /// The cell, and the monster of it whose outcome is still to come.
    (int Map, int Cell, int Monster)? shown;

    protected override void OnEnable() => Gamer.DelegateOnSecretSecretCellDataChanged.Add(UpdateSecretCellData);

    protected override void OnDisable() => Gamer.DelegateOnSecretSecretCellDataChanged.Remove(UpdateSecretCellData);

    /// Without the team's attack there are no odds: it stands elsewhere.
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
