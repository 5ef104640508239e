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

/// <summary>Names of the areas that characters walk on. Walking.Mask turns them into bits.</summary>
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
    /// <summary>Length of the clip in seconds, or 0 if the animator or the clip is missing.</summary>
    public static float GetAnimationClipTime(Animator? animator, string actionName) => animator.Live()?.Length(actionName) ?? 0;
}

public static class SceneNodeHelper
{
    /// <summary>Destroys all children at the end of this frame.</summary>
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

    /// <summary>Returns the element at the index. If it is missing or destroyed, adds a new one to the end of the list.</summary>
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
    /// <summary>Calls the action once the operation is over, unless the component stops running before.</summary>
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
