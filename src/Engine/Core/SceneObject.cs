namespace Morvex.Engine;

/// A node of the one tree that holds the 3D world and the interface. What it does and how it looks are components.
/// The topmost objects are scenes; an object made without a parent joins the permanent one.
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

    /// A label for who reads the scene; the game finds nothing by it.
    public string Tag { get; set; } = "";

    public Layer Layer { get; set; }

    public World World { get; }

    /// Its place: a RectTransform for interface elements, a plain one in space.
    public Transform Transform { get; }

    public RectTransform Rect => Transform as RectTransform ?? throw new InvalidOperationException($"'{Name}' is no interface element.");

    public SceneObject? Parent { get; private set; }

    /// In drawing order: later ones above.
    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// The scene it belongs to: its topmost ancestor.
    public SceneObject Scene => Parent?.Parent == null ? this : Parent.Scene;

    public bool Gone { get; private set; }

    /// Its own switch. Whether it really runs also depends on those above: ActiveInTree.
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
        component.Settle();
    }

    /// Its first component of the kind (a class or an interface).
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

    /// The nearest one on this object or above it.
    public T? GetAbove<T>()
        where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// The first one on this object or below it, parents before children.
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

    /// Every one on this object and below it, parents before children.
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

    /// A child by name, or one further down by a path such as "Image_CoinBG/Image_Icon".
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

    /// Moves it below another object, last among its children. It keeps its local place, or its place in the world.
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

    /// Its place among its brothers: 0 is drawn first, lowest.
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

    /// A deep copy beside it (or below another parent): see Copied for what goes with it.
    public SceneObject Clone(SceneObject? parent = null, bool? active = null) =>
        Cloner.Clone(this, parent ?? Parent ?? World.Main, active ?? this.active);

    /// A lifeless copy of what this element shows right now, last among its brothers: for things that fade after they have ended.
    public SceneObject Picture()
    {
        var picture = Cloner.Picture(this, Parent ?? World.Main);
        picture.GetOrAdd<Opacity>().Touchable = false;
        picture.Active = true;
        return picture;
    }

    // ---- its end

    /// Ends it at the end of this frame; until then it works on.
    public void Destroy() => World.DestroyLater(this);

    /// Ends it at once.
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
        children.Clear(); // nobody finds them any more, also not the hooks below
        foreach (var component in components.ToArray())
            component.End();
        Gone = true;
    }

    internal void Drop(Component component) => components.Remove(component);

    // ---- activity

    /// Brings the whole subtree into its new state: first everything is created, then enabled; or disabled.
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
                changed[i].Settle();
        }
        else
            for (int i = 0; i < changed.Count; i++)
                changed[i].Settle();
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
