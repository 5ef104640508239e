namespace Morvex;

/// The joints that move a part of a figure, by the part's name.
public sealed record BonesInfo(string name, string[] bones);
