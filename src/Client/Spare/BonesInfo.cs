namespace Morvex;

/// <summary>The joints that move one named part of a figure.</summary>
public sealed record BonesInfo(string name, string[] bones);
