namespace Morvex.Lib;

/// <summary>A part of the keeper's or the cat's looks, or of a portrait: bought, earned, or obtained in a special way.</summary>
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
    /// <summary>The value in gems of a look that has no gem price.</summary>
    const int UsualGems = 60;

    /// <summary>
    /// The reward that the player actually gets. A look that the player already owns becomes its value in gems, with the look's type as the target.
    /// </summary>
    public static GamerCommand Due(this IPlayerState player, GamerCommand reward) =>
        GemsFor(reward) is { } gems && player.HasOwnContent(reward) ? new(GamerCommandType.Add_Currency, (int)reward.Type, gems) : reward;

    public static bool StandsForALook(this GamerCommand reward) => reward is { Type: GamerCommandType.Add_Currency, Target: > 0 };

    static int? GemsFor(GamerCommand reward)
    {
        int? price = reward.Type switch
        {
            GamerCommandType.Add_Avatar => ConfigCache.AvatarSourceArray.GetBySourceID(reward.Value)?.CostCurrency,
            GamerCommandType.Add_AvatarIcon => ConfigCache.AvatarIconSourceArray.GetBySourceID(reward.Value)?.CostCurrency,
            GamerCommandType.Add_ShopAvatar => ConfigCache.ShopAvatarSourceArray.GetBySourceID(reward.Value)?.Currency,
            GamerCommandType.Add_Hero_Avatar => ConfigCache
                .HeroSourceArray.GetBySourceID(reward.Target)
                ?.GetAvatar(reward.Value)
                ?.CurrenyPrice,
            _ => null,
        };
        return price == 0 ? UsualGems : price;
    }

    public static bool IsEarned(this ILook look) => look.GotCondition is { Type: not GameConditionType.None };

    /// <summary>Whether the player can buy a look of the reception desk.</summary>
    public static bool MayBuy(this IPlayerState player, ReceptionDeskSource look) =>
        look is { IsValid: true, IsSpecialLocked: false }
        && look.CoinPrice + look.CurrenyPrice > 0
        && player.CheckUnlockSource(look.Unlock);
}
