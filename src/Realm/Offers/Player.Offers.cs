/*
 * Holds the VIP state that ProlongVip extends and GuardianArea changes.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public VipState Vip => Record<VipState>("vip");
}
