using System.Collections;
using static Morvex.DungeonUi;

namespace Morvex;

public sealed partial class PanelSecretGameEnvinfo
{
    public SecretCellEvent_Battle battlegroup;
    public SceneObject battlemenugroup,
        battlemenugroup_addhp,
        battlemenugroup_escape;
    public MonsterDescPanel monsterdescpanel;
    public PanelBattleRsl battlerslpanel;

    /// <summary>How long the defeat is shown before the team is sent home.</summary>
    const float DefeatSeconds = 2.2f;

    /// <summary>Blocks the button until the result arrives, because a second click would also fight the next monster, unseen.</summary>
    readonly AwaitedAnswer outcome = new();

    /// <summary>The team's HP when the fight began.</summary>
    int TeamHpOrg;

    void HideBattle()
    {
        outcome.End();
        battlegroup.CloseMonsterView();
        battlemenugroup.Active = battlerslpanel.Object.Active = monsterdescpanel.Object.Active = false;
    }

    void ShowBattle(SecretCellData cell, SecretBattleTask fight, bool onCurrent)
    {
        TeamHpOrg = Record.TeamHp;
        UpdateBattlemenuGroup(onCurrent);
        battlegroup.InitView(cell, fight, onCurrent ? Me.SecretTeamAtk(cell.EnvironmentID, cell.mapid) : null);
    }

    void UpdateBattlemenuGroup(bool oncellbattle)
    {
        UpdateMedicineCells();
        battlemenugroup.Active = oncellbattle;
    }

    void UpdateMedicine(ItemInfo _) => UpdateMedicineCells();

    void UpdateMedicineCells()
    {
        battlemenugroup_addhp.Active = HeldItem(GamerCommandType.Add_SecretHP) != null;
        battlemenugroup_escape.Active = HeldItem(GamerCommandType.SecretEscapeBattle) != null && Me.CurSecretGameCell?.AllowsEscape == true;
    }

    public void ClickBattle()
    {
        if (outcome.Pending)
            return;
        outcome.Begin();
        TeamHpOrg = Record.TeamHp;
        Netware.Instance.PlaySecretGame_Battle();
    }

    /// <summary>Stops waiting for a result, and shows the cell's offer again if it is still open.</summary>
    public void OnRefused()
    {
        outcome.End();
        if (
            Me.InSecretGame
            && Me.CurSecretGameCell is { ReachedCell: false, Environment.Offer: { } offer } cell
            && cell.cellindex == onwaycellindex
        )
            exchangegroup.UpdateView(offer);
    }

    public void ClickEscapeBattle()
    {
        if (HeldItem(GamerCommandType.SecretEscapeBattle) is { } smoke)
            PanelUseSecretGameItem.Open(smoke, forceuse: true);
    }

    public void ClickUseItemAddHp()
    {
        CloseMe();
        PanelSecretGameUI.GetInstance()?.BtnClick_ToItem();
    }

    public void ShowMonsterDesc(BattleMonsterSource src) => monsterdescpanel.iNitPanel(src);

    public void ShowBattleResult(Victory how, IEnumerable<GamerCommand> loot)
    {
        outcome.End();
        battlemenugroup.Active = monsterdescpanel.Object.Active = false;
        battlerslpanel.UpdateView(how, Math.Max(0, TeamHpOrg - Record.TeamHp), loot);
    }

    /// <summary>Shows the blow that beat the team, then calls `carryHome`. Returns false if no fight was waiting for its result.</summary>
    public bool ShowDefeat(Action carryHome)
    {
        if (!outcome.Pending)
            return false;
        outcome.End();
        battlemenugroup.Active = monsterdescpanel.Object.Active = false;
        battlegroup.tmpcell.KnockOut();
        DelayAct = carryHome;
        Run(Later());
        return true;

        IEnumerator Later()
        {
            yield return Wait.Seconds(DefeatSeconds);
            CloseMe();
        }
    }

    /// <summary>After a result, shows the next monster or ends the fight.</summary>
    public void RefreshBattle()
    {
        if (!Me.InSecretGame || Me.CurSecretGameCell is not { battletask: { } fight } cell)
            return;
        if (fight.passed)
            BattleEnd();
        else
            UpdateView(cell);
    }

    void BattleEnd()
    {
        WindowFloatup.Add(Words("SecretGame_BattleWin"));
        CloseMe();
    }
}
