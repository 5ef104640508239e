/*
 * Animates one die and reports its number when it lands. Enabling it starts the tumbling, doSetPT
 * brings the server's number at some later time, and OnUpdate stops the die at the first landing
 * that allows it. Stop then tells SecretGameRollItem the result and lets the PanelRoll above it
 * continue.
 */
namespace Morvex;

/// <summary>A die that bounces from face to face until it stops at the server's number.</summary>
public sealed class RollItem : Component
{
    const float BounceSeconds = 16 / 60f,
        FirstBounce = 150,
        Damping = 0.62f,
        LeastBounce = 22;
    /// <summary>
    /// Least number of bounces, about 1.6 seconds in all. The die goes on tumbling if the server's
    /// number isn't there by then.
    /// </summary>
    const int Bounces = 6;

    public Sprite sppoint1,
        sppoint2,
        sppoint3,
        sppoint4,
        sppoint5,
        sppoint6;
    public Image img;

    int curpt = 1,
        serverrslpt,
        bounces;
    float inTheAir;
    bool canupdate;

    /// <summary>True for the second die.</summary>
    bool doubleroll;

    public bool Tumbles => Running && canupdate;

    public bool HasValue => serverrslpt > 0;

    Sprite[] sppoint => [sppoint1, sppoint2, sppoint3, sppoint4, sppoint5, sppoint6];
    PanelRoll root => Object.GetAbove<PanelRoll>()!;

    /// <summary>
    /// Call this after the die is enabled, because OnEnable resets the number to -1.
    /// </summary>
    public void doSetPT(int pt, bool isdoublerool) => (serverrslpt, doubleroll) = (Math.Clamp(pt, 1, DungeonRules.DieFaces), isdoublerool);

    protected override void OnEnable()
    {
        canupdate = true;
        serverrslpt = -1;
        bounces = 0;
        inTheAir = 0;
        randompt();
    }

    protected override void OnUpdate(float seconds)
    {
        if (!canupdate)
            return;
        // A long frame can hold several bounces, and the loop catches up on each. DirectUse skips
        // the minimum of bounces, but not the wait for the number.
        for (inTheAir += seconds; canupdate && inTheAir >= BounceSeconds; inTheAir -= BounceSeconds)
            if ((++bounces >= Bounces || root.DirectUse) && HasValue)
                Stop();
            else
                randompt();
        // The height follows a parabola that is 0 at both ends and full at half time. Its peaks
        // shrink from 150 to 93, then about 58, and never fall below 22.
        float share = canupdate ? inTheAir / BounceSeconds : 0,
            height = Math.Max(LeastBounce, FirstBounce * MathF.Pow(Damping, bounces));
        img.Rect.AnchoredPosition = new(0, height * 4 * share * (1 - share));
        img.Transform.LocalAngles = new(0, 0, -180 * share);
    }

    void randompt()
    {
        // The step is smaller than a full round, so the same face never comes twice in a row. With
        // six faces, face 5 and a step of 3 give (4 + 3) % 6 + 1 = 2.
        Show((curpt - 1 + MathHelper.GetRandom(1, DungeonRules.DieFaces - 1)) % DungeonRules.DieFaces + 1);
        AudioManager.TryPlaySFX(AudioManager.sound_click);
    }

    void Stop()
    {
        canupdate = false;
        Show(serverrslpt);
        AudioManager.TryPlaySFX(DungeonUi.DieSound);
        img.Transform.LocalScale = new Vector3(1.3f);
        img.Transform.ScaleTo(1, 0.26f).Ease(Ease.OutBack);
        if (doubleroll)
            SecretGameRollItem.Instance?.EndRollB(serverrslpt);
        else
            SecretGameRollItem.Instance?.EndRollA(serverrslpt);
        root.ShowContinue();
    }

    void Show(int face) => img.Sprite = sppoint[(curpt = face) - 1];
}
