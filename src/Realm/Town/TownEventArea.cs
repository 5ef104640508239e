/*
 * Runs town events from grant to reward. An event enters the player's list through Grant or
 * SendLists, its objectives are met by paying coins, delivering goods or sending heroes away, and
 * Finish marks it completed and pays the rewards. These steps fetch the event through Running,
 * which turns down completed events and arranges for the record to be sent again after a refusal.
 * They all work on the same progress records, and change them only after their checks and
 * payments.
 */
using static Morvex.Lib.TownEventObjectiveType;

namespace Morvex.Realm;

/// <summary>The requests of the townsfolk: coins, supplies, or heroes for a while.</summary>
sealed class TownEventArea : Area
{
    /// <summary>
    /// Lets Finish accept a hero quest that still has a few seconds left by the server's clock,
    /// since the client's may be slightly ahead.
    /// </summary>
    const int GraceSeconds = 5;

    public TownEventArea(GameServer server)
        : base(server)
    {
        On(TownMessages.RequestTownEvent, Grant);
        On(TownMessages.StepDoCoinTownEvent, PayCoins);
        On(TownMessages.StepSupplyTownEvent, (player, id, index) => Booked(player, () => Deliver(player, id, index)));
        On(TownMessages.FightTownEventBegin, SendHeroes);
        On(TownMessages.FightTownEventQuickOver, (player, id, _) => Hurry(player, id));
        On(TownMessages.DoneCoinTownEvent, Finish);
        On(TownMessages.DoneSupplyTownEvent, Finish);
        On(TownMessages.FightTownEventDone, Finish);
    }

    /// <summary>
    /// Rows that the player already holds are skipped, so calling this again adds no duplicates.
    /// </summary>
    public override void SendLists(Player player)
    {
        // Events whose reward is a building that the player already has count as completed.
        foreach (var row in ConfigCache.TownEventSourceArray)
            if (
                Held(player, row.SourceID) == null
                && row.Rewards.FindByType(GamerCommandType.Unlock_Building) is { } brings
                && player.GetBuildingInfo(brings.Value) != null
            )
                player.TownEvents.Add(new() { TownEventSourceID = row.SourceID, IsCompleted = true });
        player.Send(TownMessages.TownEventList, player.TownEvents);
    }

    /// <summary>
    /// Init runs on every lookup, several times for the same record within one request, so it must
    /// stay harmless when repeated.
    /// </summary>
    static TownEventInfo? Held(Player player, int id)
    {
        var held = player.TownEvents.Find(held => held.TownEventSourceID == id);
        held?.Init();
        return held;
    }

    /// <summary>Adds the event if it is due. The client asks every second until it has the event, so there is no answer before that.</summary>
    static void Grant(Player player, int id)
    {
        if (Held(player, id) != null || ConfigCache.TownEventSourceArray.GetBySourceID(id) is not { } row)
            return;
        // A default end time means that the event never expires. The trigger condition is checked
        // in either case.
        if (row.endtime != default && row.endtime < Now || !TriggerConditions.Holds(row.TriggerCondition, player))
            return;
        var granted = new TownEventInfo { TownEventSourceID = id };
        granted.Init();
        player.TownEvents.Add(granted);
        player.Send(TownMessages.NewTownEvent, granted);
    }

    /// <summary>Finds an event that isn't completed. The buttons of its window wait for the record, so a refusal sends it, too.</summary>
    static TownEventInfo Running(Player player, int id)
    {
        // This refusal comes before the correction is registered, because there is no open event
        // whose record could be sent. The client is told that the id is invalid instead.
        if (Held(player, id) is not { IsCompleted: false, Source: not null } held)
            throw new Refusal(ErrorType.NotExist, () => player.Send(TownMessages.InvalidTownEventID));
        // The event is looked up again when the refusal happens, so the client gets the record as
        // it stands then.
        player.IfRefusedCorrect(() => player.Send(TownMessages.UnachieveTownEvent, Held(player, id)!));
        return held;
    }

    /// <summary>
    /// Accepts only events with exactly one objective, and of the given type. Events with several
    /// objectives are refused here, so their goods and coins have to go through Deliver.
    /// </summary>
    static TownEventObjectiveProgress Only(TownEventInfo held, TownEventObjectiveType type) =>
        held.Progresses is [{ } progress] && progress.Objective?.Type == type ? progress : throw new Refusal(ErrorType.Forbid);

    static void PayCoins(Player player, int id, int coins)
    {
        var held = Running(player, id);
        var progress = Only(held, Coin_Count);
        // Of 1000 coins with 400 already paid, 1 to 600 are accepted and 601 is refused, so a
        // payment can't take InvestCount past the price.
        Refusal.Unless(coins > 0 && coins <= progress.Objective!.Coin - progress.InvestCount, ErrorType.CountLimit);
        player.Pay(GainSource.SubmitTownEvent, coins);
        progress.InvestCount += coins;
        player.Send(TownMessages.UnachieveTownEvent, held);
    }

    /// <summary>Delivers everything for one objective at once.</summary>
    static void Deliver(Player player, int id, int index)
    {
        var held = Running(player, id);
        // Hero quests are excluded because they are met by time, not by goods. An objective that
        // is already satisfied is refused, so it can't be charged twice.
        if (held.GetProgress(index) is not { IsSatisfied: false, Objective: { Type: not HeroQuest_Number_Power_Duration } wanted } progress)
            throw new Refusal(ErrorType.InvalidIndex);
        // Only the rest is charged: with an amount of 10 and 4 already delivered, 6 are taken.
        int missing = wanted.Amount - progress.InvestCount;
        switch (wanted.Type)
        {
            case Coin_Count:
                player.Pay(GainSource.SubmitTownEvent, missing);
                break;
            case Resource_Type_Count:
                player.Change(wanted.ResourceType, -missing, GainSource.SubmitTownEvent);
                break;
            case SpecResource_Type_Count:
                player.ChangeSpecial(wanted.SpecResourceID, -missing, GainSource.SubmitTownEvent);
                break;
            // Every objective type not named above is treated as a request for equipment.
            default:
                HandIn(player, wanted, missing);
                break;
        }
        // Set after the payment, so a refusal above leaves the progress as it was.
        progress.InvestCount = wanted.Amount;
        player.Send(TownMessages.UnachieveTownEvent, held);
    }

    /// <summary>Removes the requested pieces from the player's storage, starting with the lowest quality that is accepted.</summary>
    static void HandIn(Player player, TownEventObjective wanted, int count)
    {
        var pieces = wanted.Deliverable(player);
        // Checked before the first piece is removed, so the player never loses part of a delivery
        // that falls short.
        Refusal.Unless(pieces.Count >= count, ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.OrderBy(piece => piece.eQuality).Take(count))
            player.RemoveEquipment(piece, GainSource.SubmitTownEvent);
    }

    static void SendHeroes(Player player, int id, List<int> heroes)
    {
        var held = Running(player, id);
        var quest = Only(held, HeroQuest_Number_Power_Duration);
        // A filled hero list means that a team has already been sent, and a second one would
        // overwrite it.
        Refusal.Unless(quest.QuestHerosID.Count == 0, ErrorType.RepeatOperation);
        var team = player.Team(heroes, quest.Objective!.HeroCountLimit);
        Refusal.Unless(player.Power(team) >= quest.Objective.ForceRequirement);
        (quest.QuestHerosID, quest.HeroQuestEndDateTime) = (team.ConvertAll(hero => hero.DataID), Now.AddSeconds(quest.Objective.Duration));
        // The heroes get the same end time as the quest, so that both run out together.
        player.Occupy(team, HeroState.TownTask, quest.HeroQuestEndDateTime, tell: true);
        player.Send(TownMessages.UnachieveTownEvent, held);
    }

    static void Hurry(Player player, int id)
    {
        var held = Running(player, id);
        var quest = Only(held, HeroQuest_Number_Power_Duration);
        Refusal.Unless(quest.QuestHerosID.Count > 0);
        // If the quest is already satisfied, nothing is charged and the player's money is just
        // sent.
        if (quest.IsSatisfied)
            player.SendMoney();
        else
        {
            // The price depends on the old end time, so this must come before the end time is set
            // to now.
            player.PayQuickFinish(quest.HeroQuestEndDateTime, GainSource.QuickPassQuest);
            quest.HeroQuestEndDateTime = Now;
            // Occupies the same heroes again with the new end time; otherwise they would stay busy
            // until the old one.
            player.Occupy(Away(player, quest), HeroState.TownTask, Now, tell: true);
        }
        player.Send(TownMessages.UnachieveTownEvent, held);
    }

    /// <summary>
    /// Ids for which KnownHero returns null are dropped, so callers get only existing heroes.
    /// </summary>
    static IEnumerable<HeroInfo> Away(Player player, TownEventObjectiveProgress quest) =>
        quest.QuestHerosID.Select(player.KnownHero).OfType<HeroInfo>();

    /// <summary>
    /// Completes an event and gives its rewards. The heroes' records are sent last, because the window compares them with the old ones to show the gain.
    /// </summary>
    static void Finish(Player player, int id)
    {
        // A repeated request: the event has been paid.
        if (player.HasDone(id))
            return;
        var held = Running(player, id);
        Refusal.Unless(held.Progresses.TrueForAll(progress => progress.IsSatisfied || Due(progress.HeroQuestEndDateTime, GraceSeconds)));
        held.IsCompleted = true;
        var row = held.Source!;
        // Hero experience is left out here, because the heroes who went get it from the row's
        // HeroExp in the loop below.
        player.Give(row.Rewards.Where(reward => reward.Type != GamerCommandType.Add_Hero_Exp), GainSource.TownEventDone);
        player.Send(TownMessages.EventGetReward, id);
        foreach (var quest in held.Progresses)
        foreach (var hero in Away(player, quest))
        {
            // Release stays silent because Train reports the same hero right after it, when the
            // experience has been added.
            player.Release(hero, HeroState.TownTask, quest.RestLeft, hurt: false, tell: false);
            player.Train(hero, row.HeroExp, tell: true);
        }
    }
}
