namespace Morvex;

/// <summary>Creates what every kind of run starts with: the world, its styles and the permanent scene.</summary>
public static class GameWorld
{
    public static World Make(IRenderer renderer, IInputDevice device)
    {
        var world = new World(renderer, device);
        if (GameResources.Read("look.json") is { } look && GameResources.Read("kit.zip") is { } kit)
            Log.Guard(() => Styles.Instance.Load(renderer, look, kit));
        LogHelper.DrawWith(LogDrawer.Make);
        TextLookup.Instance.Find = static key => Words(key, "") is { Length: > 0 } text ? text : null;
        Platform.Instance.FocusChanged += SystemClock.Instance.OnApplicationFocus;
        GameScenes.Fill(world.Main, Template.Parse("_main.xml", GameResources.ReadText("_main.xml") ?? "<Object/>", _ => null));
        if (world.Main.Find("Main") == null || UIManager.Instance == null)
            throw new UnfitException("The game's files are damaged. Please install it again.");
        FrameOverlay.AddTo(world);
        return world;
    }
}
