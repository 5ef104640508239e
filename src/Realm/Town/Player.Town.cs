using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    public List<BufferInfo> Buffers => Record<List<BufferInfo>>("buffers");
    public List<TownEventInfo> TownEvents => Record<List<TownEventInfo>>("town events");

    /// Starts a bonus for so many times its minutes, or adds them to the one that runs.
    public void ExtendBuffer(ObjectType giver, int giverId, int target, BufferSource bonus, int times)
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
            buffer.BeginTime = buffer.EndTime = now;
        (buffer.Value, buffer.EndTime) = (bonus.Value, buffer.EndTime.AddMinutes((double)bonus.Minutes * times));
        // The client puts what has changed last.
        Buffers.Remove(buffer);
        Buffers.Add(buffer);
        Send(TownMessages.AddGamerBuffer, buffer);
    }
}
