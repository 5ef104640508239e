namespace Morvex.Engine;

/// <summary>
/// A flat or bent sheet built in code: grids, arrows, marks on the floor. Each part has its own material. It can be changed
/// at any time; the next frame shows the change.
/// </summary>
public sealed class Surface
{
    public Vector3[] Positions = [];

    /// <summary>From the picture's bottom left corner (0, 0) to its top right (1, 1); empty when no part has a picture.</summary>
    public Vector2[] Uvs = [];

    /// <summary>Empty: all white.</summary>
    public Color[] Colors = [];

    /// <summary>Triangles of each part, three indices each.</summary>
    public int[][] Parts = [];
}

/// <summary>Added to the queues of the materials, and takes precedence over them.</summary>
public enum SortingLayer
{
    Back = -10_000,
    Default = 0,
    Front = 10_000,
}

/// <summary>Shows a surface, unlit and from both sides, after all solid objects and in the order of its materials' queues.</summary>
public sealed class SurfaceView : Component
{
    public Surface? Surface { get; set; }

    /// <summary>One for each part; the last one serves for the rest.</summary>
    public Material[] Materials { get; set; } = [];

    public SortingLayer SortingLayer { get; set; }

    /// <summary>Adds its light to what is behind, as glows and shafts of light do.</summary>
    public bool Additive { get; set; }

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value];
    }

    protected override void OnEnable() => SpaceObjects.Instance.Surfaces.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Surfaces.Remove(this);
}
