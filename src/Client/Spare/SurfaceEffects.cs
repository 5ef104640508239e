namespace Morvex;

/// <summary>Scrolls the texture of one material on its object. Other objects with the same material aren't affected.</summary>
public sealed class UVScroller2 : Component
{
    public int targetMaterialSlot;

    /// <summary>Scroll speed, in texture widths and heights per second.</summary>
    public float speedX,
        speedY = 0.5f;

    float timeWentX,
        timeWentY;
    Material? own;

    protected override void OnUpdate(float seconds)
    {
        timeWentX += seconds * speedX;
        timeWentY += seconds * speedY;
        if (Object.Get<SurfaceView>() is not { } view || view.Materials.Get(targetMaterialSlot) is not { } shown)
            return;
        if (shown != own)
        {
            view.Materials = [.. view.Materials];
            view.Materials[targetMaterialSlot] = own = shown.Copy(shown.Name);
        }
        own.Offset = new(timeWentX, timeWentY);
    }
}

/// <summary>Puts all surfaces below it into one sorting layer. Solid models need none: depth orders them.</summary>
public sealed class RestRenderOrder : Component
{
    public string layername = nameof(SortingLayer.Default);

    protected override void OnEnable()
    {
        var layer = Enum.TryParse(layername, out SortingLayer named) ? named : SortingLayer.Default;
        foreach (var view in Object.GetAllBelow<SurfaceView>(inactiveToo: true))
            view.SortingLayer = layer;
    }
}
