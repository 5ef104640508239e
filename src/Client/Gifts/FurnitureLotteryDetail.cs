/*
 * Opens a window that lists the prizes of one pool and marks those the player owns. Open loads the
 * window and hands the pool to InitMe, which fills one of two layouts: a plain list for the
 * general pool, or a suite with its progress for the others.
 */
namespace Morvex;

/// <summary>All prizes of a pool, and how much of its suite the player has.</summary>
public sealed class FurnitureLotteryDetail : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PanelLotteryDeatail.prefab";

    public SceneObject TypeSuite,
        TypeOther,
        TotalDescPtView,
        TotalDescPtView_Flag;
    public Image SuiteIcon,
        SuiteDetailBG;
    public Text NiudanName,
        TotalDescPtView_Value,
        CollectText;
    public CellGameCommand TMPSuite,
        TMPOther;

    /// <summary>
    /// Each layout keeps its own list, because its cells are made from a different template.
    /// </summary>
    readonly List<CellGameCommand> SuiteLists = [],
        OtherLists = [];

    /// <summary>
    /// Closes a window that is still open first, so that the new one starts with the given pool.
    /// </summary>
    public static void Open(FurnitureLotterySource pool)
    {
        Close();
        UIManager.Instance?.OpenWindow<FurnitureLotteryDetail>(PrefabFile, made => made.Get<FurnitureLotteryDetail>()!.InitMe(pool));
    }

    public static void Close() => UIManager.TryCloseWindow<FurnitureLotteryDetail>();

    public void CloseMe() => Close();

    public void InitMe(FurnitureLotterySource pool)
    {
        bool general = pool.Type == LotteryType.General;
        (TypeSuite.Active, TypeOther.Active, NiudanName.Value) = (!general, general, MultiStringHelper.LotteryTypeName(pool.SourceID));
        SystemUIHelper.FillCells(pool.Itemlist, general ? OtherLists : SuiteLists, general ? TMPOther : TMPSuite, static (cell, prize) =>
        {
            cell.UpdateShow(new(GamerCommandType.Add_Decoration_Count, prize.FurnitureID, 1));
            cell.SetGotFlagShow(Owns(prize));
        });
        if (!general)
            ShowSuite(pool);
    }

    /// <summary>
    /// One piece is enough, so further copies of a prize don't raise the progress.
    /// </summary>
    static bool Owns(FurnitureLotterySourceEntity prize) => Me.getDecorationInfos(prize.FurnitureID).Any();

    void ShowSuite(FurnitureLotterySource pool)
    {
        SystemUIHelper.UpdateSpriteAsync(SuiteIcon, IconPath.FurnitureSuit(pool.SuiteID));
        SystemUIHelper.UpdateSpriteAsync(SuiteDetailBG, IconPath.FurnitureSuitPreview(pool.SuiteID));
        var suite = ConfigCache.DecorationGroupSourceArray.GetBySourceID(pool.SuiteID);
        int prizes = pool.Itemlist.Length,
            owned = pool.Itemlist.Count(Owns);
        // A mismatch is only logged; the progress below goes by the pool's own list.
        if (suite != null && suite.DecorationIDs.Length != prizes)
            Log.Info("Error!!!!!!!!  groupsource.DecorationIDs.Length != _source.Itemlist.Length");
        // Without a suite in the table the comparison with null is false, which hides the bonus.
        TotalDescPtView.Active = suite?.TotalDecoration > 0;
        TotalDescPtView_Value.Value = $"+{suite?.TotalDecoration}";
        TotalDescPtView_Flag.Active = owned >= prizes;
        // Whole percent, rounded down: 7 of 8 prizes give 87, so 100 appears only with the full
        // list. An empty pool gives 0 instead of a division by zero.
        CollectText.Value = MultiStringHelper.Format("CollectDg", prizes == 0 ? 0 : owned * 100 / prizes);
    }
}
