using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>A message from the server. Its values are in one list per type, in an order fixed by the message's type. 64-bit amounts are decimal text.</summary>
[ProtoContract]
public sealed class Message
{
    byte[]? data;

    public Message() { }

    public Message(Enum type, int session = 0)
    {
        Type = Convert.ToInt32(type);
        this.session = session;
        ServerTime = (DeviceClock.Instance.UtcNow - DateTime.UnixEpoch).Ticks;
    }

    [ProtoMember(1)]
    public int Type { get; set; }

    [ProtoMember(2)]
    public int session { get; set; }

    [ProtoMember(3)]
    public List<bool> Bool { get; } = [];

    [ProtoMember(4)]
    public List<int> Int { get; } = [];

    [ProtoMember(5)]
    public List<double> Dbl { get; } = [];

    [ProtoMember(6)]
    public List<string> Str { get; } = [];

    [ProtoMember(7)]
    public List<DateTime> Dat { get; } = [];

    [ProtoMember(8)]
    public List<byte[]> Obj { get; } = [];

    [ProtoMember(9)]
    public double ServerTime { get; set; }

    public void AddBool(bool value) => Bool.Add(value);

    public void AddInt(int value) => Int.Add(value);

    public void AddInt(Enum value) => Int.Add(Convert.ToInt32(value));

    public void AddDouble(double value) => Dbl.Add(value);

    public void AddString(string? value) => Str.Add(value ?? "");

    public void AddDateTime(DateTime value) => Dat.Add(value);

    /// <summary>Encodes a record and adds it to the message. Null adds nothing.</summary>
    public void AddObj<T>(T? value)
    {
        if (value is not null)
            Obj.Add(SerializationHelper.Serialize(value));
    }

    /// <summary>Returns the encoded message. It is cached, so that a message to many players is encoded only once.</summary>
    public byte[] GetData(bool forceUpdate = false)
    {
        SetData(forceUpdate);
        return data!;
    }

    public void SetData(bool forceUpdate = false)
    {
        if (data == null || forceUpdate)
            data = SerializationHelper.Serialize(this);
    }
}

/// <summary>The body of a frame from the server: messages in order, each encoded on its own.</summary>
[ProtoContract]
public sealed class MessageBatch
{
    [ProtoMember(1)]
    public List<byte[]> Messages { get; } = [];
}
