namespace Morvex;

// How pixels and the interface's own units fit together.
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

    /// Units per pixel, each way.
    public static Vector3 ScreenScale => Host.Get<ScreenFacts>().Scale;

    /// The size that the interface is designed for.
    public static Vector2 OrgScreenSize => Host.Get<ScreenFacts>().Reference;

    /// The quest zone shown last, so that the window opens there again.
    public static int LastGroupIndexIn_WindowQuestList
    {
        get => LocalPlayer.ThisRun<QuestGroups>().Last;
        set => LocalPlayer.ThisRun<QuestGroups>().Last = value;
    }

    /// The canvas that all windows stand on.
    public static Canvas? CScaler => UIManager.Instance?.Object.GetBelow<Canvas>(inactiveToo: true);

    /// Every scene calls it when it starts, and the screen when its size changes.
    public static void InitScreenScale()
    {
        if (CScaler is not { } canvas)
            return;
        var (facts, screen) = (Host.Get<ScreenFacts>(), canvas.World.Renderer);
        facts.Reference = canvas.Reference;
        facts.Scale = new(canvas.Reference.X / screen.Width, canvas.Reference.Y / screen.Height, 0);
    }

    /// The room a name takes: Chinese characters count twice.
    public static int getStringLength(string str)
    {
        int length = 0;
        foreach (char letter in str)
            length += letter is < '\x80' and not '?' ? 1 : 2;
        return length;
    }

    /// What a message that goes by itself needs to be read.
    public static float ReadingSeconds(string text) => getStringLength(text) * 0.04f;
}
