namespace Morvex;

/// Part of the edit menu: how long an upgrade still takes, and what it costs to end it now.
public sealed class Panel_QuickUpgrade : Component
{
    public ProgressBar Slider;
    public Text Costtime,
        CurrencyCost;

    ISceneFurniture? record;

    protected override void OnEnable() => Repeat(Count, 0, 1);

    public void StartUpdate(ISceneFurniture upgrading)
    {
        record = upgrading;
        Count();
    }

    double Left => record == null ? 0 : Math.Max(0, (record.UpgradeDoneTime - SystemClock.UtcNow).TotalSeconds);

    int Price => GameCalculator.UpgradePriceByCurrency((int)Left);

    void Count()
    {
        if (record == null)
            return;
        double all = (record.UpgradeDoneTime - record.UpgradeBeginTime).TotalSeconds;
        Slider.Value = (float)Math.Clamp(1 - Left / Math.Max(1, all), 0, 1);
        Costtime.Value = TimeHelper.GetRemainTimeStr3(TimeSpan.FromSeconds(Left));
        CurrencyCost.Value = $"{Price}";
    }

    public void QuickDoneUpgrade()
    {
        if (record is not { Upgrading: true } || ShopController.Instance?.EditingFurniture is not { } piece || piece.LocationInfo != record)
            return;
        if (!piece.CheckLevelUpPlace())
            WindowFloatup.Add(Words("CantPlaceInfo1"));
        else if (Gamer.Instance.ChangeCurrency(-Price, GainSource.FurnitureUpgradeQuickDone))
            Panel_FurnitureCFG.GetInstance()?.StartUpgradeQuick();
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }
}

/// Part of the edit menu: what a resource bin holds.
public sealed class script_FurnitureCFG_ResourceProgress : Component
{
    public Image ResourceIcon;
    public Text ResourceBinStorage;
    public ProgressBar Slider;

    ResourceBinInfo? bin;

    protected override void OnEnable() => Repeat(Count, 0, 1);

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    public void StartUpdate(ResourceBinInfo info)
    {
        bin = info;
        if (info.Source is { } row)
            SystemUIHelper.UpdateSpriteAsync(ResourceIcon, IconPath.Resource(row.ResourceType));
        Count();
    }

    void Count()
    {
        if (bin is not { Placed: true })
            return;
        int held = GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow),
            room = bin.GetCurLevelInfo()?.RefillCapacity ?? 0;
        ResourceBinStorage.Value = $"{held}|{room}";
        Slider.Value = held / (float)Math.Max(1, room);
    }

    [Observer(GameLogType.RefreshUIResource)]
    public void RefreshUIResource(GameEvent e) => Count();

    public void ReapBtn_OnClick()
    {
        if (bin != null)
            ClientNotifier.Instance.NotifyAll(GameLogType.ReapSingleResourceBin, new(bin, false));
    }
}
