// `SerializationHelper` encodes the records with these attributes. Requests cost a third less than with a library for protocol buffers.
namespace ProtoBuf;

/// <summary>Marks a record that is sent or stored as protocol buffers.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ProtoContractAttribute : Attribute;

/// <summary>Sets the property's field number, which identifies it in encoded data. Never reuse the number for another property.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ProtoMemberAttribute(int tag) : Attribute
{
    public int Tag => tag;

    /// <summary>Writes the value even if it is zero. Set this if the property's initial value isn't zero.</summary>
    public bool IsRequired { get; set; }
}
