namespace Morvex;

/// <summary>Part of the edit menu: how long an upgrade still takes. When the time is over, editing ends.</summary>
public sealed class script_FurnitureCFG_UpgradeProgress : Component
{
    public ProgressBar ImageUpgradeProgress;
    public Text TextUpgradeProgress;

    ISceneFurniture? MySceneFurniture;

    /// <summary>True if the upgrade was still running when the menu opened.</summary>
    bool awaited;

    public void StartUpdate(ISceneFurniture upgrading)
    {
        (MySceneFurniture, awaited) = (upgrading, UpgradeClock.SecondsLeft(upgrading) > 0);
        OnUpdate(0);
    }

    protected override void OnUpdate(float seconds)
    {
        if (MySceneFurniture is not { } piece)
            return;
        if (UpgradeClock.Show(piece, TextUpgradeProgress, ImageUpgradeProgress) || !awaited)
            return;
        awaited = false;
        WindowShopMain.CloseFurnitureCFG();
    }

    public void QuickDoneBtn_OnClick() => Panel_FurnitureCFG.GetInstance()?.OpenQuickUpgradePanel(MySceneFurniture!);
}

/// <summary>Part of the edit menu: what it costs to end an upgrade now. The price falls as the time runs out.</summary>
public sealed class Panel_QuickUpgrade : Component
{
    public ProgressBar _exp;
    public Text Title,
        Costtime,
        CurrencyCost;

    /// <summary>The buttons that it replaces while it is open.</summary>
    public SceneObject Menu;

    public ISceneFurniture? MySceneFurniture { get; private set; }

    protected override void OnEnable() => TmpMoveOutScreen.DoHide(Menu, true);

    protected override void OnDisable() => TmpMoveOutScreen.DoHide(Menu, false);

    public void StartUpdate(ISceneFurniture upgrading)
    {
        (MySceneFurniture, Object.Active) = (upgrading, true);
        Title.Value = MultiStringHelper.FurnitureName(upgrading.DataID, upgrading.Source!.Type);
        OnUpdate(0);
    }

    protected override void OnUpdate(float seconds)
    {
        if (MySceneFurniture is not { } piece)
            return;
        CurrencyCost.Value = $"{UpgradeClock.Price(piece):N0}";
        if (!UpgradeClock.Show(piece, Costtime, _exp))
            ClosePanel();
    }

    public void ClosePanel() => Object.Active = false;

    public void QuickDoneUpgrade()
    {
        if (
            MySceneFurniture is not { Upgrading: true } record
            || ShopController.Instance?.EditingFurniture is not { } piece
            || piece.LocationInfo != record
        )
            return;
        if (!piece.CheckLevelUpPlace())
            WindowFloatup.Add(Words("CantPlaceInfo1"));
        else if (Me.PayGems(UpgradeClock.Price(record), GainSource.FurnitureUpgradeQuickDone))
        {
            ClosePanel();
            Panel_FurnitureCFG.GetInstance()?.StartUpgradeQuick();
        }
    }
}

/// <summary>Part of the edit menu: what a resource bin holds, and the progress of its next unit.</summary>
public sealed class script_FurnitureCFG_ResourceProgress : Component
{
    public Image ResourceIcon;
    public Text ResourceBinStorage;
    public ProgressBar ResourceProgressImage;

    ResourceBinInfo? MyResBinInfo;

    protected override void OnUpdate(float seconds) => RefreshUIResource();

    public void StartUpdate(ResourceBinInfo info)
    {
        MyResBinInfo = info;
        if (info.Source is { } row)
            SystemUIHelper.UpdateSpriteAsync(ResourceIcon, IconPath.Resource(row.ResourceType));
        RefreshUIResource();
    }

    void RefreshUIResource()
    {
        if (MyResBinInfo is not { Placed: true } bin)
            return;
        int held = GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow),
            room = bin.GetCurLevelInfo()?.RefillCapacity ?? 0;
        ResourceBinStorage.Value = $"{held} / {room}";
        int each = bin.SecondsPerUnit;
        ResourceProgressImage.Value =
            held >= room ? 1 : (float)((SystemClock.UtcNow - bin.LastCalcResourceTime).TotalSeconds % each / each);
    }

    public void ReapBtn_OnClick()
    {
        if (MyResBinInfo is { } bin)
            ClientNotifier.Instance.NotifyAll(GameLogType.ReapSingleResourceBin, new(bin, false));
    }
}
