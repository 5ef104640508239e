namespace Morvex;

/// How a monster was beaten, at what cost, and what the last one left.
public sealed class PanelBattleRsl : Component
{
    public SceneObject NarrowVictory,
        CompleteWin,
        PerfectWin,
        coinrwdgroup,
        secretcoingroup;
    public Image secretcoinicon;
    public Text coinvalue,
        secretcoinvalue,
        hpvalue;

    /// Of the loot the last coins and the last find are shown.
    public void UpdateView(Victory how, int hpcost, IEnumerable<GamerCommand> loot)
    {
        var coins = loot.LastOrDefault(reward => reward.Type == GamerCommandType.Add_Coin);
        var find = loot.LastOrDefault(reward => reward.Type == GamerCommandType.Add_SpecResource_Count);
        (NarrowVictory.Active, CompleteWin.Active, PerfectWin.Active) = (
            how == Victory.Narrow,
            how == Victory.Complete,
            how == Victory.Rolling
        );
        (coinrwdgroup.Active, secretcoingroup.Active) = (coins?.Value > 0, find?.Value > 0);
        (coinvalue.Value, secretcoinvalue.Value, hpvalue.Value) = ($"+{coins?.Value:N0}", $"+{find?.Value:N0}", $"-{hpcost:N0}");
        if (find != null)
            secretcoinicon.Load(IconPath.SpecResource(find.Target));
        Object.Active = true;
        WindowMotion.Open(Object);
        WindowFloatup.Add(Words($"SecretAdventure_BattleWords{(int)how}"));
    }

    public void ClickClose()
    {
        Object.Active = false;
        PanelSecretGameEnvinfo.Instance?.RefreshBattle();
    }
}

/// What is known about a monster.
public sealed class MonsterDescPanel : Component
{
    public Text namelab,
        desclab;

    public void iNitPanel(BattleMonsterSource src) =>
        (Object.Active, namelab.Value, desclab.Value) = (
            true,
            MultiStringHelper.BattleMonsterName(src),
            MultiStringHelper.BattleMonsterDesc(src)
        );

    public void ClosePanel() => Object.Active = false;
}
