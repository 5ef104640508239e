using System.Collections;

namespace Morvex;

public static class Layers
{
    public static void SetLayer(SceneObject gb, Layer layer, bool recursive = false)
    {
        gb.Layer = layer;
        if (!recursive)
            return;
        foreach (var child in gb.Children)
            SetLayer(child, layer, true);
    }
}

/// Names of the ground that characters walk on; Walking.Mask makes them bits.
public static class Areas
{
    public const string Roads = "Roads",
        Shop = "Shop",
        Garden = "Garden";
    public const string WorkspaceSmelt = "WorkspaceSmelt",
        WorkspaceTailor = "WorkspaceTailor",
        WorkspaceMagic = "WorkspaceMagic";
    public const string Inn_Hero = "Inn_Hero",
        Inn_StoreOrder = "Inn_StoreOrder";
}

public static class AnimatorHelper
{
    /// Seconds; 0 without an animator or such a clip.
    public static float GetAnimationClipTime(Animator? animator, string actionName) => animator.Live()?.Length(actionName) ?? 0;
}

public static class BoxColliderHelper
{
    public static Box3 GetTotalBoxColliderWorldBounds(SceneObject root) => BoxCollider.Around(root);
}

public static class UIRectHelper
{
    /// Pixels from the bottom left of the screen: bottom left, top left, top right, bottom right.
    public static void GetScreenCorners(RectTransform rect, Span<Vector2> corners)
    {
        Span<Vector3> world = stackalloc Vector3[4];
        rect.WorldCorners(world);
        var canvas = rect.Object.GetAbove<Canvas>() ?? throw new InvalidOperationException($"'{rect.Object}' stands on no canvas.");
        for (int i = 0; i < 4; i++)
            corners[i] = canvas.ToPixels(new(world[i].X, world[i].Y));
    }

    public static Vector2 GetScreenSize(RectTransform rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        GetScreenCorners(rect, corners);
        return new(corners[3].X - corners[0].X, corners[1].Y - corners[0].Y);
    }
}

public static class SceneNodeHelper
{
    /// At the end of this frame.
    public static void RemoveAllChildren(SceneObject node)
    {
        foreach (var child in node.Children)
            child.Destroy();
    }

    public static void RemoveAllChildrenImmediate(SceneObject node)
    {
        while (node.Children.Count > 0)
            node.Children[0].DestroyNow();
    }

    public static void HideAllChildren(SceneObject node)
    {
        for (int i = 0; i < node.Children.Count; i++)
            node.Children[i].Active = false;
    }

    /// The list's element there; when it is missing or gone, a new one at the list's end.
    public static T GetOrCreateNewComponent<T>(List<T> list, int index, Func<T> create)
        where T : class, ILiving
    {
        if (list.Get(index).Live() is { } found)
            return found;
        var made = create();
        list.Add(made);
        return made;
    }
}

public static class SceneObjectHelper
{
    public static List<T> CollectComponents<T>(SceneObject[] objects)
        where T : class
    {
        var found = new List<T>();
        foreach (var one in objects)
            one.GetAllBelow(found);
        return found;
    }

    public static T? FindFirstComponent<T>(SceneObject[] objects)
        where T : class
    {
        foreach (var one in objects)
            if (one.GetBelow<T>() is { } found)
                return found;
        return null;
    }
}

public static class AsyncWaitHelper
{
    /// Calls the action once the operation is over, unless the component stops running before.
    public static void WaitAcition(Component runner, IWait asyncOp, Action action)
    {
        runner.Run(Work());

        IEnumerator Work()
        {
            yield return asyncOp;
            action();
        }
    }
}
