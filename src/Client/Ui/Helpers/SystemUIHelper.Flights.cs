namespace Morvex;

// Rewards that fly to their counters.
public static partial class SystemUIHelper
{
    /// <summary>Lets an icon fly from one point of the screen to another.</summary>
    public static void CreateFlyItem(GameCommandType gctype, int id, Vector3 start, Vector3 end) =>
        Fly(layer => layer.AddFly(gctype, id, start, end));

    /// <summary>Lets an icon fly from something in the scene to a point of the screen.</summary>
    public static void CreateFlyItem(GameCommandType gctype, int id, Transform tf, Vector3 end, Camera cam) =>
        Fly(layer => layer.AddFly(gctype, id, tf, end, cam));

    /// <summary>Shows coins won or spent, as a number above somebody in the scene.</summary>
    public static void CreateFlyAmount(int coins, Transform tf, Camera cam) => Fly(layer => layer.AddAmount(coins, tf, cam));

    /// <summary>Lets a reward fly from its cell to its counter, or up and away if no counter is visible.</summary>
    public static void FlyReward(GamerCommand reward, Component cell, Component? counter = null)
    {
        var start = Middle(cell);
        Vector3? end =
            counter != null ? Middle(counter)
            : WindowShopMain.GetInstance()?.CounterOf(reward.Type) is { } shops && InSight(shops) ? shops.Position
            : null;
        Fly(layer => layer.AddReward(reward, start, end));

        static Vector3 Middle(Component part) => part.Rect.PointToWorld(new(part.Rect.Box.Centre, 0));
    }

    /// <summary>True if the counter is visible. A window's shade, which fills the screen, doesn't hide it, but a window's frame does.</summary>
    static bool InSight(RectTransform counter) =>
        HitTest.InInterface(counter.ToPixels(counter.Box.Centre)) is not { Transform: RectTransform over }
        || over.Object.GetAbove<WindowShopMain>() != null
        || over.Size.X >= counter.Object.GetAbove<Canvas>()!.Rect.Size.X;

    static void Fly(Action<PanelFlyItem> add)
    {
        if (NewLackBuildPanel.GetInstance() != null || UIManager.Instance is not { } manager)
            return;
        if ((PanelFlyItem.Instance ?? manager.FloatingLayer.GetBelow<PanelFlyItem>(inactiveToo: true)) is { } layer)
        {
            layer.Rise(manager);
            add(layer);
        }
        else
            createPrefabAsync(manager.FloatingLayer, PanelFlyItem.PrefabFile, made => add(made.Get<PanelFlyItem>()!));
    }

    public static void FlyCoin(SceneObject node, Vector3 posstart) =>
        FlyMoney(node, posstart, GameCommandType.AddCoin, "Image_CoinBG/Image_Icon");

    public static void FlyCurrency(SceneObject node, Vector3 posstart) =>
        FlyMoney(node, posstart, GameCommandType.AddCurrency, "Image_CurrencyBG/Image_Icon");

    static void FlyMoney(SceneObject node, Vector3 from, GameCommandType kind, string picture)
    {
        var bar = node.GetBelow<UIMoney>() ?? node.GetAbove<UIMoney>();
        if (bar?.Object.Find(picture) is { } icon)
            CreateFlyItem(kind, 0, from, icon.Transform.Position);
    }
}
