namespace Morvex;

/// <summary>Shows something when its button is clicked.</summary>
public sealed class ClickActive : Component, IPointerClick
{
    public SceneObject? _objActiveTarget;

    public void OnPointerClick(PointerEvent? e) => _objActiveTarget.Live()?.Active = true;
}

/// <summary>Hides something when its button is clicked.</summary>
public sealed class ClickDeactive : Component, IPointerClick
{
    public SceneObject? _objDeactiveTarget;

    public void OnPointerClick(PointerEvent? e)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        _objDeactiveTarget.Live()?.Active = false;
    }
}
