/*
 * Turns the XML of a template into a plan of numbered nodes, with values, links and handlers for
 * whoever builds the objects. Plan is the way in and works in two passes over one Binder. Read
 * first creates the nodes with their complete component lists, then Connect walks them again to
 * place them and resolve attributes, ids and signals. The passes can't be merged, because a
 * reference may name an element further down and entries store component positions. Mistakes go
 * through Report into the caller's list and don't stop the work; a thorough run also looks up kit
 * names and reports unfilled members.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Morvex.Engine;

/// <summary>
/// Resolves the names in a template to classes, members and methods. Opening a window uses the result,
/// and the content check only reads its problems, so the two can't disagree.
/// </summary>
sealed class Binder
{
    /// <summary>Attributes that describe the object itself or its position, not one of its components.</summary>
    static readonly HashSet<string> own =
    [
        "id",
        "name",
        "is",
        "style",
        "active",
        "tag",
        "layer",
        "at",
        "size",
        "anchor",
        "pivot",
        "scale",
        "angles",
        "margin",
        "width",
        "height",
        "grow",
        "apart",
        "src",
        "inside",
        "textOf",
        "iconOf",
        "asTemplate",
        "fitWidth",
        "fitHeight",
        "key",
        "alpha",
    ];

    /// <summary>Attributes that bind a method to a control's signal, with the name of that signal.</summary>
    static readonly Dictionary<string, string> signals = new()
    {
        ["click"] = "Click",
        ["change"] = "Changed",
        ["submit"] = "Submitted",
        ["end"] = "Ended",
        ["down"] = "Pressed",
        ["up"] = "Let",
    };

    /// <summary>
    /// Must stay above KeyedText, as must usualNamespaces: static initialisers run from top to
    /// bottom, and FindKeyed already uses both. A name that isn't found is cached as null too, so
    /// game assemblies have to be loaded before their component names are first asked for.
    /// </summary>
    static readonly ConcurrentDictionary<string, Type?> types = new();
    static readonly string[] usualNamespaces = ["Morvex.Engine", "Morvex", "ViduvuVered"];

    /// <summary>The game's component that shows a text by its key, and the member that holds the key. Null if only the engine is loaded.</summary>
    public static (Type Type, string Member)? KeyedText { get; } = FindKeyed();

    readonly string file;
    readonly List<Problem> problems;
    readonly bool thorough;
    /// <summary>
    /// Paths under Assets/ that values mention, without duplicates. They are handed out with the
    /// plan.
    /// </summary>
    readonly HashSet<string> references = [];
    /// <summary>
    /// The ancestors of the node that Connect is working on, outermost first. The node itself is
    /// added only after its own attributes and id are done.
    /// </summary>
    readonly List<Plan.Node> above = [];
    /// <summary>
    /// Members that already have their reference, as node, component position and member name. Name
    /// uses it to notice a second filling, ReportUnfilled to find what is left over.
    /// </summary>
    readonly HashSet<(Plan.Node, int, string)> filled = [];
    /// <summary>
    /// Every node with its element, parents before children. The element is the one after
    /// expansion, so attributes that an expansion or Read has added are seen later.
    /// </summary>
    readonly List<(Plan.Node Node, XElement Element)> made = [];
    int count;

    Binder(string file, List<Problem> problems, bool thorough) => (this.file, this.problems, this.thorough) = (file, problems, thorough);

    /// <summary>
    /// Problems are added to the list that was passed in, and the plan is returned even if there
    /// are some, so the caller has to look at that list. The fields gather the state of a single
    /// template, hence a new Binder for each call.
    /// </summary>
    public static Plan Plan(XElement root, string file, Func<string, string?> other, List<Problem> problems, bool thorough)
    {
        var binder = new Binder(file, problems, thorough);
        var node = binder.Read(Inlining.Resolve(root, file, other, binder.Report));
        binder.Connect(node);
        if (thorough)
            binder.ReportUnfilled();
        return new(node, problems, [.. binder.references]);
    }

    // ---- objects and their components

    Plan.Node Read(XElement element)
    {
        // An unknown element is reported and then treated as a Group, so that its attributes and
        // children are still checked in the same run.
        var tag = Tags.Find(element.Name.LocalName);
        if (tag == null)
            Report(element, $"There is no element '{element.Name.LocalName}'.");
        tag ??= Tags.Find("Group")!;
        // From here on the expanded element replaces the written one, for its attributes as well
        // as its children.
        if (tag.Expand != null)
            element = tag.Expand(element);

        // The brackets of a list id don't belong to the name: "rows[]" gives an object called
        // "rows". Without a name and an id, the object is called after its element.
        string id = Get(element, "id") ?? "",
            name = id.EndsWith("[]") ? id[..^2] : id;
        var node = new Plan.Node
        {
            Number = count++,
            Name = Get(element, "name") ?? (name == "" ? element.Name.LocalName : name),
            Flat = tag.Flat,
        };
        // The transform has to be component 0. Name, Handle and ReportUnfilled start at 1 to leave
        // it out, while Set starts at 0 to reach it. The order of the components added below
        // matters too, since Set and Handle take the first that fits.
        node.Components.Add(tag.Flat ? typeof(RectTransform) : typeof(Transform));
        node.Components.AddRange(tag.Components);
        foreach (string wanted in (Get(element, "is") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (FindType(wanted) is { } type)
                node.Components.Add(type);
            else
                Report(element, $"There is no component '{wanted}'.");
        // Place sets the text's key later, which needs this component on the node. If only the
        // engine is loaded, the key is passed over without a problem.
        if (Get(element, "key") != null && KeyedText is { } keyed)
            node.Components.Add(keyed.Type);
        // These four attributes are written to a LayoutElement by Place, so one is added unless
        // the tag or "is" has brought it already. A second one would stay unset, because Place
        // looks up the first.
        if (
            element.Attributes().Any(a => a.Name.LocalName is "width" or "height" or "grow" or "apart")
            && !node.Components.Contains(typeof(LayoutElement))
        )
            node.Components.Add(typeof(LayoutElement));
        // Handle searches the node's components for the signal, so the component has to be there
        // before the second pass.
        if (element.Attributes().Any(a => a.Name.LocalName is "down" or "up") && !node.Components.Contains(typeof(PressSignals)))
            node.Components.Add(typeof(PressSignals));
        if (
            node.Components.Contains(typeof(Text))
            && Get(element, "size") == null
            && !node.Components.Contains(typeof(FitContent))
            && Get(element, "anchor") != "fill"
        )
        {
            // a text without a size is fitted to its content; if something else sets its width, only its height is
            bool given =
                (Get(element, "anchor") ?? "").Contains("stretch")
                || element.Parent is { } parent
                    && Get(parent, "stretch") == "true"
                    && (Get(parent, "way") ?? parent.Name.LocalName) is "Column"
                || Get(element, "grow") != null
                || Get(element, "width") != null;
            // Adding this here, not in Place, keeps the component list unchanged once the second
            // pass stores positions in it.
            node.Components.Add(typeof(FitContent));
            // The decision travels to Place as an attribute and replaces a fitWidth that was
            // written by hand. A text with anchor="top stretch" gets "false", one with just
            // anchor="top" gets "true". The height is left alone here.
            element.SetAttributeValue("fitWidth", given ? "false" : "true");
        }
        // Added before the children are read, so this list has the same order as the node numbers.
        made.Add((node, element));
        foreach (var child in element.Elements())
            node.Children.Add(Read(child));
        return node;
    }

    // ---- attributes

    void Connect(Plan.Node root)
    {
        var elements = made.ToDictionary(m => m.Node, m => m.Element);
        Connect(root, elements);
    }

    /// <summary>
    /// The node joins the ancestors only after Name has run, so an id is matched against components
    /// above the element and not its own. Handle relies on this as well and adds the node to its
    /// search by itself.
    /// </summary>
    void Connect(Plan.Node node, Dictionary<Plan.Node, XElement> elements)
    {
        var element = elements[node];
        Place(node, element);
        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            // Without this, Set would look for a component member called "id" or "anchor" and
            // report that there is none. It also means that a component member sharing one of
            // these names isn't set from here; Place passes on those that have a target, such as
            // "scale".
            if (own.Contains(name))
                continue;
            if (signals.TryGetValue(name, out string? signal))
                Handle(node, element, signal, attribute.Value);
            else
                Set(node, element, name, attribute.Value);
        }
        // An empty id counts as no id.
        if (Get(element, "id") is { Length: > 0 } id)
            Name(node, element, id);
        above.Add(node);
        foreach (var child in node.Children)
            Connect(child, elements);
        above.RemoveAt(above.Count - 1);
    }

    void Place(Plan.Node node, XElement element)
    {
        // Only the exact text "false" makes the object inactive; a missing attribute or another
        // word leaves it active.
        node.Active = Get(element, "active") != "false";
        node.Tag = Get(element, "tag") ?? "";
        node.Style = Get(element, "style") ?? "";
        (node.TextOf, node.IconOf, node.Inside) = (
            Get(element, "textOf") ?? "",
            Get(element, "iconOf") ?? "",
            Get(element, "inside") ?? ""
        );
        // Without the attribute the node keeps the layer it was created with. Names are matched
        // with their case.
        if (Get(element, "layer") is { } layer)
        {
            if (Enum.TryParse<Layer>(layer, out var known))
                node.Layer = known;
            else
                Report(element, $"There is no layer '{layer}'.");
        }
        if (Get(element, "key") is { } key && KeyedText is { } keyed)
            Set(node, element, keyed.Member, key);
        if (Get(element, "alpha") is { } alpha)
            Set(node, element, "alpha", alpha);
        if (Get(element, "scale") is { } scale)
            Set(node, element, nameof(Transform.LocalScale), scale);
        if (Get(element, "angles") is { } angles)
            Set(node, element, nameof(Transform.LocalAngles), angles);
        // IndexOf finds the LayoutElement that Read has added for exactly these attributes.
        // Calling SetOn directly keeps the value from landing on an earlier component that happens
        // to have a Width or Height too.
        foreach (
            var (attribute, member) in ((string, string)[])
                [("width", "Width"), ("height", "Height"), ("grow", "Grow"), ("apart", "Ignored")]
        )
            if (Get(element, attribute) is { } value)
                SetOn(node, element, node.Components.IndexOf(typeof(LayoutElement)), member, value);
        // Read adds a FitContent only to certain texts. On an element without one, IndexOf gives
        // -1 and SetOn reports the attribute.
        foreach (var (attribute, member) in ((string, string)[])[("fitWidth", "Width"), ("fitHeight", "Height")])
            if (Get(element, attribute) is { } value)
                SetOn(node, element, node.Components.IndexOf(typeof(FitContent)), member, value);
        // Objects without a rectangle have just a position; anchors, pivot, size and margin aren't
        // read for them.
        if (!node.Flat)
        {
            if (Get(element, "at") is { } at)
                Set(node, element, nameof(Transform.LocalPosition), at);
            return;
        }

        var (min, max) = Anchors(element);
        // Without a pivot, the middle between the anchors is used: "top" has both anchors at (0.5,
        // 1) and so gets the pivot (0.5, 1), which keeps the object hanging from that edge.
        var pivot = Vector(element, "pivot") ?? new((min.X + max.X) / 2, (min.Y + max.Y) / 2);
        // A bare rectangle with no other component and no stretching gets 100 by 100. With further
        // components the size starts at zero and may end up as null below.
        var size = Vector(element, "size") ?? (node.Components.Count == 1 && min == max ? new Vector2(100) : default);
        var position = Vector(element, "at") ?? default;
        // One number is for all sides, two are for horizontal and vertical, four are left, bottom,
        // right, top. With anchor="fill", no size, position or pivot, "10 20 30 40" gives the size
        // (-40, -60) and the position (-10, -10): X is 10 - 0.5 * 40, Y is 20 - 0.5 * 60.
        var margin = TemplateValues.Numbers(Get(element, "margin") ?? "") is { Length: > 0 } m
            ? m.Length switch
            {
                1 => new Vector4(m[0]),
                2 => new(m[0], m[1], m[0], m[1]),
                4 => new(m[0], m[1], m[2], m[3]),
                _ => default,
            }
            : default;
        // margins apply along stretched sides only; the others use size and position
        if (min.X != max.X)
            (size.X, position.X) = (size.X - margin.X - margin.Z, position.X + margin.X - pivot.X * (margin.X + margin.Z));
        if (min.Y != max.Y)
            (size.Y, position.Y) = (size.Y - margin.Y - margin.W, position.Y + margin.Y - pivot.Y * (margin.Y + margin.W));
        // Null means that the template says nothing about the size, which differs from a size of
        // zero: a written size="0 0" is kept, and so is the zero of a stretched object.
        bool sized = size != default || Get(element, "size") != null || min != max;
        node.Place = new(min, max, pivot, sized ? size : null, position);
    }

    /// <summary>Reads the anchors: words such as "top", "bottom right", "fill" or "top stretch" (along the edge), or four fractions.</summary>
    (Vector2 Min, Vector2 Max) Anchors(XElement element)
    {
        // Starts at the centre, so a single word moves one direction only: "top" keeps X at 0.5.
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        string text = Get(element, "anchor") ?? "";
        // Four numbers are the lower and then the upper corner: "0 0 1 0.5" covers the lower half.
        if (TemplateValues.Numbers(text) is { Length: 4 } f)
            return (new(f[0], f[1]), new(f[2], f[3]));
        // These remember which kind of edge was named: across for left or right, upright for top
        // or bottom. Stretching is applied after the loop, so the order of the words doesn't
        // matter.
        bool stretch = false,
            across = false,
            upright = false;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left":
                    (min.X, max.X, across) = (0, 0, true);
                    break;
                case "right":
                    (min.X, max.X, across) = (1, 1, true);
                    break;
                case "top":
                    (min.Y, max.Y, upright) = (1, 1, true);
                    break;
                case "bottom":
                    (min.Y, max.Y, upright) = (0, 0, true);
                    break;
                case "centre":
                    break;
                case "fill":
                    // Returns at once, so words after "fill" are not read.
                    return (Vector2.Zero, Vector2.One);
                case "stretch":
                    stretch = true;
                    break;
                default:
                    Report(element, $"'{word}' is no anchor.");
                    break;
            }
        // Stretching runs along the named edge: "top stretch" gives (0, 1) to (1, 1), "left
        // stretch" gives (0, 0) to (0, 1). With a corner such as "top left stretch" both
        // conditions hold and the whole parent is covered.
        if (stretch && upright)
            (min.X, max.X) = (0, 1);
        if (stretch && across)
            (min.Y, max.Y) = (0, 1);
        return (min, max);
    }

    /// <summary>
    /// Null stands for a missing attribute and for an unreadable one, so callers fall back to their
    /// default in both cases. Only the unreadable one is reported.
    /// </summary>
    Vector2? Vector(XElement element, string attribute)
    {
        if (Get(element, attribute) is not { } text)
            return null;
        if (TemplateValues.Numbers(text) is { Length: 2 } numbers)
            return new(numbers[0], numbers[1]);
        Report(element, $"{attribute}=\"{text}\" should be two numbers.");
        return null;
    }

    /// <summary>Sets a member of the first component that has it.</summary>
    void Set(Plan.Node node, XElement element, string name, string text)
    {
        // Goes through the components in the order in which Read added them, beginning with the
        // transform, and ignores case. Later components with the same member stay untouched.
        for (int i = 0; i < node.Components.Count; i++)
            if (Member.Find(node.Components[i], name, anyCase: true) != null)
            {
                SetOn(node, element, i, name, text);
                return;
            }
        Report(element, $"No component of '{node.Name}' has '{name}'.");
    }

    void SetOn(Plan.Node node, XElement element, int component, string name, string text)
    {
        // The position is -1 if the caller's IndexOf found no such component.
        if (component < 0 || Member.Find(node.Components[component], name, anyCase: true) is not { } member)
        {
            Report(element, $"'{node.Name}' has nothing to set '{name}' on.");
            return;
        }
        if (Kind(member.Type) is { } kind) // a reference: the id of another object
        {
            // Searches the whole template, not just the ancestors, and takes the first match in
            // document order. A name is accepted as well as an id.
            var target = made.FirstOrDefault(m => Get(m.Element, "id") == text || m.Node.Name == text).Node;
            // A SceneObject member accepts any element that was found; a component member needs
            // one that has a component of that type.
            if (target == null || kind != typeof(SceneObject) && !target.Components.Exists(kind.IsAssignableFrom))
                Report(element, $"{name}=\"{text}\" names no {kind.Name} of this template.");
            else
            {
                node.Links.Add(new(component, member, target.Number, kind, false));
                filled.Add((node, component, member.Info.Name));
            }
            return;
        }
        if (!TemplateValues.TryRead(member.Type, text, out var value, out string? lookedUp))
            Report(element, $"{name}=\"{text}\" is no {(Nullable.GetUnderlyingType(member.Type) ?? member.Type).Name}.");
        else
        {
            // The looked-up name is stored beside the value. It is null if the text itself was the
            // value.
            node.Values.Add(new(component, member, value, lookedUp));
            if (lookedUp == null)
                return;
            // Asset paths are only collected here. Other names belong to the interface kit, and
            // looking them up is left to the thorough check.
            if (lookedUp.StartsWith("Assets/", StringComparison.OrdinalIgnoreCase))
                references.Add(lookedUp);
            else if (thorough && TemplateValues.Find(lookedUp, member.Type) == null)
                Report(element, $"The interface kit has no {member.Type.Name} '{lookedUp}'.");
        }
    }

    /// <summary>Returns the type if it is a scene object or component, or null for plain values.</summary>
    static Type? Kind(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) ? type : null;

    // ---- names and operations

    /// <summary>Assigns an element with an id to the member of that name on the nearest component above; "rows[]" adds it to a list.</summary>
    void Name(Plan.Node node, XElement element, string id)
    {
        // The search goes outwards from the parent, and the first ancestor with a suitable member
        // wins. Unlike attributes, ids must match the member's case.
        bool append = id.EndsWith("[]");
        string name = append ? id[..^2] : id;
        for (int up = above.Count - 1; up >= 0; up--)
        for (int i = 1; i < above[up].Components.Count; i++)
        {
            if (Member.Find(above[up].Components[i], name, anyCase: false) is not { } member)
                continue;
            var kind = append ? member.ItemType : member.Type;
            // A plain id may happen to equal an ordinary member, say a string "title" above an
            // element with id="title", so the search quietly goes on. With brackets a list was
            // clearly meant, which is why that case is reported.
            if (kind == null || Kind(kind) == null)
            {
                if (append)
                    Report(element, $"'{name}' of {above[up].Components[i].Name} is no list of objects or components.");
                continue;
            }
            if (kind != typeof(SceneObject) && !node.Components.Exists(kind.IsAssignableFrom))
            {
                Report(element, $"'{name}' of {above[up].Components[i].Name} wants a {kind.Name}, which '{id}' does not have.");
                // Counted as filled although no link is made, so that ReportUnfilled doesn't
                // complain about the same member again.
                filled.Add((above[up], i, name));
            }
            else
            {
                // The link is stored on the ancestor, since its member receives the reference;
                // this node is merely the target.
                above[up].Links.Add(new(i, member, node.Number, kind, append));
                // The entry has to be added for lists too, or ReportUnfilled would miss it, so Add
                // stands first in the condition. Several elements may share a list, but a single
                // member takes one.
                if (!filled.Add((above[up], i, name)) && !append)
                    Report(element, $"'{name}' of {above[up].Components[i].Name} is filled twice.");
            }
            return;
        }
        // A plain id that matches nothing is fine, because it may serve only as the target of a
        // reference in SetOn.
        if (append)
            Report(element, $"No component above has a list '{name}'.");
    }

    /// <summary>Binds a signal to a method such as "Sell" or "ShowPage(2)": the nearest public one of that name, on this object or above.</summary>
    void Handle(Plan.Node node, XElement element, string signalName, string text)
    {
        // "ShowPage(2)" becomes the name "ShowPage" and the argument "2". Empty brackets count as
        // no argument, so "Sell()" equals "Sell".
        int open = text.IndexOf('(');
        string name = open < 0 ? text : text[..open];
        string? argument = open < 0 ? null : text[(open + 1)..].TrimEnd(')');
        if (argument == "")
            argument = null;

        // Comparing the start of the type's name accepts both the plain Signal and its generic
        // form, whose name in reflection has a suffix.
        int component = node.Components.FindIndex(c =>
            c.GetProperty(signalName) is { } p && p.PropertyType.Name.StartsWith(nameof(Signal))
        );
        if (component < 0)
        {
            Report(element, $"'{node.Name}' has no signal '{signalName}'.");
            return;
        }
        var signal = node.Components[component].GetProperty(signalName)!;
        // The type of the value that the signal sends along, or null if it sends none.
        var passed = signal.PropertyType.IsGenericType ? signal.PropertyType.GetGenericArguments()[0] : null;
        // Starts one past the end of the ancestors: that position stands for the node itself,
        // which isn't among them yet.
        for (int up = above.Count; up >= 0; up--)
        {
            var at = up == above.Count ? node : above[up];
            for (int i = 1; i < at.Components.Count; i++)
                foreach (var operation in at.Components[i].GetMethods(BindingFlags.Instance | BindingFlags.Public))
                {
                    // Methods declared by Component itself are left out, so a template can't bind
                    // to what all components share.
                    if (
                        operation.Name != name
                        || operation.ReturnType != typeof(void)
                        || operation.DeclaringType!.Assembly == typeof(Component).Assembly && operation.DeclaringType == typeof(Component)
                    )
                        continue;
                    var parameters = operation.GetParameters();
                    object? constant = null;
                    // Without an argument, the method takes nothing or exactly the type that the
                    // signal sends. With one, it must have a single parameter that the text can be
                    // read as, and the value must not need a lookup, since a handler stores only
                    // the finished constant.
                    bool fits =
                        argument == null
                            ? parameters.Length == 0 || parameters.Length == 1 && parameters[0].ParameterType == passed
                            : parameters.Length == 1
                                && TemplateValues.TryRead(parameters[0].ParameterType, argument, out constant, out string? asset)
                                && asset == null;
                    if (!fits)
                        continue;
                    node.Handlers.Add(new(component, signal, at.Number, i, operation, constant));
                    return;
                }
        }
        Report(element, $"No component here or above has a public operation '{text}'.");
    }

    /// <summary>Reports members that should refer to a part of the template but that nothing fills. Nullable ones may stay empty.</summary>
    void ReportUnfilled()
    {
        var context = new NullabilityInfoContext();
        foreach (var (node, element) in made)
            for (int i = 1; i < node.Components.Count; i++)
                foreach (var member in Member.References(node.Components[i]))
                {
                    // Members marked NotCopied hold state of the running object, so a template
                    // isn't expected to fill them.
                    if (filled.Contains((node, i, member.Info.Name)) || member.Info.IsDefined(typeof(NotCopiedAttribute)))
                        continue;
                    var state = member.Info is FieldInfo field
                        ? context.Create(field).ReadState
                        : context.Create((PropertyInfo)member.Info).ReadState;
                    // Code without nullable annotations gives Unknown and is not reported. The
                    // test instance is created last, only for members that would otherwise be a
                    // problem.
                    if (state == NullabilityState.NotNull && !HasInitialiser(node.Components[i], member))
                        Report(element, $"Nobody fills '{member.Info.Name}' of {node.Components[i].Name}.");
                }
    }

    static bool HasInitialiser(Type type, Member member)
    {
        // Runs the component's constructor and field initialisers outside a scene, and for
        // properties the getter too. Components checked here therefore need a public parameterless
        // constructor that works without a world.
        var fresh = Activator.CreateInstance(type);
        return (member.Info is FieldInfo field ? field.GetValue(fresh) : ((PropertyInfo)member.Info).GetValue(fresh)) != null;
    }

    // ---- helpers

    static string? Get(XElement element, string attribute) => element.Attribute(attribute)?.Value;

    /// <summary>
    /// Walks up from the element. The nearest line number counts, since elements made in code have
    /// none, and the first Origin names the file that the piece was inlined from. The walk ends
    /// there, so a line of the outer file is never paired with the inlined one; without a line
    /// number it stays 0.
    /// </summary>
    void Report(XElement element, string text)
    {
        int line = 0;
        string from = file;
        for (var at = element; at != null; at = at.Parent)
        {
            if (line == 0 && ((IXmlLineInfo)at).HasLineInfo())
                line = ((IXmlLineInfo)at).LineNumber;
            if (at.Annotation<Inlining.Origin>() is not { } origin)
                continue;
            from = origin.File;
            break;
        }
        problems.Add(new(from, line, text));
    }

    /// <summary>Finds a component class of the engine or the game by its short name.</summary>
    static Type? FindType(string name) => types.GetOrAdd(name, static wanted =>
        {
            // Only the engine and assemblies that refer to it directly can be searched. The query
            // below is lazy: GetTypes runs only if the usual namespaces yield no match. Abstract
            // classes and types that aren't components are skipped, even if the name is right.
            var engine = typeof(Component).Assembly;
            var assemblies = Array.FindAll(AppDomain.CurrentDomain.GetAssemblies(), assembly =>
                assembly == engine || assembly.GetReferencedAssemblies().Any(r => r.Name == engine.GetName().Name)
            );
            // GetTypes loads thousands of types that are never used, so the usual namespaces are tried first.
            return assemblies
                .SelectMany(assembly => usualNamespaces.Select(space => assembly.GetType($"{space}.{wanted}")))
                .Concat(assemblies.SelectMany(assembly => assembly.GetTypes()))
                .FirstOrDefault(type => type?.Name == wanted && typeof(Component).IsAssignableFrom(type) && !type.IsAbstract);
        });

    static (Type, string)? FindKeyed() => FindType("MultiLanguageText") is { } type ? (type, "_languageIdentifier") : null;
}
