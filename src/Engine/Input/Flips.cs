namespace Morvex.Engine;

/// <summary>
/// Marks things that a second click would undo, so that a double click on them counts as one click. Not for buttons that are clicked repeatedly.
/// </summary>
public interface IFlips;

/// <summary>Marks objects that have no component of their own with <see cref="IFlips"/>.</summary>
public sealed class Flips : Component, IFlips;
