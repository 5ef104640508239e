namespace Morvex;

/// An amount that was taken from a bin, and where it shows.
public readonly record struct ResourceBinReapInfo(ResourceType resType, int Count, Vector3 pos);
