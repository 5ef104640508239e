namespace Morvex.Realm;

public sealed partial class Player
{
    public void ChangeEnergy(int change) => DetailData.Energy = this.EnergyAfter(change);

    /// <summary>Sends the player's energy. It has no message of its own, but is sent with the sale fever's progress.</summary>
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
