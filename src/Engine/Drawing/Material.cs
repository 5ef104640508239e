namespace Morvex.Engine;

/// How something is drawn beyond its picture and colours. Few exist: the grey of things not to be had, silhouettes, overlays.
public sealed class Material
{
    public string Name { get; init; } = "";

    /// 0 as it is, 1 without colour.
    public float Grey { get; init; }

    /// Multiplies all colours.
    public Color Tint { get; init; } = Color.White;

    /// Moves the picture over the surface, in its own widths per second.
    public System.Numerics.Vector2 Scroll { get; init; }

    /// Solid things come first, by depth; above 0 it is drawn after them in this order, blended.
    public int Queue { get; init; }

    public Texture? Texture { get; init; }
}
