namespace Morvex;

/// <summary>The keeper's level, the shop's, and the looks of the reception desk.</summary>
public sealed partial class Gamer
{
    // ---- the keeper

    /// <summary>Sets the total experience that the server has sent.</summary>
    public void SetExp(int total)
    {
        int before = Exp;
        Exp = total;
        AddShopKeeperExp(before);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShopKeeperExpUp);
    }

    /// <summary>Call after `Exp` has changed from `orgexp`. Celebrates a new level, and marks the furniture that it unlocks as new.</summary>
    public void AddShopKeeperExp(int orgexp)
    {
        int before = GamerLevelHelper.ExpToLevel(orgexp),
            level = Level;
        if (level + 1 >= ConfigCache.ShopKeeperSourceArray.Length && level >= 0)
            Exp = Math.Min(Exp, GamerLevelHelper.LevelToExp(level));
        if (level <= before)
            return;
        DelegateOnKeeperLevelup.Raise(call => call(level));
        AudioManager.TryPlaySFX(AudioManager.sound_ownerlevelup);
        for (int passed = before; passed < level; passed++)
            CheckFurnitureLevelLimit(passed);
        PlayerLevelUP.OpenLevelUpPanle(level, CheckKeeperLevel(level));
        WindowShopMain.GetInstance()?.CheckNewFurnitureFlags();
        if (level >= 1)
            WindowShopMain.GetInstance()?.ShowAddProductSlotBtn(true);
    }

    // ---- the shop

    /// <summary>Index of the production slot that is reserved for the next piece, or -1.</summary>
    public int CurrentLockedProductSlotIndex { get; set; } = -1;

    public ShopSource? GetCurLevelShopData() => ConfigCache.ShopSourceArray.GetBySourceID(BriefData.ShopLevel + 1);

    /// <summary>Returns the shop's next level, or null if it can't grow any more.</summary>
    public ShopSource? GetNxtLevelShopData() => ConfigCache.ShopSourceArray.GetBySourceID(BriefData.ShopLevel + 2);

    /// <summary>Enlarges the shop. The player has already paid for it.</summary>
    public void LevelupShop(bool usecoin)
    {
        if (GetCurLevelShopData() is not { } old || GetNxtLevelShopData() is not { } next)
            return;
        int level = ++BriefData.ShopLevel;
        DelegateOnShopLevelup.Raise(call => call(level));
        Netware.Instance.RequestLevelupShop(usecoin);
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShopUpgraded);
        ShowShopLevelup(old, next);
        if (level == GlobalVar.Shop_LevelMax)
            ClientUi.Instance.Toast(ClientUi.Text("MaxSizeShop"));
    }

    public void SetShopValue(long value)
    {
        long old = BriefData.ShopValue;
        if (value == old)
            return;
        DelegateOnShopValueChange.Raise(call => call(value, old));
        BriefData.ShopValue = value;
    }

    // ---- the sale fever

    public bool IsExcitedState => DetailData.IsExcitedState();

    /// <summary>True during the sale fever, and after its end until its results are requested.</summary>
    public bool InExcitedState => DetailData.InExcitMode != 0;

    public void SetFever(int progress, int needed, int running, int energy, HighSaleInfo info, DateTime end)
    {
        var detail = DetailData;
        bool newEnergy = detail.Energy != energy;
        detail.ExcitedProgress = progress;
        detail.ExcitedProgressNow = needed;
        detail.InExcitMode = running;
        detail.Energy = energy;
        (detail.MyHighSaleInfo, detail.ExcitedEndTime) = (info, end);
        ShopController.Instance?.FollowFever(running == 1);
        ClientNotifier.Instance.NotifyAll(GameLogType.GetedNewTicket);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateExcitedProgress);
        if (newEnergy)
            ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
    }

    // ---- the desk

    /// <summary>ID of the decoration that is the desk, and also of the look that every player owns.</summary>
    const int Desk = 1;

    public List<int> OwnReceptionDeskIDs { get; private set; } = [];
    public int CurrentReceptionDeskID { get; private set; } = Desk;

    public bool isOwnReceptionDesk(int id) => id == Desk || OwnReceptionDeskIDs.Contains(id);

    public ReceptionDeskSource? CurrentReceptionDeskSource => ConfigCache.ReceptionDeskSourceArray.GetBySourceID(CurrentReceptionDeskID);

    public DecorationInfo? CurrentReceptionDeskInfo => myDecorations.Find(piece => piece.DataID == Desk);

    public string? CurrentReceptionDeskPrefab => CurrentReceptionDeskSource?.GetCurrentPrefab(CurrentReceptionDeskInfo?.Level ?? 0);

    public void UpdateReceptionDeskInfos(List<int> owned, int current, int bought)
    {
        OwnReceptionDeskIDs = owned;
        if (current != CurrentReceptionDeskID)
        {
            CurrentReceptionDeskID = current;
            ShopController.Instance?.UpdateCashDeskModel();
        }
        if (bought > Desk && ConfigCache.ReceptionDeskSourceArray.GetBySourceID(bought) is { } look)
        {
            StatisticsMgr.OnBuyReceptionDesk(bought);
            UnlockNewFurniture.Open(look);
        }
    }
}
