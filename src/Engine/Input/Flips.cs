namespace Morvex.Engine;

/// What the next click would take back: a double click counts as one there. Not for steps that one wants several of.
public interface IFlips;

/// For buttons that nothing else marks.
public sealed class Flips : Component, IFlips;
