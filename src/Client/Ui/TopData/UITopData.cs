namespace Morvex;

/// <summary>The counters at the top of a screen. Each screen chooses the ones it needs.</summary>
public sealed class UITopData : Component
{
    public bool open_uicoin = true,
        open_uicurrency = true,
        open_uienergy,
        open_uiinventory;
    public SceneObject? node_Coin,
        node_Currency,
        node_Energy,
        node_Storage;

    [NotCopied]
    public UICoin? _uicoin;

    [NotCopied]
    public UICurrency? _uicurrency;

    [NotCopied]
    public UIEnergy? _uienergy;

    [NotCopied]
    public UIInventory? _uiinventory;

    /// <summary>The storage counter, to which finished items fly. Null if this screen doesn't show it.</summary>
    public SceneObject? InventoryText => _uiinventory.Live()?.TextInventory.Object;

    protected override void OnStart()
    {
        if (open_uicoin)
            Place<UICoin>(node_Coin, UICoin.PPath, made => _uicoin = made);
        if (open_uicurrency)
            Place<UICurrency>(node_Currency, UICurrency.PPath, made => _uicurrency = made);
        if (open_uienergy)
            Place<UIEnergy>(node_Energy, UIEnergy.PPath, made => _uienergy = made);
        if (open_uiinventory)
            Place<UIInventory>(node_Storage, UIInventory.PPath, made => _uiinventory = made);
    }

    static void Place<T>(SceneObject? node, string path, Action<T> keep)
        where T : Component
    {
        if (node == null || node.GetBelow<T>(inactiveToo: true) != null)
            return;
        SystemUIHelper.createPrefabAsync(node, path, made =>
        {
            node.Rect.SetSize(made.Rect.Size);
            keep(made.Get<T>()!);
        });
    }
}
