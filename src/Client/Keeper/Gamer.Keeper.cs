namespace Morvex;

/// The keeper's level, the shop's, and the looks of the reception desk.
public sealed partial class Gamer
{
    // ---- the keeper

    /// The server's new total.
    public void SetExp(int total)
    {
        int before = Exp;
        Exp = total;
        AddShopKeeperExp(before);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShopKeeperExpUp);
    }

    /// The total was another until now. A rise is celebrated, and after it each design that it opens and has not named.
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

    /// The production slot that is held for the next piece; -1 for none.
    public int CurrentLockedProductSlotIndex { get; set; } = -1;

    public ShopSource? GetCurLevelShopData() => ConfigCache.ShopSourceArray.GetBySourceID(BriefData.ShopLevel + 1);

    /// None when the shop cannot grow any more.
    public ShopSource? GetNxtLevelShopData() => ConfigCache.ShopSourceArray.GetBySourceID(BriefData.ShopLevel + 2);

    /// Enlarges the shop, which is paid for.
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
            Front.Instance.Toast(Front.Text("MaxSizeShop"));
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

    /// Also past its end, until its account is asked for.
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

    /// The decoration that stands for the desk, and the look that everybody owns.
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
