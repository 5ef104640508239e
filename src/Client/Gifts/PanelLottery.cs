using System.Collections;

namespace Morvex;

/// <summary>The lucky draw, a tab of the furniture window.</summary>
public sealed class PanelLottery : Component
{
    sealed class Memory
    {
        public FurnitureLotteryCell? Cell;
    }

    public Text LottoryPt;
    public FurnitureLotteryCell TmpLotteryCell;

    readonly List<FurnitureLotteryCell> LotteryCells = [];
    readonly TickSlot RefreshTick = new();

    public static List<FurnitureLotterySource> FurnitureLotterySourceList => Me.LotteryPools;
    public static bool inLottery => Me.InLottery;

    /// <summary>The cell of the pool from which the player drew last.</summary>
    public static FurnitureLotteryCell? CurrentLotteryCell
    {
        get => LocalPlayer.ThisRun<Memory>().Cell.Live();
        set => LocalPlayer.ThisRun<Memory>().Cell = value;
    }

    public static void DoOnceAgain() => CurrentLotteryCell?.BtnClick_One();

    public static void DoTenAgain() => CurrentLotteryCell?.BtnClick_Ten();

    protected override void OnDisable() => RefreshTick.Stop();

    public void UpdateShow()
    {
        Me.DoGuideClick("LotteryTabClick");
        UpdateLotteryList();
        Netware.Instance.RequestLotteryDataList();
    }

    public void UpdateLotteryList()
    {
        if (!Running)
            return;
        LottoryPt.Value = $"{Me.DetailData.FurnitureCoin:N0}";
        StopRoutines();
        Run(ShowPools());
    }

    IEnumerator ShowPools()
    {
        var now = SystemClock.UtcNow;
        var pools = FurnitureLotterySourceList.ToLookup(pool => pool.IsOnSale(now));
        yield return SystemUIHelper.FillSlowly(pools[true], LotteryCells, TmpLotteryCell, static (cell, pool) => cell.InitMe(pool));
        if (pools[false].Min(pool => (DateTime?)pool.BeginTime) is { } next && next > now)
            RefreshTick.At(next, UpdateLotteryList);
        if (pools[true].Any())
            Me.DoUIGuideCheck(TeachUIConditions.FurnitureWindow_Lottery);
    }

    public void UpdateCells()
    {
        foreach (var cell in LotteryCells.Where(static cell => cell is { Running: true, isGeneral: true }))
            cell.UpdatePriceGeneral();
    }
}

/// <summary>Marks the lottery's tab while a free draw waits.</summary>
public sealed class FreeFurnitureLotteryFlagChecker : Component
{
    readonly TickSlot CheckTick = new();

    Image FlagImg => Object.Get<Image>()!;

    protected override void OnDisable() => CheckTick.Stop();

    public void CheckActive()
    {
        CheckTick.Stop();
        bool open = Gamer.Maybe?.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery) == true;
        bool due = open && Me.DetailData.NextFreeFurnitureLotteryDate <= SystemClock.UtcNow;
        FlagImg.Enabled = due;
        if (open && !due)
            CheckTick.At(Me.DetailData.NextFreeFurnitureLotteryDate, CheckActive);
    }
}
