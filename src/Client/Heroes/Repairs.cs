namespace Morvex;

/// <summary>Repairs broken equipment, or gives it up.</summary>
static class Repairs
{
    /// <summary>Pays for repairs. If coins are missing, returns false and offers coins for gems; `again` runs once the player has bought them.</summary>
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

    /// <summary>Warns that these pieces will be lost. Names them all, because a quest's result shows only one per hero.</summary>
    public static void WarnOfLoss(List<EquipmentInfo> pieces, Action leave) =>
        SystemUIHelper.CreateWarning(
            Words("QuestEquipBrokenWarning"),
            MultiStringHelper.Format(
                "QuestEquipBroken2",
                string.Join(Words("List_Comma"), pieces.Select(piece => MultiStringHelper.EquipName(piece.DataID)))
            ),
            true,
            null,
            leave,
            Words("Menu_Cancel"),
            Words("Menu_questconfirmexit"),
            WindowWarning.AboutLoss
        );

    /// <summary>Asks the server to destroy the pieces. They stay in the player's list until it has.</summary>
    public static void GiveUp(List<EquipmentInfo> pieces) => Netware.Instance.RequestDestroyBrokenEquipt(pieces);
}
