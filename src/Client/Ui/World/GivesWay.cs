namespace Morvex;

/// A part of a board that is not shown while a button lies over it. What is left of it between two buttons would only puzzle.
public sealed class GivesWay : Component
{
    protected override void OnUpdate(float seconds) => Object.GetOrAdd<Opacity>().Alpha = BubbleRoom.Instance?.Covers(Rect) == true ? 0 : 1;
}
