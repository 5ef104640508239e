/*
 * Forwards the shop scene's requests for people to one NPCController, which the first request
 * finds or creates.
 */
using System.Numerics;

namespace Morvex;

/// The scene's people come and go with its environments.
public sealed partial class ShopController
{
    NPCController? people;

    /// <summary>
    /// An existing controller wins; only without one is a new object added to this object's scene.
    /// `people` keeps the result, so later calls skip the search.
    /// </summary>
    NPCController People => people ??= NPCController.GetInstance() ?? new SceneObject("NPCController", Object.Scene).Add<NPCController>();

    partial void RemoveAllCharacters() => People.RemoveAllCharacters();

    partial void CreateCat() => People.CreateCat();

    partial void CreateRobot(Vector3 point, bool fixedAnimation) => People.CreateRobot(point, fixedAnimation);

    partial void CreateShopKeeper(Furniture? desk) => People.CreateShopKeeper(desk);

    partial void UpdateStoreOrderNpc() => People.UpdateStoreOrderNpc();

    partial void UpdateGenerateVisitor() => People.UpdateGenerateVisitor();

    partial void CreateCraftWorker(WorkerInfo worker) => People.CreateCraftWorker(worker, standAtGarden: true);
}
