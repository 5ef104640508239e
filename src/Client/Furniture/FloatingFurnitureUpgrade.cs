namespace Morvex;

/// <summary>Counts down over a piece or a bench that is being upgraded, and then shows that a click finishes the upgrade.</summary>
public sealed class FloatingFurnitureUpgrade : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Obj_FloatingFurnitureUpgrade.prefab";

    public ProgressBar UpgradeSlide;
    public Text UpgradeTimer;
    public SceneObject DoneImg;

    Furniture? MySceneFurniture;
    Workbench? MyWorkbench;

    IUpgrading? Record => MySceneFurniture.Live()?.LocationInfo ?? (IUpgrading?)MyWorkbench.Live()?.Info;

    protected override void OnCreate()
    {
        ClientNotifier.Instance.Bind(this);
        DoneImg.Active = false;
    }

    protected override void OnEnable() => Repeat(Count, 0, 1);

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        RemoveArrow();
    }

    /// <summary>Hides the countdown while a panel covers any of it. The "done" mark moves out from under the panels instead.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (BubbleRoom.Instance is not { } room)
            return;
        if (DoneImg.Active)
        {
            var half = DoneImg.Rect.Size / 2;
            var home = Rect.AnchoredPosition + new Vector2(0, half.Y);
            DoneImg.Rect.AnchoredPosition = room.Covers(new Box2(home - half, 2 * half)) ? room.Uncovered(home, half) - home : default;
        }
        Object.GetOrAdd<Opacity>().Alpha = !DoneImg.Active && room.Covers(Rect) ? 0 : 1;
    }

    void RemoveArrow()
    {
        if (MyWorkbench != null)
            SystemUIHelper.DestroyTowardsGuide(MyWorkbench.Object);
    }

    public void Init(Furniture furniture) => Bind(furniture, null);

    public void Init(Workbench bench) => Bind(null, bench);

    void Bind(Furniture? furniture, Workbench? bench)
    {
        if (bench != MyWorkbench)
            RemoveArrow();
        (MySceneFurniture, MyWorkbench) = (furniture, bench);
        (UpgradeSlide.Object.Active, UpgradeTimer.Object.Active, DoneImg.Active) = (true, true, false);
        Count();
    }

    /// <summary>A click on the done mark counts as a click on the piece or bench.</summary>
    public void OnClick()
    {
        MySceneFurniture.Live()?.OnPointerClick(null);
        MyWorkbench.Live()?.Object.GetAbove<Workspace>()?.OnPointerClick(null);
    }

    void Count()
    {
        if (DoneImg.Active || Record is not { Upgrading: true } record || UpgradeClock.Show(record, UpgradeTimer, UpgradeSlide))
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
        (UpgradeSlide.Object.Active, UpgradeTimer.Object.Active, DoneImg.Active) = (false, false, true);
        MyWorkbench.Live()?.AnnounceUpgrade();
        if (record is ISceneFurniture piece && Panel_FurnitureCFG.GetInstance()?.inQuickUpgradeUI(piece) == true)
            WindowShopMain.CloseFurnitureCFG();
    }

    /// <summary>Restarts the countdown when the realm has changed the upgrade's end.</summary>
    [Observer(GameLogType.SyncFurnitureUpgradeInfo)]
    public void SyncFurnitureUpgradeInfo(GameEvent e)
    {
        if (e.Get<Furniture>(0) is { } piece && piece == MySceneFurniture)
            Init(piece);
    }
}
