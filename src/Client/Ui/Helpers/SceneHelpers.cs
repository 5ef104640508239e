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
