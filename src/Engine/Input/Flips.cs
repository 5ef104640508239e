namespace Morvex.Engine;

/// What a click turns on, and the next one off again. A double click counts as one there.
public interface IFlips;

/// For buttons that nothing else marks, and for two that take turns on one spot.
public sealed class Flips : Component, IFlips;
