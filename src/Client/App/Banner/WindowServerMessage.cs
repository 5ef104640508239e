/*
 * Plays queued notices one after another in a floating window. Add appends a text to a queue held
 * outside the window, and UpdateShow takes the first one, fades it in and out, then calls itself
 * for the next. When the queue is empty the chain stops and _showing turns false, which lets the
 * next Add restart it.
 */
namespace Morvex;

/// <summary>The banner that shows server-wide notices, one at a time.</summary>
public sealed class WindowServerMessage : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowServerMessage.prefab";

    sealed class Queue
    {
        public readonly List<string> Texts = [];
    }

    static List<string> _messages => LocalPlayer.ThisRun<Queue>().Texts;

    public SceneObject _messageBar;
    public float _fadeInSeconds = 1,
        _staySeconds = 1,
        _fadeOutSeconds = 1;

    /// <summary>The notice being shown. Goes back into the queue if the banner closes early.</summary>
    string? current;
    /// <summary>
    /// Starts true so that an Add arriving before Open's callback only queues its text; otherwise
    /// two chains could run at once.
    /// </summary>
    bool _showing = true;
    Sequence? film;

    /// <summary>Null while no banner is open; notices are queued meanwhile.</summary>
    public static WindowServerMessage? Instance => UIManager.TryGetWindow<WindowServerMessage>();

    public static void Open() =>
        UIManager.Instance?.OpenFloatingWindow<WindowServerMessage>(PrefabFile, made => made.Get<WindowServerMessage>()!.UpdateShow());

    public static void Add(ServerMessageInfo message) => Add(message.Content);

    public static void Add(string message)
    {
        _messages.Add(message);
        if (Instance is { _showing: false } idle)
            idle.UpdateShow();
    }

    public void OnWindowOpen()
    {
        _showing = true;
        _messageBar.GetOrAdd<Opacity>().Alpha = 0;
    }

    public void OnWindowClose()
    {
        // Without this the sequence would go on to call UpdateShow and take another notice for a
        // closed window.
        film?.Kill();
        if (current != null)
            _messages.Insert(0, current);
        current = null;
    }

    public void UpdateShow()
    {
        _showing = _messages.Count > 0;
        // The previous notice has finished, so closing now must not put it back.
        current = null;
        if (!_showing)
            return;
        current = _messages[0];
        _messages.RemoveAt(0);
        _messageBar.GetBelow<Text>(inactiveToo: true)?.Value = current;
        var opacity = _messageBar.GetOrAdd<Opacity>();
        opacity.Alpha = 0;
        film = new Sequence()
            .Append(opacity.FadeTo(1, _fadeInSeconds))
            .Wait(Math.Max(_staySeconds, SystemUIHelper.ReadingSeconds(current)))
            .Append(opacity.FadeTo(0, _fadeOutSeconds))
            .Call(UpdateShow);
    }
}
