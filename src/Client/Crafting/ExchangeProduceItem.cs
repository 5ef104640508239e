namespace Morvex;

/// Offers a missing material, or shop energy, for gems.
[NotBuilt]
public sealed class ExchangeProduceItem : Component
{
    public static void Open(int cost, string iconPath, int count, Action? LeftAct, Action? RightAct, Action<ExchangeProduceItem>? onloaded = null) => NotBuilt.Tell<ExchangeProduceItem>();

    /// Says that energy is missing.
    public void ShowNoZan() { }
}
