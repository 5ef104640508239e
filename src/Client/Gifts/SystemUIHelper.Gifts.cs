namespace Morvex;

public static partial class SystemUIHelper
{
    /// Asks whether gems shall be spent, and goes on if the player agrees and has them. The server takes them.
    public static void AskForGems(int price, string question, Action agreed, Action<UseGemConfirm>? onloaded = null) =>
        CreateCostGemConfirm(price, question, null, () => WithGems(price, agreed), onloaded);

    public static void WithGems(int price, Action act)
    {
        if (Me.MoneyEnough(0, price))
            act();
        else
            CreateWarning_NoCurrency();
    }
}
