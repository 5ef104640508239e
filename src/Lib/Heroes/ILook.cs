namespace Morvex.Lib;

/// A part of the keeper's or the cat's looks, or of a portrait: bought, earned by a deed, or given in some special way.
public interface ILook
{
    int CostCurrency { get; }
    int CostCoin { get; }
    GameCondition? GotCondition { get; }
    bool GotFromSpecial { get; }
    bool hideItem { get; }
    bool CanBuy { get; }

    bool Suits(bool male);
}

public static class Looks
{
    public static bool IsEarned(this ILook look) => look.GotCondition is { Type: not GameConditionType.None };

    /// Whether a look of the desk is on offer to the player, and has a price.
    public static bool MayBuy(this IPlayerState player, ReceptionDeskSource look) =>
        look is { IsValid: true, IsSpecialLocked: false }
        && look.CoinPrice + look.CurrenyPrice > 0
        && player.CheckUnlockSource(look.Unlock);
}
