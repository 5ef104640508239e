namespace Morvex;

/// Clears away what a sample has brought, so that one world can show sample after sample.
public sealed class SampleSweeper(World world)
{
    /// What stands from the start, and whether it is switched on.
    readonly Dictionary<SceneObject, bool> standing = world
        .Main.GetAllBelow<Transform>(inactiveToo: true)
        .ToDictionary(transform => transform.Object, transform => transform.Object.Active);

    /// Everything as it was, with a fresh player and a place for toasts.
    public void Clear()
    {
        Netware.Instance.Close(false);
        Gamer.LastServerPort = 0; // else the next shop says that its line is lost
        var windows = UIManager.Instance!;
        windows.CloseAllWindow();
        WindowFloatBoard.ResetVisibleFlag();
        foreach (var thing in world.Main.Children.ToArray())
            if (!standing.ContainsKey(thing))
                thing.Destroy();
        foreach (var (thing, active) in standing)
            thing.Active = active;
        var scenes = GameController.Instance;
        scenes.Run(scenes._RemoveAllSceneExceptMain(null)); // a press may have begun to change them
        foreach (var layer in (SceneObject[])[windows.normalRoot, windows.floatingRoot, windows.reserveRoot])
        foreach (var left in layer.Children)
            if (left.Active)
                left.Destroy(); // windows that are kept are switched off
        world.Run(0.5f, 0.1f);
        SampleWorld.Begin(world);
    }
}
