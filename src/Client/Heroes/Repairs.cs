namespace Morvex;

/// What becomes of broken pieces.
static class Repairs
{
    /// False when coins are missing: they are offered for gems, and then `again` runs.
    public static bool Pay(List<EquipmentInfo> pieces, Action again)
    {
        if (!Me.PayCoins(pieces.Sum(piece => piece.RepairPrice()), GainSource.FixBrokenEquipment, again))
            return false;
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
        foreach (var piece in pieces)
        {
            // a result carries copies of the player's pieces
            Me.GetEquipByUID(piece.UID)?.Broken = false;
            Netware.Instance.RequestFixEquipment(piece);
            WindowQuestAccount.GetInstance()?.FixedOutside(piece);
        }
        return true;
    }

    public static void WarnOfLoss(Action leave) =>
        SystemUIHelper.CreateWarning(
            Words("QuestEquipBrokenWarning"),
            Words("QuestEquipBroken2"),
            true,
            null,
            leave,
            Words("Menu_Cancel"),
            Words("Menu_questconfirmexit"),
            WindowWarning.AboutLoss
        );

    /// They leave the player's list when the server says so.
    public static void GiveUp(List<EquipmentInfo> pieces) => Netware.Instance.RequestDestroyBrokenEquipt(pieces);
}
