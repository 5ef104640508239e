namespace Morvex;

/// How much energy and room the shop has, and of how much.
static class ShopUse
{
    public static (int Now, int Cap)? Energy =>
        Gamer.Maybe is { } gamer
            ? (GameCalculator.getCurrentShopEnergy(gamer.DetailData), GameCalculator.getCurrentShopMaxEnergy(gamer.OwnDecorations))
            : null;

    public static (int Now, int Cap)? Storage =>
        Gamer.Maybe is { } gamer
            ? (GameCalculator.getCurrentShopInventory(gamer.OwnEquipments), GameCalculator.getCurrentShopMaxInventory(gamer.DetailData))
            : null;

    /// A shop without energy has an empty bar.
    public static float Share((int Now, int Cap) use) => use.Cap > 0 ? (float)use.Now / use.Cap : 0;

    public static void OpenStorage()
    {
        if (WindowShopMain.GetInstance() != null)
            WindowShopMain.CloseFurnitureCFG();
        SystemUIHelper.OpenInventoryList();
    }

    /// A raised cap comes with two values, a changed use with none.
    public static void Pulse(GameEvent e, Text use, Text cap)
    {
        int values = e.getArgs().Length;
        if (values is 0 or 2)
            SystemUIHelper.ScaleMe((values == 2 ? cap : use).Object);
    }
}

public sealed class UIEnergy : Component
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerEnergy.prefab";

    /// The last value seen by any of these bars; -1 before the first.
    sealed class Seen
    {
        public int savedenergy = -1;
    }

    public SceneObject Group,
        AddEnergyBtn;
    public Text TextEnergy,
        TextEnergyLimit;
    public ProgressBar EnergyIMG;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh(new());

    [Observer(GameLogType.EnergyUpdate)]
    public void Refresh(GameEvent e)
    {
        if (ShopUse.Energy is not { } energy)
            return;
        AddEnergyBtn.Active = energy.Now < energy.Cap;
        (TextEnergy.Value, TextEnergyLimit.Value) = ($"{energy.Now}", $"{energy.Cap}");
        var seen = Host.Get<Seen>();
        if (seen.savedenergy != -1 && seen.savedenergy != energy.Now)
            SystemUIHelper.ScaleMe(TextEnergy.Object);
        seen.savedenergy = energy.Now;
        EnergyIMG.Value = ShopUse.Share(energy);
    }

    [Observer(GameLogType.ShowUpgradeItemGroup)]
    public void Hide(GameEvent e) => Group.Active = false;

    [Observer(GameLogType.HideUpgradeItemGroup)]
    public void Show(GameEvent e) => Group.Active = true;

    public void AddEnergy_Click() => SystemUIHelper.CreateNoEnergyWarning(true);
}

public sealed class UIInventory : Component
{
    public const string PPath = "Assets/Prefabs/UI/TopData/Obj_PlayerStorage.prefab";

    public SceneObject Group;
    public Text TextInventory,
        TextInventoryLimit;
    public ProgressBar InventoryIMG;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => Refresh();

    void Refresh()
    {
        if (ShopUse.Storage is not { } storage)
            return;
        (TextInventory.Value, TextInventoryLimit.Value) = ($"{storage.Now}", $"{storage.Cap}");
        InventoryIMG.Value = ShopUse.Share(storage);
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void OnStorage(GameEvent e)
    {
        Refresh();
        ShopUse.Pulse(e, TextInventory, TextInventoryLimit);
    }

    [Observer(GameLogType.ShowUpgradeItemGroup)]
    public void Hide(GameEvent e) => Group.Active = false;

    [Observer(GameLogType.HideUpgradeItemGroup)]
    public void Show(GameEvent e) => Group.Active = true;

    public void OpenInventory_OnClick() => ShopUse.OpenStorage();
}

/// Energy and storage together. A full one turns green.
public sealed class UIEnergyInventory : Component
{
    sealed class Seen
    {
        public int savedenergy = -1;
    }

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

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable()
    {
        // The opposite of the truth, so that the first look colours both.
        fullenergy = ShopUse.Energy is { } energy && energy.Now < energy.Cap;
        fullInventory = ShopUse.Storage is { } storage && storage.Now < storage.Cap;
        OnEnergy(new());
        ShowStorage();
    }

    static void Paint(Text text, (int Now, int Cap) use, ref bool full)
    {
        if (use.Now >= use.Cap == full)
            return;
        full = !full;
        (text.Color, text.LowerColor) = (Color.White, full ? SystemUIHelper.ColorGreen : SystemUIHelper.UINumerColorB);
    }

    [Observer(GameLogType.EnergyUpdate)]
    public void OnEnergy(GameEvent e)
    {
        if (ShopUse.Energy is not { } energy)
            return;
        AddEnergyBtn.Active = energy.Now < energy.Cap;
        (TextEnergy.Value, TextEnergyLimit.Value) = ($"{energy.Now}", $"{energy.Cap}");
        var seen = Host.Get<Seen>();
        if (seen.savedenergy != -1 && seen.savedenergy != energy.Now)
            SystemUIHelper.ScaleMe(TextEnergy.Object);
        seen.savedenergy = energy.Now;
        EnergyIMG.Fill = Math.Min(1, ShopUse.Share(energy));
        Paint(TextEnergy, energy, ref fullenergy);
    }

    void ShowStorage()
    {
        if (ShopUse.Storage is not { } storage)
            return;
        (TextInventory.Value, TextInventoryLimit.Value) = ($"{storage.Now}", $"{storage.Cap}");
        InventoryIMG.Fill = Math.Min(1, ShopUse.Share(storage));
        Paint(TextInventory, storage, ref fullInventory);
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void OnStorage(GameEvent e)
    {
        ShowStorage();
        ShopUse.Pulse(e, TextInventory, TextInventoryLimit);
    }

    [Observer(GameLogType.ShowUpgradeItemGroup)]
    public void Hide(GameEvent e) => Object.Active = false;

    [Observer(GameLogType.HideUpgradeItemGroup)]
    public void Show(GameEvent e) => Object.Active = true;

    public void AddEnergy_Click() => SystemUIHelper.CreateNoEnergyWarning(true);

    public void OpenInventory_OnClick() => ShopUse.OpenStorage();
}
