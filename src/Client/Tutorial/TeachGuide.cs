namespace Morvex;

/// Shows one step of a guide: a dark screen with a hole, an arrow, a speech in pages. The manager begins a step as soon as all that it
/// points at is there (<see cref="UpdateShow"/>). The step waits for a certain press, or for any, or for a tap on the speech.
/// The player's state hears when that happens, and has the manager end the step (<see cref="CloseGuide"/>) and go on with the next.
/// Between steps the window is shrunk to nothing.
public sealed class TeachGuide : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Teach/TeachLayer.prefab";

    /// Wrong presses until the player is offered to skip.
    const int Patience = 12;

    /// Frames from one look at the speech's place to the next.
    const int Rhythm = 10;

    /// What a step waits for that leaves the screen free: any named press, or a tap on the speech.
    const string DirectPass = "DirectPass";

    const string FirstWorkspace = "EnterWorkspace_1";

    public AutoDarkPanel DarkScreen;

    /// Takes the taps on nothing in particular.
    public SceneObject DialogpassLayer;

    /// Shows that the screen is the speech's for now, where no hole in the dark does.
    public SceneObject Veil;
    public SceneObject SkipObj;
    public GuideSpeech LeftGuide,
        RightGuide;

    GuideContext? shown;
    int presscount;

    /// The thing of the scene to which the view has gone for the step.
    Transform? focused;

    TeachStepData? _step => shown?.Step;
    TeachGuideUnit? _arrowTargetUnit => shown?.ArrowTargetUnit;
    TeachGuideUnit? _highlightTargetUnit => shown?.HighlightTargetUnit;

    /// What the step is about.
    TeachGuideUnit? Target => _highlightTargetUnit ?? _arrowTargetUnit;
    GuideSpeech Speech => _step is { TextAtLeftSide: true } ? LeftGuide : RightGuide;

    public bool IsShowing => shown != null;

    public bool IsUsing(TeachGuideUnit? unit) => unit != null && (unit == _arrowTargetUnit || unit == _highlightTargetUnit);

    public bool IsUsing(TeachStepData step) => step == _step;

    public bool IsUsing(TeachGuideInfo guide) => guide == shown?.Guide;

    /// Features that unlock may start a guide.
    public static void DoFuncCheck(Feature fv) => Me.ActiveNewGuide_ConditionFunc(fv);

    public void OnWindowOpen() => CloseGuide();

    public void OnWindowClose() => CloseGuide();

    // ---- a step begins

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

    // ---- it waits

    bool AwaitsTap => _step is { OptFuncName: "" or DirectPass };

    /// A target on a page that was turned away takes ring, arrow and speech with it, and so does one that makes room for furniture in the hand.
    bool InSight => Marked is not { ActiveInTree: false } && !TmpMoveOutScreen.IsAway(Marked) && !Interrupted;

    SceneObject? Marked => Target.Live()?.Object;

    /// One voice at a time: the step steps aside for a story, and for an announcement that covers its target.
    /// What stands in the scene is spoken of where one can see it.
    bool Interrupted =>
        UIManager.Instance?.TopWindow is { } top
        && (
            Marked is { } target ? top.IsModalWindow && !Holds(top.WindowInst, target)
            : _step is { CamFocusItemName: not "" } ? !UIManager.IsPlace(top.Type)
            : top.Type == typeof(UITalk)
        );

    static bool Holds(SceneObject? window, SceneObject? thing) => thing != null && (thing == window || Holds(window, thing.Parent));

    /// The targets may slide, scroll and hide meanwhile.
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

    /// A press that has a name.
    public void OnClickGuide(string clickName)
    {
        if (_step is not { } step)
            return;
        if (AwaitsTap && !Interrupted || step.OptFuncName == clickName)
            DoneCurrentGuide();
        else
            CountWrongPress();
    }

    /// A tap on the layer over everything. Who has gone to a button for it means that, and so does who taps the very thing
    /// that the last words were about.
    public void ScreenClick()
    {
        var (step, framed, speech, below) = (_step, _highlightTargetUnit, AwaitsTap, BelowTheLayer());
        TurnPage();
        if (!speech || step == _step || World.Pointer.Current is not { } tap)
            return;
        // The next speech may lie over it already.
        if (below.Live() != null && framed?.Frames(below!, tap.Position) == true)
            World.Pointer.HandOn(below!);
        else if (World.Pointer.Haste.Arrived && Pointer.ClickableAt(World, tap.Position) is { } control && IsPlainButton(control))
            World.Pointer.HandOn(control);
    }

    /// What the tap would have reached without the layer.
    SceneObject? BelowTheLayer()
    {
        var layer = DialogpassLayer.Transform;
        var size = layer.LocalScale;
        layer.LocalScale = default;
        var found = World.Pointer.Current is { } tap ? Pointer.ClickableAt(World, tap.Position) : null;
        layer.LocalScale = size;
        return found;
    }

    /// What costs something, or does the deed in green, wants a click of its own; and nobody aims at the ground around a window.
    bool IsPlainButton(SceneObject control) =>
        control.Get<Control>() is { Interactable: true } and not Button { IsFinal: true }
        && control.Get<Button>()?.Style?.StartsWith("button.primary", StringComparison.Ordinal) != true
        && control.Rect.Size.X < Rect.Size.X;

    /// Bound to the speech itself.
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

    /// Escape turns a speech over. It does not close the window in which a darkened step awaits its press: the player would be left without a word.
    /// False: the key is for the window below.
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

    // ---- it ends

    public void DoneCurrentGuide()
    {
        if (shown is { } done)
            Me.DoTeachGuide(done.Guide, done.Step);
    }

    /// Bound to the control that is offered after many wrong presses.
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
