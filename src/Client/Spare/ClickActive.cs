namespace Morvex;

/// <summary>Shows something when its button is clicked.</summary>
public sealed class ClickActive : Component
{
    public SceneObject? _objActiveTarget;

    protected override void OnStart() => Object.Get<Button>()?.Click.Add(() => _objActiveTarget.Live()?.Active = true);
}

/// <summary>Hides something when its button is clicked.</summary>
public sealed class ClickDeactive : Component
{
    public SceneObject? _objDeactiveTarget;

    protected override void OnStart() =>
        Object
            .Get<Button>()
            ?.Click.Add(() =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_cancel);
                _objDeactiveTarget.Live()?.Active = false;
            });
}
