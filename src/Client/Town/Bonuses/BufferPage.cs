/*
 * Gathers the player's bonuses from several sources into one list of Bonus records and draws a
 * BufferCell for each. Bonuses takes the running ones from RunningBonuses, whose order of yields
 * is the order on the page, then adds an empty record for each lacking kind. The page is filled on
 * opening and again at each checkbuffer event, which reaches it between the Bind in OnWindowOpen
 * and the Unbind in OnWindowClose.
 */
namespace Morvex;

public enum BufferCellType
{
    TownBuilding_Hero,
    TownBuilding_Worker,
    VipCard,
    Fever,
    TradeHall,
    MainHall,
    None,
}

/// <summary>A bonus as the page shows it. Without `End`, the player has no bonus of this kind.</summary>
public sealed record Bonus(BufferCellType Kind, DateTime End = default)
{
    /// <summary>Size of the bonus as text, such as "+100%".</summary>
    public string Value { get; init; } = "";
    public int BuildingID { get; init; }
    public VipGuardianSource? Guardian { get; init; }

    /// <summary>The crafts, heroes or goods that the bonus boosts.</summary>
    public IEnumerable<BuildingRelation> Helped { get; init; } = [];
}

/// <summary>Lists the running bonuses with their time left, then the missing ones with how to get them.</summary>
public sealed class BufferPage : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_Buffer.prefab";

    public BufferCell CellTmp;

    readonly List<BufferCell> CellList = [];

    public static void Open()
    {
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenWindow<BufferPage>(PrefabFile, static root => root.Get<BufferPage>()!.InitPage(new()));
    }

    public static void Close() => UIManager.TryCloseWindow<BufferPage>();

    public void closeMe() => Close();

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// Reads nothing from the event: the list is rebuilt from the player's data, which is why Open
    /// can pass an empty one.
    /// </summary>
    [Observer(GameLogType.checkbuffer)]
    public void InitPage(GameEvent e) => SystemUIHelper.FillCells(Bonuses(), CellList, CellTmp, static (cell, bonus) => cell.Show(bonus));

    public static List<Bonus> Bonuses()
    {
        BufferCellType[] kinds =
        [
            BufferCellType.Fever,
            BufferCellType.VipCard,
            BufferCellType.MainHall,
            BufferCellType.TradeHall,
            BufferCellType.TownBuilding_Worker,
            BufferCellType.TownBuilding_Hero,
        ];
        // Made into a list because the query below searches it once per kind, and each new pass
        // over the iterator would read the clock and the player's data again.
        var running = RunningBonuses().ToList();
        // The VIP card is judged by IsVip and not by the list, so a VIP player whose guardians
        // have all run out gets no card cell at all, rather than a hint on how to become VIP.
        var lacking = kinds.Where(kind => kind == BufferCellType.VipCard ? !Me.IsVip : !running.Exists(bonus => bonus.Kind == kind));
        return [.. running, .. lacking.Select(static kind => new Bonus(kind))];
    }

    static IEnumerable<Bonus> RunningBonuses()
    {
        var now = SystemClock.UtcNow;
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockShopExcitedState) && Me.DetailData.ExcitedEndTime > now)
            yield return new(BufferCellType.Fever, Me.DetailData.ExcitedEndTime) { Value = "+100%" };
        // A guardian works only while both its own time and the VIP time last, so the earlier end
        // is shown: 30 hours left on the guardian and 20 on the VIP time give a countdown of 20.
        foreach (var guardian in Me.IsVip ? ConfigCache.VipGuardianConfig.Guardians : [])
            if (Me.Vip.Guardians.Find(held => held.GuardianID == guardian.SourceID) is { } held && held.EndTime > now)
                yield return Guarded(guardian, held.EndTime < Me.VipEndTime ? held.EndTime : Me.VipEndTime);
        if (Me.IsAutoHealHero(out var healedUntil))
            yield return new(BufferCellType.MainHall, healedUntil) { Value = "-100%" };
        if (Me.GetLatestTradeBonusBuffer() is { } trade)
            yield return new(BufferCellType.TradeHall, trade.EndTime) { Value = $"+{trade.Value}%" };
        foreach (
            var bonus in OfBuildings(BufferType.IncreCraftPoint, BufferCellType.TownBuilding_Worker)
                .Concat(OfBuildings(BufferType.IncreHeroPower, BufferCellType.TownBuilding_Hero))
        )
            yield return bonus;
    }

    /// <summary>
    /// ReduceProductDuration is a fraction, so 0.15 is shown as "-15%", rounded to a whole percent.
    /// </summary>
    static Bonus Guarded(VipGuardianSource guardian, DateTime end) =>
        new(BufferCellType.VipCard, end)
        {
            Guardian = guardian,
            Value = $"-{MathF.Round(guardian.ReduceProductDuration * 100)}%",
            Helped = guardian.EffectEquipmentTypes.Select(static type => new BuildingRelation(IconPath.GetEquipTypeIcon(type), "", true)),
        };

    /// <summary>Lists the bonuses as they were granted, because a building upgraded since then would grant more.</summary>
    static IEnumerable<Bonus> OfBuildings(BufferType type, BufferCellType kind) =>
        from row in ConfigCache.BuildingSourceArray
        let first = Me.GetBuildingTriggerBuffer(row.SourceID)
        where first?.Type == type
        let granted = Me.OwnBuffers.Where(buffer =>
            buffer is { TriggerType: ObjectType.Building, IsRunning: true } && buffer.TriggerID == row.SourceID
        )
        select new Bonus(kind, first.EndTime)
        {
            // Makes the cell show and lead to this very building instead of the fixed one for its
            // kind.
            BuildingID = row.SourceID,
            Helped = granted
                .Select(static buffer => InvestGain.Picture(buffer.Type, buffer.TargetID, buffer.Value))
                .OfType<BuildingRelation>(),
        };
}
