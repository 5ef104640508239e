namespace Morvex.Engine;

/// <summary>
/// A flat or bent sheet built in code: grids, arrows, marks on the floor. Each part has its own material. It can be changed
/// at any time; the next frame shows the change.
/// </summary>
public sealed class Surface
{
    public Vector3[] Positions = [];

    /// <summary>Texture coordinates, from the picture's bottom left corner (0, 0) to its top right (1, 1). Empty if no part has a picture.</summary>
    public Vector2[] Uvs = [];

    /// <summary>One colour per position; empty means all white.</summary>
    public Color[] Colors = [];

    /// <summary>Triangles of each part, three indices each.</summary>
    public int[][] Parts = [];
}

/// <summary>Decides which surfaces are drawn first, before their materials' queues do. Its value is added to the queue.</summary>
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

    /// <summary>One material for each part. Any further parts use the last one.</summary>
    public Material[] Materials { get; set; } = [];

    public SortingLayer SortingLayer { get; set; }

    /// <summary>If true, adds the surface's light to what is behind it, as for glows and shafts of light.</summary>
    public bool Additive { get; set; }

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value];
    }

    protected override void OnEnable() => SpaceObjects.Instance.Surfaces.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Surfaces.Remove(this);
}
