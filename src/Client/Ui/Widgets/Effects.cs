namespace Morvex;

/// <summary>Greys all pictures and texts of a group, except animated ones.</summary>
public sealed class TotalGray : Component
{
    List<Graphic> parts = [];

    protected override void OnCreate() =>
        parts = Object
            .GetAllBelow<Graphic>(inactiveToo: true)
            .FindAll(static part =>
                part is Text || part is Image && part.Object.Get<Animator>() == null && part.Object.Get<Particles>() == null
            );

    public void TotalSetGray(bool gray)
    {
        foreach (var part in parts)
            if (!part.Gone)
                SystemUIHelper.SetGray(part, gray);
    }
}
