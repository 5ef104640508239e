namespace Morvex.Realm;

/// <summary>
/// A team's run over a map. Create one for each request. A cell counts as reached when everything there is done; until then the team can't roll.
/// </summary>
sealed partial class Run(Player player, SecretEnvironmentInfo map)
{
    public static Run? Of(Player player) =>
        player.Dungeon is { InSecretEnvironment: true } state
        && player.DungeonMaps.Find(map => map.Difficulty == state.CurrentMode) is { } map
            ? new(player, map)
            : null;

    public SecretEnvironmentInfo Map => map;
    public GamerSecretEnvironmentInfo State => player.Dungeon;
    public SecretCellData Here => map.Cell(State.PlayerMapPos)!;

    public bool Includes(ProfessionGroup group) => Heroes.Exists(hero => hero.Source!.Profession_Group == group);

    List<HeroInfo> Heroes => State.inSecretEnvironmentHeros.ConvertAll(player.Hero);

    List<SecretMember> Members =>
        Heroes.ConvertAll(hero => SecretMember.Of(player, hero, player.SoulEquips.Find(soul => soul.HeroID == hero.DataID)));

    /// <summary>Starts the run on the cell that the last team reached.</summary>
    public void Begin()
    {
        player.Occupy(Heroes, HeroState.SecretEnvironment, map.EndTime, tell: true);
        (State.InSecretEnvironment, State.CurrentMode, State.PlayerMapPos) = (true, map.Difficulty, map.LastReachCellID);
        SecretTeam.Init(State, Members, map.MapID);
        State.TeamHp = State.TeamHpMax = Math.Max(1, State.TeamHpMax);
        player.SendDungeon();
        player.Send(DungeonMessages.SyncSecretGameStart);
    }

    public void End(EndSecretGameReason reason)
    {
        var rest = TimeSpan.FromSeconds(map.Difficulty.RestSeconds());
        foreach (var hero in Heroes)
            player.Release(hero, HeroState.SecretEnvironment, rest, hurt: reason == EndSecretGameReason.PlayerDead, tell: true);
        State.InSecretEnvironment = false;
        State.SkillAtkBuffStep = State.CommandAtkBuffStep = State.CellPowerStep_buff = State.CellPowerStep_debuff = 0;
        State.ProfessionGroupAtkBufferStep_Tool40.Clear();
        TellPotions();
        player.SendDungeon();
        player.Send(DungeonMessages.SyncSecretGameEnd, State.inSecretEnvironmentHeros, map.IsWon, (int)reason, map.MapID);
    }

    /// <summary>Marks the team's cell as reached.</summary>
    public void Settle()
    {
        Here.ReachedCell = true;
        Tell();
    }

    public void Tell() => Tell(Here);

    void Tell(SecretCellData cell) => player.Send(DungeonMessages.UpdateSecretMapCells, cell, map.LastReachCellID);

    public void TellPotions() => player.Send(DungeonMessages.SyncHeroGroupAtkBuffer, State.ProfessionGroupAtkBufferStep_Tool40);

    // ---- health

    public int ShareOfHp(int percent) => (int)MathF.Ceiling(State.TeamHpMax * percent / 100f);

    /// <summary>Heals the team by up to `points`, and returns how many it gained.</summary>
    public int Heal(int points)
    {
        int gained = Math.Min(points, State.TeamHpMax - State.TeamHp);
        State.TeamHp += gained;
        return gained;
    }

    /// <summary>Takes `percent` of the team's full health, but leaves one point: only monsters can defeat a team. Returns the loss in points.</summary>
    int Scratch(int percent)
    {
        int lost = Math.Min(ShareOfHp(percent), State.TeamHp - 1);
        State.TeamHp -= lost;
        return lost;
    }

    // ---- fights

    public SecretBattleData? NextMonster =>
        Here.ReachedCell ? null : Here.battletask?.battledatas.Find(foe => foe.passed == (int)Victory.None);

    /// <summary>Fights a monster. If it takes the team's last HP, it stays for the next team.</summary>
    public void Fight(SecretBattleData monster, Random dice)
    {
        var (groups, percents) = State.WorkingPotions();
        var band = DungeonRules.Table.GetWinRate(
            SecretTeam.Attack(State, Members, groups, percents, Here.EnvironmentID, map.MapID),
            monster.enemy_power
        )!;
        var how = Victory.Narrow + Lib.RandomHelper.RandProbabilityArray(dice, band.Chances());
        State.TeamHp = Math.Max(0, State.TeamHp - DungeonRules.HpLoss(how, monster.enemy_power));
        if (State.TeamHp == 0)
        {
            End(EndSecretGameReason.PlayerDead);
            return;
        }
        monster.passed = (int)how;
        UseUpRound();
        player.SendDungeon(); // before the cell's update: the client works out the loss of health from this message
        if (NextMonster == null && Here.battletask is { } battle)
        {
            Here.ReachedCell = battle.passed = battle.gotreward = true;
            player.Give(battle.gamerCommands, GainSource.SecretGameCellBattle);
        }
        Tell();
    }

    void UseUpRound()
    {
        static int Less(int rounds) => Math.Max(0, rounds - 1);
        State.SkillAtkBuffStep = Less(State.SkillAtkBuffStep);
        State.CommandAtkBuffStep = Less(State.CommandAtkBuffStep);
        State.CellPowerStep_buff = Less(State.CellPowerStep_buff);
        State.CellPowerStep_debuff = Less(State.CellPowerStep_debuff);
        State.ProfessionGroupAtkBufferStep_Tool40 = State
            .ProfessionGroupAtkBufferStep_Tool40.Where(left => left.Value > 1)
            .ToDictionary(left => left.Key, left => left.Value - 1);
        TellPotions();
    }
}
