/*
 * Plays a raid through the real windows, with stops that build on each other: handing in supplies,
 * fighting until the goal is reached, ending the battle with a team out, and entering the next
 * raid. The stops press objects by name, move the clock forward and wait until the player's data
 * shows the effect. War and Own read that data anew at each use, so a condition sees what has
 * arrived since. HearGuide, SendTeam and ReadResult hold the sequences that the stops share.
 */
namespace Morvex;

/// <summary>Tour stops for a whole raid, from the supplies through the battle to its rewards, and into the next.</summary>
static class RaidStops
{
    const string Trip = "raid";
    /// <summary>
    /// Bounds the loop in Fight, so a battle whose goal stays out of reach fails the tour instead
    /// of running on.
    /// </summary>
    const int MostFights = 12;

    static EvilWarInfo War => Me.EvilWar!;
    static EvilWarPersonalInfo Own => Me.GetEvilWarPersonalInfo()!;

    [Tour.Stop(10, Trip = Trip)]
    static void Supply(Tour tour)
    {
        tour.Press("WindowShopMain/Inn");
        tour.Press("EvilWarEnterance");
        tour.Pass(TimeSpan.FromMinutes(23));
        tour.Press("BtnPrepare");
        HearGuide(tour, "guide-supplies");
        // More than half is needed for each supply: with 50 required, 25 is not enough and 26 is.
        tour.Until("the neighbours' supplies", () => War.PrepareRequirements.TrueForAll(need => need.GotCount * 2 > need.RequireCount));
        tour.Picture("supplies");
        var cells = UIManager.TryGetWindow<UIEvilWarPrepareStage>()!.Requirements;
        // The index found in PrepareRequirements also picks the cell, so both lists must have the
        // same order. Waiting for the points keeps the next search from running on the old counts.
        while (War.PrepareRequirements.FindIndex(need => !need.HaveAchieved) is >= 0 and var index)
        {
            int points = Own.PrepareContribution;
            tour.Press(cells[index].SubmitGroup);
            tour.Until("points for the batch", () => Own.PrepareContribution > points);
        }
        tour.Picture("supplied");
        tour.Press("RewardBar/Claim");
        // Counted before the press, as the wait below needs the earlier number to compare with.
        int decorations = Me.OwnDecorations.Count;
        tour.Press("Final/Claim");
        tour.Until("the decoration", () => Me.OwnDecorations.Count > decorations);
    }

    [Tour.Stop(20, Trip = Trip)]
    static void Fight(Tour tour)
    {
        tour.PassUntil(War.BattleStartTime.AddHours(19));
        tour.Press("ToBattle");
        HearGuide(tour, "guide-battle");
        tour.Picture("battle");
        for (int fights = 0; !War.AchieveBattleGoal; fights++)
        {
            Tour.Expect(fights < MostFights, "The enemy cannot be beaten.");
            SendTeam(tour);
            tour.Picture("team-out");
            // The first fight is cut short through the team's button and "Hurry". Later ones wait
            // for the team's EndTime and press "Completed", so both ways of ending a fight are
            // covered.
            if (fights == 0)
                tour.Press("Fighting");
            else
                tour.PassUntil(Own.TeamOut!.EndTime);
            tour.Press(fights == 0 ? "Hurry" : "Completed");
            ReadResult(tour);
            tour.Pass(TimeSpan.FromMinutes(5));
        }
        tour.Press("Final/Claim");
        tour.Picture("spoils");
        tour.Press("TakeSpoils");
    }

    static void HearGuide(Tour tour, string picture)
    {
        tour.Until("the guide's word", () => tour.Reaches("DialogpassLayer"));
        tour.Picture(picture);
        tour.TakeNews();
        Tour.Expect(!TeachguideMgr.Instance.Guiding, "The guide stays after its word.");
    }

    static void SendTeam(Tour tour)
    {
        tour.Press("Battle_Easy");
        // A missing window gives null, and null > 0 is false, so this waits for the window as well
        // as its hero count.
        tour.Until("the team window", () => EvilWar_Battle.GetInstance()?.MaxHeroCount > 0);
        var window = EvilWar_Battle.GetInstance()!;
        tour.Press(window.Cells[0].Button!.Object.Find("Position")!);
        tour.See<TeamMemberSelect>();
        tour.Rest(1);
        foreach (var cell in tour.World.FindAll<TeamMemberCell>().Take(window.MaxHeroCount))
            tour.Press(cell.Object);
        tour.BackTo<EvilWar_Battle>();
        tour.Picture("team");
        tour.Press("EvilWar_Battle/Start");
        tour.Until("the team's departure", () => Own.TeamOut is { TeamPower: > 0 });
    }

    static void ReadResult(Tour tour)
    {
        tour.See<WindowQuestAccount>();
        tour.Picture("result");
        tour.Press("WindowQuestAccount/Done");
        // Either window may follow the result. The warning has to be answered first, or it would
        // stay over the battle.
        tour.Until("the battle again", () => tour.Sees<UIEvilWarBattleStep>() || tour.Sees<WindowWarning>());
        if (tour.Sees<WindowWarning>())
            tour.Press("Tp2_Button2"); // broken gear is given up
        tour.Rest(0.7f);
        tour.Picture("blow", atOnce: true);
        tour.Rest(1);
    }

    /// <summary>The battle ends while the player's team is still out.</summary>
    [Tour.Stop(30, Trip = Trip)]
    static void End(Tour tour)
    {
        // Three minutes before the end, so that the team sent now is still out when the battle
        // closes.
        tour.PassUntil(War.BattleEndTime.AddMinutes(-3));
        SendTeam(tour);
        tour.PassUntil(War.BattleEndTime);
        ReadResult(tour);
        tour.Picture("won");
        tour.Press("UIEvilWarBattleStep/Close");
        tour.Picture("menu");
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void NextRaid(Tour tour)
    {
        // Kept because War reads Me.EvilWar anew, and the new EvilID has to be compared with the
        // old one.
        var last = War;
        tour.Press("WindowShopMain/Inn");
        tour.Press("EvilWarEnterance");
        tour.Press("BtnWarEnd");
        tour.PassUntil(last.NextWarTime);
        tour.Until("the next raid", () => War.EvilID != last.EvilID && tour.Reaches("BtnPrepare"));
        Tour.Expect(
            Own.BattleContribution == 0 && Me.Mails.Any(mail => !mail.IsAttachedListNullOrEmpty),
            "What was left of the rewards is not in the mail."
        );
        tour.Picture("next-raid");
    }
}
