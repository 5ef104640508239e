namespace Morvex.Lib;

/// <summary>An owned part of the shopkeeper's or the cat's looks.</summary>
[ProtoContract]
public class AvatarInfo
{
    AvatarSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(3)]
    public bool Selected { get; set; }

    [ProtoMember(4)]
    public int SelectedColor { get; set; }

    public AvatarSource? Source => source ??= ConfigCache.AvatarSourceArray.GetBySourceID(DataID);
}
