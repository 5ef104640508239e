namespace Morvex;

/// <summary>Base of components that show the map of one difficulty, and update when it changes.</summary>
public abstract class MapWatcher : Component
{
    public SecretEnvMode Mode;

    protected SecretEnvironmentInfo? Map => Me.GetModeSecretEnvironmentInfo(Mode);

    protected abstract void InitView();

    protected override void OnEnable()
    {
        Gamer.DelegateOnSecretMapChanged.Add(MapChanged);
        Gamer.DelegateOnSecretInfoChange.Add(InitView);
        InitView();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnSecretMapChanged.Remove(MapChanged);
        Gamer.DelegateOnSecretInfoChange.Remove(InitView);
    }

    void MapChanged(SecretEnvironmentInfo map)
    {
        if (map.Difficulty == Mode)
            InitView();
    }
}
