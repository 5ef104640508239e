/*
 * Shows and changes which pairs of equipment and quality the player keeps from sale, as recorded
 * in Me.DetailData.LockedNotForSale. A click on ItemSetNotForSale opens PanelSetNotForSale, which
 * fills a setNotForSaleCell for each locked quality in storage. The cell's buttons change the
 * record first; SendChanged then sends the request and raises EquipLockForSaleChanged with the
 * equipment's id. ItemSetNotForSale listens for that event and works out its flag anew from the
 * record.
 */
namespace Morvex;

/// <summary>The lock on an equipment cell; shows that some of this equipment isn't for sale.</summary>
public sealed class ItemSetNotForSale : Component
{
    public SceneObject flagobj;

    /// <summary>
    /// -1 until InitItem is called; OnChanged and ClickLock ignore anything below 1.
    /// </summary>
    [NotCopied]
    public int EID { get; private set; } = -1;

    /// <summary>
    /// Bound for the component's whole life rather than while enabled, so the flag also follows
    /// changes made while it is hidden.
    /// </summary>
    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    public void InitItem(int id)
    {
        EID = id;
        // A lock on a quality with no pieces in storage doesn't count. Common locked with 0 pieces
        // leaves the flag off; Mythical locked with 2 turns it on.
        flagobj.Active = Me.DetailData.LockedNotForSale.Exists(key => key.DataID == id && setNotForSaleCell.Owned(key) > 0);
    }

    [Observer(GameLogType.EquipLockForSaleChanged)]
    public void OnChanged(GameEvent e)
    {
        // Argument 0 is the id that SendChanged passes. The quality isn't sent, so all locks of
        // this equipment are checked again.
        if (EID > 0 && e.Get<int>(0) == EID)
            InitItem(EID);
    }

    public void ClickLock()
    {
        if (EID > 0)
            PanelSetNotForSale.Open(EID);
    }
}

/// <summary>Lists the qualities of one kind of equipment that aren't for sale, so that the player can unlock them.</summary>
public sealed class PanelSetNotForSale : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PanelSetNotForSale.prefab";

    public setNotForSaleCell TMPCell;

    [NotCopied]
    public List<setNotForSaleCell> CellList { get; } = [];

    public static void Open(int eid)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        UIManager.Instance?.OpenModalWindow<PanelSetNotForSale>(
            PrefabFile,
            root => root.Get<PanelSetNotForSale>()!.InitPage(eid),
            UIWindowInputType.Default
        );
    }

    public static void Close() => UIManager.TryCloseWindow<PanelSetNotForSale>();

    public void CloseMe() => Close();

    protected override void OnCreate() => TMPCell.Object.Active = false;

    void InitPage(int id)
    {
        // Serves as both the next cell's index and the count: two matches fill cells 0 and 1, and
        // HideOtherObj(2, ...) hides those left from an earlier page.
        int shown = 0;
        for (var quality = Quality.Common; quality <= Quality.Mythical; quality++)
            if (Me.isLockedNotForSale(id, quality) && setNotForSaleCell.Owned(new(id, quality)) > 0)
                SystemUIHelper.GetObj(shown++, CellList, TMPCell).InitCell(id, quality);
        SystemUIHelper.HideOtherObj(shown, CellList);
        if (shown == 0)
            Close();
    }
}

public sealed class setNotForSaleCell : Component
{
    public Image QualityBG,
        EIcon;
    public QualityImage Qimage;
    public Text eCount;
    public SceneObject LockFlag,
        UnLockFlag;

    EquipmentSource eSource;

    /// <summary>
    /// The panel doesn't rebuild on a change, so an unlocked cell stays in view and this decides
    /// which flag it shows.
    /// </summary>
    [NotCopied]
    public bool isLockForSale { get; private set; }

    [NotCopied]
    public int EID { get; private set; }

    [NotCopied]
    public Quality EQ { get; private set; }

    EquipmentKey Key => new(EID, EQ);

    /// <summary>Number of pieces in storage, locked or not.</summary>
    public static int Owned(EquipmentKey key) =>
        Me.GetEquipmentsCount(
            key.DataID,
            key.eQuality,
            includeBetterQuality: false,
            includeEquiping: false,
            includeCanntSale: false,
            includeLocked: true
        );

    public void InitCell(int eid, Quality eq)
    {
        (EID, EQ, eSource) = (eid, eq, ConfigCache.EquipmentConfig.Equipments.GetBySourceID(eid)!);
        // EID and EQ must be set by now, because Key is built from them. Equipment that can't be
        // sold at all shows as locked even without an entry in the record, and Btn_UnLockIt
        // refuses it.
        isLockForSale = eSource.CantSale || Me.isLockedNotForSale(eid, eq);
        SystemUIHelper.UpdateSpriteAsync(QualityBG, IconPath.getEquipmentQualityBG(eq, eSource.CantSale));
        SystemUIHelper.UpdateSpriteAsync(EIcon, IconPath.getEquipmentIconPath(eid, true));
        eCount.Value = $"{Owned(Key)}";
        Qimage.SetQuality(eq);
        updateLocker();
    }

    void updateLocker() => (LockFlag.Active, UnLockFlag.Active) = (isLockForSale, !isLockForSale);

    public void Btn_UnLockIt()
    {
        if (eSource.CantSale)
        {
            WindowFloatup.Add(Words("Equipment_CanNotBeUnlocked"));
            return;
        }
        // RemoveAll also clears a key that was entered more than once.
        Me.DetailData.LockedNotForSale.RemoveAll(held => held == Key);
        SendChanged(false);
    }

    public void Btn_LockIt()
    {
        Me.DetailData.LockedNotForSale.Add(Key);
        WindowFloatup.Add(Words("SetToNotForSale"));
        SendChanged(true);
    }

    /// <summary>
    /// Call it after changing LockedNotForSale, because the listeners read that list during
    /// NotifyAll.
    /// </summary>
    void SendChanged(bool locked)
    {
        isLockForSale = locked;
        Netware.Instance.RequestLockEquipNotForSale(EID, EQ, locked);
        updateLocker();
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        ClientNotifier.Instance.NotifyAll(GameLogType.EquipLockForSaleChanged, new(EID));
    }
}
