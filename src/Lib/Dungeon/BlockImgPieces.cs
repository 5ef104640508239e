namespace Morvex.Lib;

/// The pieces held of one puzzle picture: an entry of a map from pictures to lists.
[ProtoContract]
public sealed class BlockImgPieces
{
    [ProtoMember(1)]
    public int PictureID { get; set; }

    [ProtoMember(2)]
    public List<int> Pieces { get; set; } = [];
}
