namespace Morvex.Realm;

/// <summary>Starts and ends festivals, which take turns in the table's order from the realm's first day on. Their task chains pay tokens.</summary>
sealed class FestivalArea : Area
{
    /// <summary>Keeper level, counted from 0, at which festivals start.</summary>
    public const int FromLevel = 22;

    /// <summary>How many leftover tokens are exchanged for one lottery coin.</summary>
    const int TokensForACoin = 5;

    const int Days = 7,
        DaysOfRest = 2;

    public FestivalArea(GameServer server)
        : base(server)
    {
        On(FestivalMessages.AskFestivalRefresh, player =>
        {
            Advance(player);
            SendLists(player);
        });
        On(FestivalMessages.GetFestivalTaskReward, TakeStep);
        Gives(GamerCommandType.Add_FestivalToken_Count, GiveTokens);
        Hears<Deed>(
            (player, deed) =>
            {
                if (!player.IsNeighbour)
                    player.Bring(
                        me => me.Festival.Tasks,
                        task => Count(player, task, deed),
                        task => player.Send(FestivalMessages.UpdateFestivalTaskProgress, task)
                    );
            }
        );
    }

    public override void SendLists(Player player)
    {
        if (player.Festival is { Row: { } row, Info: { } info } part)
            player.Send(FestivalMessages.UpdateFestivalData, row.During(part.Begin, part.End), info, part.Tasks);
    }

    // ---- beginning and end

    public override void Advance(Player player)
    {
        if (player.Festival.Info != null && player.Festival.End <= Now)
            End(player);
        var rows = ConfigCache.FestivalSourceArray;
        var (turn, number) = Period.EveryDays(Days + DaysOfRest, Server.FirstDay, Now);
        bool runs = rows.Length > 0 && number >= 0 && Now < turn.Start.AddDays(Days);
        if (runs && player.Festival.Info == null && turn.Follows(player.Festival.Middle) && player.KeeperLevel() >= FromLevel)
            Begin(player, rows[number % rows.Length], turn.Start);
    }

    void Begin(Player player, FestivalSource row, DateTime start)
    {
        var part = player.Festival;
        (part.Begin, part.End, part.Info) = (
            start,
            start.AddDays(Days),
            new() { FestivalID = row.id, GoodsBought = new int[row.goods.Count] }
        );
        part.Tasks = [.. row.task.Select((_, index) => new FestivalTaskInfo { FestivalID = row.id, TaskIndex = index })];
        part.Tasks.ForEach(task => Count(player, task, null));
        SendLists(player);
    }

    /// <summary>Ends the festival and mails the player their unclaimed rewards. Leftover tokens become lottery coins.</summary>
    static void End(Player player)
    {
        var (part, info) = (player.Festival, player.Festival.Info!);
        var earned = part
            .Tasks.SelectMany(task => part.Row?.task.ElementAtOrDefault(task.TaskIndex)?.Earned(task) ?? [])
            .ToLookup(reward => reward.Type == GamerCommandType.Add_FestivalToken_Count);
        int coins = (info.Token + earned[true].Sum(tokens => tokens.Value)) / TokensForACoin;
        List<GamerCommand> left = [.. earned[false]];
        if (coins > 0)
            left.Add(new(GamerCommandType.Add_FurnitureCoin, coins));
        (part.Info, part.Tasks) = (null, []);
        player.Send(FestivalMessages.ExpireFestivalData, info.FestivalID);
        if (left.Count > 0)
            player.Mail("Mail_FestivalOver", left);
    }

    static void GiveTokens(Player player, GamerCommand tokens, GainSource reason)
    {
        if (player.Festival.Info is { } info && info.FestivalID == tokens.Target)
        {
            info.Token += tokens.Value;
            player.SendFestivalInfo();
        }
        else
            player.Give(new GamerCommand(GamerCommandType.Add_FurnitureCoin, tokens.Value / TokensForACoin), reason);
    }

    // ---- tasks

    /// <summary>Updates a task chain's progress, even while the reward of an earlier step is unclaimed. True if it has changed.</summary>
    bool Count(Player player, FestivalTaskInfo task, Deed? deed)
    {
        if (
            player.Read(me => me.Festival.Row)?.task.ElementAtOrDefault(task.TaskIndex) is not { step: [.., var last] } chain
            || task.Progress >= last.target
        )
            return false;
        var (step, before) = (chain.StepOf(task)!, task.Progress);
        task.Progress = (int)
            Math.Min(
                Server.Goals.Progress(player, new Goal(chain.type, step.param_1, step.param_2, step.param_3), before, deed),
                last.target
            );
        return task.Progress != before;
    }

    void TakeStep(Player player, int festival, int index)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        var (task, chain) = (
            player.Festival.Tasks.ElementAtOrDefault(index),
            player.Read(me => me.Festival.Row)?.task.ElementAtOrDefault(index)
        );
        Refusal.Unless(task?.FestivalID == festival && chain != null && chain.Waits(task));
        var rewards = chain.StepOf(task)!.reward;
        player.Give(rewards, GainSource.FestivalTask);
        player.Send(FestivalMessages.ResultGetFestivalTaskReward, rewards);
        if (task.Step + 1 < chain.step.Count)
        {
            player.Send(FestivalMessages.NewFestivalTask, festival, index, ++task.Step, task.Progress);
            return;
        }
        task.HaveGotReward = true;
        player.Send(FestivalMessages.UpdateFestivalTaskProgress, task);
    }
}
