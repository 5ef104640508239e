namespace Morvex.Realm;

/// <summary>Counts achievements, which never expire, and pays badges for each step that the player has reached.</summary>
sealed class AchievementArea : Area
{
    public AchievementArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.GetAchieveReward, Take);
        Hears<Deed>(
            (player, deed) =>
            {
                if (!player.IsNeighbour)
                    player.Bring(
                        me => me.Achievements,
                        held => Advance(player, held, deed),
                        held => player.Send(QuestMessages.UpdateAchieveInfo, held)
                    );
            }
        );
    }

    public override void SendLists(Player player)
    {
        var all = player.Achievements;
        all.AddRange([
            .. ConfigCache
                .AchieveSourceArray.Select(row => row.SourceID)
                .Except(all.Select(held => held.DataID))
                .Select(id => new AchieveInfo { DataID = id }),
        ]);
        all.ForEach(held => Advance(player, held, null));
        player.Send(QuestMessages.SyncAllGamerAchieve, all);
    }

    /// <summary>Updates the count; true if it has changed. It may fall, like the number of wins in a row, but steps that were reached stay.</summary>
    bool Advance(Player player, AchieveInfo held, Deed? deed)
    {
        if (held.Source is not { } row || held.Step >= row.StepData.Length)
            return false;
        int count = (int)Math.Min(Server.Goals.Progress(player, (AchieveIDs)held.DataID, held.CurProgress, deed), row.StepData[^1].Target);
        if (count == held.CurProgress)
            return false;
        (held.CurProgress, held.AchieveDate) = (count, Now);
        held.Step = Math.Max(held.Step, row.StepData.Count(step => step.Target <= count));
        return true;
    }

    static void Take(Player player, int id)
    {
        var held = player.Achievements.Find(info => info.DataID == id);
        Refusal.Unless(held is { Source: not null } && held.RewardStep < held.Step);
        int badges = held.Source.StepData[held.RewardStep++].Exp;
        player.Send(QuestMessages.UpdateAchieveInfo, held);
        player.AddBadges(badges, show: false);
    }
}
