namespace Morvex;

/// <summary>
/// Shows one step of a guide: a dark screen with a hole, an arrow, and a speech in pages. <see cref="TeachguideMgr"/> begins a step as soon as
/// everything that it points at exists (<see cref="UpdateShow"/>). The step waits for a certain click, for any click, or for a click on the speech.
/// Then <see cref="Gamer.DoTeachGuide"/> marks it as done, and the manager ends it (<see cref="CloseGuide"/>) and continues with the next. Between
/// steps the window's scale is zero.
/// </summary>
public sealed class TeachGuide : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Teach/TeachLayer.prefab";

    /// <summary>Number of wrong clicks after which the player is offered to skip the guide.</summary>
    const int Patience = 12;

    /// <summary>Number of frames between two checks of the speech's position.</summary>
    const int Rhythm = 10;

    /// <summary>Marks steps that leave the screen free. They wait for any named click, or for a click on the speech.</summary>
    const string DirectPass = "DirectPass";

    const string FirstWorkspace = "EnterWorkspace_1";

    public AutoDarkPanel DarkScreen;

    /// <summary>A layer over the whole screen that takes clicks.</summary>
    public SceneObject DialogpassLayer;

    /// <summary>Shows that only the speech can be clicked, for steps without a hole in the dark.</summary>
    public SceneObject Veil;
    public SceneObject SkipObj;
    public GuideSpeech LeftGuide,
        RightGuide;

    GuideContext? shown;
    int presscount;

    /// <summary>The thing in the scene to which the camera has turned for the step.</summary>
    Transform? focused;

    TeachStepData? _step => shown?.Step;
    TeachGuideUnit? _arrowTargetUnit => shown?.ArrowTargetUnit;
    TeachGuideUnit? _highlightTargetUnit => shown?.HighlightTargetUnit;

    /// <summary>The marker that the step is about.</summary>
    TeachGuideUnit? Target => _highlightTargetUnit ?? _arrowTargetUnit;
    GuideSpeech Speech => _step is { TextAtLeftSide: true } ? LeftGuide : RightGuide;

    public bool IsShowing => shown != null;

    public bool IsUsing(TeachGuideUnit? unit) => unit != null && (unit == _arrowTargetUnit || unit == _highlightTargetUnit);

    public bool IsUsing(TeachStepData step) => step == _step;

    public bool IsUsing(TeachGuideInfo guide) => guide == shown?.Guide;

    /// <summary>Starts a guide that was waiting for this feature to be unlocked.</summary>
    public static void DoFuncCheck(Feature fv) => Me.ActiveNewGuide_ConditionFunc(fv);

    public void OnWindowOpen() => CloseGuide();

    public void OnWindowClose() => CloseGuide();

    // ---- beginning a step

    public void UpdateShow(GuideContext waitingGuideInfo)
    {
        shown = waitingGuideInfo;
        presscount = 0;
        SkipObj.Active = false;
        Transform.LocalScale = Vector3.One;
        DarkScreen.FitScreen();
        var step = shown.Step;
        // where a certain press is awaited, nothing may lie over it
        DialogpassLayer.Transform.LocalScale = step.OptFuncName is "" or FirstWorkspace ? Vector3.One : default;
        DialogpassLayer.Active = !step.DarkScreen || step.OptFuncName == "" || step.GuideText != "";
        Veil.Active = step is { OptFuncName: "", HasHighlight: false };
        if (step.GuideText != "")
            Speech.Say(Words(step.GuideText), AwaitsTap, Target, step.ArrowSide != GuidArrowSide.None, step.DarkScreen);
        focused = GuideFocus.FocusUnit(step.CamFocusItemName);
        if (step.ArrowSide != GuidArrowSide.None)
            _arrowTargetUnit?.AddArrow(target => DarkScreen.UpdateArrow(target, step.ArrowSide));
        _highlightTargetUnit?.AddFrame(target => DarkScreen.UpdateFrame(target, step.DarkScreen, step.HasHighlight));
    }

    // ---- while it waits

    bool AwaitsTap => _step is { OptFuncName: "" or DirectPass };

    /// <summary>
    /// If false, the step is hidden: its target is on a page that isn't shown, or makes room while furniture is being moved, or the step is
    /// interrupted.
    /// </summary>
    bool InSight => Marked is not { ActiveInTree: false } && !TmpMoveOutScreen.IsAway(Marked) && !Interrupted;

    SceneObject? Marked => Target.Live()?.Object;

    /// <summary>
    /// True while a story is shown, or an announcement that covers the step's target. A step about something in the scene also waits until no
    /// window covers the scene.
    /// </summary>
    bool Interrupted =>
        UIManager.Instance?.TopWindow is { } top
        && (
            Marked is { } target ? top.IsModalWindow && !Holds(top.WindowInst, target)
            : _step is { CamFocusItemName: not "" } ? !UIManager.IsPlace(top.Type)
            : top.Type == typeof(UITalk)
        );

    static bool Holds(SceneObject? window, SceneObject? thing) => thing != null && (thing == window || Holds(window, thing.Parent));

    /// <summary>Keeps the frame, the arrow and the speech in the right position while the targets slide, scroll or hide.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (!IsShowing)
            return;
        Transform.LocalScale = InSight ? Vector3.One : default;
        if (!InSight)
            return;
        // "Click to continue" means anywhere, also where the screen is left free.
        if (_step is { OptFuncName: DirectPass } && World.Pointer is { WentDown: true, Current.Pressed: null })
        {
            TurnPage();
            return;
        }
        bool resized = DarkScreen.Rect.Size.X != GlobalVar.designwidth;
        if (resized)
        {
            DarkScreen.FitScreen();
            Speech.ComeIn();
        }
        _arrowTargetUnit.Live()?.Follow(resized);
        _highlightTargetUnit.Live()?.Follow(resized);
        if (
            World.FrameNumber % Rhythm == 0
            && Target.Live() == null
            && focused.Live() != null
            && ShopCamera.GetInstance is { Moving: false }
        )
            Speech.StandClear(focused!);
    }

    public bool CheckClick(string clickName) => _step?.OptFuncName == clickName;

    // ---- the player does something

    /// <summary>Handles a named click, which ends the step if it is the right one.</summary>
    public void OnClickGuide(string clickName)
    {
        if (_step is not { } step)
            return;
        if (AwaitsTap && !Interrupted || step.OptFuncName == clickName)
            DoneCurrentGuide();
        else
            CountWrongPress();
    }

    /// <summary>
    /// Handles a click on the layer over the screen, which turns the page. If the step ends, the click is also passed to what is below the
    /// layer: if the player was already aiming at a button, or has clicked the very thing that the speech was about.
    /// </summary>
    public void ScreenClick()
    {
        var (step, framed, speech, below) = (_step, _highlightTargetUnit, AwaitsTap, BelowTheLayer());
        TurnPage();
        if (!speech || step == _step || World.Pointer.Current is not { } tap)
            return;
        // The next speech may already cover it.
        if (below.Live() != null && framed?.Frames(below!, tap.Position) == true)
            World.Pointer.HandOn(below!);
        else if (World.Pointer.Haste.Arrived && Pointer.ClickableAt(World, tap.Position) is { } control && IsPlainButton(control))
            World.Pointer.HandOn(control);
    }

    /// <summary>Returns what the click would have hit without the layer.</summary>
    SceneObject? BelowTheLayer()
    {
        var layer = DialogpassLayer.Transform;
        var size = layer.LocalScale;
        layer.LocalScale = default;
        var found = World.Pointer.Current is { } tap ? Pointer.ClickableAt(World, tap.Position) : null;
        layer.LocalScale = size;
        return found;
    }

    /// <summary>
    /// False for buttons that spend something or are a window's main button, which need a click of their own, and for the background around a
    /// window.
    /// </summary>
    bool IsPlainButton(SceneObject control) =>
        control.Get<Control>() is { Interactable: true } and not Button { IsFinal: true }
        && control.Get<Button>()?.Style?.StartsWith("button.primary", StringComparison.Ordinal) != true
        && control.Rect.Size.X < Rect.Size.X;

    /// <summary>
    /// Shows the next page of the speech. After the last page, ends the step if it only waits for a click. Clicks on the speech call this, too.
    /// </summary>
    public void TurnPage()
    {
        if (_step is not { } step || Speech.SetCatDesc())
            return;
        DialogpassLayer.Transform.LocalScale = default;
        if (AwaitsTap)
        {
            DoneCurrentGuide();
            if (!IsShowing)
                World.Pointer.Haste.ClickedAway();
            return;
        }
        if (step.OptFuncName == FirstWorkspace)
            ShopController.Instance?.getWorkspaceByID(1)?.OnPointerClick(null);
        CountWrongPress();
    }

    /// <summary>
    /// Handles Escape, which turns the page. Doesn't let it close a window in which a darkened step waits for a click, because the player would be
    /// left without instructions. Returns false if the key is meant for the window below.
    /// </summary>
    public bool TakesEscape()
    {
        if (_step is not { } step || !InSight)
            return false;
        if (AwaitsTap)
            TurnPage();
        else if (step.DarkScreen && UIManager.Instance?.TopWindow?.Type != typeof(WindowShopMain))
            CountWrongPress();
        else
            return false;
        return true;
    }

    void CountWrongPress()
    {
        if (++presscount < Patience)
            return;
        SkipObj.Active = true;
        presscount = 0;
    }

    // ---- ending a step

    public void DoneCurrentGuide()
    {
        if (shown is { } done)
            Me.DoTeachGuide(done.Guide, done.Step);
    }

    /// <summary>Skips the guide. Called by the button that appears after many wrong clicks.</summary>
    public void Skip()
    {
        if (shown is { } skipped)
            Me.SkipTeachGuide(skipped.Guide.SourceID);
    }

    public void CloseGuide()
    {
        DarkScreen.CloseShow();
        LeftGuide.Leave();
        RightGuide.Leave();
        DialogpassLayer.Active = false;
        Transform.LocalScale = default;
        _arrowTargetUnit?.RemoveRectCallback();
        _highlightTargetUnit?.RemoveRectCallback();
        shown = null;
    }
}
