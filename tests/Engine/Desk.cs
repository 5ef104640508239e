namespace Morvex.Tests.Engine;

/// <summary>A stage with a canvas, and a simulated hand to use its controls.</summary>
public sealed class Desk : IDisposable
{
    public Desk(IRenderer? renderer = null)
    {
        Stage = new(renderer: renderer);
        Canvas = new SceneObject("Canvas", flat: true);
        Canvas.Add<Canvas>();
        Hand = new(Stage.World, Stage.Device);
    }

    public Stage Stage { get; }
    public World World => Stage.World;
    public SceneObject Canvas { get; }
    public Hand Hand { get; }

    /// <summary>Adds an element that takes the pointer, at a position relative to its parent's centre.</summary>
    public SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = Plain(name, x, y, width, height, parent);
        box.Add<TouchArea>();
        return box;
    }

    public SceneObject Plain(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent ?? Canvas, flat: true);
        (box.Rect.AnchoredPosition, box.Rect.SizeDelta) = (new(x, y), new(width, height));
        return box;
    }

    public void Dispose() => Stage.Dispose();
}
