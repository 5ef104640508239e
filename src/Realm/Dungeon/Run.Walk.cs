namespace Morvex.Realm;

// Flags and resting places take effect when a team passes them, all other cells only when it lands there. Each takes effect once.
sealed partial class Run
{
    const int StepsBack = 3;

    /// <summary>Coins from all flags of this move. They are announced together, because the client keeps only one event of a kind.</summary>
    int coins;

    /// <summary>Moves the team as far as the dice say. Sends every step, then what happened, and finally the dice.</summary>
    public void Move(List<int> dice)
    {
        for (int left = dice.Sum(); left > 0 && !Here.isFinishCell; left--)
        {
            StepTo(Here.nextcellindex);
            if (Here is { ReachedCell: false, Environment.EffectType: CellEffect.Hold })
                break;
        }
        Land();
        if (coins > 0)
            Announce(CellEvent.Coins, coins);
        player.SendDungeon();
        player.Send(DungeonMessages.SendCurRollStepRsl, dice);
    }

    void StepTo(int cell)
    {
        State.PlayerMapPos = map.LastReachCellID = cell;
        player.Send(DungeonMessages.SyncMapMove, map.MapID, cell);
        coins += TakeFlag();
    }

    int TakeFlag()
    {
        if (Here is not { EventWord: CellEvent.Coins, eventtask: { passed: false } flag })
            return 0;
        flag.passed = flag.gotreward = true;
        player.Give(flag.gamerCommands, GainSource.SecretGameCellEvent);
        Settle();
        return flag.gamerCommands.Where(reward => reward.Type == GamerCommandType.Add_SecretCoin).Sum(reward => reward.Value);
    }

    void Land()
    {
        var cell = Here;
        if (cell.ReachedCell)
        {
            Tell();
            return;
        }
        if (cell.DoorTarget is { } target)
        {
            cell.eventtask!.passed = true;
            Carry(CellEvent.Door, [target]);
            return;
        }
        if (cell.Environment is { EffectType: CellEffect.GoBack })
        {
            Carry(CellEffect.GoBack, WayBack(cell));
            return;
        }
        if (cell.Environment is { } ground)
            Suffer(ground);
        cell.ReachedCell = cell is { battletask: null, eventtask: null } && cell.Environment?.Offer == null;
        Tell();
    }

    /// <summary>Moves the team along `way` without a roll, for example through a door, and lands on the last cell.</summary>
    void Carry(string word, List<int> way)
    {
        Announce(word, Here.EnvironmentID);
        Settle();
        way.ForEach(StepTo);
        Land();
    }

    List<int> WayBack(SecretCellData from)
    {
        List<int> way = [];
        while (way.Count < StepsBack && map.celldatas.Find(cell => cell.nextcellindex == from.cellindex) is { } before)
            way.Add((from = before).cellindex);
        return way;
    }

    /// <summary>Applies the effects of a cell's environment that leave the player no choice. Changes of health are announced in points.</summary>
    void Suffer(EnvironmentTypeSource ground)
    {
        var (word, first, second) = (ground.EffectType, ground.Number(0), ground.Number(1));
        switch (word)
        {
            case CellEffect.Heal:
                AnnounceAny(word, Heal(ShareOfHp(first)));
                break;
            case CellEffect.Hurt:
                AnnounceAny(word, Scratch(first));
                break;
            case CellEffect.HurtAndSlow:
                if (Scratch(first) is > 0 and var lost)
                    Announce(word, lost, second);
                else
                    Announce(CellEffect.Slow, second);
                break;
            case CellEffect.LoseFood:
                int eaten = Math.Min(first, State.SecretEnvironmentMP);
                player.ChangeFood(-eaten);
                AnnounceAny(word, eaten);
                break;
            case CellEffect.Strengthen:
                State.CellPowerStep_buff = second;
                Announce(word, first);
                break;
            case CellEffect.Weaken:
                State.CellPowerStep_debuff = second;
                Announce(word, first);
                break;
            case CellEffect.Slow:
                Announce(word, first);
                break;
            case CellEffect.Hold:
                Announce(word, ground.SourceID);
                break;
        }
    }

    /// <summary>Announces the amount unless it is 0, which happens when a team with one point of health is hurt.</summary>
    void AnnounceAny(string word, int amount)
    {
        if (amount > 0)
            Announce(word, amount);
    }

    void Announce(string word, params int[] numbers) => player.Send(DungeonMessages.SyncCellEnvEvent, word, string.Join('_', numbers));
}
