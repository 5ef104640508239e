namespace Morvex.Tests.Engine;

/// A stage with a canvas, and somebody who works what stands on it.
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

    /// An element that takes the pointer; its place counts from its parent's middle.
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
