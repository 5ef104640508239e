/*
 * Keeps the people of the town in _dynamicEventTriggers, at most one for each trigger prefab. An
 * arriving event adds a person if its prefab is not yet represented; a finished one hands that
 * person the next event or sends them away. Arrivals are dropped while _sceneContext is null, so
 * Enter calls InitDynamicTownEvent once the land is there to catch up on them.
 */
namespace Morvex;

/// <summary>The people who stand in the town and offer town events. Each offers theirs one after another.</summary>
public sealed partial class TownController
{
    readonly List<TownDynamicEventTrigger> _dynamicEventTriggers = [];

    public void InitDynamicTownEvent() => Me.GetDynamicTownEvents().ForEach(OnDynamicTriggerEventReceived);

    public void OnDynamicTriggerEventReceived(TownEventInfo info)
    {
        if (_sceneContext != null && !HasExistSameDyanmicEventTrigger(info))
            _dynamicEventTriggers.Add(CreateDynamicEventTrigger(info));
    }

    public void OnDynamicTriggerEventDone(TownEventInfo info)
    {
        if (GetDynamicEventTrigger(info) is not { } figure)
            return;
        // If events A and B share a prefab, B was skipped on arrival because A's person stood
        // there. When A is done, the same person takes over B.
        if (Me.GetDynamicTownEventByTriggerPrefab(info) is { } next)
            figure.UpdateTownEventInfo(next);
        else
        {
            // Taken off the list before the person has left, so a new event with this prefab can
            // get its own person meanwhile.
            _dynamicEventTriggers.Remove(figure);
            figure.OnEventDone();
        }
    }

    public TownDynamicEventTrigger? GetDynamicEventTrigger(TownEventInfo info) =>
        _dynamicEventTriggers.Find(figure => figure.EventInfo == info);

    public bool HasExistSameDyanmicEventTrigger(TownEventInfo info) =>
        _dynamicEventTriggers.Exists(figure => figure.TriggerPrefabPath == info.Source?.DynamicTriggerPrefab);

    /// <summary>People whose events have heroes away or back.</summary>
    public IEnumerable<TownDynamicEventTrigger> FiguresWithHelpers =>
        Me.getHeroQuestEvent().Select(GetDynamicEventTrigger).OfType<TownDynamicEventTrigger>();

    /// <summary>Position in metres from the fountain, to the viewer's right and towards the viewer.</summary>
    public Vector2 OnLand(TownDynamicEventTrigger figure)
    {
        // Local X grows to the viewer's left, hence the sign change: (3, 0, 5) becomes (-3, 5).
        // The land must be loaded.
        var spot = _sceneContext!.Transform.PointToLocal(figure.Transform.Position);
        return new(-spot.X, spot.Z);
    }

    TownDynamicEventTrigger CreateDynamicEventTrigger(TownEventInfo info)
    {
        var figure = new SceneObject(info.Source!.SourceName, Object).Add<TownDynamicEventTrigger>();
        // Must precede Make, because the prefab path and the later placing are read from
        // EventInfo.
        figure.UpdateTownEventInfo(info);
        ScenePlace.Make(figure.TriggerPrefabPath, figure.Object, figure.UpdateAppearancePrefab);
        return figure;
    }
}
