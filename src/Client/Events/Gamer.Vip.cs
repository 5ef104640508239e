/*
 * Holds the VIP state, swaps it whole on a sync and then raises two guardian delegates.
 */
namespace Morvex;

/// VIP time and the guardians that it lights.
public sealed partial class Gamer
{
    public VipState Vip { get; private set; } = new();

    public void SyncVipInfo(VipState state)
    {
        // Stored before the delegates are raised, so handlers that read Vip get the new state.
        Vip = state;
        DelegateChangeVipGuardians.Raise(call => call(state.Guardians));
        DelegateOnVipGuardianChange.Raise(static call => call());
    }

    public float GetVipGuardianAcceleratePercent(EquipmentType type) => Vip.AcceleratePercent(type);
}
