namespace Morvex;

/// <summary>Shows how a monster was beaten, at what cost, and the loot if it was the cell's last one.</summary>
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

    /// <summary>Shows the result of a fight. Of the loot, it shows only the last coins and the last special resource.</summary>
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

/// <summary>What is known about a monster.</summary>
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
