/*
 * Draws the sign from the event that a stored delegate returns, and keeps no event itself, so a
 * change of event at the source shows up at the next Refresh. Follow stores the delegates and
 * draws for the first time. After that, Refresh is called by the observed game events and by the
 * countdown.
 */
namespace Morvex;

/// <summary>The sign of a town event, over a person or a building. Shows what the event asks for and how far it has come.</summary>
public sealed class TownEventFloatboard : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/Town/TownEventFloatboard.prefab";

    public SceneObject Bubble,
        EventTimeGroup;
    public Image _imgTownEventIcon;
    public Countdown _txtTownEventDescription;
    public Sprite _iconTownEventNew,
        _iconTownEventRes,
        _iconTownEventCoin,
        _iconTownEventFight,
        _iconTownEventCompleted;

    Func<TownEventInfo?>? find;
    Action? open;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Shows the event that `find` returns, and calls `find` again whenever any event changes.</summary>
    public void Follow(Func<TownEventInfo?> find, Action open)
    {
        (this.find, this.open) = (find, open);
        Refresh();
    }

    public void OnClickTownEvent() => open?.Invoke();

    void Refresh()
    {
        var info = find?.Invoke();
        // False for no event as well as for a completed one. The sign then disappears, and the
        // rest is skipped.
        Bubble.Active = info is { IsCompleted: false };
        EventTimeGroup.Active = false;
        if (!Bubble.Active)
            return;
        _imgTownEventIcon.Sprite = IconOf(info!);
        // The fight icon stands for an event that is read, not yet satisfied and led by a hero
        // quest. An unread event therefore shows no time, even with heroes away.
        if (_imgTownEventIcon.Sprite != _iconTownEventFight || info!.GetProgress(0) is not { QuestHerosID.Count: > 0 } quest)
            return;
        EventTimeGroup.Active = true;
        _txtTownEventDescription.CountTo(quest.HeroQuestEndDateTime, Refresh);
    }

    /// <summary>
    /// The order sets the priority: unread beats satisfied, and both beat the kind of objective.
    /// Coins must be the sole objective, so coins plus another give the resource icon, while a hero
    /// quest just has to come first. A missing source also gives the resource icon.
    /// </summary>
    Sprite IconOf(TownEventInfo info) =>
        !LocalPlayer.HasRead(info) ? _iconTownEventNew
        : info.IsSatify ? _iconTownEventCompleted
        : info.Source?.Objectives switch
        {
            [{ Type: TownEventObjectiveType.Coin_Count }] => _iconTownEventCoin,
            [{ Type: TownEventObjectiveType.HeroQuest_Number_Power_Duration }, ..] => _iconTownEventFight,
            _ => _iconTownEventRes,
        };

    [Observer(GameLogType.UpdateTownEventIcon), Observer(GameLogType.NewTownEvent)]
    [Observer(GameLogType.TownEventDone), Observer(GameLogType.UpdateTownEventProcess)]
    public void UpdateTownEventIcon(GameEvent e) => Refresh();

    /// <summary>Hides the time while the event's window shows it.</summary>
    [Observer(GameLogType.DoubleTimeShow)]
    public void DoubleTimeShow(GameEvent e)
    {
        // Changes the scale rather than Active, which Refresh sets, so a refresh in the meantime
        // does not bring the time back.
        if (find?.Invoke()?.Source?.BuildingID == e.Get<int>(0))
            EventTimeGroup.Transform.LocalScale = new(e.Get<bool>(1) ? 0 : 1);
    }
}
