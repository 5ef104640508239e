namespace Morvex.Lib;

/// <summary>The pieces that a player has of one puzzle picture. Serialized like a dictionary entry with the picture as its key.</summary>
[ProtoContract]
public sealed class BlockImgPieces
{
    [ProtoMember(1)]
    public int PictureID { get; set; }

    [ProtoMember(2)]
    public List<int> Pieces { get; set; } = [];
}
