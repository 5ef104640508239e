namespace Morvex;

/// Builds what every kind of run starts with: the tree, the looks, the permanent scene.
public static class GameWorld
{
    public static World Make(IRenderer renderer, IInputDevice device)
    {
        var world = new World(renderer, device);
        if (GameResources.Read("look.json") is { } look && GameResources.Read("atlas.json") is { } places && GameResources.Read("atlas.png") is { } atlas)
            Log.Guard(() => Styles.Instance.Load(renderer, look, places, Picture.Decode(atlas)));
        LogHelper.DrawWith(LogDrawer.Make);
        Platform.Instance.FocusChanged += SystemClock.Instance.OnFocus;
        LoadScene(world, "_main", GameResources.ReadText("_main.xml") ?? "<Object/>", world.Main);
        return world;
    }

    /// What a scene's template holds stands directly in the scene, where paths such as "UIManager/Canvas" find it.
    static void LoadScene(World world, string name, string xml, SceneObject scene)
    {
        var made = Template.Parse($"{name}.xml", xml, _ => null).Make(scene, active: false);
        foreach (var thing in made.Children.ToArray()) thing.SetParent(scene);
        made.DestroyNow();
    }
}
