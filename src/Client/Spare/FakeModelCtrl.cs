/*
 * A press arms the drag, and leaving or dropping disarms it. OnDrag starts a tween only if armed,
 * and `onRotate` blocks further ones until the tween is done. A drag that continues after that
 * turns the model again.
 */
namespace Morvex;

/// <summary>Rotates a displayed model by 90 degrees with each drag across it.</summary>
public sealed class FakeModelCtrl : Component, IPointerDown, IPointerExit, IDrop, IDrag
{
    const float Seconds = 0.3f;

    public SceneObject? FakeModel;

    bool selected,
        onRotate;

    public void OnPointerDown(PointerEvent? e) => selected = true;

    public void OnPointerExit(PointerEvent? e) => selected = false;

    public void OnDrop(PointerEvent e) => selected = false;

    public void OnDrag(PointerEvent e)
    {
        if (!selected || onRotate || e.Delta.X == 0 || FakeModel.Live()?.Transform is not { } model)
            return;
        onRotate = true;
        // Each step turns from this fixed start, so the yaw values don't add up.
        var from = model.LocalRotation;
        Tween
            .Number(
                () => 0f,
                yaw => model.LocalRotation = Quaternion.Concatenate(from, Turning.Yaw(yaw)),
                e.Delta.X < 0 ? 90 : -90,
                Seconds
            )
            .On(this)
            .OnDone(() => onRotate = false);
    }
}
