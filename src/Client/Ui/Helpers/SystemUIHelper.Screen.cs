namespace Morvex;

// Conversion between pixels and the interface's own units.
public static partial class SystemUIHelper
{
    sealed class ScreenFacts
    {
        public Vector3 Scale;
        public Vector2 Reference;
    }

    sealed class QuestGroups
    {
        public int Last = -1;
    }

    /// <summary>Interface units per pixel, horizontally and vertically.</summary>
    public static Vector3 ScreenScale => Host.Get<ScreenFacts>().Scale;

    /// <summary>The size that the interface is designed for.</summary>
    public static Vector2 OrgScreenSize => Host.Get<ScreenFacts>().Reference;

    /// <summary>The quest zone shown last, so that the window opens there again.</summary>
    public static int LastGroupIndexIn_WindowQuestList
    {
        get => LocalPlayer.ThisRun<QuestGroups>().Last;
        set => LocalPlayer.ThisRun<QuestGroups>().Last = value;
    }

    /// <summary>The canvas that contains all windows.</summary>
    public static Canvas? CScaler => UIManager.Instance?.Object.GetBelow<Canvas>(inactiveToo: true);

    /// <summary>Recalculates the scale. Called when a scene starts and when the screen's size changes.</summary>
    public static void InitScreenScale()
    {
        if (CScaler is not { } canvas)
            return;
        var (facts, screen) = (Host.Get<ScreenFacts>(), canvas.World.Renderer);
        facts.Reference = canvas.Reference;
        facts.Scale = new(canvas.Reference.X / screen.Width, canvas.Reference.Y / screen.Height, 0);
    }

    /// <summary>Length of a text, where Chinese characters count twice.</summary>
    public static int getStringLength(string str)
    {
        int length = 0;
        foreach (char letter in str)
            length += letter is < '\x80' and not '?' ? 1 : 2;
        return length;
    }

    /// <summary>Seconds needed to read a text that disappears on its own.</summary>
    public static float ReadingSeconds(string text) => getStringLength(text) * 0.04f;
}
