/*
 * Sells looks and puts them on. Outfit parts and portraits share the checks and payment in Buy,
 * but each kind keeps its own list of what is owned. One part can be selected per PartIndex, and a
 * portrait combines a border with a centre. Desks have a single request that buys the desk if
 * necessary and then uses it.
 */
namespace Morvex.Realm;

/// <summary>The keeper or the cat has put something on.</summary>
public sealed record Dressed : Deed;

/// <summary>
/// Buys and applies looks for the keeper, the cat, the portrait and the reception desk. The client waits for each answer, and deducts nothing itself.
/// </summary>
sealed class LooksArea : Area
{
    public LooksArea(GameServer server)
        : base(server)
    {
        On(HeroMessages.BuyAvatar, (player, parts) => BuyParts(player, [.. parts.Values]));
        On(HeroMessages.UpdateAvatar, WearParts);
        On(HeroMessages.BuyAvatarIcon, BuyPortrait);
        On(HeroMessages.UpdateAvatarIcon, WearPortrait);
        On(ShopMessages.ChangeReceptionDeskView, ChooseDesk);
        Counts<Dressed>(TaskType.DoAvatarOnce);
    }

    /// <summary>
    /// The caller determines whether the look is owned, because parts and portraits are recorded in
    /// different places. All checks come before the payment.
    /// </summary>
    static void Buy(Player player, ILook look, bool owned, GainSource reason)
    {
        Refusal.Unless(!owned, ErrorType.HasOwn);
        Refusal.Unless(look is { CanBuy: true, hideItem: false } && look.Suits(player.Role.IsMale));
        player.Pay(reason, look.CostCoin, look.CostCurrency);
    }

    // ---- keeper and cat

    static AvatarInfo? Owned(Player player, int id) => player.DetailData.AvatarInfos.Find(part => part.DataID == id);

    /// <summary>Buys several parts of an outfit and puts them on: all of them or none.</summary>
    static void BuyParts(Player player, List<int> ids)
    {
        // Set up first, so that every refusal below, including an empty request, is answered with
        // its reason.
        player.IfRefused(why => player.Send(HeroMessages.BuyAvatarResult, false, [], why));
        Refusal.Unless(ids.Count > 0, ErrorType.InvalidSourceID);
        // These same objects go into the player's list, so the answer shows Selected as Wear has
        // left it. If two bought parts share a PartIndex, only the later one is selected.
        var bought = ids.ConvertAll(id => new AvatarInfo { DataID = id });
        foreach (var part in bought)
        {
            Buy(
                player,
                part.Source ?? throw new Refusal(ErrorType.InvalidSourceID),
                Owned(player, part.DataID) != null,
                GainSource.BuyAvatar
            );
            // Added before the next round, so an id that is listed twice is refused with HasOwn
            // the second time. Wear needs it in the list as well, because it selects only what it
            // finds there.
            player.DetailData.AvatarInfos.Add(part);
            Wear(player, part);
        }
        player.Send(HeroMessages.BuyAvatarResult, true, bought, ErrorType.NoError);
        player.Did(new Dressed());
    }

    /// <summary>Applies pairs of part and colour. The colour is ignored, because there is only one.</summary>
    static void WearParts(Player player, string pairs)
    {
        player.IfRefusedCorrect(() => SendWorn(player));
        foreach (string pair in pairs.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            // The text "12,3;40,1" puts on parts 12 and 40. An id that isn't a number is treated
            // like a part that the player doesn't own, and refused.
            var part = int.TryParse(pair.Split(',')[0], out int id) ? Owned(player, id) : null;
            Refusal.Unless(part?.Source?.Suits(player.Role.IsMale) == true, ErrorType.NotExist);
            Wear(player, part!);
        }
        SendWorn(player);
        // An empty request changes nothing. It is answered with what is worn, but doesn't count as
        // dressing.
        if (pairs != "")
            player.Did(new Dressed());
    }

    static void Wear(Player player, AvatarInfo part)
    {
        // Selects the part and deselects all others with the same PartIndex in one pass, which
        // keeps one selection per index.
        foreach (var other in player.DetailData.AvatarInfos.Where(other => other.Source?.PartIndex == part.Source!.PartIndex))
            other.Selected = other == part;
    }

    static void SendWorn(Player player) =>
        player.Send(
            HeroMessages.UpdateSelectingAvatar,
            [.. player.DetailData.AvatarInfos.Where(part => part.Selected).Select(part => part.DataID)]
        );

    // ---- the portrait

    static AvatarIconSource Portrait(int id) =>
        ConfigCache.AvatarIconSourceArray.GetBySourceID(id) ?? throw new Refusal(ErrorType.InvalidSourceID);

    static void BuyPortrait(Player player, int id)
    {
        // This answer has no room for a reason, so the client learns only that the purchase of
        // this id failed.
        player.IfRefused(_ => player.Send(HeroMessages.BuyAvatarIconResult, false, id));
        Buy(player, Portrait(id), player.DetailData.OwnAvatarIcons.Contains(id), GainSource.BuyAvatarIcon);
        player.DetailData.OwnAvatarIcons.Add(id);
        Wear(player, Portrait(id));
        player.Send(HeroMessages.BuyAvatarIconResult, true, id);
    }

    static void WearPortrait(Player player, int id)
    {
        var detail = player.DetailData;
        Refusal.Unless(detail.OwnAvatarIcons.Contains(id), ErrorType.NotExist);
        Wear(player, Portrait(id));
        player.Send(HeroMessages.UpdateSelectingAvatarIcon, detail.SelectingAvatarIconBorderID, detail.SelectingAvatarIconCenterID);
    }

    static void Wear(Player player, AvatarIconSource icon)
    {
        var detail = player.DetailData;
        // Any type other than Center counts as a border. Setting one half leaves the other as it
        // was.
        if (icon.Type == AvatarIconType.Center)
            detail.SelectingAvatarIconCenterID = icon.SourceID;
        else
            detail.SelectingAvatarIconBorderID = icon.SourceID;
        player.CopyPortrait();
    }

    // ---- the desk

    static void ChooseDesk(Player player, int id)
    {
        var look = ConfigCache.ReceptionDeskSourceArray.GetBySourceID(id) ?? throw new Refusal(ErrorType.InvalidSourceID);
        // An owned desk is only switched to, without payment or checks of its price.
        bool buying = !player.DeskLooks.Owned.Contains(id);
        if (buying)
        {
            Refusal.Unless(player.MayBuy(look));
            // The coin price takes precedence: 300 coins and 5 gems costs 300 coins, while 0 coins
            // and 5 gems costs 5 gems.
            player.Pay(GainSource.BuyReceptionDesk, look.CoinPrice, look.CoinPrice > 0 ? 0 : look.CurrenyPrice);
            player.DeskLooks.Owned.Add(id);
        }
        player.DeskLooks.Worn = id;
        // The last value is the id of a desk bought just now, or 0 if the player already owned it.
        player.Send(ShopMessages.UpdateReceptionDescView, player.DeskLooks.Owned, id, buying ? id : 0);
        player.SendDecorationPoints();
    }
}
