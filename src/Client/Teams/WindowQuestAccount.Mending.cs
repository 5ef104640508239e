/*
 * Follows the rest of the returned heroes, sells an early end to it, and handles the repair of
 * broken gear. WatchRest starts a check that runs four times a second and stops itself once nobody
 * rests. Repairs work on MyRewardInfo.BrokenEquip, which shrinks with each repaired piece and
 * decides whether leaving needs a warning.
 */
namespace Morvex;

// Healing the team and repairing its gear.
public sealed partial class WindowQuestAccount
{
    const float SecondsBetweenLooks = 0.25f;

    public SceneObject FixButtonGroup,
        BtnHealAll;
    public Text FixCostlab,
        RestTimeCost;

    /// <summary>
    /// Set by SetEquipHero and read by FixEquip, so a hero must be chosen before a repair.
    /// </summary>
    int HeroIDtoEquipFix;

    // ---- rest

    void WatchRest()
    {
        UpdateHealPrice();
        Repeat(UpdateHealPrice, SecondsBetweenLooks, SecondsBetweenLooks);
    }

    /// <summary>
    /// Holds one entry for each resting hero, so its count also tells how many still rest.
    /// </summary>
    List<int> CalculateRestTime(DateTime now) =>
        [.. MyRewardInfo.TeamState.Where(hero => hero.IsResting()).Select(hero => hero.SecondsLeft(now))];

    void UpdateHealPrice()
    {
        // Finds cells that still show a rest which is over. HealedHero sets the shown state to
        // normal, so the effect plays once and not at every look.
        foreach (var cell in TeamMemberList)
            if (cell is { Running: true, ShowingHeroState: HeroState.Rest or HeroState.HurtRest } && Me.IsHeroStateNormal(cell.HeroID))
                cell.HealedHero();
        var rests = CalculateRestTime(SystemClock.UtcNow);
        RestTimeCost.Value = $"{GameCalculator.TeamRestPriceByCurrency(rests.Sum()):N0}";
        (BtnHealAll.Active, BtnBattleAgain.Active) = (rests.Count > 0, rests.Count == 0 && _usage != HeroUsage.Battle);
        if (rests.Count == 0)
            CancelRepeat(UpdateHealPrice);
    }

    public void Heal_All()
    {
        var now = SystemClock.UtcNow;
        var rests = CalculateRestTime(now);
        // The price is taken from the summed seconds, while `orgprice` adds up what each hero
        // would cost alone. The question shows the difference as the team's saving.
        int price = GameCalculator.TeamRestPriceByCurrency(rests.Sum()),
            orgprice = rests.Sum(GameCalculator.RestPriceByCurrency);
        if (price == 0)
            return;
        SystemUIHelper.CreateCostGemConfirm(
            price,
            Words("CostCurrencyTeamRestEnd"),
            null,
            () =>
            {
                if (Me.PayGems(price, GainSource.HeroQuickRest))
                    Netware.Instance.RequestHealAllHero(MyRewardInfo.TeamState.ConvertAll(hero => hero.DataID), now);
            },
            question => question.ShowTeam(orgprice - price)
        );
    }

    [Observer(GameLogType.AllHeroHealed)]
    public void OneHeroHealed(GameEvent e)
    {
        // Must come before UpdateHealPrice, which reads these states to decide on price and
        // buttons.
        MyRewardInfo.TeamState.ForEach(hero => hero.State = HeroState.Normal);
        WindowFloatup.Add(Words("HeroAllCured"));
        UpdateHealPrice();
    }

    // ---- broken gear

    public void InitFixButtonGroup()
    {
        FixButtonGroup.Active = MyRewardInfo.BrokenEquip.Count > 0;
        FixCostlab.Value = Digits.Short(MyRewardInfo.BrokenEquip.Sum(piece => piece.RepairPrice()));
    }

    public void OpenFixPage() => PanelFix.Open(MyRewardInfo.BrokenEquip, false);

    EquipmentInfo? BrokenOf(int heroID) => MyRewardInfo.BrokenEquip.Find(piece => piece.EquippedHeroID == heroID);

    /// <summary>Chooses the hero whose equipment <see cref="FixEquip"/> repairs. Returns false if nothing of theirs is broken.</summary>
    public bool SetEquipHero(int heroID) => BrokenOf(HeroIDtoEquipFix = heroID) != null;

    public void FixEquip()
    {
        // The piece is looked up anew at each call, so the method can be handed over as `again`
        // without keeping a piece that may be repaired by then.
        if (BrokenOf(HeroIDtoEquipFix) is { } piece)
            Repairs.Pay([piece], again: FixEquip);
    }

    /// <summary>Updates the window after a piece was repaired, here or in the repair panel.</summary>
    public void FixedOutside(EquipmentInfo piece)
    {
        // Removed first, so that BrokenOf finds the hero's next broken piece or null. If two were
        // broken, the bubble stays for the second.
        MyRewardInfo.BrokenEquip.RemoveAll(other => other.UID == piece.UID);
        TeamMemberList.Find(cell => cell.Running && cell.HeroID == piece.EquippedHeroID)?.PlayFixAnim(BrokenOf(piece.EquippedHeroID));
        InitFixButtonGroup();
    }

    void AskAboutBrokenGear(Action leave)
    {
        if (MyRewardInfo.BrokenEquip.Count > 0)
            Repairs.WarnOfLoss(MyRewardInfo.BrokenEquip, leave);
        else
            leave();
    }
}
