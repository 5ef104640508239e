namespace Morvex;

/// <summary>Hides a part of a board while a button covers it, because what remained between two buttons would be confusing.</summary>
public sealed class GivesWay : Component
{
    protected override void OnUpdate(float seconds) => Object.GetOrAdd<Opacity>().Alpha = BubbleRoom.Instance?.Covers(Rect) == true ? 0 : 1;
}
