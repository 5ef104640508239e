/*
 * Searches the given objects in array order: one method gathers the matches of them all in one
 * list, the other stops at the first object with a match.
 */
namespace Morvex;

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
