namespace Morvex;

/// <summary>Shows what the player has and what something costs: green if it is enough, else with the first number in red.</summary>
static class CostText
{
    public static void Show(Text text, long held, long needed) => Show(text, $"{held:n0}", $"{needed:n0}", held >= needed);

    /// <summary>Shows only the price if the player has enough coins, because that may be a very long number.</summary>
    public static void ShowCoins(Text text, long needed)
    {
        if (Me.Coin >= needed)
            (text.Value, text.Color) = ($"{needed:n0}", SystemUIHelper.ColorGreen);
        else
            Show(text, $"{Me.Coin:n0}", $"{needed:n0}", enough: false);
    }

    /// <summary>Shortens the numbers to thousands and millions.</summary>
    public static void ShowShort(Text text, long held, long needed) => Show(text, Digits.Short(held), Digits.Short(needed), held >= needed);

    /// <summary>Shows the needed tools with their picture and name, or hides all of it if none are needed.</summary>
    public static void ShowTools(Text text, Image icon, Text name, UpgradeToolType type, int needed)
    {
        icon.Object.Parent!.Active = needed > 0;
        if (IconPath.UpgradeToolIcon(type) is { Length: > 0 } picture)
            SystemUIHelper.UpdateSpriteAsync(icon, picture);
        name.Value = MultiStringHelper.SpecUpGradeItemName((int)type) ?? "";
        Show(text, Me.GetUpgradeToolCount(type), needed);
    }

    static void Show(Text text, string held, string needed, bool enough) =>
        (text.Value, text.Color) = enough
            ? ($"{held}/{needed}", SystemUIHelper.ColorGreen)
            : ($"<color=#FF6464FF>{held}</color>/{needed}", SystemUIHelper.defaultColor);
}
