using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    public VipState Vip => Record<VipState>("vip");
    public List<BlockImgPieces> BlockImgs => Record<List<BlockImgPieces>>("puzzle pictures");
}
