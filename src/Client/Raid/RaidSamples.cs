/*
 * Sets up the raid's windows for samples. A sample first plays a war in the wanted state, then
 * opens the menu, the preparation or the battle. Supplies and Battle share these steps and return
 * the window, so that a sample can go on to press something in it.
 */
using static Morvex.SampleRaid;

namespace Morvex;

static class RaidSamples
{
    [Sample]
    static void RaidMenu()
    {
        Play(EvilWarState.Preparing, enemy: 1);
        UIEvilWarMenu.Open(fromInn: false);
    }

    [Sample]
    static void RaidMenuWon()
    {
        Play(EvilWarState.Finished, enemy: 12);
        UIEvilWarMenu.Open(fromInn: false);
    }

    /// <summary>
    /// Plays no war first, so while Me.EvilWar is null the menu shows its waiting frame.
    /// </summary>
    [Sample]
    static void RaidMenuWaiting() => UIEvilWarMenu.Open(fromInn: false);

    static UIEvilWarPrepareStage Supplies(EvilWarState state, int enemy, int tab = 0)
    {
        Play(state, enemy);
        UIEvilWarPrepareStage.Open();
        return Turn<UIEvilWarPrepareStage>(tab);
    }

    /// <summary>
    /// Selects the tab explicitly, because OnWindowOpen restores the one remembered for this run.
    /// </summary>
    static T Turn<T>(int tab)
        where T : RaidStageWindow
    {
        var window = SampleCompany.Await<T>();
        window.Tabs.DoSelect(tab);
        return window;
    }

    [Sample]
    static void RaidSupplies() => Supplies(EvilWarState.Preparing, enemy: 2);

    [Sample]
    static void RaidSuppliesHelp() => Supplies(EvilWarState.Preparing, enemy: 3).OpenHelp(0);

    [Sample]
    static void RaidRest() => Supplies(EvilWarState.Rest, enemy: 7);

    [Sample]
    static void RaidFaction() => Supplies(EvilWarState.Preparing, enemy: 4, tab: 1);

    static UIEvilWarBattleStep Battle(EvilWarState state, int enemy, TimeSpan? teamOut = null)
    {
        // The war and the team must be in place before Open, which falls back to the menu for a
        // state before Battle.
        Play(state, enemy);
        if (teamOut is { } left)
            SendTeam(left);
        UIEvilWarBattleStep.Open();
        return Turn<UIEvilWarBattleStep>(0);
    }

    [Sample]
    static void RaidBattle() => Battle(EvilWarState.Battle, enemy: 5);

    [Sample]
    static void RaidTeamOut() => Battle(EvilWarState.Battle, enemy: 8, TimeSpan.FromMinutes(5));

    [Sample(Idle = ["AboutForces"])]
    static void RaidOver() => Battle(EvilWarState.Finished, enemy: 10);

    [Sample]
    static void RaidSpoils() => Battle(EvilWarState.Finished, enemy: 6).GetFinalReward();

    [Sample]
    static void RaidTeam()
    {
        Battle(EvilWarState.Battle, enemy: 9).BattleBtn_Easy();
        SampleWorld.Settle(World.Instance, 0.1f);
        SampleCompany.Await<EvilWar_Battle>().SetHeroByList([1, 2, 3]);
    }
}
