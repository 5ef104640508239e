/*
 * Plays through the guild's features as a player would: each stop presses buttons, waits with
 * Until for the state of Me or a window to change, and takes pictures. The stops build on each
 * other in the order of their numbers, since later ones need the guild, the mission or the window
 * that earlier ones leave behind. SendHero and Reinforce share Choose and Collect for picking a
 * hero and fetching the reward.
 */
namespace Morvex;

/// <summary>Tour stops for guilds: alone on the realm, the player joins a guild of neighbours, takes part in two missions and founds a guild.</summary>
static class GuildStops
{
    /// <summary>
    /// Yes names the button that confirms a warning, here for leaving the guild and for promoting a
    /// member.
    /// </summary>
    const string Trip = "guild",
        Yes = "Tp2_Button2";

    /// <summary>
    /// Read anew on each use, so it follows the current mission. It may be used only while there is
    /// one.
    /// </summary>
    static FirmMissionInfo Mission => Me.FirmMission!;

    [Tour.Stop(10, Trip = Trip)]
    static void Join(Tour tour)
    {
        tour.Press("Guild");
        tour.Until("guilds to join", () => Me.CandidateFirms is { Count: > 0 });
        tour.Picture("guilds");
        tour.Press("_objApply");
        tour.Until("a guild", () => Me.SelfFirmInfo != null);
        tour.Picture("own-guild");
    }

    [Tour.Stop(20, Trip = Trip)]
    static void SendHero(Tour tour)
    {
        tour.Press("MissionTab");
        tour.Pass(TimeSpan.FromMinutes(4));
        // The player hasn't sent a hero yet, so all four come from neighbours.
        tour.Until("four neighbours in the team", () => Me.MissionHerosInfo.Count == 4);
        tour.Picture("mission");
        Choose(tour);
        tour.Picture("hero-chosen");
        tour.Press("_objAssignButton");
        tour.Until("the departure", () => Me.MissionState == FirmMissionState.InProgress);
        // One minute after the end of the mission's first reinforcement window, the one with index
        // 0.
        tour.PassUntil(Mission.ReinforceWindow(0).to.AddMinutes(1));
        tour.Picture("on-the-way");
        Collect(tour);
        // Collect has pressed the slot of the waiting reward. This is the one for a reward already
        // received, and it leads to the result.
        tour.Press("_objHaveGotRewardSlot");
        tour.See<PanelMissionResult>();
        tour.Picture("result");
        tour.BackTo<WindowFirm>();
    }

    [Tour.Stop(30, Trip = Trip)]
    static void Reinforce(Tour tour)
    {
        // Keeps the old mission, because the property returns the next one as soon as it is there.
        var last = Mission;
        tour.PassUntil(last.NextMissionTime);
        tour.Until("the next mission", () => Mission != last);
        // The player sends nobody before the deadline, so the team leaves without them and their
        // hero can only be a reinforcement.
        tour.PassUntil(Mission.BeginDeadline);
        tour.Until("the neighbours' departure", () => Me.MissionState == FirmMissionState.InProgress);
        // Noted before the hero goes, because AddReinforceMissionHero overwrites the mission's
        // end.
        var end = Mission.EndTime;
        Choose(tour);
        tour.Press("_objAssistButton");
        // Checks the end as well as the hero, because the hero is added to the list before the end
        // is moved.
        tour.Until("a shorter way", () => Me.MyMissionHero is { IsReinForce: true } && Mission.EndTime < end);
        tour.Picture("reinforced");
        Collect(tour);
    }

    /// <summary>
    /// Leaves a hero chosen but not sent. SendHero then presses the button to assign and Reinforce
    /// the one to assist.
    /// </summary>
    static void Choose(Tour tour)
    {
        tour.Press("_objAssignHeroButton");
        tour.See<PanelMissionSelectingHero>();
        tour.Picture("heroes");
        // The strongest hero is the first one.
        tour.Press(
            UIManager
                .TryGetWindow<PanelMissionSelectingHero>()!
                .Object.GetAllBelow<CellMissionChoosingHero>()
                .First(cell => cell.Running)
                .Object
        );
        tour.Until("a hero in mind", () => Me.MySelectingHeroForFirmMission != null);
    }

    static void Collect(Tour tour)
    {
        int credit = Me.Credit;
        // MissionState is End only after EndTime, not at that very moment, hence the extra
        // seconds.
        tour.PassUntil(Mission.EndTime.AddSeconds(2));
        tour.Press("_objHaventGetRewardSlot");
        tour.See<WindowGetFirmMissionReward>();
        tour.Picture("reward");
        // Compares with the credit noted before the mission ended, so the reward must have been
        // added by now.
        Tour.Expect(Me.Credit > credit, "The mission brought no credit.");
        tour.BackTo<WindowFirm>();
    }

    [Tour.Stop(40, Trip = Trip)]
    static void Shop(Tour tour)
    {
        tour.Press("Store");
        tour.Until("offers", () => Me.DetailData.CurrentFirmStoreSlotList.Count > 0);
        tour.Picture("store");
        tour.Press("BuyButton");
        tour.Press("KBtn");
        tour.Until("the purchase", () => Me.DetailData.CurrentFirmStoreSlotSaleOut.Contains(true));
        tour.BackTo<FirmStore>();
        tour.Press("Box");
        tour.Press("ConfirmBox");
        // The button to open another box can be reached only when the first one is done.
        tour.Until("the open box", () => tour.Reaches("Again"));
        tour.Picture("box");
        tour.BackTo<WindowFirm>();
    }

    [Tour.Stop(50, Trip = Trip)]
    static void Toplist(Tour tour)
    {
        tour.Press("Toplist");
        tour.Press("CreditTab");
        // Waits for a row that shows a guild's profile, not just for rows to exist.
        tour.Until("the guilds in order", () =>
            WindowFirmToplist.Instance!.Object.GetAllBelow<ListItemFirmToplist>().Exists(row => row._objProfile.Active)
        );
        tour.Picture("toplist");
        tour.BackToShop();
    }

    [Tour.Stop(60, Trip = Trip)]
    static void Chat(Tour tour)
    {
        const string line = "Well done, all of you!";
        tour.Press("Chat");
        tour.Press("GuildTab");
        tour.Write("_inputChating", line);
        tour.Press("Send");
        // Finds the line by its text, so the same constant must be written and compared.
        tour.Until("the own line", () => WindowChat.Instance!.CurChanelInfo.Exists(row => row.Content == line));
        tour.Picture("chat");
        tour.BackToShop();
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void Mail(Tour tour)
    {
        // The guild joined at the first stop must still be there, and a letter must have come.
        Tour.Expect(Me.SelfFirmInfo != null && Me.HasNewMail, "The guild or the letter has gone overnight.");
        int gems = Me.Currency;
        tour.Picture("mailbox");
        tour.Hand.Click("Mailbox");
        tour.See<PanelMail>();
        tour.Picture("letter");
        tour.Press("GetButton");
        tour.Until("what was in the letter", () => Me.Currency > gems);
        tour.Picture("attachment");
        tour.BackToShop();
    }

    [Tour.Stop(1020, Trip = Trip)]
    static void Found(Tour tour)
    {
        tour.Press("Guild");
        tour.Press("Leave");
        tour.Press(Yes);
        tour.Until("the parting", () => Me.SelfFirmInfo == null);
        // SetSelfFirmInfo closes the guild window when the guild is gone, so the way back in
        // starts at the shop.
        tour.BackToShop();
        tour.Press("Guild");
        tour.Press("Found");
        tour.Write("_inputFirmName", "Rosy Prospects");
        tour.Press("Confirm");
        tour.See<PanelFirmCreated>();
        tour.BackTo<WindowFirm>();
        tour.Write("_inputNotice", "Wipe your feet.");
        tour.Press("_toggleAutoAccept");
        tour.Press("Badge");
        tour.See<WindowSelectBadge>();
        // The second cell is the emblem with ID 2, which the last step of this stop checks.
        tour.Press(UIManager.TryGetWindow<WindowSelectBadge>()!.Object.GetAllBelow<FirmBadgeCell>()[1].Object);
        tour.Press("Confirm");
        tour.Until("a notice and a new emblem", () => Me.SelfFirmInfo is { Notice: "Wipe your feet.", BadgeCenter: 2 });
    }

    [Tour.Stop(1030, Trip = Trip)]
    static void Preside(Tour tour)
    {
        tour.Pass(TimeSpan.FromMinutes(15));
        // The property leaves out decided applications, so the count covers only those that still
        // wait.
        tour.Until("applications", () => Me.MemberApplicationsWithResult.Count > 0);
        tour.Press("_btnApplications");
        tour.Picture("applications");
        tour.Press("_btnAcceptAll");
        // The founder is a member too, so one member means that nobody has joined yet.
        tour.Until("members", () => Me.SelfFirmMemberInfos.Count > 1);
        tour.BackTo<WindowFirm>();
        // Must be a plain member's row, because the menu offers a promotion only for those.
        tour.Press(WindowFirm.Instance!.Object.GetAllBelow<ListItemFirmMember>()[1].Object);
        tour.Press("_btnPromote");
        tour.Press(Yes);
        tour.Until("an officer", () => Me.SelfFirmMemberInfos.Exists(member => member.Position == FirmTitle.Officer));
        tour.Picture("president");
    }
}
