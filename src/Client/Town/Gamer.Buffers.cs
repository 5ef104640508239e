namespace Morvex;

/// <summary>The player's temporary bonuses. <see cref="PlayerBuffers"/> adds up their effects.</summary>
public sealed partial class Gamer
{
    List<BufferInfo> _buffers = [];
    readonly List<TickInfo> bufferTicks = [];

    public IReadOnlyList<BufferInfo> OwnBuffers => _buffers;

    public void InitBuffer(List<BufferInfo> buffers)
    {
        _buffers = buffers;
        CheckBufferticks();
    }

    /// <summary>Adds a bonus, replacing one of the same type from the same source for the same target.</summary>
    public void AddBuffer(BufferInfo buffer)
    {
        RemoveBuffer(buffer.TriggerType, buffer.TriggerID, buffer.TargetID, buffer.Type);
        _buffers.Add(buffer);
        CheckBufferticks();
    }

    public void RemoveBuffer(ObjectType trigger, int triggerID, int targetID, BufferType type)
    {
        _buffers.RemoveAll(held =>
            held.TriggerType == trigger && held.TriggerID == triggerID && held.TargetID == targetID && held.Type == type
        );
        CheckBufferticks();
    }

    /// <summary>Schedules the event that announces the end of a building's bonus, once for each building.</summary>
    void CheckBufferticks()
    {
        StopBuildingTicks();
        var (now, seen) = (SystemClock.UtcNow, new HashSet<int>());
        foreach (var buffer in _buffers)
        {
            if (buffer.TriggerType != ObjectType.Building || buffer.EndTime <= now || !seen.Add(buffer.TriggerID))
                continue;
            GameLogType? end = buffer.Type switch
            {
                BufferType.SetHeroTradeBonus => GameLogType.BuildingTradeBufferStateEnd,
                BufferType.IncreCraftPoint => GameLogType.CraftBufferStateEnd,
                BufferType.IncreHeroPower => GameLogType.HeroPowerBufferStateEnd,
                _ => null,
            };
            if (end is { } news)
                bufferTicks.Add(Ticks.Instance.Add(buffer.EndTime, () => ClientNotifier.Instance.NotifyAll(news, new(buffer.TriggerID))));
        }
    }

    public void StopBuildingTicks()
    {
        foreach (var tick in bufferTicks)
            Ticks.Instance.Remove(tick);
        bufferTicks.Clear();
    }
}
