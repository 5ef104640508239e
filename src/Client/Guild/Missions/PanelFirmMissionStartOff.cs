/*
 * Shows the team that leaves together, its total force and its chances, including what the
 * player's chosen hero would add. PanelFirmMissionStartOff reads the team and the choice from Me
 * and passes them to the prediction, while the hero list gets the team. The prediction calculates
 * the chances with and without the chosen hero, shows the former and colours those that differ.
 */
namespace Morvex;

/// <summary>The team that leaves together, and its chances.</summary>
public sealed class PanelFirmMissionStartOff : Component
{
    public Text _txtTeamForce,
        _txtTeamForceAdditionalForce;
    public SceneObject _groupTeamForceAdditionalForce;
    public PanelMissionResultPrediction _prediction;
    public PanelMissionPreparingHeros _preparingHeros;

    public void UpdateShow(FirmMissionInfo mission)
    {
        var (team, chosen) = (Me.GetStartOffMissionHeros(), Me.MySelectingHeroForFirmMission);
        _prediction.UpdateShow(mission, team, chosen);
        _preparingHeros.UpdateShow(mission, team);
        _txtTeamForce.Value = $"{team.Sum(hero => hero.Force):N0}";
        _groupTeamForceAdditionalForce.Active = chosen != null;
        if (chosen != null)
            _txtTeamForceAdditionalForce.Value = $"+ {Me.GetHeroPower(chosen):N0}";
    }
}

/// <summary>The chances of the three victories. What the chosen hero would change has another colour.</summary>
public sealed class PanelMissionResultPrediction : Component
{
    public Text _txtPerfectWinPercent,
        _txtCompleteWinPercent,
        _txtWinPercent;
    public Color _colorEffectValueTextNormalColor,
        _colorEffectValueTextEffectColor;

    public void UpdateShow(FirmMissionInfo mission, List<FirmMissionHeroInfo> heroes, HeroInfo? chosen)
    {
        // Reinforcements are left out of the force, so they don't affect the chances.
        int force = heroes.Sum(hero => hero.IsReinForce ? 0 : hero.Force);
        var now = Chances(mission, force);
        // Outside the Prepare state, or without a choice, this equals now, and no value gets the
        // effect colour.
        var then = chosen != null && Me.MissionState == FirmMissionState.Prepare ? Chances(mission, force + Me.GetHeroPower(chosen)) : now;
        // With nobody in the team and nobody chosen, 0% is shown for all three instead of the
        // formula's answer for no force.
        var percents = heroes.Count == 0 && chosen == null ? default : Percents(then.Perfect, then.Complete, then.Narrow);
        // Compares the exact chances, so a value can be coloured though its whole percent stays
        // the same.
        Show(_txtPerfectWinPercent, percents.Perfect, then.Perfect != now.Perfect);
        Show(_txtCompleteWinPercent, percents.Complete, then.Complete != now.Complete);
        Show(_txtWinPercent, percents.Narrow, then.Narrow != now.Narrow);
    }

    static (double Perfect, double Complete, double Narrow) Chances(FirmMissionInfo mission, int force)
    {
        GameFormula.CalcFirmMissionResult(
            mission.Source!.HeroForceMinRequirement,
            force,
            out double perfect,
            out double complete,
            out double narrow
        );
        return (perfect, complete, narrow);
    }

    /// <summary>Returns the chances in whole percent. The two better outcomes are rounded up, and the third gets the rest.</summary>
    public static (int Perfect, int Complete, int Narrow) Percents(double perfect, double complete, double narrow)
    {
        // 0.201, 0.355 and 0.444 give 21, 36 and 43, which add up to 100. A narrow chance of 0 is
        // returned as 0 without the subtraction: 0.605 and 0.395 round up to 61 and 40, which
        // would leave -1.
        var (best, second) = ((int)Math.Ceiling(perfect * 100), (int)Math.Ceiling(complete * 100));
        return (best, second, narrow == 0 ? 0 : 100 - best - second);
    }

    void Show(Text text, int percent, bool changed) =>
        (text.Value, text.Color) = ($"{percent}%", changed ? _colorEffectValueTextEffectColor : _colorEffectValueTextNormalColor);
}
