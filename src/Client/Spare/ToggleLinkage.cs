namespace Morvex;

/// <summary>Shows some objects while the toggle beside it is on, and others while it is off.</summary>
public sealed class ToggleLinkage : Component
{
    public SceneObject[] shownOn = [],
        shownOff = [];

    protected override void OnStart()
    {
        if (Object.Get<Toggle>() is not { } toggle)
            return;
        Show(toggle.On);
        toggle.Changed.Add(on =>
        {
            Show(on);
            if (on)
                AudioManager.TryPlaySFX(AudioManager.sound_page);
        });
    }

    void Show(bool on)
    {
        foreach (var one in shownOn)
            one.Active = on;
        foreach (var one in shownOff)
            one.Active = !on;
    }
}
