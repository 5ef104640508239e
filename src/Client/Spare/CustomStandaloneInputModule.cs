namespace Morvex;

/// The pointer that the interface follows, or none.
public static class CustomStandaloneInputModule
{
    public static PointerEvent? GetPointerEventData() => World.Instance.Pointer.Current;
}
