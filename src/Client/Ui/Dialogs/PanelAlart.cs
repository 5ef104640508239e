namespace Morvex;

/// <summary>A banner that slides in from the right edge, one text after another.</summary>
public sealed class PanelAlart : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelAlart.prefab";
    const float Stay = 3.5f,
        Idle = 10;

    /// <summary>Distance from the screen's right edge, to leave room for the list of materials.</summary>
    const float Aside = 196;

    /// <summary>Seconds it takes to read a text. One that a window covers sooner is shown again later.</summary>
    const float Read = 2.5f;

    public Image MainItem;
    public Text info;

    /// <summary>Waiting texts, each with a check of whether it still applies.</summary>
    readonly List<(string Text, Func<bool> Holds)> _alartingInfo = [];
    Func<bool> shown = Always;
    bool _canGetNewWord = true;
    TickInfo? _closeTick;
    Sequence? slide;
    double since;

    /// <summary>Texts that came while the banner was still loading.</summary>
    sealed class Early : List<(string Text, Func<bool> Holds)>;

    static bool Always() => true;

    /// <summary>Shows a text, perhaps later. It is dropped if `holds` returns false by then.</summary>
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
        // A scene change may have dropped the earlier request for the window.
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

    /// <summary>
    /// True while a window covers the scene or a guide is active. Texts wait then, so that they neither cover controls nor interrupt the
    /// player.
    /// </summary>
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
        info.Value = ""; // so that the same text can be shown again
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
