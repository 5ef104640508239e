namespace Morvex;

/// Marks an object of a pool.
public sealed class PoolObject : Component
{
    [NotCopied]
    public bool isPooled;
}

/// Copies of one template that are shown, put away and shown again.
public sealed class CellPool
{
    readonly Stack<PoolObject> availableObjStack = [];
    readonly SceneObject? rootObj;

    /// Engine seconds of the last take.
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
            AddOne(); // the last one stays: it is the template of all others
        var po = availableObjStack.Pop();
        objectsInUse++;
        po.isPooled = false;
        if (autoActive)
            po.Object.Active = true;
        return po;
    }

    /// Returning it twice changes nothing.
    public void ReturnObjectToPool(PoolObject po)
    {
        if (po.isPooled)
            return;
        objectsInUse--;
        Rest(po);
    }
}
