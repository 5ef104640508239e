namespace Morvex;

/// <summary>A curtain of light that sinks onto new cells and is gone. It covers one cell; its scale stretches it over all of them.</summary>
public sealed class ShopUpgradeEffectCell : Component
{
    public static string Path => "Assets/Prefabs/Effects/kuozhang.prefab";

    const float Height = 2.2f;

    static readonly Material glow = new() { Tint = new(1, 0.72f, 0.36f, 0.3f), Queue = 3003 };

    protected override void OnStart()
    {
        Layers.SetLayer(Object, Layer.Shop, recursive: true);
        var view = Object.Add<SurfaceView>();
        var clear = Color.White with { A = 0 };
        view.Surface = new()
        {
            Positions =
            [
                new(0, 0, 0),
                new(1, 0, 0),
                new(1, 0, 1),
                new(0, 0, 1),
                new(0, Height, 0),
                new(1, Height, 0),
                new(1, Height, 1),
                new(0, Height, 1),
            ],
            Colors = [Color.White, Color.White, Color.White, Color.White, clear, clear, clear, clear],
            Parts =
            [
                [0, 1, 2, 0, 2, 3, 0, 1, 5, 0, 5, 4, 1, 2, 6, 1, 6, 5, 2, 3, 7, 2, 7, 6, 3, 0, 4, 3, 4, 7],
            ],
        };
        (view.Material, view.Additive) = (glow, true);
        Transform.ScaleTo(Transform.LocalScale with { Y = 0.02f }, 1).Delay(0.75f).OnDone(Object.Destroy);
    }
}
