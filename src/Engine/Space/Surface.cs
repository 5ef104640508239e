namespace Morvex.Engine;

/// A flat or bent sheet built in code: grids, arrows, marks on the floor. Each part has its own material.
/// It may be changed at any time; what is drawn is what stands here.
public sealed class Surface
{
    public Vector3[] Positions = [];

    /// From the picture's bottom left corner (0, 0) to its top right (1, 1); empty when no part has a picture.
    public Vector2[] Uvs = [];

    /// Empty: all white.
    public Color[] Colors = [];

    /// Triangles of each part, three indices each.
    public int[][] Parts = [];
}

/// Goes before the queues of the materials, to which it is added.
public enum SortingLayer
{
    Back = -10_000,
    Default = 0,
    Front = 10_000,
}

/// Shows a surface, unlit and from both sides, after all solid things: lower queues of its materials first.
public sealed class SurfaceView : Component
{
    public Surface? Surface { get; set; }

    /// One for each part; the last one serves for the rest.
    public Material[] Materials { get; set; } = [];

    public SortingLayer SortingLayer { get; set; }

    /// Adds its light to what is behind, as glows and shafts of light do.
    public bool Additive { get; set; }

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value];
    }

    protected override void OnEnable() => SpaceObjects.Instance.Surfaces.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Surfaces.Remove(this);
}
