using System.Collections;

namespace Morvex;

/// <summary>A model in a window that the player turns in quarters by dragging it.</summary>
public abstract class ModelHolder : Component, IPointerDown, IDrag, IDrop, IPointerExit, IPointerClick
{
    /// <summary>`Step` is in degrees, and `Pace` is the number of steps per second.</summary>
    const float Step = 5,
        Pace = 60;

    SceneObject? _eobj;
    bool selected,
        onRotate;
    float aimRotate;
    Routine? turning;

    /// <summary>The model shown, or null.</summary>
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

    /// <summary>Ignores the end of a drag, which has turned the model.</summary>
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

    /// <summary>Turns the model step by step, at a speed that doesn't depend on the frame rate.</summary>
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
