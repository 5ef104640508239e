namespace Morvex;

/// Energy, which bargaining earns and costs.
public sealed partial class Gamer
{
    /// What the placed decorations hold.
    public int EnergyLimit => GameCalculator.getCurrentShopMaxEnergy(myDecorations);

    /// Spends what must be there. False, and nothing happened, when there is too little.
    public bool TryChangeEnergy(int delta)
    {
        if (DetailData.Energy + delta < 0)
            return false;
        EnergyChange(delta);
        return true;
    }

    public void EnergyChange(int delta)
    {
        int before = DetailData.Energy;
        DetailData.Energy = this.EnergyAfter(delta);
        if (DetailData.Energy != before)
            ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
    }

    public bool IsBuildingTradeBufferState => this.GetHeroOrderAndTradeBonus() > 0;
}
