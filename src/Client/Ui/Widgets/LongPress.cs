namespace Morvex;

/// <summary>Distinguishes short presses from long ones. A long press is reported once, while it is still held.</summary>
public sealed class LongPress : Component, IPointerDown, IPointerUp, IPointerExit
{
    public float interval = 0.5f;

    Action? m_OnLongpress,
        m_OnShortpress;
    bool isPointDown,
        runfunction;
    double lastInvokeTime;

    public void AddEvent(Action? evt, Action? evtshort) => (m_OnLongpress, m_OnShortpress) = (evt, evtshort);

    public void OnPointerDown(PointerEvent? e) => (isPointDown, runfunction, lastInvokeTime) = (true, false, World.Time);

    protected override void OnUpdate(float seconds)
    {
        if (!isPointDown || runfunction || World.Time - lastInvokeTime <= interval)
            return;
        (runfunction, lastInvokeTime) = (true, World.Time);
        m_OnLongpress?.Invoke();
    }

    public void OnPointerUp(PointerEvent? e)
    {
        if (!isPointDown)
            return;
        isPointDown = false;
        if (!runfunction)
            m_OnShortpress?.Invoke();
    }

    public void OnPointerExit(PointerEvent? e) => isPointDown = runfunction = false;

    protected override void OnDisable() => isPointDown = runfunction = false;
}
