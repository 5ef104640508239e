namespace Morvex;

/// <summary>Shows the latest lines of LogHelper on top of everything, oldest first, while LogHelper.Mode is PrintOnGUI.</summary>
public sealed class LogDrawer : Component
{
    Text text;
    int count;
    string? last;

    public static void Make() => new SceneObject("LogHelper").Add<LogDrawer>();

    protected override void OnCreate()
    {
        var canvas = new SceneObject("Canvas", Object, flat: true);
        canvas.Add<Canvas>();
        var lines = new SceneObject("Lines", canvas, flat: true);
        lines.Rect.Fill(10, 10, 10, 10);
        text = lines.Add<Text>();
        text.Rich = text.Touchable = false;
        text.Outline = 2;
        text.OutlineColor = Color.Black;
    }

    protected override void OnUpdate(float seconds)
    {
        bool shown = LogHelper.Mode == LogMode.PrintOnGUI;
        text.Object.Active = shown;
        var lines = LogHelper.Lines;
        if (!shown || lines.Count == count && ReferenceEquals(lines.LastOrDefault(), last))
            return;
        (count, last) = (lines.Count, lines.LastOrDefault());
        text.Value = string.Join('\n', lines);
    }
}
