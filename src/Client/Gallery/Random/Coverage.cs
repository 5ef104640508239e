/*
 * Finds both lists by reflection, so a new window or request is counted without being registered
 * here. Each instance starts with everything marked as missing; See and Hear strike items off, and
 * ToString derives its counts from what is left. RandomPlayer calls See before each move, but
 * attaches Hear to the line only after the scripted clicks, so requests sent by those do not
 * count.
 */
using System.Reflection;

namespace Morvex;

/// <summary>Records which windows a random game has shown and which requests it has sent, and reports the missing ones.</summary>
public sealed class Coverage
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>All windows and panels, recognised by the template that they name.</summary>
    static readonly Type[] windows =
    [
        .. from type in typeof(Coverage).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Component)) && type.GetFields(Statics).Any(NamesTemplate)
        select type,
    ];

    static readonly CSMsgID[] requests =
    [
        .. from type in typeof(NetMessages).Assembly.GetTypes()
        where type.Name.EndsWith("Messages")
        from line in type.GetFields(Statics)
        where line.FieldType.IsSubclassOf(typeof(RequestKind))
        select ((RequestKind)line.GetValue(null)!).Id,
    ];

    readonly HashSet<Type> unseen = [.. windows];
    readonly HashSet<CSMsgID> unsent = [.. requests];

    /// <summary>
    /// IsLiteral has to be tested first, because GetRawConstantValue throws for a field that is not
    /// a constant.
    /// </summary>
    static bool NamesTemplate(FieldInfo field) =>
        field.IsLiteral && field.GetRawConstantValue() is string path && path.StartsWith("Assets/Prefabs/UI/") && path.EndsWith(".prefab");

    public void See(IEnumerable<Component> shown)
    {
        // Base types are struck off too, so a derived window also counts as its base window. Types
        // outside the set are ignored.
        foreach (var part in shown)
            for (var type = part.GetType(); type != null; type = type.BaseType)
                unseen.Remove(type);
    }

    public void Hear(RequestData request) => unsent.Remove((CSMsgID)request.Type);

    public override string ToString() =>
        $"""
            {windows.Length - unseen.Count} of {windows.Length} windows, {requests.Length - unsent.Count} of {requests.Length} requests.
            Never shown: {string.Join(' ', unseen.Select(type => type.Name).Order())}
            Never sent: {string.Join(' ', unsent.Select(id => $"{id}").Order())}
            """;
}
