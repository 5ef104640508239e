namespace Morvex;

/// Moves the picture of one material over the surface on its object, and over no other.
public sealed class UVScroller2 : Component
{
    public int targetMaterialSlot;

    /// In widths and heights of the picture a second.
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

/// Puts all surfaces below it into one sorting layer. Solid models need none: depth orders them.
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
