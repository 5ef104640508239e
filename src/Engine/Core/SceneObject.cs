namespace Morvex.Engine;

/// <summary>
/// A node in the tree that holds both the 3D world and the interface. Its components give it its looks and behaviour.
/// The topmost objects are scenes; an object created without a parent goes into the permanent scene.
/// </summary>
public sealed class SceneObject : ILiving
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true,
        ending;

    public SceneObject(string name, SceneObject? parent = null, bool flat = false, bool active = true)
        : this(name, parent ?? World.Instance.Main, flat, active, World.Instance) { }

    internal SceneObject(string name, SceneObject? parent, bool flat, bool active, World world)
    {
        (Name, World, this.active) = (name, world, active);
        Transform = flat ? new RectTransform() : new Transform();
        components.Add(Transform);
        Transform.Object = this;
        if (parent != null)
        {
            Layer = parent.Layer;
            Parent = parent;
            parent.children.Add(this);
        }
        if (active && (parent?.ActiveInTree ?? true))
            SwitchTree(true);
    }

    public string Name { get; set; }

    /// <summary>A label for people who inspect the scene; the game never looks objects up by it.</summary>
    public string Tag { get; set; } = "";

    public Layer Layer { get; set; }

    public World World { get; }

    /// <summary>A RectTransform for interface elements, a plain Transform for objects in the 3D world.</summary>
    public Transform Transform { get; }

    public RectTransform Rect => Transform as RectTransform ?? throw new InvalidOperationException($"'{Name}' is no interface element.");

    public SceneObject? Parent { get; private set; }

    /// <summary>In drawing order: later children are drawn on top.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The scene it belongs to: its topmost ancestor.</summary>
    public SceneObject Scene => Parent?.Parent == null ? this : Parent.Scene;

    public bool Gone { get; private set; }

    /// <summary>This object's own switch. It also needs active ancestors to run: see <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Gone)
                return;
            active = value;
            SwitchTree(value && (Parent?.ActiveInTree ?? true));
        }
    }

    public bool ActiveInTree { get; private set; }

    // ---- components

    public T Add<T>()
        where T : Component, new()
    {
        var component = new T();
        Join(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Join(component);
        return component;
    }

    void Join(Component component)
    {
        if (component is Transform)
            throw new InvalidOperationException("An object has its one transform from the start.");
        component.Object = this;
        components.Add(component);
        if (!ActiveInTree)
            return;
        component.Create();
        component.UpdateRunning();
    }

    /// <summary>Returns the first component of this type (a class or an interface), or null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns the nearest T on this object or its ancestors, or null.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Returns the first T on this object or its descendants, parents before children, or null.</summary>
    public T? GetBelow<T>(bool inactiveToo = false)
        where T : class
    {
        if (!inactiveToo && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetBelow<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    /// <summary>Returns every T on this object and its descendants, parents before children.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = false)
        where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, inactiveToo);
        return found;
    }

    public void GetAllBelow<T>(List<T> found, bool inactiveToo = false)
        where T : class
    {
        if (!inactiveToo && !ActiveInTree)
            return;
        foreach (var component in components)
            if (component is T one)
                found.Add(one);
        foreach (var child in children)
            child.GetAllBelow(found, inactiveToo);
    }

    // ---- the tree

    /// <summary>Finds a child by name, or a deeper descendant by a path such as "Image_CoinBG/Image_Icon".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Name == name);
            if (at == null)
                return null;
        }
        return at;
    }

    /// <summary>Makes this the last child of another object. Keeps its local position, or its world position if keepWorld is set.</summary>
    public void SetParent(SceneObject parent, bool keepWorld = false)
    {
        for (var at = parent; at != null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Name}' cannot stand below itself.");
        var (position, rotation, scale) = keepWorld ? (Transform.Position, Transform.Rotation, Transform.WorldScale) : default;
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        if (keepWorld)
        {
            Transform.Rotation = rotation;
            Transform.WorldScale = scale;
            Transform.Position = position;
        }
        SwitchTree(active && parent.ActiveInTree);
    }

    /// <summary>Position among its siblings: 0 is drawn first, below the others.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    public void MoveToLast() => Index = int.MaxValue;

    /// <summary>Adds a deep copy as its sibling, or under another parent. See <see cref="CopiedAttribute"/> for what is copied.</summary>
    public SceneObject Clone(SceneObject? parent = null, bool? active = null) =>
        Cloner.Clone(this, parent ?? Parent ?? World.Main, active ?? this.active);

    /// <summary>Adds a static copy of what this element shows right now, as its last sibling. The copy can fade out after the original is gone.</summary>
    public SceneObject Picture()
    {
        var picture = Cloner.Picture(this, Parent ?? World.Main);
        picture.GetOrAdd<Opacity>().Touchable = false;
        picture.Active = true;
        return picture;
    }

    // ---- destruction

    /// <summary>Destroys the object after this frame's updates; until then it keeps working.</summary>
    public void Destroy() => World.DestroyLater(this);

    public void DestroyNow()
    {
        if (ending)
            return;
        SwitchTree(false);
        End();
        Parent?.children.Remove(this);
    }

    void End()
    {
        if (ending)
            return;
        ending = true;
        foreach (var child in children.ToArray())
            child.End();
        children.Clear(); // so that nothing finds them any more, not even the OnDestroy hooks below
        foreach (var component in components.ToArray())
            component.End();
        Gone = true;
    }

    internal void Drop(Component component) => components.Remove(component);

    // ---- activity

    /// <summary>Activates or deactivates the whole subtree. All components are created before the first is enabled.</summary>
    void SwitchTree(bool on)
    {
        if (on == ActiveInTree)
            return;
        var changed = World.BorrowList();
        Mark(on, changed);
        if (on)
        {
            for (int i = 0; i < changed.Count; i++)
                if (changed[i].Object.ActiveInTree)
                    changed[i].Create();
            for (int i = 0; i < changed.Count; i++)
                changed[i].UpdateRunning();
        }
        else
            for (int i = 0; i < changed.Count; i++)
                changed[i].UpdateRunning();
        World.ReturnList(changed);
    }

    void Mark(bool on, List<Component> changed)
    {
        if (on == ActiveInTree || on && !active)
            return;
        ActiveInTree = on;
        changed.AddRange(components);
        foreach (var child in children)
            child.Mark(on, changed);
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";
}
