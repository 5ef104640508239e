using System.Runtime.CompilerServices;

namespace Morvex;

/// <summary>
/// Marks a static method without arguments that opens a window or scene with sample data. Its name, or the one given, is the sample's.
/// The gallery shows it, and the gallery test opens it, presses every button and closes it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute(string? name = null, [CallerFilePath] string file = "") : Attribute
{
    public string? Name => name;

    /// <summary>The folders of the sample's file below the client's own, outermost first.</summary>
    public string[] Folders => file.Split('/', '\\') is var steps ? steps[(Array.LastIndexOf(steps, "Client") + 1)..^1] : [];

    /// <summary>Buttons that rightly do nothing in the sample.</summary>
    public string[] Idle { get; init; } = [];
}

public sealed record Sample(string Name, Action Open, string[] Idle, string[] Folders)
{
    public static IReadOnlyList<Sample> All { get; } =
    [
        .. from found in MarkedMethods.With<SampleAttribute>()
        let name = found.Mark.Name ?? found.Method.Name
        orderby name
        select new Sample(name, found.Method.CreateDelegate<Action>(), found.Mark.Idle, found.Mark.Folders),
    ];

    public static Sample? Find(string name) => All.FirstOrDefault(s => string.Equals(s.Name, name, StringComparison.OrdinalIgnoreCase));
}
