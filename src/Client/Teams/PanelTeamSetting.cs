/*
 * Lists the preset line-ups the player owns and sells further slots. Open sorts the heroes, then
 * sets the window's mode before the first UpdateShow, which rebuilds the cells and the buy row
 * from the current slot count. A purchase goes from the buy button through a confirmation to a
 * server request, and the next redraw ends the wait for it. A cell's use button comes back through
 * UseTeamClick, which fills the open team windows and closes the list.
 */
namespace Morvex;

/// <summary>The player's presets: line-ups that one press puts into a team window.</summary>
public sealed class PanelTeamSetting : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelTeamSetting/PanelTeamSetting.prefab";

    public TeamListCell Celltmp;
    public SceneObject BuyMoreObj;
    public Text BuyMoreObj_Costval,
        BuyMoreObj_Slotval;

    readonly List<TeamListCell> CellList = [];
    readonly AwaitedAnswer waiting_buyrsl = new();
    bool isForUse;

    static int Owned => Me.BriefData.TeamSettingSlotCount;
    static int Most => ConfigCache.PlayerConfig.TeamSettingSlotMax;
    /// <summary>
    /// The price row for the slot after the last owned one: with 3 owned, the row whose SlotCount
    /// is 4. Null at the maximum or without such a row, which hides the buy row and blocks the
    /// purchase.
    /// </summary>
    static TeamSlotPriceSource? NextSlot =>
        Owned >= Most ? null : Array.Find(ConfigCache.TeamSlotPriceSourceArray, row => row.SlotCount == Owned + 1);

    public static PanelTeamSetting? GetInstance() => UIManager.TryGetWindow<PanelTeamSetting>();

    /// <summary>Opens the list of presets. With `forUse`, the player can put one into the open team window.</summary>
    public static void Open(bool forUse)
    {
        Me.SortHero();
        UIManager.Instance?.OpenWindow<PanelTeamSetting>(PrefabFile, root =>
        {
            var window = root.Get<PanelTeamSetting>()!;
            window.isForUse = forUse;
            window.UpdateShow();
        });
    }

    public static void Close() => UIManager.TryCloseWindow<PanelTeamSetting>();

    public void CloseMe() => Close();

    /// <summary>The hired heroes of a preset, and a 0 for each position that it does not name. Presets count from 1.</summary>
    public static List<int> GetTeam(int index)
    {
        var stored = LocalPlayer.DoGetTeamSettingHeroList(index);
        // A hero who is no longer hired is dropped and later ones move up, so the list can be
        // shorter than TeamSizes.Largest.
        return [.. stored.Take(TeamSizes.Largest).Where(Me.HasHiredHero), .. new int[Math.Max(0, TeamSizes.Largest - stored.Count)]];
    }

    public static void UseTeamClick(int index)
    {
        foreach (var usage in (HeroUsage[])[HeroUsage.Battle, HeroUsage.Quest])
            (TeamEditors.Find(usage) as TeamWindow)?.SetHeroByList(GetTeam(index));
        Close();
    }

    /// <summary>Updates every window that shows presets.</summary>
    public static void Redraw()
    {
        GetInstance()?.UpdateShow();
        TeamSimpleShow.GetInstance()?.InitView();
    }

    void UpdateShow()
    {
        // A redraw counts as the answer to a purchase, so the buy button works again.
        waiting_buyrsl.End();
        SystemUIHelper.FillCells(Enumerable.Range(1, Owned), CellList, Celltmp, (row, index) =>
            row.InitCell(index, GetTeam(index), isForUse)
        );
        BuyMoreObj.Active = NextSlot != null;
        BuyMoreObj.MoveToLast();
        (BuyMoreObj_Costval.Value, BuyMoreObj_Slotval.Value) = ($"×{NextSlot?.CostGem}", $"{Owned}/{Most}");
    }

    public void ClickToBuyMoreTeamslots()
    {
        if (waiting_buyrsl.Pending || NextSlot is not { CostGem: var price })
            return;
        SystemUIHelper.CreateCostGemConfirm(price, $"{Words("costbuymoreteamslot")}{Owned}/{Most}", null, () =>
        {
            // Checked only now, because the gems may have changed while the confirmation was open.
            if (!Me.MoneyEnough(0, price))
            {
                SystemUIHelper.CreateWarning_NoCurrency();
                return;
            }
            waiting_buyrsl.Begin();
            Netware.Instance.RequestBuyTeamSettingSlot();
        });
    }
}
