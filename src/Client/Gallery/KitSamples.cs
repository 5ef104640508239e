namespace Morvex;

/// Boards that show the interface kit itself.
sealed class KitBoard : Component
{
    public void Press() => Log.Info("Pressed.");
}

static class KitSamples
{
    const string Folder = "Assets/Prefabs/UI/Samples/";

    [Sample(Idle = ["Button"])] static void Dialogs() => UIManager.Instance!.OpenWindow<KitBoard>(Folder + "Dialogs.prefab");
}
