namespace Morvex.Engine;

/// <summary>A group of toggles of which at most one is on. Handlers of toggles that go off run before those of the one that goes on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the player may switch the last one off. Code always may.</summary>
    public bool AllowNone { get; set; }

    /// <summary>The toggle that is on, or null.</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle is { Gone: false, On: true });

    internal void Join(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal void TurnOthersOff(Toggle chosen, bool tell)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (!chosen.On)
                return; // a handler has chosen another one
            if (toggle == chosen || toggle.Gone)
                continue;
            if (tell)
                toggle.On = false;
            else
                toggle.SetQuietly(false);
        }
    }
}
