namespace Morvex.Lib;

/// <summary>A kind of equipment: its id and quality.</summary>
[ProtoContract]
public record struct EquipmentKey([property: ProtoMember(1)] int DataID, [property: ProtoMember(2)] Quality eQuality);

/// <summary>How much a hero or a customer likes a type of equipment.</summary>
public class EquipmentHobbySourceEntity : ISourceEntity
{
    public EquipmentType Equipment { get; set; }
    public EquipmentHobbyType Hobby { get; set; }

    public string Serialize() => $"{(int)Equipment}${(int)Hobby}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        Equipment = (EquipmentType)text.Int(0);
        Hobby = (EquipmentHobbyType)text.Int(1);
    }
}
