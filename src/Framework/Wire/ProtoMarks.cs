namespace ProtoBuf;

/// A record that travels or is stored as protocol buffers.
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ProtoContractAttribute : Attribute;

/// The property's field number: part of the wire form, never used again for anything else.
[AttributeUsage(AttributeTargets.Property)]
public sealed class ProtoMemberAttribute(int tag) : Attribute
{
    public int Tag => tag;

    /// Written also when it is zero: for what begins with another value.
    public bool IsRequired { get; set; }
}
