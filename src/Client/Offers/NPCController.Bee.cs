/*
 * Places the bee in the shop scene, turns the camera to her on request, and sends her off or
 * removes her. CreateBeeNpc refreshes a bee that is already there and otherwise loads her prefab.
 * BeeLeave starts her way out, and LevelLimitPurchaseNpcTrigger calls RemoveBeeNpc when that ends
 * or is interrupted.
 */
namespace Morvex;

/// <summary>The bee, who brings the offers for reaching a level.</summary>
public sealed partial class NPCController
{
    const float BeeTurn = 280,
        BeeSize = 1.6f;

    /// <summary>The bee's position in front of the shop, clear of the mailbox. People walk around her.</summary>
    static readonly Vector3 beePlace = new(98.2f, 0, 123.2f);

    LevelLimitPurchaseNpcTrigger? _beenpc;

    public LevelLimitPurchaseNpcTrigger? Bee => _beenpc.Live();

    public void CreateBeeNpc(bool focus)
    {
        if (Bee is { } there)
        {
            there.FocusModel = focus;
            if (focus)
                FocusBeeNpc();
            FloatBeeNpc.GetInstance()?.InitBoard(focus);
            return;
        }
        // `_beenpc` stays unset until the callback has run, so the last argument lets the loader
        // ask again whether a bee is still missing.
        ScenePlace.Make(
            "Assets/Prefabs/NPC/bee.prefab",
            Object,
            made =>
            {
                if (made == null)
                    return;
                (made.Transform.Position, made.Transform.Rotation, made.Transform.LocalScale) = (
                    beePlace,
                    Turning.Yaw(BeeTurn),
                    new(BeeSize)
                );
                Layers.SetLayer(made, Layer.Workspace, recursive: true);
                _beenpc = made.GetOrAdd<LevelLimitPurchaseNpcTrigger>();
                // The trigger passes this value to its board when the board is made, so it is set
                // right after the component is added.
                _beenpc.FocusModel = focus;
                if (focus)
                    FocusBeeNpc();
            },
            () => Bee == null
        );
    }

    void FocusBeeNpc()
    {
        if (Bee is { } bee)
            ShopCamera.GetInstance?.DoFocus(bee.Transform, GameController.Instance.FocusPos(bee.Transform));
    }

    public void BeeLeave() => Bee?.DoLeave();

    public void RemoveBeeNpc()
    {
        Bee?.Object.Destroy();
        _beenpc = null;
    }
}
