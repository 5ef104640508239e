/*
 * Handles what players ask of the realm's raid outside the battle itself: fetching its state,
 * handing in supplies and claiming rewards. RaidClock moves the war on and enrols players, while
 * the points go through Player.ContributeToRaid into the player's record and the rankings. The war
 * is shared by the realm, whereas RaidPart belongs to one player and is renewed when a new war has
 * begun.
 */
namespace Morvex.Realm;

/// <summary>The raid as a whole: its state, its supplies and its rewards.</summary>
sealed class RaidArea : Area
{
    public RaidArea(GameServer server)
        : base(server)
    {
        On(RaidMessages.FetchEvilWarInfo, player =>
        {
            // Brings the war up to date first, so that the client doesn't get a state that has
            // already passed.
            Advance();
            player.SendWar();
        });
        // Ranking entries hold their own copy of the name, so each one has to be changed.
        Hears<Renamed>(
            (player, _) =>
            {
                foreach (var entry in Server.Raid.Entries.Where(entry => entry.UserID == player.Id))
                    entry.Name = player.Role.Name;
            }
        );
        On(RaidMessages.FetchEvilWarPersonalInfo, SendPart);
        On(RaidMessages.QueryPrepareStageProgress, SendProgress);
        On(RaidMessages.EvilWarSubmitMaterials, HandIn);
        On(RaidMessages.GetEvilWarPrepareStageReward, (player, index) =>
        {
            Claim(player, own => own.Take(player.War, RaidStage.Prepare, index), GainSource.EvilwarPrepareStageReward);
            player.Send(RaidMessages.GetEvilWarPrepareStageRewardSucceed, index);
        });
        On(RaidMessages.GetEvilWarBattleStageReward, (player, index) =>
        {
            Claim(player, own => own.Take(player.War, RaidStage.Battle, index), GainSource.EvilwarBattleStageReward);
            player.Send(RaidMessages.GetEvilWarBattleStageRewardSucceed, index);
        });
        On(RaidMessages.GetEvilWarPrepareFinalReward, player =>
        {
            Claim(player, own => own.TakeFinal(player.War, RaidStage.Prepare), GainSource.EvilwarPrepareFinalReward);
            player.Send(RaidMessages.GetEvilWarPrepareFinalRewardSucceed);
        });
        On(RaidMessages.GetEvilWarBattleFinalReward, player =>
        {
            Claim(player, own => own.TakeFinal(player.War, RaidStage.Battle), GainSource.EvilwarBattleFinalReward);
            player.Send(RaidMessages.GetEvilWarBattleFinalRewardSucceed);
        });
    }

    public override void SendLists(Player player) => player.SendRaid();

    public override void Advance() => new RaidClock(Server, Now).Advance();

    public override void Advance(Player player)
    {
        // An existing record means that raids are already open to the player. Those who know the
        // factions but lack the feature are noted once as novices.
        if (player.Read(me => me.DetailData.EvilWarSelfInfo != null || !me.KnowsFactions))
            return;
        if (player.BriefData.HasUnlockFeature(Feature.UnlockEvilWar))
            new RaidClock(Server, Now).Enrol(player);
        else if (!player.Read(me => me.Server.Raid.Novices.Contains(me.Id)))
            Server.Raid.Novices.Add(player.Id);
    }

    static void SendPart(Player player) => player.Send(RaidMessages.UpdateEvilWarPersonalInfo, player.RaidPart);

    void SendProgress(Player player) =>
        player.Send(
            RaidMessages.UpdatePreparingStageProgress,
            player.War.PrepareRequirements,
            Server.Faction(player.War.LegionID).Strength
        );

    /// <summary>Takes one batch of supplies from the player. Deliveries beyond the goal are accepted, and paid the same.</summary>
    void HandIn(Player player, int equipment)
    {
        player.IfRefusedCorrect(() =>
        {
            player.SendEquipments();
            player.SendRaid();
        });
        var war = player.War;
        // Both are checked because the war's state may change before RaidClock has processed the
        // beginning of the new one.
        Refusal.Unless(war.State == EvilWarState.Preparing && Server.Raid.Reached == EvilWarState.Preparing, ErrorType.BadTime);
        // For unknown equipment the index is -1, which ElementAtOrDefault turns into null and so
        // into a refusal. The index is used again below, as PrepareSubmittedCounts runs parallel
        // to the requirements.
        int index = war.PrepareRequirements.FindIndex(need => need.EquipmentID == equipment);
        var need = war.PrepareRequirements.ElementAtOrDefault(index) ?? throw new Refusal(ErrorType.InvalidSourceID);
        // Stays ahead of all the credits, so that a refusal here leaves nothing earned.
        player.HandOver(equipment, Quality.Common, need.BatchCount, GainSource.EvilwarPrepareStageSubmitEquipments);
        player.Earn(GainSource.EvilwarPrepareStageReward, coins: war.HandInCoins(need));
        player.AddExp(FactionRules.ExpFor(GameFormula.getEquipmentBasePrice(equipment, Quality.Common)) * need.BatchCount);
        need.GotCount += need.BatchCount;
        Server.Faction(war.LegionID).Strengthen(need.EffectStrength);
        player.RaidPart.PrepareSubmittedCounts[index]++;
        // Points are per piece: a rate of 3 and a batch of 5 give 15. They are added before the
        // record is sent, so the client gets the new totals.
        int points = need.ContributionRate * need.BatchCount;
        player.ContributeToRaid(RaidStage.Prepare, points);
        SendPart(player);
        SendProgress(player);
        player.Send(RaidMessages.SubmitEvilWarMaterialsSucceed, points);
    }

    /// <summary>
    /// `take` returns null if the reward can't be had. The refusal is thrown, so the caller's
    /// success message isn't sent.
    /// </summary>
    static void Claim(Player player, Func<EvilWarPersonalInfo, GamerCommand?> take, GainSource reason)
    {
        player.IfRefusedCorrect(player.SendRaid);
        player.Give(take(player.RaidPart) ?? throw new Refusal(ErrorType.NotSatisfied), reason);
    }
}
