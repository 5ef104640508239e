namespace Morvex;

// Rewards fly to where they are counted.
public static partial class SystemUIHelper
{
    /// From one place on the screen to another.
    public static void CreateFlyItem(GameCommandType gctype, int id, Vector3 start, Vector3 end) =>
        Fly(layer => layer.AddFly(gctype, id, start, end));

    /// From a thing in the scene.
    public static void CreateFlyItem(GameCommandType gctype, int id, Transform tf, Vector3 end, Camera cam) =>
        Fly(layer => layer.AddFly(gctype, id, tf, end, cam));

    /// Coins won or spent, as a number above somebody in the scene.
    public static void CreateFlyAmount(int coins, Transform tf, Camera cam) => Fly(layer => layer.AddAmount(coins, tf, cam));

    /// A small reward leaves its cell: for its counter where one can be seen, else up into the air.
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

    /// A window's shade fills the screen and leaves the counters of the shop to be seen; its frame may cover them.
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
