namespace Morvex.Realm;

public sealed partial class Player
{
    public void ChangeEnergy(int change) => DetailData.Energy = this.EnergyAfter(change);

    /// <summary>Energy has no message of its own: it travels with the sale fever's progress.</summary>
    public void SendEnergy() =>
        Send(
            ShopMessages.UpdateExcitedProgress,
            DetailData.ExcitedProgress,
            Math.Max(1, DetailData.ExcitedProgressNow),
            DetailData.InExcitMode,
            DetailData.Energy,
            DetailData.MyHighSaleInfo,
            DetailData.ExcitedEndTime
        );
}
