using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Morvex.Engine;

/// <summary>
/// Makes clones copy a member that they otherwise leave out. Public fields and auto-properties that can be set from
/// outside are always copied, unless marked <see cref="NotCopiedAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>A value that makes its own copy for a clone.</summary>
public interface ICloned
{
    object CloneFor(CloneMap map);
}

/// <summary>Maps each original object and component to its copy. References to anything outside the cloned tree stay as they are.</summary>
public sealed class CloneMap
{
    readonly Dictionary<object, object> counterparts = new(ReferenceEqualityComparer.Instance);

    internal void Add(object original, object copy) => counterparts[original] = copy;

    public T Counterpart<T>(T original)
        where T : class => counterparts.TryGetValue(original, out var copy) ? (T)copy : original;
}

static class Cloner
{
    /// <summary>How to copy one component type: Plain is compiled code for its simple fields, Others are copied one by one.</summary>
    sealed record Recipe(Action<Component, Component>? Plain, FieldInfo[] Others);

    static readonly ConcurrentDictionary<Type, Recipe> recipes = new();

    public static SceneObject Clone(SceneObject original, SceneObject parent, bool active)
    {
        var map = new CloneMap();
        var copy = Shape(original, parent, active: false, map);
        Fill(original, copy, map);
        copy.Active = active;
        return copy;
    }

    static SceneObject Shape(SceneObject original, SceneObject parent, bool active, CloneMap map)
    {
        var copy = new SceneObject(original.Name, parent, original.Transform is RectTransform, active)
        {
            Tag = original.Tag,
            Layer = original.Layer,
        };
        map.Add(original, copy);
        map.Add(original.Transform, copy.Transform);
        foreach (var component in original.Components.Skip(1))
            map.Add(component, copy.Add(component.GetType()));
        foreach (var child in original.Children)
            Shape(child, copy, child.Active, map);
        return copy;
    }

    static void Fill(SceneObject original, SceneObject copy, CloneMap map)
    {
        for (int i = 0; i < original.Components.Count; i++)
        {
            var (from, to) = (original.Components[i], copy.Components[i]);
            CopyFields(from, to, map);
            to.Enabled = from.Enabled;
            to.OnFilled();
        }
        for (int i = 0; i < original.Children.Count; i++)
            Fill(original.Children[i], copy.Children[i], map);
    }

    /// <summary>Copies only what an interface element shows right now, without its behaviour.</summary>
    public static SceneObject Picture(SceneObject original, SceneObject parent)
    {
        var copy = new SceneObject(original.Name, parent, flat: true, active: false) { Layer = original.Layer };
        var map = new CloneMap();
        Take(original.Transform, copy.Transform);
        copy.Rect.Shift = original.Rect.Shift;
        foreach (var component in original.Components)
        {
            if (
                component is not (Image or RawImage or Text or Opacity or Clipping)
                || !component.Running
                || component.GetType().Assembly != typeof(Cloner).Assembly
            )
                continue;
            var made = copy.Add(component.GetType());
            Take(component, made);
            if (made is Graphic graphic)
                graphic.AlphaBelow = ((Graphic)component).AlphaBelow;
        }
        foreach (var child in original.Children)
            if (child.Active && child.Transform is RectTransform)
                Picture(child, copy).Active = true;
        return copy;

        void Take(Component from, Component to)
        {
            CopyFields(from, to, map);
            to.OnFilled();
        }
    }

    static void CopyFields(Component from, Component to, CloneMap map)
    {
        var recipe = recipes.GetOrAdd(from.GetType(), RecipeOf);
        recipe.Plain?.Invoke(from, to);
        foreach (var field in recipe.Others)
            field.SetValue(to, Copy(field.GetValue(from), map));
    }

    /// <summary>Compiles a copier only for the types that lists clone by the hundred; it isn't worth the time for others.</summary>
    static Recipe RecipeOf(Type type)
    {
        var fields = FindCopied(type);
        if (type != typeof(RectTransform) && type != typeof(Image) && type != typeof(Text))
            return new(null, fields);
        var plain = Array.FindAll(fields, static field => field.FieldType.IsValueType || field.FieldType == typeof(string));
        var method = new DynamicMethod("Copy", null, [typeof(Component), typeof(Component)], type, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in plain)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return new(method.CreateDelegate<Action<Component, Component>>(), [.. fields.Except(plain)]);
    }

    static object? Copy(object? value, CloneMap map)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case SceneObject or Component:
                return map.Counterpart(value);
            case ICloned own:
                return own.CloneFor(map);
            case Array array:
                var copy = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < copy.Length; i++)
                        copy.SetValue(Copy(copy.GetValue(i), map), i);
                return copy;
            case IList list when value.GetType().IsGenericType:
                var items = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    items.Add(Copy(item, map));
                return items;
            default:
                return value; // sprites, materials, delegates: shared
        }
    }

    static FieldInfo[] FindCopied(Type type)
    {
        var found = new List<FieldInfo>();
        for (var at = type; at != typeof(Component) && at != null; at = at.BaseType)
            foreach (
                var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            )
            {
                bool auto = field.Name[0] == '<';
                MemberInfo member =
                    auto
                    && at.GetProperty(
                        field.Name[1..field.Name.IndexOf('>')],
                        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                    )
                        is { } property
                        ? property
                        : field;
                if (member.IsDefined(typeof(NotCopiedAttribute)))
                    continue;
                bool open = member is PropertyInfo { SetMethod.IsPublic: true } || !auto && field is { IsPublic: true, IsInitOnly: false };
                // a control's signals have no setter, but clones need the operations that the template bound to them
                if (open || member.IsDefined(typeof(CopiedAttribute)) || typeof(ICloned).IsAssignableFrom(field.FieldType))
                    found.Add(field);
            }
        return [.. found];
    }
}
