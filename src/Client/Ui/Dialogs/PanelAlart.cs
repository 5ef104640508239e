namespace Morvex;

/// A banner that slides in from the right edge, one text after another.
public sealed class PanelAlart : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelAlart.prefab";
    const float Stay = 3.5f,
        Idle = 10;

    /// From the screen's right edge: beside the list of materials.
    const float Aside = 196;

    /// Whoever opens a window sooner has hardly read it.
    const float Read = 2.5f;

    public Image MainItem;
    public Text info;

    /// Texts, with whether each is still true.
    readonly List<(string Text, Func<bool> Holds)> _alartingInfo = [];
    Func<bool> shown = Always;
    bool _canGetNewWord = true;
    TickInfo? _closeTick;
    Sequence? slide;
    double since;

    /// Texts that came while the banner was still loading.
    sealed class Early : List<(string Text, Func<bool> Holds)>;

    static bool Always() => true;

    /// It may have to wait, and is left out if it holds no longer by then.
    public static void CreateAlart(string text, Func<bool>? holds = null)
    {
        holds ??= Always;
        if (UIManager.TryGetWindow<PanelAlart>() is { } open)
        {
            open.Add(text, holds);
            return;
        }
        var early = LocalPlayer.ThisRun<Early>();
        early.Add((text, holds));
        // A request that a change of scene has dropped is made again.
        if (UIManager.Instance is { } windows && !windows.IsAsked(typeof(PanelAlart)))
            windows.OpenFloatingWindow<PanelAlart>(PrefabFile, root => root.Get<PanelAlart>()!.TakeEarly(early));
    }

    public static void Close() => UIManager.TryCloseWindow<PanelAlart>();

    public void OnWindowOpen() => MainItem.Object.Active = !_canGetNewWord;

    public void OnWindowClose() => Forget();

    void Forget()
    {
        Ticks.Instance.Remove(_closeTick);
        _closeTick = null;
    }

    void TakeEarly(Early early)
    {
        foreach (var (text, holds) in early)
            Add(text, holds);
        early.Clear();
    }

    void Add(string text, Func<bool> holds)
    {
        if (holds() && !_alartingInfo.Exists(waiting => waiting.Text == text) && info.Value != text)
            Show(text, holds);
    }

    /// It waits until nothing lies over the scene: there it would cover what the hand wants, and who haggles, chooses or listens is not interrupted.
    static bool Busy => UIManager.Instance?.TopWindow is { InputType: UIWindowInputType.Sole } || TeachguideMgr.Maybe is { Guiding: true };

    protected override void OnUpdate(float seconds)
    {
        if (Busy && !_canGetNewWord)
            PutAside();
        else if (_canGetNewWord && _alartingInfo.Count > 0 && !Busy)
            Next();
    }

    void PutAside()
    {
        slide?.Kill();
        if (World.Time - since < Read)
            _alartingInfo.Insert(0, (info.Value, shown));
        Next();
    }

    void Show(string text, Func<bool> holds)
    {
        Forget();
        if (!_canGetNewWord || Busy)
        {
            _alartingInfo.Add((text, holds));
            return;
        }
        _canGetNewWord = false;
        (info.Value, shown) = (text, holds);
        MainItem.Object.Active = true;
        float edge = SystemUIHelper.OrgScreenSize.X;
        var rect = MainItem.Rect;
        rect.LocalPosition = rect.LocalPosition with { X = edge };
        since = World.Time;
        slide = new Sequence()
            .Append(rect.MoveXTo(edge / 2 - Aside, 1).Ease(Ease.OutBack))
            .Wait(Stay)
            .Append(rect.MoveXTo(edge, 0.5f).Ease(Ease.InCubic))
            .Call(Next);
    }

    void Next()
    {
        _canGetNewWord = true;
        MainItem.Object.Active = false;
        info.Value = ""; // what stood there is news again
        if (!Busy)
            _alartingInfo.RemoveAll(static waiting => !waiting.Holds());
        if (_alartingInfo.Count == 0)
            _closeTick = Ticks.Instance.Add(Idle, Close);
        else if (!Busy)
        {
            var (text, holds) = _alartingInfo[0];
            _alartingInfo.RemoveAt(0);
            Show(text, holds);
        }
    }
}
