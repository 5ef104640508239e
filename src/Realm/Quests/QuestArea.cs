/*
 * Runs a quest from the team's departure to its rewards, and upgrades quest slots. Start checks
 * the request, lets Decide settle victory, rewards and experience, and stores them as a QuestRun
 * in the quest log under the slot's index; the slot gets only what the client is shown. Collect
 * later finds that run, ends it through Finish and keeps the result in it. The run outlives the
 * emptied slot until the next Start there replaces it, which is how a repeated request can be
 * answered.
 */
namespace Morvex.Realm;

/// <summary>Sends teams on quests and brings them home. The odds are those that the team window shows; only a player's very first quest cannot fail.</summary>
sealed class QuestArea : Area
{
    /// <summary>Client and realm calculate a quest's end from the client's start time, unless it differs from the realm's by more than this.</summary>
    static readonly TimeSpan clockSlack = TimeSpan.FromSeconds(3);

    public QuestArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.StartQuest, (player, quest, slot, _, heroes, calltime) => Start(player, quest, slot, heroes, calltime));
        On(QuestMessages.QuestIsDone, (player, quest, slot) => Collect(player, quest, slot, hurry: false));
        On(QuestMessages.QuickDoneQuest, (player, quest, slot, _) => Collect(player, quest, slot, hurry: true));
        On(QuestMessages.UpgradeQuestSlot, MakeSenior);
    }

    /// <summary>
    /// Searches by SlotIndex, which need not be the position in the list. An unknown index is
    /// refused.
    /// </summary>
    static QuestOngoingInfo Slot(Player player, int index) =>
        player.QuestSlots.Find(slot => slot.SlotIndex == index) ?? throw new Refusal(ErrorType.InvalidIndex);

    static QuestProgressInfo Progress(Player player, int quest) =>
        player.DetailData.QuestProgressInfos.Find(progress => progress.DataID == quest) ?? throw new Refusal(ErrorType.InvalidSourceID);

    void Start(Player player, int quest, int index, List<int> heroes, DateTime calltime)
    {
        // Set before the first check, so that whichever one refuses, the client gets the real
        // state of the slots and of the heroes it named.
        player.IfRefusedCorrect(() =>
        {
            player.Send(QuestMessages.ErrorTeamPower, index);
            SendTruth(player, heroes);
        });
        var (slot, progress, team) = (Slot(player, index), Progress(player, quest), player.Team(heroes, player.TeamLimit));
        var demand = QuestDemand.Of(progress);
        int power = player.Power(team);
        Refusal.Unless(slot.IsEmpty, ErrorType.NoPlaces);
        // While one team fights this quest's boss, no other can start the quest. Ordinary runs of
        // the same quest don't exclude each other.
        Refusal.Unless(!player.QuestSlots.Exists(other => other.QuestID == quest && other.BossFight), ErrorType.RepeatOperation);
        Refusal.Unless(power >= demand.Power);

        var run = player.QuestLog.Runs[index] = Decide(player, progress.Source!, demand, team, slot.Level > 0);
        // A client clock that is 2 seconds off keeps its own time, so both sides get the same end.
        // One that is 5 seconds off, early or late, gets the realm's time, and SendTruth below
        // corrects what the client calculated.
        var begin = (calltime - Now).Duration() <= clockSlack ? calltime : Now;
        (slot.QuestID, slot.QuestStep, slot.BossFight, slot.Teampower) = (quest, demand.Step, demand.Boss, power);
        (slot.BeginTime, slot.CompletionTime) = (begin, begin.AddSeconds(player.QuestSeconds(team[0], demand.Stage)));
        (slot.QuestHeroList, slot.SpecResRewardCount, slot.RewardEquip) = (
            team.ConvertAll(hero => hero.DataID),
            run.Finds,
            run.BringsEquipment
        );
        player.Occupy(team, HeroState.Questing, slot.CompletionTime, tell: false);
        if (begin != calltime)
            SendTruth(player, heroes);
        player.Send(QuestMessages.TestQuestSpecResRewardCount, quest, index, run.Finds, run.BringsEquipment);
        player.Did(new TeamSent(quest, team.Count));
    }

    static void SendTruth(Player player, List<int> heroes)
    {
        player.Send(QuestMessages.InitQuestSlots, player.QuestSlots);
        foreach (var hero in player.DetailData.HeroInfos.Where(hero => heroes.Contains(hero.DataID)))
            player.Send(HeroMessages.RenewHeroInfo, hero);
    }

    QuestRun Decide(Player player, QuestSource quest, QuestDemand demand, List<HeroInfo> team, bool senior)
    {
        // Add returns true only if the flag was not yet in the set, so this both asks whether it
        // is the first quest and marks it as used. The first quest wins without a throw of the
        // dice. Rewards are drawn for a lost run as well, but Finish pays them only after a win.
        bool first = player.BriefData.FeatureUnlocked.Add(Feature.UsedMustSuccessInQuest);
        return new()
        {
            QuestId = quest.SourceID,
            Won = first || Server.Dice.NextDouble() < TeamRules.SuccessChance(player.Power(team), demand.Power),
            Rewards = new QuestLoot(quest, demand, new(team), Server.Dice).Draw(senior),
            Exp = player.TeamExp(team, demand.Exp),
            Seed = Server.Dice.Next(),
        };
    }

    /// <summary>Ends a quest and pays its rewards. Asking again sends the same result and pays nothing.</summary>
    static void Collect(Player player, int quest, int index, bool hurry)
    {
        // A team that is merely not back yet gets no error message, only the result NotOver. Other
        // refusals send both.
        player.IfRefused(why =>
        {
            if (why != ErrorType.TooEarly)
                player.SendError(why);
            player.Send(QuestMessages.QuestResult, quest, index, new() { QuestState = QuestRewardInfo.NotOver });
        });
        var (slot, run) = (Slot(player, index), player.QuestLog.Runs.GetValueOrDefault(index));
        Refusal.Unless(run?.QuestId == quest, ErrorType.NotExist);
        // A run with a result skips the time check and the payment, so a repeated hurried request
        // costs nothing and only has the player's money sent again. An unfinished run before its
        // time needs hurry and is paid for here.
        if (run.Result == null && !Due(slot.CompletionTime))
        {
            Refusal.Unless(hurry, ErrorType.TooEarly);
            player.PayQuickFinish(slot.CompletionTime, GainSource.QuickPassQuest);
        }
        else if (hurry)
            player.SendMoney();
        // Finish runs only while Result is null. Its result is stored in the run, and later
        // requests send that one.
        player.Send(QuestMessages.QuestResult, quest, index, run.Result ??= Finish(player, slot, run));
    }

    static QuestRewardInfo Finish(Player player, QuestOngoingInfo slot, QuestRun run)
    {
        var team = slot.QuestHeroList.ConvertAll(player.Hero);
        // The random numbers start from the seed stored at departure, so they don't depend on when
        // the team is collected.
        var result = player.BringHome(
            team,
            HeroState.Questing,
            run.Won,
            hero => run.Exp[hero.DataID],
            slot.CompletionTime - slot.BeginTime,
            new Random(run.Seed)
        );
        player.QuestLog.WinsInARow = run.Won ? player.QuestLog.WinsInARow + 1 : 0;
        // Must come before the slot is cleared, because Reward still reads its BossFight.
        if (run.Won)
            Reward(player, slot, run, result);
        (slot.QuestID, slot.BossFight, slot.BeginTime, slot.CompletionTime, slot.QuestHeroList) = (0, false, default, default, []);
        return result;
    }

    static void Reward(Player player, QuestOngoingInfo slot, QuestRun run, QuestRewardInfo result)
    {
        var progress = Progress(player, run.QuestId);
        // Told before CountSuccess updates the progress, so that the deed carries BossFightDone as
        // it was before this win. Otherwise the first victory over the last boss could look like a
        // later one.
        player.Did(new QuestWon(run.QuestId, slot.BossFight, progress.BossFightDone, run.Finds, run.BringsEquipment));
        QuestProgressInfoHelper.CountSuccess(progress, slot.QuestStep, slot.BossFight);
        player.Give(run.Rewards, GainSource.PassQuest);
        // The client gets equipment as its id and its distance from the common quality, other
        // rewards as their amount. A common piece with id 1203 becomes 1203_0, and 250 coins
        // become 250.
        foreach (var reward in run.Rewards)
            result.QuestRewardList[reward] = QuestRun.IsEquipment(reward)
                ? $"{reward.Target}_{reward.Type - GamerCommandType.Add_CommonEquipment_Count}"
                : $"{reward.Value}";
    }

    static void MakeSenior(Player player, int index)
    {
        player.IfRefusedCorrect(() => player.Send(QuestMessages.UpgradeQuestSlotResult, false, index));
        var slot = Slot(player, index);
        Refusal.Unless(player.BriefData.HasUnlockFeature(Feature.UnlockSeniorQuest), ErrorType.NoEnoughLevel);
        Refusal.Unless(slot.Level == 0, ErrorType.HasOwn);
        // The price is calculated from the slots before this one is raised, so the level must
        // change only after the payment.
        player.Pay(GainSource.UpgradeQuestSlot, gems: TeamRules.SeniorSlotPrice(player.QuestSlots));
        slot.Level = 1;
        player.Send(QuestMessages.UpgradeQuestSlotResult, true, index);
    }
}
