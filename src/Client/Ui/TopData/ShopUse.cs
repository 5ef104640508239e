namespace Morvex;

/// <summary>Current value and limit of the shop's energy or storage. Both properties are null before the first login.</summary>
public readonly record struct ShopUse(int Now, int Cap)
{
    public static ShopUse? Energy =>
        Gamer.Maybe is { } gamer
            ? new(GameCalculator.getCurrentShopEnergy(gamer.DetailData), GameCalculator.getCurrentShopMaxEnergy(gamer.OwnDecorations))
            : null;

    public static ShopUse? Storage =>
        Gamer.Maybe is { } gamer
            ? new(GameCalculator.getCurrentShopInventory(gamer.OwnEquipments), GameCalculator.getCurrentShopMaxInventory(gamer.DetailData))
            : null;

    public bool Full => Now >= Cap;

    /// <summary>How much of the limit is used, where 1 is full. 0 if the limit is 0.</summary>
    public float Share => Cap > 0 ? (float)Now / Cap : 0;

    public void Write(Text now, Text cap) => (now.Value, cap.Value) = ($"{Now}", $"{Cap}");

    public override string ToString() => $"{Now}/{Cap}";
}
