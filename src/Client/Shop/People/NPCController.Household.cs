namespace Morvex;

/// <summary>Those who belong to the shop: the keeper, the cat, the machine's helper, the workers.</summary>
public sealed partial class NPCController
{
    /// <summary>Scale of the cat: larger than life, or it would be lost among the furniture.</summary>
    const float CatSize = 1.3f;

    CatBehavior? _catBehavior;
    SceneObject? _robot;
    int catRequests;

    public Shopkeeper? ShopKeeper { get; private set; }

    public CatBehavior? Cat => _catBehavior.Live();

    static Shop? Shop => ShopController.Instance?.Shop;

    /// <summary>Returns the centre of the nearest cell around this one without furniture, or null if there is none within that many rings.</summary>
    static Vector3? FreeCell(Shop shop, Int2 centre, int rings)
    {
        for (int around = 1; around <= rings; around++)
            foreach (var cell in Shop.GetAroundGrids(centre, around))
                if (shop.IsValidGrid(cell) && shop.CanPlace(PlaceLayer.Furniture, new(1, 1), cell.x, cell.y, 0, null))
                    return shop.GetGridCenterWorldPos(cell.x, cell.y);
        return null;
    }

    /// <summary>Puts the keeper near the reception desk, unless there is one already.</summary>
    public void CreateShopKeeper(Furniture? cashierDesk)
    {
        if (ShopKeeper.Live() != null || cashierDesk == null || Shop is not { } shop)
            return;
        var place = FreeCell(shop, new(cashierDesk.LocationInfo.Row, cashierDesk.LocationInfo.Column), 9) ?? shop.GetCenterPosition();
        if (!World.Walking.Nearest(place, 20, Walking.AllAreas, out place))
            return;
        ShopKeeper = new SceneObject("Shopkeeper", Object).Add<Shopkeeper>();
        ShopKeeper.Init(place, cashierDesk.Transform.Rotation, shop);
    }

    public void RefreshKeeper() => ShopKeeper.Live()?.UpdateView();

    /// <summary>Updates the keeper and the cat. The shopkeeper's page does so itself when it closes.</summary>
    [Observer(GameLogType.UpdateSelectingAvatar)]
    public void OnNotifyUpdateSelectingAvatar(GameEvent evt)
    {
        if (UIManager.TryGetWindow<KeeperPage>() != null)
            return;
        RefreshKeeper();
        CreateCat();
    }

    // ---- the cat

    /// <summary>Replaces the cat with the one that the player has chosen, in the same position.</summary>
    public void CreateCat()
    {
        int request = ++catRequests;
        var old = _catBehavior.Live()?.Transform.Position;
        _catBehavior.Live()?.Object.DestroyNow();
        _catBehavior = null;
        var (cat, item, builder) = (
            Me.GetSelectingAvatarInfo(AvatarPart.CatMod),
            Me.GetSelectingAvatarInfo(AvatarPart.CatItem),
            ShopkeeperView.GetInstance()
        );
        builder.SetCat(cat?.DataID ?? 0, cat?.SelectedColor ?? 0, true);
        builder.SetCatItem(item?.DataID ?? 0, item?.SelectedColor ?? 0, true);
        if (cat?.Source is not { } row || Shop is not { } shop)
            return;
        AvatarCatAttach.MakeCat(
            row,
            item?.Source,
            Object,
            Layer.ShopSceneNPC,
            made =>
            {
                made.Transform.Position = old ?? FreeCell(shop, new(1, 1), 49) ?? shop.GetCenterPosition();
                made.Transform.LocalScale = new(CatSize);
                foreach (var box in made.GetAllBelow<BoxCollider>())
                    box.Trigger = true;
                _catBehavior = made.GetOrAdd<CatBehavior>();
                _catBehavior.DoAction(shop);
            },
            () => request == catRequests
        );
    }

    // ---- the machine's helper

    public void CreateRobot(Vector3 setpos, bool fixanim)
    {
        _robot.Live()?.DestroyNow();
        _robot = null;
        if (setpos == default)
            setpos = new(92.5f, 0, 113.5f);
        ScenePlace.Make(RobotTrigger.Prefab(Me.MyMachine is { IsBroken: true }), Object, made =>
        {
            if (made == null)
                return;
            _robot.Live()?.DestroyNow();
            _robot = made;
            made.Transform.Position = setpos;
            made.Add<WalkBlock>();
            var robot = made.GetOrAdd<RobotTrigger>();
            if (fixanim)
                robot.DoLevelUp();
            Layers.SetLayer(made, Layer.Workspace, recursive: true);
        });
    }

    public static void DoMachineLevelUpAnim() => GetInstance()?._robot.Live()?.Get<RobotTrigger>()?.DoLevelUp();

    // ---- everybody

    public void RemoveAllCharacters()
    {
        catRequests++;
        _robot.Live()?.Destroy();
        RemoveBeeNpc();
        _catBehavior.Live()?.Object.Destroy();
        ShopKeeper.Live()?.Object.Destroy();
        (_robot, _catBehavior, ShopKeeper) = (null, null, null);
        RemoveAllCustomer();
        RemoveAllWorker();
    }

    /// <summary>Toggles the visibility of everybody in the shop.</summary>
    public void ShowOrHideAllNPC()
    {
        hidden = !hidden;
        ShopKeeper.Live()?.SetVisible(!hidden);
        _catBehavior.Live()?.Object.Get<ModelView>()?.Enabled = !hidden;
        foreach (var hero in _shopingHeros)
            hero.SetVisible(!hidden);
        foreach (var worker in _craftWorkers)
            worker.Object.GetBelow<ModelView>()?.Enabled = !hidden;
    }

    bool hidden;
}
