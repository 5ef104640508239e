namespace Morvex.Lib;

/// <summary>The names that the tables use for the effects of a cell's environment.</summary>
public static class CellEffect
{
    public const string None = "none",
        Lair = "lair",
        Heal = "free_hp",
        Hurt = "lost_hp",
        LoseFood = "lost_mp",
        SellHp = "cost_hp",
        SellFood = "cost_mp",
        SellBoth = "cost_hp_mp",
        Strengthen = "free_buff_power_round",
        Weaken = "debuff_power_round",
        Slow = "more_mp_move",
        HurtAndSlow = "lost_hp_more_mp_move",
        GoBack = "go_back",
        Hold = "cannot_move",
        Flag = "flag_point";
}

/// <summary>The names that the tables use for the events on a cell.</summary>
public static class CellEvent
{
    public const string Door = "door",
        Coins = "get_secretcoin",
        Box = "get_eventbox",
        WhichHero = "which_hero_model",
        WhichWorker = "which_worker_model",
        WhichSkin = "which_hero_nickname",
        WhichNotSkin = "which_not_hero_nickname",
        Liked = "equip_like",
        Dearest = "equip_price",
        DearestPile = "equip_group_price",
        Strongest = "equip_atk",
        Craft = "worker_craft",
        NotCraft = "not_worker_craft";

    /// <summary>The events that are quizzes. Keep the order, because the text keys of their titles contain the index.</summary>
    public static readonly string[] Quizzes =
    [
        WhichHero,
        WhichWorker,
        WhichSkin,
        WhichNotSkin,
        Liked,
        Dearest,
        Strongest,
        Craft,
        NotCraft,
        DearestPile,
    ];
}

/// <summary>How a monster was defeated. The numbers are part of the protocol.</summary>
public enum Victory
{
    None,
    Narrow,
    Complete,
    Rolling,
}

public enum EndSecretGameReason
{
    PlayerQuit,
    PlayerDead,
    GameOvertime,
}

/// <summary>HP and food that a cell sells, and their price in gems.</summary>
public readonly record struct CellOffer(int Gems, int HpPercent, int Food);
