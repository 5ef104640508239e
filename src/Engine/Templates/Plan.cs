using System.Collections.Concurrent;
using System.Reflection;

namespace Morvex.Engine;

/// <summary>A template whose names of components, members and methods are already resolved, ready to create its objects.</summary>
sealed class Plan(Plan.Node root, IReadOnlyList<Problem> problems, IReadOnlyList<string> references)
{
    /// <summary>An object to be made. Components[0] is its transform.</summary>
    internal sealed class Node
    {
        public required int Number;
        public required string Name;
        public bool Flat,
            Active = true;
        public string Tag = "",
            Style = "";

        /// <summary>
        /// Name of the enclosing box's style, if this object uses a part of it: `TextOf` the text style, `IconOf` the icon size, `Inside` the padding.
        /// </summary>
        public string TextOf = "",
            IconOf = "",
            Inside = "";
        public Layer? Layer;
        public Placement? Place;
        public readonly List<Type> Components = [];
        public readonly List<Value> Values = [];
        public readonly List<Link> Links = [];
        public readonly List<Handler> Handlers = [];
        public readonly List<Node> Children = [];
    }

    /// <summary>Where an interface element is placed. If Size is null, the element keeps the size that its style gives it.</summary>
    internal readonly record struct Placement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2? Size, Vector2 Position);

    /// <summary>A component's member and the value it is set to. If Name isn't null, an asset, sprite or colour is looked up instead.</summary>
    internal readonly record struct Value(int Component, Member Member, object? Constant, string? Name);

    /// <summary>A component's member that refers to another object of the template or to one of its components. Append adds to a list.</summary>
    internal readonly record struct Link(int Component, Member Member, int Node, Type Kind, bool Append);

    /// <summary>A signal of this object's component and the operation that it calls.</summary>
    internal readonly record struct Handler(
        int Component,
        PropertyInfo Signal,
        int Node,
        int Target,
        MethodInfo Operation,
        object? Constant
    );

    public IReadOnlyList<Problem> Problems => problems;
    public IReadOnlyList<string> References => references;
    public bool Active => root.Active;

    public SceneObject Make(SceneObject parent)
    {
        var objects = new List<SceneObject>();
        var made = Shape(root, parent, objects, top: true);
        Fill(root, objects);
        return made;
    }

    static SceneObject Shape(Node node, SceneObject parent, List<SceneObject> objects, bool top)
    {
        // the root stays inactive until everything is filled, so that no hook sees a half-built tree
        var made = new SceneObject(node.Name, parent, node.Flat, active: !top && node.Active) { Tag = node.Tag };
        if (node.Layer is { } layer)
            made.Layer = layer;
        objects.Add(made);
        for (int i = 1; i < node.Components.Count; i++)
            made.Add(node.Components[i]);
        foreach (var child in node.Children)
            Shape(child, made, objects, top: false);
        return made;
    }

    static void Fill(Node node, List<SceneObject> objects)
    {
        var own = objects[node.Number];
        Dress(node, own);
        if (node.Place is { } place)
        {
            var rect = own.Rect;
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (place.AnchorMin, place.AnchorMax, place.Pivot);
            (rect.SizeDelta, rect.AnchoredPosition) = (place.Size ?? rect.SizeDelta, place.Position);
        }
        foreach (var value in node.Values)
            value.Member.Set(
                own.Components[value.Component],
                value.Name == null ? value.Constant : TemplateValues.Find(value.Name, value.Member.Type)
            );
        foreach (var link in node.Links)
        {
            var target = objects[link.Node];
            object found = link.Kind == typeof(SceneObject) ? target : target.Get(link.Kind)!;
            if (link.Append)
                link.Member.Append(own.Components[link.Component], found);
            else
                link.Member.Set(own.Components[link.Component], found);
        }
        foreach (var handler in node.Handlers)
        {
            var target = objects[handler.Node].Components[handler.Target];
            switch (handler.Signal.GetValue(own.Components[handler.Component]))
            {
                case Signal signal:
                    signal.Bind(target, handler.Operation, handler.Constant);
                    break;
                case Signal<bool> signal:
                    signal.Bind(target, handler.Operation, handler.Constant);
                    break;
                case Signal<float> signal:
                    signal.Bind(target, handler.Operation, handler.Constant);
                    break;
                case Signal<string> signal:
                    signal.Bind(target, handler.Operation, handler.Constant);
                    break;
            }
        }
        if (node.Inside != "")
        {
            var pads = Styles.Instance.Find(node.Inside).Pads;
            own.Rect.SizeDelta -= new Vector2(pads.X + pads.Z, pads.Y + pads.W);
            own.Rect.AnchoredPosition += new Vector2(pads.X, pads.Y) - own.Rect.Pivot * new Vector2(pads.X + pads.Z, pads.Y + pads.W);
        }
        foreach (var child in node.Children)
            Fill(child, objects);
        foreach (var component in own.Components)
            component.OnFilled();
    }

    static void Dress(Node node, SceneObject own)
    {
        var styles = Styles.Instance;
        if (node.TextOf != "")
            styles.Apply(own, styles.Find(node.TextOf).Text);
        if (node.IconOf != "")
            own.Rect.SizeDelta = new(styles.Find(styles.Find(node.IconOf).Text).Size * 1.7f);
        if (node.Style == "")
            return;
        styles.Apply(own, node.Style);
        if (own.Get<LayoutGroup>() is { } group)
            group.Padding = styles.Find(node.Style).Pads;
        if (own.Get<Control>() is { } control)
            control.Style = node.Style; // the control applies the style again whenever its state changes
    }
}

/// <summary>A public field or settable property of a component.</summary>
sealed class Member
{
    readonly FieldInfo? plain;
    readonly PropertyInfo? property;

    Member(FieldInfo? plain, PropertyInfo? property) => (this.plain, this.property) = (plain, property);

    public MemberInfo Info => (MemberInfo?)plain ?? property!;
    public Type Type => plain != null ? plain.FieldType : property!.PropertyType;

    /// <summary>The element type of a list or array, null for anything else.</summary>
    public Type? ItemType =>
        Type.IsArray ? Type.GetElementType()
        : Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>) ? Type.GetGenericArguments()[0]
        : null;

    public void Set(Component on, object? value)
    {
        if (plain != null)
            plain.SetValue(on, value);
        else
            property!.SetValue(on, value);
    }

    public void Append(Component on, object item)
    {
        object? now = plain != null ? plain.GetValue(on) : property!.GetValue(on);
        if (Type.IsArray)
        {
            var old = (Array?)now;
            var longer = Array.CreateInstance(ItemType!, (old?.Length ?? 0) + 1);
            old?.CopyTo(longer, 0);
            longer.SetValue(item, longer.Length - 1);
            Set(on, longer);
            return;
        }
        if (now == null)
            Set(on, now = Activator.CreateInstance(Type));
        ((System.Collections.IList)now!).Add(item);
    }

    static readonly ConcurrentDictionary<(Type Type, string Name, bool AnyCase), Member?> known = new();

    public static Member? Find(Type type, string name, bool anyCase) =>
        known.GetOrAdd((type, name, anyCase), static key => Search(key.Type, key.Name, key.AnyCase));

    static Member? Search(Type type, string name, bool anyCase)
    {
        var flags = BindingFlags.Instance | BindingFlags.Public | (anyCase ? BindingFlags.IgnoreCase : 0);
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            if (at.GetField(name, flags | BindingFlags.DeclaredOnly) is { IsInitOnly: false } field)
                return new(field, null);
            if (at.GetProperty(name, flags | BindingFlags.DeclaredOnly) is { SetMethod.IsPublic: true } property)
                return new(null, property);
        }
        return null;
    }

    /// <summary>Returns all members of a type that refer to scene objects or components, including lists of them.</summary>
    public static IEnumerable<Member> References(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && Refers(field.FieldType))
                yield return new(field, null);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0 && Refers(property.PropertyType))
                yield return new(null, property);

        static bool Refers(Type t)
        {
            if (t.IsArray)
                t = t.GetElementType()!;
            else if (t.IsGenericType && t.GetGenericTypeDefinition() == typeof(List<>))
                t = t.GetGenericArguments()[0];
            return t == typeof(SceneObject) || typeof(Component).IsAssignableFrom(t);
        }
    }
}
