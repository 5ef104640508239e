namespace Morvex;

/// <summary>Shows `cur` full stars, then empty ones up to `max`.</summary>
public sealed class StarGroup : Component
{
    public SceneObject fullitem,
        emptyitem;

    readonly List<SceneObject> fulllist = [],
        emptylist = [];

    public void UpdateView(int cur, int max)
    {
        Show(fulllist, fullitem, cur);
        Show(emptylist, emptyitem, max - cur);
    }

    static void Show(List<SceneObject> stars, SceneObject original, int count)
    {
        original.Active = false;
        for (int i = 0; i < count; i++)
            SystemUIHelper.GetObj(i, stars, original).MoveToLast();
        SystemUIHelper.HideOtherObj(Math.Max(0, count), stars);
    }
}
