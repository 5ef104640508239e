namespace ViduvuVered;

/// <summary>One atlas, for surfaces with the same render queue and blending.</summary>
public sealed class MergedShader((int Queue, bool Additive) shader, Material material)
{
    public (int Queue, bool Additive) Shader => shader;
    public Material MergedMat => material;
    public Texture? MergedTex { get; private set; }
    public List<MergedTexture> MergedTextures { get; } = [];

    public int TotalTexSize => MergedTextures.Sum(entry => Area(entry.OriginalTexture));

    public static int Area(Texture texture) => texture.Width * texture.Height;

    public MergedMesh? Find(Surface shown) =>
        MergedTextures.SelectMany(entry => entry.MergedMeshs).FirstOrDefault(copy => copy.MeshInst == shown);

    /// <summary>Moves a view to this atlas, or leaves it unchanged if its texture doesn't fit.</summary>
    public void Merge(SurfaceView view, int side, IRenderer renderer)
    {
        var (own, mesh) = (view.Material!, view.Surface!);
        if ((MergedTextures.Find(entry => entry.OriginalTexture == own.Texture) ?? TryAdd(own.Texture!, side, renderer)) is not { } entry)
            return;
        if (entry.MergedMeshs.Find(known => known.OriginalMesh == mesh) is { } copy)
            copy.ReferenceCount++;
        else
            entry.UpdateUVRect(entry.CurUVRect, mesh, own, out copy);
        (view.Material, view.Surface) = (MergedMat, copy.MeshInst);
    }

    MergedTexture? TryAdd(Texture texture, int side, IRenderer renderer)
    {
        MergedTextures.Add(new(texture));
        try
        {
            Pack(side, renderer);
            return MergedTextures[^1];
        }
        catch (InvalidOperationException failure)
        {
            Log.Warning($"Merge texture failed: {failure.Message}");
            MergedTextures.RemoveAt(MergedTextures.Count - 1);
            return null;
        }
    }

    /// <summary>Packs the textures in rows from the top. Throws, and changes nothing, if they don't all fit.</summary>
    void Pack(int side, IRenderer renderer)
    {
        var atlas = new Picture(side, side, new byte[side * side * 4]);
        var places = new List<Box2>();
        int x = 0,
            y = 0,
            nextRow = 0;
        foreach (var texture in MergedTextures.Select(entry => entry.OriginalTexture))
        {
            if (x + texture.Width > side)
                (x, y) = (0, nextRow);
            nextRow = Math.Max(nextRow, y + texture.Height);
            if (texture.Width > side || nextRow > side)
                throw new InvalidOperationException($"The pictures do not fit into {side} x {side}.");
            atlas.Paste(renderer.Download(texture), x, y);
            places.Add(new(new Vector2(x, side - y - texture.Height) / side, new Vector2(texture.Width, texture.Height) / side));
            x += texture.Width;
        }
        Replace(renderer.Upload(atlas, alone: true), renderer);
        foreach (var (entry, place) in MergedTextures.Zip(places))
            entry.UpdateUVRect(place);
    }

    void Replace(Texture? atlas, IRenderer renderer)
    {
        if (MergedTex != null)
            renderer.Release(MergedTex);
        MergedMat.Texture = MergedTex = atlas;
    }

    /// <summary>Takes a view off this atlas, or returns false if it isn't on it. The next packing reuses the space of unused textures.</summary>
    public bool Restore(SurfaceView view, IRenderer renderer)
    {
        if (Find(view.Surface!) is not { } copy)
            return false;
        (view.Material, view.Surface) = (copy.OriginalMaterial, copy.OriginalMesh);
        if (--copy.ReferenceCount == 0)
            MergedTextures.RemoveAll(entry => entry.MergedMeshs.Remove(copy) && entry.MergedMeshs.Count == 0);
        if (MergedTextures.Count == 0)
            Replace(null, renderer);
        return true;
    }
}

/// <summary>One texture in an atlas, and the meshes that use it.</summary>
public sealed class MergedTexture(Texture texture)
{
    public Texture OriginalTexture => texture;
    public Box2 CurUVRect { get; private set; }
    public List<MergedMesh> MergedMeshs { get; } = [];

    public void UpdateUVRect(Box2 uvRect)
    {
        CurUVRect = uvRect;
        foreach (var copy in MergedMeshs)
            copy.MeshInst.Uvs = Array.ConvertAll(copy.OriginalMesh.Uvs, uv => uv * uvRect.Size + uvRect.Min);
    }

    /// <summary>Sets the texture's area in the atlas, and adds a mesh that uses the texture.</summary>
    public void UpdateUVRect(Box2 uvRect, Surface mesh, Material originalMat, out MergedMesh mergedMesh)
    {
        MergedMeshs.Add(mergedMesh = new(mesh, originalMat));
        UpdateUVRect(uvRect);
    }
}

/// <summary>A copy of a mesh whose UVs point into the atlas. All views that used the mesh with this texture share it.</summary>
public sealed class MergedMesh(Surface mesh, Material material)
{
    public Surface OriginalMesh { get; } = mesh;
    public Material OriginalMaterial => material;
    public Surface MeshInst { get; } =
        new()
        {
            Positions = mesh.Positions,
            Colors = mesh.Colors,
            Parts = mesh.Parts,
        };
    public int ReferenceCount { get; set; } = 1;
}
