namespace Morvex.Realm;

public sealed partial class Player
{
    public List<BufferInfo> Buffers => Record<List<BufferInfo>>("buffers");
    public List<TownEventInfo> TownEvents => Record<List<TownEventInfo>>("town events");

    /// <summary>When this giver's bonuses end, or now if there are none. The client shows a single time for all of them.</summary>
    public DateTime HelpedUntil(ObjectType giver, int giverId) =>
        Buffers
            .Where(held => (held.TriggerType, held.TriggerID) == (giver, giverId))
            .Select(held => held.EndTime)
            .Append(SystemClock.UtcNow)
            .Max();

    /// <summary>
    /// Extends a bonus from the time `from` by `times` its minutes. For a new target it starts at once and ends together with the giver's other bonuses.
    /// </summary>
    public void ExtendBuffer(ObjectType giver, int giverId, int target, BufferSource bonus, DateTime from, int times)
    {
        var now = SystemClock.UtcNow;
        var buffer = Buffers.Find(held =>
            (held.TriggerType, held.TriggerID, held.TargetID, held.Type) == (giver, giverId, target, bonus.Type)
        );
        buffer ??= new()
        {
            TriggerType = giver,
            TriggerID = giverId,
            TargetID = target,
            Type = bonus.Type,
        };
        if (buffer.EndTime <= now)
            buffer.BeginTime = now;
        (buffer.Value, buffer.EndTime) = (bonus.Value, from.AddMinutes((double)bonus.Minutes * times));
        // The client moves the changed bonus to the end, too.
        Buffers.Remove(buffer);
        Buffers.Add(buffer);
        Send(TownMessages.AddGamerBuffer, buffer);
    }
}
