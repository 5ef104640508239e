using System.Collections;

namespace Morvex;

/// <summary>A sign that appears when the builders are done, says what the larger shop has room for, and disappears again.</summary>
public sealed class ShopGrownSign : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/ShopGrownSign.prefab";

    const float Stay = 2.4f,
        Fade = 0.5f;

    public Text Size;

    /// <summary>Lines for customers, furniture and decorations. Those that haven't increased are hidden.</summary>
    public SceneObject[] Gains = [];

    /// <summary>Shows the sign as soon as the builders are done.</summary>
    public static IEnumerator Follow(ShopSource old, ShopSource next)
    {
        yield return Wait.Seconds(ShopBuilders.Seconds);
        if (UIManager.Instance is { } manager)
            SystemUIHelper.createPrefabAsync(manager.FloatingLayer, PrefabFile, made => made.Get<ShopGrownSign>()!.Fill(old, next));
    }

    /// <summary>Disappears as soon as the player opens a window.</summary>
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
