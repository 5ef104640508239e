namespace Morvex.Engine;

/// <summary>The layer of an object decides which cameras draw it and which pointer masks find it.</summary>
public enum Layer : byte
{
    Default,
    UI,
    ShopSceneNPC,
    ShopEnvironment,
    PickingFurniture,
    Terrain,
    Shop,
    GridLayer,
    TipGrid,
    ObjForRenderTexture,
    Inn,
    Furniture,
    Workspace,
    Mailbox,
    Bulletin,
    EffectLayer,
    Yard,
}

/// <summary>A set of layers.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static readonly LayerMask All = new(uint.MaxValue),
        None = new(0);

    public static LayerMask Of(params ReadOnlySpan<Layer> layers)
    {
        uint bits = 0;
        foreach (var layer in layers)
            bits |= 1u << (int)layer;
        return new(bits);
    }

    public bool Has(Layer layer) => (Bits & 1u << (int)layer) != 0;

    public LayerMask With(Layer layer) => new(Bits | 1u << (int)layer);

    public LayerMask Without(Layer layer) => new(Bits & ~(1u << (int)layer));
}
