namespace Morvex;

/// <summary>Shows a ring where the player taps.</summary>
public sealed class PlayerClick : Component
{
    const int Most = 10;

    public Canvas canvas;
    public SceneObject Fx;

    readonly Stack<SceneObject> FxList = new();
    int totalcount;
    bool down;

    protected override void OnUpdate(float seconds)
    {
        bool released = down && !World.Input.Down;
        down = World.Input.Down;
        if (released && totalcount < Most)
            Show();
    }

    void Show()
    {
        totalcount++;
        var ring = FxList.TryPop(out var rested) ? rested : Fx.Clone();
        ring.Rect.LocalPosition = new(canvas.FromPixels(World.Input.Position), 0);
        ring.Active = true;
        // the ring's own animation ends well before this timer does
        Tween
            .Number(static () => 0, static _ => { }, 1, 1)
            .On(ring)
            .OnDone(() =>
            {
                ring.Active = false;
                FxList.Push(ring);
                totalcount--;
            });
    }
}
