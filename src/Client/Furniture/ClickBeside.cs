namespace Morvex;

/// Lives while a piece is in the player's hand: a click on the scene beside it puts it down. A new piece waits for its button.
public sealed class ClickBeside : Component
{
    bool pressed;

    protected override void OnUpdate(float seconds)
    {
        if (World.Pointer.Current is not { } pointer)
            return;
        if (World.Pointer.WentDown)
            pressed = pointer.Hit is not { } hit || hit.Transform is not RectTransform && hit.GetAbove<Furniture>() == null;
        if (pointer.Dragging)
            pressed = false;
        if (!pressed || pointer.ButtonDown)
            return;
        pressed = false;
        if (ShopController.Instance?.EditingFurniture is { LocationInfo.Placed: true } piece)
            piece.Leave();
    }
}
