/*
 * Leaves the whole calculation to BoxCollider.Around and returns its box.
 */
namespace Morvex;

public static class BoxColliderHelper
{
    public static Box3 GetTotalBoxColliderWorldBounds(SceneObject root) => BoxCollider.Around(root);
}
