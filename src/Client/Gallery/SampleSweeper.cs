namespace Morvex;

/// <summary>Clears away what a sample has brought, so that one world can show sample after sample.</summary>
public sealed class SampleSweeper(World world)
{
    /// <summary>The objects that exist from the start, and whether each is active.</summary>
    readonly Dictionary<SceneObject, bool> standing = world
        .Main.GetAllBelow<Transform>(inactiveToo: true)
        .ToDictionary(transform => transform.Object, transform => transform.Object.Active);

    /// <summary>Restores the state from the start, with a fresh player and the toast window.</summary>
    public void Clear()
    {
        Netware.Instance.Close(false);
        Gamer.LastServerPort = 0; // otherwise the next shop says that its connection is lost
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
                left.Destroy(); // windows kept for reuse are inactive
        world.Run(0.5f, 0.1f);
        SampleWorld.Begin(world);
    }
}
