using System.Collections;

namespace Morvex;

// Reuses the cells of a list: call GetObj for each thing shown, then HideOtherObj with their number.
public static partial class SystemUIHelper
{
    public static SceneObject GetObj(int index, List<SceneObject> ObjList, SceneObject TMPObj)
    {
        if (index >= ObjList.Count)
            ObjList.Add(TMPObj.Clone(TMPObj.Parent));
        var cell = ObjList[Math.Min(index, ObjList.Count - 1)];
        cell.Active = true;
        return cell;
    }

    public static void HideOtherObj(int index, List<SceneObject> ObjList)
    {
        for (int i = index; i < ObjList.Count; i++)
            ObjList[i].Active = false;
    }

    public static T GetObj<T>(int index, List<T> ObjList, T TMPObj)
        where T : Component
    {
        if (index >= ObjList.Count)
            ObjList.Add(TMPObj.Object.Clone(TMPObj.Object.Parent).Get<T>()!);
        var cell = ObjList[Math.Min(index, ObjList.Count - 1)];
        cell.Object.Active = true;
        return cell;
    }

    /// <summary>Fills one cell for each item. Copies the hidden original if there are too few cells.</summary>
    public static void FillCells<TItem, TCell>(IEnumerable<TItem> items, List<TCell> cells, TCell original, Action<TCell, TItem> fill)
        where TCell : Component
    {
        var filling = FillSlowly(items, cells, original, fill);
        while (filling.MoveNext()) { }
    }

    /// <summary>Like FillCells, but as a routine that fills one cell per frame, for long lists.</summary>
    public static IEnumerator FillSlowly<TItem, TCell>(
        IEnumerable<TItem> items,
        List<TCell> cells,
        TCell original,
        Action<TCell, TItem> fill
    )
        where TCell : Component
    {
        original.Object.Active = false;
        int count = 0;
        foreach (var item in items)
        {
            fill(GetObj(count++, cells, original), item);
            yield return null;
        }
        HideOtherObj(count, cells);
    }

    public static void HideOtherObj<T>(int index, List<T> ObjList)
        where T : Component
    {
        for (int i = index; i < ObjList.Count; i++)
            ObjList[i].Object.Active = false;
    }
}
