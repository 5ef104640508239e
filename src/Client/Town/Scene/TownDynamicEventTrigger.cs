/*
 * Stands for one event at a time and can be given another while it stays in place.
 * UpdateTownEventInfo must come first, since the prefab path, position and scale are read from
 * EventInfo; UpdateAppearancePrefab then places the person and adds a collider and a board. Taps
 * on the person or the board both end in FocusAndShowEvent, and OnEventDone starts the departure.
 */
namespace Morvex;

/// <summary>A person in the town who offers town events.</summary>
public sealed class TownDynamicEventTrigger : Component, IPointerClick
{
    const float ViewCameraOrthographicSize = 7,
        Yaw = -50;

    static readonly Vector3 body = new(1.2f, 1.75f, 1.2f);

    FloatboardElem? _floatboardElem;

    [NotCopied]
    public TownEventInfo EventInfo { get; private set; }
    public string TriggerPrefabPath => EventInfo.Source!.DynamicTriggerPrefab;

    /// <summary>
    /// Aims one metre above the feet and puts that point at 0.35 of the screen's width, leaving
    /// room for the panel.
    /// </summary>
    public Vector3 ViewPoint =>
        TownCamera.Instance!.CalcCameraLookPosition(ViewCameraOrthographicSize, Transform.Position + Vector3.UnitY, TownSite.BesidePanel);

    protected override void OnDestroy()
    {
        if (_floatboardElem != null)
            WindowFloatBoard.Remove(_floatboardElem);
    }

    public void UpdateAppearancePrefab(SceneObject? appearance)
    {
        // Without a model the person gets no place, collider or board, and so cannot be tapped.
        if (appearance == null)
            return;
        var row = EventInfo.Source!;
        Transform.Position = new(row.DynamicTriggerPosX, row.DynamicTriggerPosY, row.DynamicTriggerPosZ);
        (Transform.Rotation, Transform.LocalScale) = (Turning.Yaw(Yaw), new(row.DynamicTriggerScale));
        appearance.GetOrAdd<Animator>();
        // The box's centre is raised by half its height, 0.875, so that it reaches from the feet
        // at 0 up to 1.75.
        var box = Object.Add<BoxCollider>();
        (box.Centre, box.Size) = (Vector3.UnitY * body.Y / 2, body);
        _floatboardElem = WindowFloatBoard.Add(
            TownEventFloatboard.PrefabFile,
            Transform,
            FloatRelativePositionType.CenterTop,
            ShowEvent,
            FloatboardElemType.Town
        );
    }

    public void UpdateTownEventInfo(TownEventInfo info)
    {
        EventInfo = info;
        // Does nothing while there is no board. Once loaded, the board is passed to ShowEvent by
        // WindowFloatBoard.
        ShowEvent(_floatboardElem?.RectTransform_.Live()?.Object);
    }

    void ShowEvent(SceneObject? board) => board?.Get<TownEventFloatboard>()!.Follow(() => EventInfo, FocusAndShowEvent);

    /// <summary>Removes the board immediately, but the person only after they have said thanks.</summary>
    public void OnEventDone()
    {
        // Called as a plain method to take down the board. The component lives on, because Leave
        // still has to run on it.
        OnDestroy();
        // Stops taps from opening the finished event while the person waits and shrinks.
        Object.Get<BoxCollider>()?.Enabled = false;
        Run(Leave());

        System.Collections.IEnumerator Leave()
        {
            yield return Wait.Until(static () => !TownEventPanel.AnyOpen);
            Transform.ScaleTo(0, 0.3f).Ease(Ease.InCubic).OnDone(Object.Destroy);
        }
    }

    public void OnPointerClick(PointerEvent? e)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        FocusAndShowEvent();
    }

    public void FocusAndShowEvent() => TownSite.FlyToOpen(ViewPoint, ViewCameraOrthographicSize, () => Me.ShowTownEventPanel(EventInfo));
}
