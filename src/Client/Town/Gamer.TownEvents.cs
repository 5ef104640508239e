/*
 * Holds the player's town events and takes them from missing, through progress, to done.
 * InitTownEvents stores the server's list and starts a one-second timer for the events not in it.
 * When a row's conditions hold, the timer requests that event, and AddTownEvent later stores it
 * and drops its row. UpdateTownEvent and DoneEvent change the held object, which stays in the list
 * after completion, and then notify the interface.
 */
namespace Morvex;

/// <summary>The player's town events, done or not. The client checks every second whether a new one can start.</summary>
public sealed partial class Gamer
{
    List<TownEventInfo> _townEventInfos = [];
    List<TownEventSource> _notReceivedTownEventSources = [];
    TickInfo? _tickInfoCheckNotRecvTownEvent;

    public void InitTownEvents(List<TownEventInfo> events)
    {
        // Stops the timer of an earlier list, which would otherwise keep running beside the new
        // one.
        ReleaseTownEvents();
        var now = SystemClock.UtcNow;
        _townEventInfos = events;
        events.ForEach(held => held.Init());
        // The filter looks into the list assigned above, so that assignment must come first. A
        // default endtime means the event has no end: such a row is kept, while one that ended
        // yesterday is dropped.
        _notReceivedTownEventSources =
        [
            .. ConfigCache.TownEventSourceArray.Where(row =>
                GetTownEventInfo(row.SourceID) == null && (row.endtime == default || row.endtime >= now)
            ),
        ];
        if (_notReceivedTownEventSources.Count > 0)
            _tickInfoCheckNotRecvTownEvent = Ticks.Instance.Forever(1, TryTriggerTownEvent);
    }

    void ReleaseTownEvents()
    {
        Ticks.Instance.Remove(_tickInfoCheckNotRecvTownEvent);
        _tickInfoCheckNotRecvTownEvent = null;
    }

    /// <summary>Requests each event whose conditions are met, until the server sends it.</summary>
    void TryTriggerTownEvent()
    {
        foreach (var row in _notReceivedTownEventSources)
            if (TriggerConditions.Holds(row.TriggerCondition, this))
                Netware.Instance.RequestNewTownEvent(row.SourceID);
        // AddTownEvent only shortens the list, so the timer ends itself on the first tick that
        // finds it empty.
        if (_notReceivedTownEventSources.Count == 0)
            ReleaseTownEvents();
    }

    /// <summary>
    /// Finds completed events too, so InitTownEvents doesn't count a finished event as missing and
    /// request it again.
    /// </summary>
    public TownEventInfo? GetTownEventInfo(int eventID) => _townEventInfos.Find(held => held.TownEventSourceID == eventID);

    public bool HasDone(int eventID) => GetTownEventInfo(eventID) is { IsCompleted: true };

    public List<TownEventInfo> GetProcessingTownEvents() => _townEventInfos.FindAll(held => !held.IsCompleted);

    public void AddTownEvent(TownEventInfo info)
    {
        StatisticsMgr.OnTownEventBegin(info.TownEventSourceID, info.Source?.SourceName ?? "");
        // An event already held keeps its object and progress, and the list gets no second entry
        // with the same ID.
        if (GetTownEventInfo(info.TownEventSourceID) != null)
            return;
        // Without this, TryTriggerTownEvent would request the event again every second.
        _notReceivedTownEventSources.RemoveAll(row => row.SourceID == info.TownEventSourceID);
        _townEventInfos.Add(info);
        info.Init();
        if (info.IsDynamicEvent)
            TownController.Instance?.OnDynamicTriggerEventReceived(info);
        else
            ClientNotifier.Instance.NotifyAll(GameLogType.NewTownEvent, new(info));
    }

    /// <summary>Updates an event's progress from the server's message.</summary>
    public void UpdateTownEvent(TownEventInfo info)
    {
        if (GetTownEventInfo(info.TownEventSourceID) is not { } held)
            return;
        // Matches only a single objective of this type. An event with two objectives takes the
        // other branch even if one of them is a hero quest.
        if (held.Source is { Objectives: [{ Type: TownEventObjectiveType.HeroQuest_Number_Power_Duration }] })
            UpdateHeroQuestEventProcess(held, info);
        else
            UpdateEventProcess(held, info);
        // Observers get the held object with its new progress, not the message's copy.
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateTownEventProcess, new(held));
    }

    /// <summary>Updates the counts of the objectives in the message. The others keep theirs.</summary>
    static void UpdateEventProcess(TownEventInfo held, TownEventInfo told)
    {
        // Pairs by position and stops at the shorter list: with three held and two told, the third
        // keeps its count. Only the count is copied, so the held progress objects stay the same.
        foreach (var (mine, counted) in held.Progresses.Zip(told.Progresses))
            mine.InvestCount = counted.InvestCount;
    }

    /// <summary>
    /// Takes over the whole progress list, because the heroes who are away are stored in it and not
    /// only a count. Refresh comes last so that it works on the new values.
    /// </summary>
    static void UpdateHeroQuestEventProcess(TownEventInfo held, TownEventInfo told)
    {
        (held.Progresses, held.IsCompleted) = (told.Progresses, told.IsCompleted);
        held.Refresh();
    }

    public void DoneEvent(int eventID)
    {
        if (GetTownEventInfo(eventID) is not { } held)
            return;
        // Set before the notifications, so observers that ask for open events no longer find this
        // one.
        held.IsCompleted = true;
        StatisticsMgr.OnTownEventComplete(eventID, held.Source?.SourceName ?? "");
        ClientNotifier.Instance.NotifyAll(GameLogType.TownEventDone, new(held));
        if (held.IsDynamicEvent)
            TownController.Instance?.OnDynamicTriggerEventDone(held);
        else if (GetBuidlingInfoByEventID(eventID) is { } building)
            ShowBuilding(building);
    }

    // ---- finding events

    public BuildingInfo? GetBuidlingInfoByEventID(int eventID) =>
        GetTownEventInfo(eventID)?.Source is { } row ? this.GetBuildingInfo(row.BuildingID) : null;

    /// <summary>Returns a building's open event, preferring one that is ready to be completed.</summary>
    public TownEventInfo? GetTownEventByBuildingID(int buildingID)
    {
        var here = _townEventInfos.FindAll(held => !held.IsCompleted && held.Source?.BuildingID == buildingID);
        return here.Find(held => held.IsSatify) ?? here.FirstOrDefault();
    }

    /// <summary>
    /// Sorted by start, so GetDynamicTownEventByTriggerPrefab, which takes the first match, returns
    /// the earliest one.
    /// </summary>
    public List<TownEventInfo> GetDynamicTownEvents() =>
        [.. GetProcessingTownEvents().Where(held => held.IsDynamicEvent).OrderBy(held => held.Source!.starttime)];

    /// <summary>The next event offered by the same person in the town, or null.</summary>
    public TownEventInfo? GetDynamicTownEventByTriggerPrefab(TownEventInfo info) =>
        GetDynamicTownEvents().Find(held => held != info && held.Source!.DynamicTriggerPrefab == info.Source?.DynamicTriggerPrefab);

    /// <summary>The building of the event that a hero is away for, or the hall if there is none.</summary>
    public int GetEventBuildingIDByEventHeroID(int heroID) =>
        getHeroQuestEvent().Find(held => held.Progresses[0].QuestHerosID.Contains(heroID))?.Source?.BuildingID ?? 1;

    /// <summary>Events with heroes away.</summary>
    public List<TownEventInfo> getHeroQuestEvent() =>
        GetProcessingTownEvents()
            .FindAll(held =>
                held.Source is { Objectives: [{ Type: TownEventObjectiveType.HeroQuest_Number_Power_Duration }] }
                && held.GetProgress(0) is { QuestHerosID.Count: > 0 }
            );

    /// <summary>Opens the event's window, after its story if the player hasn't heard it yet.</summary>
    public void ShowTownEventPanel(TownEventInfo info)
    {
        if (LocalPlayer.HasRead(info))
            Open();
        else
            Tell(info.Source?.TalkData, () =>
            {
                // Runs once the talk is over, or at once if there is none, so an event without a
                // story is marked as read too.
                LocalPlayer.TagRead(info);
                Open();
                ClientNotifier.Instance.NotifyAll(GameLogType.UpdateTownEventIcon, new(info));
            });

        void Open()
        {
            // The number of objectives is tested first: two or more open the supplies panel
            // whatever their types. A missing source, an empty list or another single type ends in
            // Unexpected, which logs and returns false.
            bool opened = info.Source?.Objectives switch
            {
                { Length: > 1 } => TownEventSuppliesPanel.Open(info),
                [{ Type: TownEventObjectiveType.Coin_Count }] => TownEventCoinPanel.Open(info),
                [{ Type: TownEventObjectiveType.HeroQuest_Number_Power_Duration }] => TownEventHeroQuestPanel.Open(info),
                _ => Unexpected(),
            };
            if (opened)
                SystemUIHelper.HideTownMainMenu(true);
            else
                TownController.Instance?.OnCloseUIBuilding();
        }

        bool Unexpected()
        {
            Log.Error($"unexpect town event objective: {info.TownEventSourceID}");
            return false;
        }
    }

    /// <summary>Shows a talk, then calls `then`. A talk that can't be shown is skipped.</summary>
    public static void Tell(TalkSource? talk, Action then)
    {
        // When the window takes the talk, it also takes over the call to `then`; otherwise the
        // call is made here, so the caller's next step isn't lost.
        if (talk == null || !SystemUIHelper.ShowTalkWindow(talk, then, canskip: false))
            then();
    }
}
