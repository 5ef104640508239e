using System.Collections;

namespace Morvex;

/// A model in a window that the player turns in quarters by dragging it.
public abstract class ModelHolder : Component, IPointerDown, IDrag, IDrop, IPointerExit, IPointerClick
{
    /// Degrees of one step, and steps a second.
    const float Step = 5,
        Pace = 60;

    SceneObject? _eobj;
    bool selected,
        onRotate;
    float aimRotate;
    Routine? turning;

    /// The figure shown, or none.
    [NotCopied]
    public SceneObject? effectGO
    {
        get => _eobj.Live();
        set
        {
            _eobj = value;
            if (value != null)
                OnModel(value);
        }
    }

    [NotCopied]
    public Action? HandleClickModle { get; set; }

    public bool canDrag { get; set; } = true;

    protected virtual void OnModel(SceneObject model) { }

    public void OnPointerDown(PointerEvent? e) => selected = true;

    public void OnPointerExit(PointerEvent? e) => selected = false;

    public void OnDrop(PointerEvent e) => selected = false;

    /// The end of a turn is no click.
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true })
            HandleClickModle?.Invoke();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!selected || !canDrag || onRotate || e.Delta.X == 0 || effectGO is not { } model)
            return;
        onRotate = true;
        aimRotate = Yaw(model) + (e.Delta.X < 0 ? 90 : -90);
        turning?.Stop();
        turning = Run(Turn(model));
    }

    static float Yaw(SceneObject model) => MathF.Round(model.Transform.Angles.Y, 2) % 360;

    /// As many steps as time has passed for, so that a fast screen turns it no faster.
    IEnumerator Turn(SceneObject model)
    {
        for (float due = 0; onRotate; )
        {
            yield return Wait.EndOfFrame;
            if (model.Gone)
                break;
            for (due += World.Delta * Pace; due > 0.99f && onRotate; due--)
            {
                model.Transform.LocalRotation *= Turning.Yaw(Yaw(model) > aimRotate ? -Step : Step);
                onRotate = (Yaw(model) - aimRotate + 720) % 360 > Step;
            }
            yield return null;
        }
        onRotate = false;
    }

    public virtual void Cleaner()
    {
        turning?.Stop();
        effectGO?.DestroyNow();
        effectGO = null;
        onRotate = false;
    }

    protected override void OnDisable() => (selected, onRotate) = (false, false);

    protected override void OnDestroy() => Cleaner();
}
