/*
 * Pairs two sets of masks by name, one for what is drawn and one for what the pointer can hit, so
 * a change of mode concerns both masks of that name. Each layer that can be hit is also drawn in
 * the same mode.
 */
namespace Morvex;

/// <summary>The layers that the shop's camera draws.</summary>
public static class CameraCullMask
{
    public static readonly LayerMask ShopSceneNormal = LayerMask.Of(
        Layer.Shop,
        Layer.ShopEnvironment,
        Layer.Furniture,
        Layer.Workspace,
        Layer.Terrain,
        Layer.ShopSceneNPC,
        Layer.Mailbox,
        Layer.Bulletin
    );
    /// <summary>
    /// Leaves out walking people and adds GridLayer and TipGrid, the layer that GridPlane and
    /// ArrowQuad give their objects.
    /// </summary>
    public static readonly LayerMask PickingFurniture = LayerMask.Of(
        Layer.Shop,
        Layer.ShopEnvironment,
        Layer.Furniture,
        Layer.Workspace,
        Layer.Terrain,
        Layer.TipGrid,
        Layer.GridLayer,
        Layer.Mailbox,
        Layer.Bulletin
    );
    public static readonly LayerMask AsUIBackground = LayerMask.Of(Layer.Shop, Layer.ShopEnvironment, Layer.Workspace, Layer.Mailbox);
}

/// <summary>The layers that the pointer can hit through that camera.</summary>
public static class RaycasterEventMask
{
    public static readonly LayerMask ShopSceneNormal = LayerMask.Of(
        Layer.Terrain,
        Layer.Furniture,
        Layer.Workspace,
        Layer.Mailbox,
        Layer.Bulletin,
        Layer.ShopSceneNPC
    );
    /// <summary>
    /// Furniture is left out, so a piece can't catch the pointer before the cells beneath it.
    /// </summary>
    public static readonly LayerMask PickingFurniture = LayerMask.Of(Layer.Terrain, Layer.TipGrid);
    public static readonly LayerMask AsUIBackground = LayerMask.None;
}
