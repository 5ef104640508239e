/*
 * Lists broken equipment with a repair price per row and in total. Both entry points lead to one
 * private opener, which fills the window from its own list of pieces. A row pays for its piece and
 * then calls Remove, while TotalFix asks once and pays for the whole list; both pay through
 * Repairs.Pay. UpdateShow redraws after each change and closes the window when the list runs
 * empty. The specopen flag decides whether leaving needs a confirmation that gives up the
 * remaining pieces.
 */
namespace Morvex;

/// <summary>Broken pieces with what their repair costs. After a login it stays until each is repaired or given up.</summary>
public sealed class PanelFix : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/PanelFix.prefab";

    public CellFix TmpCell;
    public Text CostValue;
    public SceneObject FixAllObj;

    readonly List<CellFix> CellList = [];
    List<EquipmentInfo> Currentdatas = [];
    bool specopen;

    public static PanelFix? Instance => UIManager.TryGetWindow<PanelFix>();

    /// <summary>
    /// Summed anew at each read, so the total follows the list after a row is removed.
    /// </summary>
    int costcount => Currentdatas.Sum(piece => piece.RepairPrice());

    public static void Open(List<EquipmentInfo> pieces, bool autoshowconfirm) => Open(pieces, special: false, autoshowconfirm);

    public static void SpecOpen(List<EquipmentInfo> pieces) => Open(pieces, special: true, confirm: false);

    static void Open(List<EquipmentInfo> pieces, bool special, bool confirm) =>
        UIManager.Instance?.OpenModalWindow<PanelFix>(PrefabFile, root =>
        {
            // The list is copied, so removing repaired pieces here leaves the caller's list as it
            // was.
            var window = root.Get<PanelFix>()!;
            (window.specopen, window.Currentdatas) = (special, [.. pieces]);
            window.UpdateShow();
            if (confirm)
                window.TotalFix();
        });

    /// <summary>Shows the pieces that are still broken from last time. Returns false if there are none.</summary>
    public static bool CheckBrokenEquips()
    {
        List<EquipmentInfo> broken = [.. Me.OwnEquipments.Where(piece => piece.Broken)];
        if (broken.Count > 0)
            SpecOpen(broken);
        return broken.Count > 0;
    }

    void UpdateShow()
    {
        // The button for repairing all shows from two pieces up; a single piece has its row's own
        // repair.
        SystemUIHelper.FillCells(Currentdatas, CellList, TmpCell, (row, piece) => row.InitIt(piece));
        (CostValue.Value, FixAllObj.Active) = (Digits.Short(costcount), Currentdatas.Count > 1);
        if (Currentdatas.Count == 0)
            Close();
    }

    public void Remove(EquipmentInfo piece)
    {
        Currentdatas.RemoveAll(other => other.Key == piece.Key && other.EquippedHeroID == piece.EquippedHeroID);
        UpdateShow();
    }

    public void TotalFix() => SystemUIHelper.CreateCostCoinConfirm(costcount, Words("CostCurrencyFixEquipment"), null, DoFix);

    void DoFix()
    {
        // If coins are missing, the window stays open and the confirmation comes up again after
        // the purchase.
        if (Repairs.Pay(Currentdatas, again: TotalFix))
            Close();
    }

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        if (!specopen)
            Close();
        else
            Repairs.WarnOfLoss(Currentdatas, () =>
            {
                Close();
                Repairs.GiveUp(Currentdatas);
            });
    }

    static void Close() => UIManager.TryCloseWindow<PanelFix>();
}

public sealed class CellFix : Component
{
    public HeroHead HeroIcon;
    public EquipmentTile Tile;
    public Text EquipName,
        CostValue;

    EquipmentInfo piece;

    public void InitIt(EquipmentInfo broken)
    {
        piece = broken;
        HeroIcon.Object.Active = piece.HaveEquipped;
        if (piece.HaveEquipped)
            HeroIcon.Show(piece.EquippedHeroID);
        Tile.Show(piece.Key);
        (EquipName.Value, CostValue.Value) = (MultiStringHelper.EquipName(piece.DataID), $"{piece.RepairPrice():N0}");
    }

    public void FixIt()
    {
        // The piece is held in a local, because InitIt can give this row another one while the
        // confirmation is open.
        var asked = piece;
        SystemUIHelper.CreateCostCoinConfirm(asked.RepairPrice(), Words("CostCurrencyFixEquipment"), null, Pay);

        void Pay()
        {
            // Looks the piece up again, since it may be gone or repaired by the time the player
            // confirms. A retry after buying coins passes the same check.
            if (Me.GetEquipByUID(asked.UID) is { Broken: true } && Repairs.Pay([asked], again: Pay))
                PanelFix.Instance?.Remove(asked);
        }
    }
}
