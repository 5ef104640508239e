/*
 * Turns presses and clicks on controls into sounds through AudioManager.TryPlaySFX. BtnClickSFX
 * reacts when the pointer goes down and picks its sound by `typesfx`; the other two react to a
 * click and have one fixed sound each.
 */
namespace Morvex;

/// <summary>
/// A new member needs its own arm in BtnClickSFX, or it sounds like a plain click.
/// </summary>
public enum SfxType
{
    sound_page,
    sound_click,
    sound_cancel,
}

/// <summary>Plays a sound when a control is pressed.</summary>
public sealed class BtnClickSFX : Component, IPointerDown
{
    public SfxType typesfx = SfxType.sound_click;

    public void OnPointerDown(PointerEvent? e) =>
        AudioManager.TryPlaySFX(
            typesfx switch
            {
                SfxType.sound_page => AudioManager.sound_page,
                SfxType.sound_cancel => AudioManager.sound_cancel,
                _ => AudioManager.sound_click,
            }
        );
}

public sealed class WindowCloseSFX : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e) => AudioManager.TryPlaySFX(AudioManager.sound_cancel);
}

public sealed class PageSFX : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e) => AudioManager.TryPlaySFX(AudioManager.sound_page);
}
