namespace Morvex;

/// <summary>Part of the raid's screens: says that a recipe the player already knew has been turned into gems.</summary>
public sealed class BluePrintsToCurrency : Component
{
    const float Grow = 0.75f,
        Leave = 0.25f;

    public SceneObject TotalBG,
        ImageEfxBG;
    public Text ContinueItem;

    public bool BluePrintsToCurrencyShown { get; private set; }

    public void ShowBluePrintsToCurrency()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        (Object.Active, BluePrintsToCurrencyShown) = (true, false);
        Pop(ImageEfxBG);
        Pop(TotalBG).OnDone(() => BluePrintsToCurrencyShown = true);
        Blink.Start(ContinueItem);

        static Tween Pop(SceneObject part)
        {
            part.Transform.KillTweens();
            part.Transform.LocalScale = Vector3.Zero;
            return part.Transform.ScaleTo(1, Grow).Ease(Ease.OutBack);
        }
    }

    public void CloseBluePrintsToCurrency()
    {
        if (!BluePrintsToCurrencyShown)
            return;
        BluePrintsToCurrencyShown = false;
        SystemUIHelper.FlyCurrency(Object.GetAbove<RaycastTargetGroup>()?.Object ?? Object, Transform.Position);
        Transform.ScaleTo(1, Leave).Delay(Leave).OnDone(() => Object.Active = false);
    }
}

/// <summary>Makes the "click to continue" hint blink.</summary>
static class Blink
{
    const float Seconds = 2;

    public static void Start(Text hint)
    {
        hint.KillTweens();
        hint.Alpha = 0;
        hint.FadeTo(1, Seconds).Ease(Ease.InOutSine).Loop(way: LoopWay.YoYo);
    }
}
