namespace Morvex;

/// <summary>Shows the shop's energy, its storage or both. Hidden while the panel for upgrading furniture is open.</summary>
public abstract class ShopBar : Component
{
    /// <summary>The energy that bars of this class last showed, or -1 before the first time.</summary>
    sealed class Seen<TBar>
    {
        public int savedenergy = -1;
    }

    /// <summary>The part that is hidden while furniture is being upgraded.</summary>
    protected abstract SceneObject Body { get; }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.ShowUpgradeItemGroup)]
    public void Hide(GameEvent e) => Body.Active = false;

    [Observer(GameLogType.HideUpgradeItemGroup)]
    public void Show(GameEvent e) => Body.Active = true;

    public void AddEnergy_Click() => SystemUIHelper.CreateNoEnergyWarning(true);

    public void OpenInventory_OnClick() => OpenStorage();

    public static void OpenStorage()
    {
        SystemUIHelper.StopEditingFurniture();
        SystemUIHelper.OpenInventoryList();
    }

    protected static void WriteEnergy<TBar>(ShopUse energy, Text now, Text cap, SceneObject addButton)
    {
        addButton.Active = !energy.Full;
        energy.Write(now, cap);
        var seen = LocalPlayer.ThisRun<Seen<TBar>>();
        if (seen.savedenergy != -1 && seen.savedenergy != energy.Now)
            SystemUIHelper.ScaleMe(now.Object);
        seen.savedenergy = energy.Now;
    }

    /// <summary>Pulses the number that has changed. The event has two values if the limit has risen, and none if the number of items has changed.</summary>
    protected static void PulseStorage(GameEvent e, Text now, Text cap)
    {
        int values = e.getArgs().Length;
        if (values is 0 or 2)
            SystemUIHelper.ScaleMe((values == 2 ? cap : now).Object);
    }
}

public sealed class UIEnergy : ShopBar
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerEnergy.prefab";

    public SceneObject Group,
        AddEnergyBtn;
    public Text TextEnergy,
        TextEnergyLimit;
    public ProgressBar EnergyIMG;

    protected override SceneObject Body => Group;

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.EnergyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (ShopUse.Energy is not { } energy)
            return;
        WriteEnergy<UIEnergy>(energy, TextEnergy, TextEnergyLimit, AddEnergyBtn);
        EnergyIMG.Value = energy.Share;
    }
}

public sealed class UIInventory : ShopBar
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerStorage.prefab";

    public SceneObject Group;
    public Text TextInventory,
        TextInventoryLimit;
    public ProgressBar InventoryIMG;

    protected override SceneObject Body => Group;

    protected override void OnEnable() => Refresh();

    void Refresh()
    {
        if (ShopUse.Storage is not { } storage)
            return;
        storage.Write(TextInventory, TextInventoryLimit);
        InventoryIMG.Value = storage.Share;
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void OnStorage(GameEvent e)
    {
        Refresh();
        PulseStorage(e, TextInventory, TextInventoryLimit);
    }
}

/// <summary>Shows energy and storage together. A full one turns green.</summary>
public sealed class UIEnergyInventory : ShopBar
{
    public Text TextInventory,
        TextInventoryLimit,
        TextEnergy,
        TextEnergyLimit;
    public SceneObject AddEnergyBtn;
    public Image InventoryIMG,
        EnergyIMG;

    [NotCopied]
    public bool fullInventory,
        fullenergy;

    protected override SceneObject Body => Object;

    protected override void OnEnable()
    {
        // Start with the opposite of what is true, so that the first update sets both colours.
        fullenergy = ShopUse.Energy is { Full: false };
        fullInventory = ShopUse.Storage is { Full: false };
        OnEnergy(new());
        ShowStorage();
    }

    static void Paint(ShopUse use, Image bar, Text text, ref bool full)
    {
        bar.Fill = Math.Min(1, use.Share);
        if (use.Full == full)
            return;
        full = use.Full;
        (text.Color, text.LowerColor) = (Color.White, full ? SystemUIHelper.ColorGreen : SystemUIHelper.UINumerColorB);
    }

    [Observer(GameLogType.EnergyUpdate)]
    public void OnEnergy(GameEvent e)
    {
        if (ShopUse.Energy is not { } energy)
            return;
        WriteEnergy<UIEnergyInventory>(energy, TextEnergy, TextEnergyLimit, AddEnergyBtn);
        Paint(energy, EnergyIMG, TextEnergy, ref fullenergy);
    }

    void ShowStorage()
    {
        if (ShopUse.Storage is not { } storage)
            return;
        storage.Write(TextInventory, TextInventoryLimit);
        Paint(storage, InventoryIMG, TextInventory, ref fullInventory);
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void OnStorage(GameEvent e)
    {
        ShowStorage();
        PulseStorage(e, TextInventory, TextInventoryLimit);
    }
}
