namespace Morvex;

/// <summary>
/// The buttons that float near the edited piece. They are part of the main screen. This is a Graphic so that it is positioned
/// when the screen is drawn, after the camera and the piece have moved.
/// </summary>
public sealed class Panel_FurnitureCFG : Graphic
{
    public SceneObject OBJ_CFG_ROTATE,
        DragHint,
        OBJ_CFG_STORE,
        OBJ_CFG_UPGRADE,
        OBJ_Func,
        OBJ_Cancel,
        OBJ_Confirm;
    public script_FurnitureCFG_ResourceProgress OBJ_CFG_RESOURCESLIDER;
    public script_FurnitureCFG_UpgradeProgress OBJ_CFG_UPGRADESLIDER;
    public Panel_QuickUpgrade Obj_QuickUpgradePanel;
    public RectTransform MainGroup;
    public Text InfoText;
    public Image InfoIcon;
    public Sprite InfoIcon_info,
        InfoIcon_reception;

    /// <summary>Design of the piece that was shown last; IFInfo is its record.</summary>
    public IFurnitureSource? IFSrc { get; private set; }
    public ISceneFurniture? IFInfo { get; private set; }

    /// <summary>True for a piece from the catalogue, which can only be placed or given back.</summary>
    public bool CurrentFurnitureISfirstplace { get; private set; }
    public bool wallitem { get; private set; }

    sealed class News
    {
        public bool CanUpgrade;
    }

    /// <summary>True if upgrades have just been unlocked: their button is framed when it is first seen.</summary>
    public static bool Show_upgradebtn_flag
    {
        get => LocalPlayer.ThisRun<News>().CanUpgrade;
        set => LocalPlayer.ThisRun<News>().CanUpgrade = value;
    }

    /// <summary>How far the menu stays away from the edges of the screen.</summary>
    const float Aside = 230,
        Above = 150,
        BarHeight = 64,
        HintHeight = 44,
        Slack = 22;

    /// <summary>How far the column of buttons at the left reaches.</summary>
    const float LeftColumn = 96;

    /// <summary>The rows of the main menu in the lower right corner: how wide and how high each reaches.</summary>
    static readonly Vector2[] menuRows = [new(516, 130), new(316, 212)];

    SceneObject? UpgradeBtnGuideFlag;

    /// <summary>The point on the floor below which the menu hangs, or null until it is drawn in a new place.</summary>
    Vector3? foot;
    bool fitted,
        meetsHidden;

    static Shop? Grid => ShopController.Instance?.Shop;
    static Furniture? Edited => Grid?.EditingFurniture;

    public static Panel_FurnitureCFG? GetInstance() => Host.Find<Panel_FurnitureCFG>() is { Running: true } open ? open : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        Touchable = false;
        Host.Set(this);
    }

    /// <summary>Hides the menu while the piece is dragged.</summary>
    public void HideMenu(bool hide)
    {
        CloseQuickUpgradePanel();
        TmpMoveOutScreen.DoHide(MainGroup.Object, hide);
        foot = null;
    }

    public void update_Obj_furniturecfg(ISceneFurniture? record, bool firstPlacement)
    {
        CurrentFurnitureISfirstplace = firstPlacement;
        if (record?.Source is not { } row)
            return;
        (IFSrc, IFInfo) = (row, record);
        HideMenu(false);
        bool desk = Furniture.IsDesk(row),
            busy = record.Upgrading;
        InfoIcon.Sprite = desk ? InfoIcon_reception : InfoIcon_info;
        ShowFit(Edited?.CanPlace() != false);
        wallitem = row is DecorationSource { PlaceLayer: PlaceLayer.Wall };
        OBJ_CFG_STORE.Active = !firstPlacement && !desk && !busy;
        OBJ_CFG_UPGRADE.Active =
            !firstPlacement
            && !busy
            && record.Level < row.FurinitureLevelDatas.Length - 1
            && Me.BriefData.HasUnlockFeature(Feature.UnlockFurnitureUpgrade);
        if (OBJ_CFG_UPGRADE.Active && Show_upgradebtn_flag && UpgradeBtnGuideFlag.Live() == null)
        {
            Show_upgradebtn_flag = false;
            SystemUIHelper.AddGuideFrameFlag(OBJ_CFG_UPGRADE, frame => UpgradeBtnGuideFlag = frame);
        }
        OBJ_CFG_ROTATE.Active = !wallitem;
        DragHint.Active = firstPlacement;
        OBJ_Func.Active = desk;
        OBJ_CFG_UPGRADESLIDER.Object.Active = busy;
        if (busy)
            OBJ_CFG_UPGRADESLIDER.StartUpdate(record);
        OBJ_CFG_RESOURCESLIDER.Object.Active = !firstPlacement && record is ResourceBinInfo;
        if (!firstPlacement && record is ResourceBinInfo bin)
            OBJ_CFG_RESOURCESLIDER.StartUpdate(bin);
        Me.DoOtherGuideCheck(TeachOtherConditions.ClickFurnitureIntoEditMode);
    }

    protected override void OnUpdate(float seconds)
    {
        if (Edited is { } piece && (piece.CanPlace(), piece.MeetsHidden) != (fitted, meetsHidden))
            ShowFit(piece.CanPlace());
    }

    /// <summary>Shows the piece's name, or why it can't be placed.</summary>
    void ShowFit(bool fits)
    {
        (fitted, meetsHidden) = (fits, Edited?.MeetsHidden == true);
        if (IFSrc != null && IFInfo != null)
            InfoText.Value =
                !fits ? Words(meetsHidden ? "FurnitureCFG_HiddenThere" : "FurnitureCFG_NoRoom")
                : Furniture.IsDesk(IFSrc) ? Words("Desk_Looks")
                : FurnitureShowPanel.NameOf(IFSrc, IFInfo.Level);
        InfoText.Color = fits ? SystemUIHelper.defaultColor : SystemUIHelper.ColorSaleDis;
        OBJ_Confirm.Get<Button>()!.Style = fits ? "button.primary" : "button.dull";
    }

    protected override void Draw(Painter painter)
    {
        bool hidden = MainGroup.Object.Get<TmpMoveOutScreen>()?.hide == true && !Obj_QuickUpgradePanel.Running;
        if (hidden || Edited is not { } piece || ShopCamera.GetInstance?.Camera is not { } camera)
            return;
        // Don't move the menu away from the pointer: the player may be about to turn the piece once more.
        var wanted = Below(piece, camera);
        if (foot is not { } held)
            foot = wanted;
        else if (World.Pointer.Current?.Hovered.Contains(Object) != true)
            foot = Vector3.Distance(held, wanted) < 0.01f ? wanted : Vector3.Lerp(held, wanted, Math.Min(1, World.Delta * 14));
        var (point, screen) = (ScenePlace.ToDesign(camera, foot.Value), Object.Parent!.Rect.Size);
        float needed =
            Above
            + (OBJ_CFG_RESOURCESLIDER.Object.Active ? BarHeight : 0)
            + (OBJ_CFG_UPGRADESLIDER.Object.Active ? BarHeight : 0)
            + (DragHint.Active ? HintHeight : 0);
        float height = Math.Clamp(point.Y, needed, screen.Y - Above),
            right = screen.X - Aside,
            half = Math.Max(OBJ_CFG_STORE.Parent!.Rect.Size.X, DragHint.Active ? DragHint.Rect.Size.X : 0) / 2;
        float left = Math.Max(Aside, LeftColumn + half);
        foreach (var row in menuRows)
            if (height - needed + Slack < row.Y)
                right = Math.Max(left, Math.Min(right, screen.X - row.X - half));
        Rect.AnchoredPosition = new(Math.Clamp(point.X, left, right), height);
    }

    /// <summary>Returns the point that the menu hangs from: on the screen, straight below the footprint's middle and level with its nearest corner.</summary>
    static Vector3 Below(Furniture piece, Camera camera)
    {
        var (at, size) = (piece.Transform, piece.LocationInfo.GridSize);
        Vector3 across = at.Right * size.y / 2,
            along = at.Forward * size.x / 2,
            near = Vector3.Normalize(-camera.Transform.Forward with { Y = 0 });
        return at.Position + across + along + near * (MathF.Abs(Vector3.Dot(across, near)) + MathF.Abs(Vector3.Dot(along, near)));
    }

    // ---- buttons

    public void FurnitureInfoBtn()
    {
        if (IFSrc == null || IFInfo == null)
            return;
        if (Furniture.IsDesk(IFSrc))
            WindowReceptionDesk.Open();
        else if (IFSrc is DecorationSource)
            WindowDecCollect.Open(IFInfo);
        else
            WindowFurnitureCollect.Open(IFInfo);
    }

    public void OpenQuickUpgradePanel(ISceneFurniture record) => Obj_QuickUpgradePanel.StartUpdate(record);

    public bool inQuickUpgradeUI(ISceneFurniture record) =>
        Obj_QuickUpgradePanel.Object.Active && Obj_QuickUpgradePanel.MySceneFurniture == record;

    public void CloseQuickUpgradePanel() => Obj_QuickUpgradePanel.ClosePanel();

    /// <summary>Returns true, and says so, if the padlock keeps the piece in place.</summary>
    static bool Holds(Furniture piece)
    {
        if (piece.Fixed)
            FurnitureLocker.Recall();
        return piece.Fixed;
    }

    public void FurnitureCFG_BtnRotate()
    {
        if (Edited is not { } piece || Holds(piece))
            return;
        piece.Rot();
        if (piece.IsPreviewFurniture)
            return;
        // Sent for any piece, although the server takes the id for that of a resource bin.
        Me.UpdateCurrentResource(piece.LocationInfo.ID, SystemClock.UtcNow);
        Netware.Instance.RequestUpdateCurrentResource(piece.LocationInfo.ID);
    }

    public void FurnitureCFG_BtnStore()
    {
        if (Edited is not { IsCashierDesk: false } piece || Holds(piece))
            return;
        piece.SettleBin();
        Grid!.RestoreEditingFurniture();
    }

    /// <summary>The reception desk's own button: offers to put racks and decorations into the store.</summary>
    public void DoFunc()
    {
        if (IFSrc == null || !Furniture.IsDesk(IFSrc) || Grid is not { } shop)
            return;
        int limit = Me.EnergyLimit,
            left = limit - shop.EnergyOfAll();
        string cost = left < limit ? $"\n<color=#FF6464FF>{MultiStringHelper.Format("FuncItem_CleanerCost", limit, left)}</color>" : "";
        SystemUIHelper.CreateWarning(
            Words("FuncItemName_Cleaner"),
            Words("FuncItem_CleanerDesc") + cost,
            true,
            null,
            shop.RestoreAll,
            null,
            Words("FurnitureCFG_Empty"),
            window =>
            {
                window.ShowBuffer(Words("InUpgradingItemNotBack"));
                WindowWarning.AboutLoss(window);
            }
        );
    }

    public void FurnitureCFG_BtnUpgrade()
    {
        if (Edited is not { Source: { } row } piece)
            return;
        Me.DoGuideClick("FurnitureUpgradeClick");
        UpgradeBtnGuideFlag.Live()?.Destroy();
        if (piece.LocationInfo.Level < row.FurinitureLevelDatas.Length - 1)
            SystemUIHelper.CreateItemUpgrade(piece);
        else
            WindowFloatup.Add(Words("PopUpInfo_LevelAtMax"));
    }

    /// <summary>True if the placed furniture is within the shop's limit, including the edited piece.</summary>
    public bool editingFurnitureSizeOK(out int newsize, out int capacity, out int need, out FurnitureType type)
    {
        newsize = capacity = need = 0;
        type = default;
        if (Edited is not { Source: { } row } piece)
            return true;
        type = row.Type;
        newsize =
            row.PlaceLayer == PlaceLayer.Furniture && !piece.IsCashierDesk
                ? piece.LocationInfo.GridSize.x * piece.LocationInfo.GridSize.y
                : 0;
        if (piece.LocationInfo.Placed)
            return NewFurnitureCell.CanDo(type, 0, out capacity, out need);
        bool fits = NewFurnitureCell.CanDo(type, newsize, out capacity, out need);
        need += newsize;
        return fits;
    }

    /// <summary>Returns false, and tells the player, while the shop holds more than it may. The desk can always be placed.</summary>
    bool HasRoom()
    {
        if (Edited is { IsCashierDesk: true } || editingFurnitureSizeOK(out int size, out int capacity, out int need, out var type))
            return true;
        FurnitureInHand.WarnOfRoom(
            type == FurnitureType.Decoration,
            size,
            capacity,
            need - size,
            FurnitureCFG_BtnStore,
            WindowFurniture.EnlargeShop
        );
        return false;
    }

    public void FurnitureCFG_Confirm_BtnClick()
    {
        if (Edited is not { } piece || !HasRoom())
            return;
        if (piece.CanPlace())
            piece.TryBuyMe();
        else
            PutBack(piece);
    }

    public void FurnitureCFG_Cancel_BtnClick()
    {
        if (Edited is not { } piece)
            return;
        // A new piece takes no room yet: it can always go back.
        if (piece.LocationInfo.Placed && !HasRoom())
            return;
        if (!piece.CanPlace())
        {
            PutBack(piece);
            return;
        }
        Grid!.AbandonEditing();
        if (CurrentFurnitureISfirstplace)
            SystemUIHelper.OpenFurnitureList();
    }

    /// <summary>Puts the piece back. The buttons jump there too, so that the player finds it and a second click doesn't confirm it.</summary>
    void PutBack(Furniture piece)
    {
        piece.CannotPlaceDone();
        foot = null;
    }

    // ---- upgrades; the player has already paid

    public void StartUpgrade()
    {
        if (Edited is not { } piece)
            return;
        Settle(piece);
        if (Edited != piece)
            return;
        piece.StartUpgrade();
        Netware.Instance.RequestFurnitureUpgradeBegin(piece.LocationInfo);
        piece.EndEditingMode();
    }

    /// <summary>Places the piece before an upgrade, because neither the grid nor the realm knows where it is being held.</summary>
    static void Settle(Furniture piece)
    {
        if (piece.CanPlace())
            piece.PlaceMe();
        else
            piece.PlaceOriginalGrid();
    }

    public void StartUpgradeImm() => Finish(piece => Netware.Instance.RequestFurnitureUpgradeDoneImm(piece.LocationInfo));

    public void StartUpgradeQuick() => Finish(piece => Netware.Instance.RequestFurnitureUpgradeDoneQuick(piece.LocationInfo));

    /// <summary>Finishes an upgrade at once. The menu comes back when the piece has its new level.</summary>
    void Finish(Action<Furniture> ask)
    {
        if (Edited is not { } piece)
            return;
        Settle(piece);
        Object.Active = false;
        ask(piece);
    }
}
