namespace Morvex;

/// <summary>Lets the player drag an element of a window about.</summary>
public sealed class MouseMoveItem : Component, IBeginDrag, IDrag
{
    Vector2 savepos,
        mainsavepos;

    RectTransform Ground => (RectTransform)Transform.Parent!;

    public void OnBeginDrag(PointerEvent e) => (savepos, mainsavepos) = (Ground.FromPixels(e.PressPosition), Rect.AnchoredPosition);

    public void OnDrag(PointerEvent e) => Rect.AnchoredPosition = mainsavepos + Ground.FromPixels(e.Position) - savepos;
}
