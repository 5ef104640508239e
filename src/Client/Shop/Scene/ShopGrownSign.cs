using System.Collections;

namespace Morvex;

/// Drops in when the builders are done, says what the larger shop has room for, and goes by itself.
public sealed class ShopGrownSign : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/ShopGrownSign.prefab";

    const float Stay = 2.4f,
        Fade = 0.5f;

    public Text Size;

    /// For customers, furniture and decorations. What has not grown is left out.
    public SceneObject[] Gains = [];

    /// As soon as the builders have gone.
    public static IEnumerator Follow(ShopSource old, ShopSource next)
    {
        yield return Wait.Seconds(ShopBuilders.Seconds);
        if (UIManager.Instance is { } manager)
            SystemUIHelper.createPrefabAsync(manager.FloatingLayer, PrefabFile, made => made.Get<ShopGrownSign>()!.Fill(old, next));
    }

    /// Whoever opens something by then has seen the floor grow.
    protected override void OnUpdate(float seconds)
    {
        if (UIManager.Instance?.TopWindow?.Type != typeof(WindowShopMain))
            Object.Destroy();
    }

    void Fill(ShopSource old, ShopSource next)
    {
        Size.Value = $"{next.Row} × {next.Column}";
        int[] more =
        [
            next.VisitorCount - old.VisitorCount,
            next.FurnitureCapacity - old.FurnitureCapacity,
            next.DecorationCapacity - old.DecorationCapacity,
        ];
        foreach (var (gain, amount) in Gains.Zip(more))
        {
            gain.Active = amount > 0;
            gain.GetBelow<Text>(inactiveToo: true)!.Value = $"+{amount}";
        }
        Transform.LocalScale = new(0.6f);
        Transform.ScaleTo(Vector3.One, 0.26f).Ease(Ease.OutBack);
        Object.Get<Opacity>()!.FadeTo(0, Fade).Delay(Stay).OnDone(Object.Destroy);
    }
}
