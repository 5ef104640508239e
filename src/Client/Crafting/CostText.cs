namespace Morvex;

/// What the player has against what something takes: green when it is enough, else the first number red.
static class CostText
{
    public static void Show(Text text, long held, long needed) => Show(text, $"{held:n0}", $"{needed:n0}", held >= needed);

    /// Who has enough coins sees only the price: his purse may be a very long number.
    public static void ShowCoins(Text text, long needed)
    {
        if (Me.Coin >= needed)
            (text.Value, text.Color) = ($"{needed:n0}", SystemUIHelper.ColorGreen);
        else
            Show(text, $"{Me.Coin:n0}", $"{needed:n0}", enough: false);
    }

    /// In thousands and millions.
    public static void ShowShort(Text text, long held, long needed) => Show(text, Digits.Short(held), Digits.Short(needed), held >= needed);

    /// With the tool's picture and name. All of it is hidden when no tool is needed.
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
