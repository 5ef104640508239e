namespace Morvex;

/// <summary>Energy, which bargaining earns and costs.</summary>
public sealed partial class Gamer
{
    /// <summary>Most energy that the shop can hold. Depends on the placed decorations.</summary>
    public int EnergyLimit => GameCalculator.getCurrentShopMaxEnergy(myDecorations);

    /// <summary>Changes the energy by delta. Returns false, and changes nothing, if there is too little.</summary>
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
