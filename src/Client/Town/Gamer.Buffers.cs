namespace Morvex;

/// Bonuses for a time. What they amount to stands in PlayerBuffers.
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

    /// A bonus from the same giver to the same receiver takes the old one's place.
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

    /// Plans the news that a building's bonus has ended; only its first counts.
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
