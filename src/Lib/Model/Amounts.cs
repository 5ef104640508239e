namespace Morvex.Lib;

/// <summary>An amount of one of the twelve raw materials.</summary>
[ProtoContract]
public class ResourceValueSourceEntity : ISourceEntity
{
    [ProtoMember(1)]
    public ResourceType Type { get; set; }

    [ProtoMember(2)]
    public int Value { get; set; }

    public string Serialize() => $"{(int)Type}${Value}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        Type = (ResourceType)text.Int(0);
        Value = text.Int(1);
    }
}

/// <summary>An amount of something that has an id, such as a special resource.</summary>
[ProtoContract]
public class IDValueSourceEntity : ISourceEntity
{
    [ProtoMember(1), Ref<SpecialResourceSource>]
    public int ID { get; set; }

    [ProtoMember(2)]
    public int Value { get; set; }

    public string Serialize() => $"{ID}${Value}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        ID = text.Int(0);
        Value = text.Int(1);
    }
}

/// <summary>How much of a resource a player has gained and spent in total, and has now.</summary>
[ProtoContract]
public class ResourceUsageInfo
{
    [ProtoMember(1)]
    public long IncomeCount { get; set; }

    [ProtoMember(2)]
    public long CostCount { get; set; }

    [ProtoMember(3)]
    public long CurrentCount { get; set; }
}
