namespace Morvex;

/// <summary>Gives the pointer event that the interface handles now, or null.</summary>
public static class CustomStandaloneInputModule
{
    public static PointerEvent? GetPointerEventData() => World.Instance.Pointer.Current;
}
