namespace Morvex;

/// <summary>Returns the pointer event that the interface is handling, or null.</summary>
public static class CustomStandaloneInputModule
{
    public static PointerEvent? GetPointerEventData() => World.Instance.Pointer.Current;
}
