namespace Morvex;

/// <summary>An amount that was taken from a bin, and where it shows.</summary>
public readonly record struct ResourceBinReapInfo(ResourceType resType, int Count, Vector3 pos);
