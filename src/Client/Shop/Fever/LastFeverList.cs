namespace Morvex;

/// <summary>Shows after a sale fever what was sold, and whether that was a record. Also keeps the latest rankings from the server.</summary>
[News("fever-account")]
public sealed class LastFeverList : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/LastFeverInfoDeatail.prefab";

    /// <summary>Number of top places that the window mentions.</summary>
    const int Notable = 50;

    sealed class Rankings
    {
        public List<SaleFeverPlayer> Total = [],
            Single = [];
        public int TotalPlace = -1,
            SinglePlace = -1;
    }

    static Rankings Last => LocalPlayer.ThisRun<Rankings>();

    // Ranked by total takings and by the best single fever. The player's own places start at 0; -1 means unranked.
    public static List<SaleFeverPlayer> RankTotal => Last.Total;
    public static List<SaleFeverPlayer> RankSingle => Last.Single;
    public static int ranktotal => Last.TotalPlace;
    public static int ranksingle => Last.SinglePlace;

    public SceneObject EmptyListObj,
        NewScoreFlag,
        rankgroup;
    public Text TimeCount,
        SaleCount,
        GainCount,
        TotalGainCount,
        LotteryCount,
        Rank;
    public SaleFeverDetailCell TmpCell;

    readonly List<SaleFeverDetailCell> Cells = [];

    public static void SetRanks(int total, int single, List<SaleFeverPlayer> ofAll, List<SaleFeverPlayer> ofOne)
    {
        Last.TotalPlace = total;
        Last.SinglePlace = single;
        Last.Total = ofAll;
        Last.Single = ofOne;
    }

    /// <summary>Opens the window now, or once the shop's main screen is visible again.</summary>
    public static void Announce()
    {
        WindowShopMain.NeedShowLastSaleFeverList = true;
        if (WindowShopMain.GetInstance() == null || UITaskBoard.GoBG || WindowShopMain.inShowLastSaleFeverList)
            return;
        WindowShopMain.inShowLastSaleFeverList = true;
        Open();
    }

    public static void Open() => UIManager.Instance?.OpenWindow<LastFeverList>(PrefabFile);

    public static void Close() => UIManager.TryGetWindow<LastFeverList>()?.CloseMe();

    public void CloseMe()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.checkbuffer);
        Netware.Instance.RequestSaleFeverRankShown();
        UIManager.TryCloseWindow<LastFeverList>();
    }

    public void OnWindowOpen()
    {
        WindowShopMain.inShowLastSaleFeverList = WindowShopMain.NeedShowLastSaleFeverList = false;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Initview(Me.DetailData.MyHighSaleInfo);
    }

    public void OnWindowClose() { }

    void Initview(HighSaleInfo record)
    {
        EmptyListObj.Active = record.LastRec.Count == 0;
        SystemUIHelper.FillCells(record.LastRec.OrderByDescending(sold => sold.Value.TheGain), Cells, TmpCell, (cell, sold) =>
            cell.UpdateCell(sold.Key, sold.Value)
        );
        TimeCount.Value = TimeHelper.GetRemainTimeStrAuto(Me.DetailData.FeverSeconds());
        (SaleCount.Value, TotalGainCount.Value) = ($"{record.LastPieces()}", Digits.Short(record.LastTakings()));
        (GainCount.Value, LotteryCount.Value) = (Digits.Short(record.UPriceGainCurrent), $"+{record.LotteryCoins():N0}");
        rankgroup.Active = record.newHighScore && ranksingle is >= 0 and < Notable;
        NewScoreFlag.Active = record.newHighScore && !rankgroup.Active;
        Rank.Value = $"{ranksingle + 1}";
    }
}

/// <summary>One kind of item that the fever sold: how many, and for how much.</summary>
public sealed class SaleFeverDetailCell : Component
{
    public EquipmentTile Tile;
    public Text Name,
        SaleCount,
        SaleGain;

    public void UpdateCell(EquipmentKey key, saledata sales)
    {
        Tile.Show(key);
        (Name.Value, SaleCount.Value, SaleGain.Value) = (
            MultiStringHelper.EquipName(key.DataID),
            $"×{sales.TheCount}",
            Digits.Short(sales.TheGain)
        );
    }
}
