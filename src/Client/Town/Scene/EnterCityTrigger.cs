namespace Morvex;

/// <summary>The bridge in the shop's street, which leads to the town.</summary>
public sealed class EnterCityTrigger : Component, IPointerClick
{
    protected override void OnStart() => Object.GetOrAdd<BoxCollider>().Trigger = true;

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true })
            return;
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockFixTown))
            GameController.Instance.ChangeToTownScene();
        else
            WindowFloatup.Add(Words("TownSystemClosed"));
    }
}
