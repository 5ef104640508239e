namespace Morvex;

/// <summary>Marks an object of a pool.</summary>
public sealed class PoolObject : Component
{
    [NotCopied]
    public bool isPooled;
}

/// <summary>A pool of reusable copies of one template.</summary>
public sealed class CellPool
{
    readonly Stack<PoolObject> availableObjStack = [];
    readonly SceneObject? rootObj;

    /// <summary>When an object was last taken, in seconds of engine time.</summary>
    public double lastUsedTime { get; private set; } = World.Instance.Time;

    public int objectsInUse { get; private set; }

    public CellPool(SceneObject? template, SceneObject rootPoolObj, int initialCount)
    {
        if (template == null)
            return;
        rootObj = new SceneObject("TheCellPool", rootPoolObj, flat: template.Transform is RectTransform);
        Rest(template.Clone(rootObj, active: false).GetOrAdd<PoolObject>());
        for (int i = Math.Max(initialCount, 1); i > 0; i--)
            AddOne();
    }

    void AddOne() => Rest(availableObjStack.Peek().Object.Clone(rootObj, active: false).Get<PoolObject>()!);

    void Rest(PoolObject po)
    {
        po.Object.Active = false;
        po.isPooled = true;
        availableObjStack.Push(po);
        if (po.Object.Parent != rootObj)
            po.Object.SetParent(rootObj!);
    }

    public PoolObject? NextAvailableObject(bool autoActive)
    {
        lastUsedTime = World.Instance.Time;
        if (rootObj == null)
            return null;
        if (availableObjStack.Count < 2)
            AddOne(); // one object always stays in the pool, because all others are copied from it
        var po = availableObjStack.Pop();
        objectsInUse++;
        po.isPooled = false;
        if (autoActive)
            po.Object.Active = true;
        return po;
    }

    /// <summary>Puts an object back into the pool. Does nothing if it is there already.</summary>
    public void ReturnObjectToPool(PoolObject po)
    {
        if (po.isPooled)
            return;
        objectsInUse--;
        Rest(po);
    }
}
