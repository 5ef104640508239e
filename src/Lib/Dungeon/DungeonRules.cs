namespace Morvex.Lib;

/// <summary>Rules of the dungeon, shared by the client's previews and the realm.</summary>
public static class DungeonRules
{
    public const int DieFaces = 6;

    /// <summary>The attack potions, indexed by profession group. Their command numbers have a different order.</summary>
    static readonly GamerCommandType[] potions =
    [
        GamerCommandType.SecretWarrior_AtkRate_Round,
        GamerCommandType.SecretKnight_AtkRate_Round,
        GamerCommandType.SecretMageBlack_AtkRate_Round,
        GamerCommandType.SecretMageWhite_AtkRate_Round,
        GamerCommandType.SecretAssassin_AtkRate_Round,
        GamerCommandType.SecretRanger_AtkRate_Round,
    ];

    public static SecretEnvironmentConfig Table => ConfigCache.SecretEnvironmentConfig;

    /// <summary>Creates the record of a new player, who starts with full dungeon MP.</summary>
    public static GamerSecretEnvironmentInfo NewRecord() =>
        new()
        {
            SecretEnvironmentMP = Table.defaultmpmax,
            SecretEnvironmentMP_MAX = Table.defaultmpmax,
            LastGetMPDateTime = SystemClock.UtcNow,
        };

    // ---- by difficulty

    public static int StartCost(this SecretEnvMode mode) =>
        mode.Pick(Table.firstfood.easycost, Table.firstfood.normalcost, Table.firstfood.hardcost);

    public static int SoulsNeeded(this SecretEnvMode mode) =>
        mode.Pick(Table.unlocksoulcount.easy, Table.unlocksoulcount.normal, Table.unlocksoulcount.hard);

    public static int RestSeconds(this SecretEnvMode mode) =>
        mode.Pick(Table.restseconds.easy, Table.restseconds.normal, Table.restseconds.hard);

    public static int MapSeconds(this SecretEnvMode mode) =>
        mode.Pick(Table.refreshseconds.easytime, Table.refreshseconds.normaltime, Table.refreshseconds.hardtime);

    static int Pick(this SecretEnvMode mode, int easy, int normal, int hard) =>
        mode switch
        {
            SecretEnvMode.easy => easy,
            SecretEnvMode.normal => normal,
            SecretEnvMode.hard => hard,
            _ => 0,
        };

    // ---- food

    /// <summary>Food that rolling the die on this cell costs.</summary>
    public static int MoveCost(this GamerSecretEnvironmentInfo record, SecretCellData? from)
    {
        float more = from?.Environment is { EffectType: CellEffect.Slow or CellEffect.HurtAndSlow } slow
            ? float.Parse(slow.EffectParams.Split('_')[^1])
            : 0;
        return (int)MathF.Ceiling((more + 100) * record.StepCost / 100);
    }

    public static int MissingFood(this GamerSecretEnvironmentInfo record) =>
        Math.Max(0, record.SecretEnvironmentMP_MAX - record.SecretEnvironmentMP);

    /// <summary>Gems to refill the food completely.</summary>
    public static int FillPrice(this GamerSecretEnvironmentInfo record) =>
        (int)MathF.Ceiling((float)record.MissingFood() / Table.currency2mp.getmp * Table.currency2mp.costcurrency);

    // ---- fights

    public static int HpLoss(Victory how, int monsterPower)
    {
        var share = Table.VictoryCoefficient;
        return (int)
            MathF.Ceiling(
                how switch
                {
                    Victory.Narrow => share.Narrow,
                    Victory.Complete => share.Complete,
                    _ => share.Rolling,
                } * monsterPower
            );
    }

    /// <summary>The chances of a narrow, a complete and a rolling victory in percent. They add up to 100.</summary>
    public static int[] Chances(this WinRateCalData band)
    {
        float sum = band.NarrowWeight + band.CompleteWeight + band.RollingWeight;
        int narrow = (int)MathF.Floor(band.NarrowWeight * 100f / sum),
            complete = (int)MathF.Ceiling(band.CompleteWeight * 100f / sum);
        return [narrow, complete, 100 - narrow - complete];
    }

    /// <summary>The group that an attack potion strengthens, or null for other commands.</summary>
    public static ProfessionGroup? PotionGroup(GamerCommandType type) =>
        Array.IndexOf(potions, type) is >= 0 and var group ? (ProfessionGroup)group : null;

    public static ItemSource? GetProfessionGroupAtkBuff(ProfessionGroup group)
    {
        var type = Enum.IsDefined(group) ? potions[(int)group] : potions[0];
        return Array.Find(ConfigCache.ItemSourceArray, row => row.Command.Type == type);
    }

    /// <summary>The groups with an active potion, and their attack bonuses in percent in the same order.</summary>
    public static (ProfessionGroup[] Groups, float[] Percents) WorkingPotions(this GamerSecretEnvironmentInfo record)
    {
        ProfessionGroup[] groups =
        [
            .. record
                .ProfessionGroupAtkBufferStep_Tool40.Where(left => left.Value > 0 && GetProfessionGroupAtkBuff(left.Key) != null)
                .Select(left => left.Key),
        ];
        return (groups, [.. groups.Select(group => (float)GetProfessionGroupAtkBuff(group)!.Command.Target)]);
    }

    extension(SecretEnvironmentInfo map)
    {
        public SecretCellData? Cell(int index) => map.celldatas.Find(cell => cell.cellindex == index);

        public bool IsWon => map.FinishCell?.IsWon == true;

        public bool HasExpired => map.EndTime <= SystemClock.UtcNow;
    }

    extension(SecretCellData cell)
    {
        public EnvironmentTypeSource? Environment => Table.GetEnvironmentTypeByID(cell.EnvironmentID);

        public string EventWord => cell.eventtask?.eventdata?.eventtype ?? "";

        /// <summary>Whether this is the last cell and its boss is defeated.</summary>
        public bool IsWon => cell is { isFinishCell: true, battletask.passed: true };

        /// <summary>Whether the team may roll the die on this cell.</summary>
        public bool CanRollFrom => (cell.ReachedCell || cell.isStartCell) && !cell.isFinishCell;

        public bool AllowsEscape =>
            !cell.isFinishCell
            && !(
                cell.battletask is { passed: false } fight
                && fight.battledatas.Exists(foe => Table.GetMonster(foe.enemy_id)?.isboss == true)
            );

        /// <summary>The cell that its door leads to, or null if it has no door.</summary>
        public int? DoorTarget =>
            cell.eventtask?.eventdata is { eventtype: CellEvent.Door } door
            && int.TryParse(Table.GetEventByID(door.id)?.EventParams, out int target)
                ? target
                : null;
    }

    extension(EnvironmentTypeSource row)
    {
        /// <summary>The number at this index of EffectParams, or 0.</summary>
        public int Number(int index) => int.TryParse(row.EffectParams.Split('_').ElementAtOrDefault(index), out int number) ? number : 0;

        public CellOffer? Offer =>
            row.EffectType switch
            {
                CellEffect.SellHp => new(row.Number(0), row.Number(1), 0),
                CellEffect.SellFood => new(row.Number(0), 0, row.Number(1)),
                CellEffect.SellBoth => new(row.Number(0), row.Number(1), row.Number(2)),
                _ => null,
            };
    }
}
