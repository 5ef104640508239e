/*
 * Sells flames for gems and spends them to light guardians, both only during VIP. Light works out
 * the new end, replaces the guardian's entry, sends the VIP state and reports a GuardianLit, whose
 * flames count towards an achievement.
 */
namespace Morvex.Realm;

/// <summary>Flames were spent on a guardian.</summary>
public sealed record GuardianLit(int Flames) : Deed;

/// <summary>VIP's guardians, and the flames that light them.</summary>
sealed class GuardianArea : Area
{
    public GuardianArea(GameServer server)
        : base(server)
    {
        On(NetMessages.CostBuyFire, BuyFlames);
        Uses(GamerCommandType.Add_VipGuard_Days, Light);
        Counts<GuardianLit>(AchieveIDs.FireCostCount, lit => lit.Flames);
    }

    /// <summary>
    /// The 0 stands where PurchaseArea sends the id of a card just bought.
    /// </summary>
    public override void SendLists(Player player) => player.Send(OfferMessages.BuyVipCardResult, 0, player.Vip);

    static void BuyFlames(Player player, int count)
    {
        Refusal.Unless(player.Vip.IsVip && count is > 0 and <= GlobalVar.BuyItemMaxCount);
        player.Pay(GainSource.VipFire, gems: count * ConfigCache.VipGuardianConfig.FirePrice);
        player.ChangeItem(VipState.Fire, count);
    }

    void Light(Player player, ItemSource flame, int id, int count)
    {
        var vip = player.Vip;
        Refusal.Unless(vip.IsVip && ConfigCache.VipGuardianConfig.Guardians.GetBySourceID(id) != null && vip.HasRoomFor(id, count));
        // Burning time is extended, not restarted: lit until 10 January, two flames of 7 days give
        // 24 January.
        var end = (vip.LitUntil(id) ?? Now).AddDays(flame.Command.Value * count);
        vip.Guardians.RemoveAll(guardian => guardian.GuardianID == id);
        vip.Guardians.Add(new() { GuardianID = id, EndTime = end });
        SendLists(player);
        player.Did(new GuardianLit(count));
    }
}
