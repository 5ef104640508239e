using System.Numerics;

namespace Morvex;

/// Shows one step of a guide: a dark screen with a hole, an arrow, a speech in pages. Between steps it is shrunk to nothing.
public sealed class TeachGuide : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Teach/TeachLayer.prefab";

    /// Wrong presses until the player is offered to skip.
    const int Patience = 12;

    /// Between the speech and the screen's edges: beside it, and above or below.
    const float Margin = 50,
        Rim = 20;

    /// Above and below a target, for its frame and its arrow.
    const float ArrowRoom = 96;

    /// So many places, one above the other, are tried for the speech.
    const int Heights = 11;

    static float Low => Rim - GlobalVar.designheight / 2;

    /// A step that leaves the screen free: any named press finishes it, or a tap on the speech.
    const string DirectPass = "DirectPass";

    const string FirstWorkspace = "EnterWorkspace_1";

    public AutoDarkPanel DarkScreen;
    public SceneObject DialogpassLayer,
        SkipObj;

    /// Shows that the screen is the speech's for now, where no hole in the dark does.
    public SceneObject Veil;
    public RectTransform LeftGuide,
        RightGuide;
    public DialogFrame LeftGuideTip,
        RightGuideTip;

    readonly Queue<string> WordArray = new();
    TeachGuideInfo? _guideInfo;
    TeachStepData? _step;
    TeachGuideUnit? _arrowTargetUnit,
        _highlightTargetUnit;
    Vector3 _lastArrowPos,
        _lastHighlightPos;
    int presscount;

    public bool IsShowing => _step != null;

    public bool IsUsing(TeachGuideUnit? unit) => unit != null && (unit == _arrowTargetUnit || unit == _highlightTargetUnit);

    public bool IsUsing(TeachStepData step) => step == _step;

    public bool IsUsing(TeachGuideInfo guide) => guide == _guideInfo;

    /// Features that unlock may start a guide.
    public static void DoFuncCheck(Feature fv) => Gamer.Instance.ActiveNewGuide_ConditionFunc(fv);

    public void OnWindowOpen() => CloseGuide();

    public void OnWindowClose() => CloseGuide();

    public void UpdateShow(GuideContext waitingGuideInfo)
    {
        SkipObj.Active = false;
        presscount = 0;
        Transform.LocalScale = Vector3.One;
        DarkScreen.FitScreen();
        var step = waitingGuideInfo.Step;
        // where a certain press is awaited, nothing may lie over it
        DialogpassLayer.Transform.LocalScale = step.OptFuncName is "" or FirstWorkspace ? Vector3.One : default;
        Veil.Active = step is { OptFuncName: "", HasHighlight: false };
        (_guideInfo, _step) = (waitingGuideInfo.Guide, step);
        (_arrowTargetUnit, _highlightTargetUnit) = (waitingGuideInfo.ArrowTargetUnit, waitingGuideInfo.HighlightTargetUnit);
        DialogpassLayer.Active = !step.DarkScreen || step.OptFuncName == "";
        AddDesc(step);
        GuideFocus.FocusUnit(step.CamFocusItemName);
        if (_arrowTargetUnit is { } arrow && step.ArrowSide != GuidArrowSide.None)
        {
            _lastArrowPos = arrow.Transform.Position;
            arrow.AddArrow(target => DarkScreen.UpdateArrow(target, step.ArrowSide));
        }
        if (_highlightTargetUnit is { } framed)
        {
            _lastHighlightPos = framed.Transform.Position;
            framed.AddFrame(target => DarkScreen.UpdateFrame(target, step.DarkScreen, step.HasHighlight));
        }
    }

    bool AwaitsTap => _step is { OptFuncName: "" or DirectPass };

    /// A target on a page that was turned away takes ring, arrow and speech with it, and so does one that makes room for furniture in the hand.
    bool InSight => Target is not { ActiveInTree: false } && !TmpMoveOutScreen.IsAway(Target) && !Interrupted;

    SceneObject? Target => (_highlightTargetUnit ?? _arrowTargetUnit).Live()?.Object;

    /// One voice at a time: the step steps aside for a story, and for an announcement that covers its target.
    bool Interrupted =>
        UIManager.Instance?.TopWindow is { IsModalWindow: true } top
        && (Target is { } target ? !Holds(top.WindowInst, target) : top.Type == typeof(UITalk));

    static bool Holds(SceneObject? window, SceneObject? thing) => thing != null && (thing == window || Holds(window, thing.Parent));

    /// The targets may slide, scroll and hide meanwhile.
    protected override void OnUpdate(float seconds)
    {
        if (!IsShowing)
            return;
        Transform.LocalScale = InSight ? Vector3.One : default;
        if (!InSight)
            return;
        if (DarkScreen.Rect.Size.X != GlobalVar.designwidth)
            FitScreen();
        Follow(_arrowTargetUnit, ref _lastArrowPos);
        Follow(_highlightTargetUnit, ref _lastHighlightPos);

        static void Follow(TeachGuideUnit? unit, ref Vector3 last)
        {
            if (unit.Live() is not { } there || there.Transform.Position == last)
                return;
            last = there.Transform.Position;
            there.InvokeRectTransformChangedCallback();
        }
    }

    /// The window was resized: the dark covers all of it again, and what is shown takes its place anew.
    void FitScreen()
    {
        DarkScreen.FitScreen();
        _lastArrowPos = _lastHighlightPos = new(float.NaN);
        ComeIn();
    }

    void ComeIn()
    {
        var (bubble, side) = _step is { TextAtLeftSide: true } ? (LeftGuide, -1) : (RightGuide, 1);
        bubble.KillTweens();
        bubble.MoveXTo(side * (GlobalVar.designwidth / 2 - Margin), 0.25f).Ease(Ease.OutCubic);
    }

    void AddDesc(TeachStepData step)
    {
        if (step.GuideText == "")
            return;
        DialogpassLayer.Active = true;
        var bubble = step.TextAtLeftSide ? LeftGuide : RightGuide;
        bubble.Object.Active = true;
        bubble.LocalPosition = bubble.LocalPosition with { Y = HeightFor(bubble, step.TextAtLeftSide ? -1 : 1) };
        WordArray.Clear();
        foreach (string page in Words(step.GuideText).Split('_', StringSplitOptions.RemoveEmptyEntries))
            WordArray.Enqueue(page);
        SetCatDesc();
    }

    /// Not in the row of what it speaks of, and over as few controls and counters as can be. On a dark screen it keeps near that thing; else low, out of the shop's way.
    float HeightFor(RectTransform bubble, int side)
    {
        float half = GlobalVar.designwidth / 2 - Margin,
            left = side < 0 ? -half : half - bubble.Size.X;
        Box2? target = (_highlightTargetUnit ?? _arrowTargetUnit) is { } unit
            ? BoxOf(unit.Rect).Inset(-GlobalVar.designwidth, -ArrowRoom, -GlobalVar.designwidth, -ArrowRoom)
            : null;
        bool dark = _step is { DarkScreen: true };
        // A marker comes alive while the window that lay over it is still the top one.
        var marked = (_highlightTargetUnit ?? _arrowTargetUnit) is { MyMapItem: false } marker ? marker.Object : null;
        var window = dark ? null : marked?.GetAbove<RaycastTargetGroup>()?.Object ?? UIManager.Instance?.TopWindow?.WindowInst.Live();
        if (window != null)
            Layouts.Now(window); // it may have opened in this very frame
        var buttons = (window?.GetAllBelow<Component>() ?? [])
            .Where(static part => part is Control { Style: not "" } or Image { Style: "pill" })
            .Select(button => BoxOf(button.Rect))
            .ToList();
        var rooms = Enumerable
            .Range(0, Heights)
            .Select(i => new Box2(new(left, float.Lerp(Low, -Low - bubble.Size.Y, i / (Heights - 1f))), bubble.Size));
        return rooms
            .MinBy(room =>
                (
                    target is { } thing ? Covered(room, thing) : 0,
                    buttons.Count(button => Covered(Paper(room), button) + Covered(Face(room), button) > 0),
                    Math.Abs(room.Centre.Y - (dark && target is { } lit ? lit.Centre.Y : Low))
                )
            )
            .Min.Y;

        // The one who speaks stands at the outer end of the paper, and is as wide as high.
        Box2 Paper(Box2 room) => room with { Size = (side < 0 ? LeftGuideTip : RightGuideTip).Rect.Size };
        Box2 Face(Box2 room) => new(room.Min with { X = side < 0 ? left : left + room.Size.X - room.Size.Y }, new(room.Size.Y));

        static float Covered(Box2 room, Box2 thing) => room.Intersect(thing).Size is { X: > 0, Y: > 0 } both ? both.X * both.Y : 0;
    }

    Box2 BoxOf(RectTransform thing)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        thing.WorldCorners(corners);
        Vector3 from = Transform.PointToLocal(corners[0]),
            to = Transform.PointToLocal(corners[2]);
        return new(new(from.X, from.Y), new(to.X - from.X, to.Y - from.Y));
    }

    /// The next page, if there is one.
    bool SetCatDesc()
    {
        if (_step is not { } step || !WordArray.TryDequeue(out string? page))
            return false;
        var words = step.TextAtLeftSide ? LeftGuideTip : RightGuideTip;
        words.SetText(page);
        words.Object.Find("GoOn")?.Active = AwaitsTap;
        ComeIn();
        return true;
    }

    /// A tap on nothing in particular.
    public void ScreenClick()
    {
        if (_step is not { } step || SetCatDesc())
            return;
        DialogpassLayer.Transform.LocalScale = default;
        if (AwaitsTap)
        {
            DoneCurrentGuide();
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
            ScreenClick();
        else if (step.DarkScreen && UIManager.Instance?.TopWindow?.Type != typeof(WindowShopMain))
            CountWrongPress();
        else
            return false;
        return true;
    }

    public void OnClickGuide(string clickName)
    {
        if (_step is not { } step)
            return;
        if (AwaitsTap && !Interrupted || step.OptFuncName == clickName)
            DoneCurrentGuide();
        else
            CountWrongPress();
    }

    void CountWrongPress()
    {
        if (++presscount < Patience)
            return;
        SkipObj.Active = true;
        presscount = 0;
    }

    public bool CheckClick(string clickName) => _step?.OptFuncName == clickName;

    public void DoneCurrentGuide()
    {
        if (_guideInfo is { } guide && _step is { } step)
            Gamer.Instance.DoTeachGuide(guide, step);
    }

    /// Bound to the control that is offered after many wrong presses.
    public void Skip()
    {
        if (_guideInfo is { } guide)
            Gamer.Instance.SkipTeachGuide(guide.SourceID);
    }

    public void CloseGuide()
    {
        DarkScreen.CloseShow();
        foreach (var (bubble, side) in ((RectTransform, int)[])[(LeftGuide, -1), (RightGuide, 1)])
        {
            bubble.KillTweens();
            bubble.Object.Active = false;
            bubble.LocalPosition = new(side * GlobalVar.designwidth, Low, 0);
        }
        DialogpassLayer.Active = false;
        Transform.LocalScale = default;
        _arrowTargetUnit?.RemoveRectCallback();
        _highlightTargetUnit?.RemoveRectCallback();
        (_guideInfo, _step, _arrowTargetUnit, _highlightTargetUnit) = (null, null, null, null);
    }
}
