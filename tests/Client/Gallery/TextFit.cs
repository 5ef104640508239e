namespace Morvex.Tests.Client;

/// <summary>Checks whether texts have the room that they need.</summary>
static class TextFit
{
    const float Smallest = 13,
        Slack = 2;

    /// <summary>Returns why a text can't be read well, or null if it can.</summary>
    public static string? Misfit(Text text)
    {
        if (!text.Running || string.IsNullOrWhiteSpace(text.Value) || text.Object.GetAbove<TextInput>() != null)
            return null;
        var (needed, room) = (text.PreferredSize, text.Rect.Size);
        needed.Y -= text.Size * (text.LineStep - 1); // the air above the first line and below the last
        string? fault =
            text.Size < Smallest ? $"is only {text.Size} high"
            : needed.X > room.X + Slack || needed.Y > room.Y + Slack ? $"needs {needed:f0} and has {room:f0}"
            : text.Object.Parent?.Get<LayoutGroup>() is { } row && Beyond(text.Rect, row.Rect) is > Slack and var over
                ? $"stands {over:f0} outside its row"
            : null;
        return fault == null ? null : $"{SampleStage.PathOf(text)}: \"{text.Value}\" {fault}";
    }

    static float Beyond(RectTransform part, RectTransform whole) =>
        Math.Max(whole.Box.Min.X - (part.LocalPosition.X + part.Box.Min.X), part.LocalPosition.X + part.Box.Max.X - whole.Box.Max.X);

    /// <summary>A sample shows only a few rows of a table. This checks that the words of all rows fit there, in every language.</summary>
    public static void AllFit(this SampleStage stage, string sample, string place, Func<IEnumerable<string>> words)
    {
        var misfits = new List<string?>();
        for (int language = 0; language < 3; language++)
        {
            using var entered = stage.Enter(language);
            var text = stage
                .Open(Sample.Find(sample)!)
                .SelectMany(root => root.GetAllBelow<Text>())
                .First(text => text.Object.Name == place);
            foreach (string value in words())
            {
                text.Value = value;
                stage.World.Frame(0);
                misfits.Add(Misfit(text));
            }
        }
        SampleStage.None(misfits.OfType<string>());
    }
}
