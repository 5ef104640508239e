/*
 * Pops the sign up with the new level and its gains, holds it, then fades it out and switches its
 * object off.
 */
namespace Morvex;

/// <summary>Shows a building's new level and gains for a moment, over the building itself.</summary>
public sealed class RisenSign : Component
{
    const float Stay = 2.6f,
        Fade = 0.5f;

    public Text Level,
        Gains;

    public void Show(BuildingInfo house)
    {
        Level.Value = MultiStringHelper.Format("XLevelX", house.Level + 1);
        Gains.Value = BuildingLevelEffectItem.Describe(house.Source!, house.Level);
        Object.Active = true;
        var look = Object.Get<Opacity>()!;
        // The sign may still be showing from an earlier level. The old fade would dim the new
        // text, and its OnDone would hide it too early.
        look.KillTweens();
        look.Alpha = 1;
        Transform.KillTweens();
        Transform.LocalScale = new(0.6f);
        Transform.ScaleTo(Vector3.One, 0.26f).Ease(Ease.OutBack);
        look.FadeTo(0, Fade).Delay(Stay).OnDone(() => Object.Active = false);
    }
}
