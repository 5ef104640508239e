namespace ProtoBuf;

/// <summary>A record that travels or is stored as protocol buffers.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ProtoContractAttribute : Attribute;

/// <summary>The property's field number: part of the wire form, never used again for anything else.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ProtoMemberAttribute(int tag) : Attribute
{
    public int Tag => tag;

    /// <summary>Writes the value even if it is zero. Set this if the property's initial value isn't zero.</summary>
    public bool IsRequired { get; set; }
}
