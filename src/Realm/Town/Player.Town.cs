namespace Morvex.Realm;

public sealed partial class Player
{
    public List<BufferInfo> Buffers => Record<List<BufferInfo>>("buffers");
    public List<TownEventInfo> TownEvents => Record<List<TownEventInfo>>("town events");

    /// Until when a giver's bonuses run; now if none does. The client shows one time for all of them.
    public DateTime HelpedUntil(ObjectType giver, int giverId) =>
        Buffers
            .Where(held => (held.TriggerType, held.TriggerID) == (giver, giverId))
            .Select(held => held.EndTime)
            .Append(SystemClock.UtcNow)
            .Max();

    /// Lets a bonus run for so many times its minutes from then on. Whoever is helped only now joins those whom the giver helps already.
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
        // The client puts what has changed last.
        Buffers.Remove(buffer);
        Buffers.Add(buffer);
        Send(TownMessages.AddGamerBuffer, buffer);
    }
}
