using System.Text.Json.Nodes;

namespace Morvex.Engine;

/// <summary>The colours and styles from look.json, and the sprites of the interface kit.</summary>
public sealed class Styles
{
    readonly Dictionary<string, Color> colors = [];
    readonly Dictionary<string, Style> styles = [];
    JsonObject entries = [];
    Kit? kit;

    public static Styles Instance => Host.Get<Styles>();

    /// <summary>Loads the two files of the built game: look.json and the interface kit.</summary>
    public void Load(IRenderer renderer, byte[] look, byte[] pictures)
    {
        var said = JsonNode.Parse(look)!;
        styles.Clear();
        entries = said["styles"]!.AsObject();
        foreach (var (name, value) in said["colors"]!.AsObject())
            if (Engine.Color.TryParse((string)value!, out var color))
                colors[name] = color;
        kit = new(renderer, pictures);
    }

    /// <summary>Returns a colour of the palette, or white if the name is unknown.</summary>
    public Color Color(string name)
    {
        if (colors.TryGetValue(name, out var color))
            return color;
        if (name != "" && colors.Count > 0)
            Log.Error($"look.json has no colour '{name}'.");
        return Engine.Color.White;
    }

    /// <summary>Returns a sprite of the interface kit by its name, such as "icon.coin", or null.</summary>
    public Sprite? Sprite(string name) => kit?.Find(name);

    /// <summary>Returns the pixels of a sprite of the interface kit, for use outside the game's own drawing, such as the window's icon.</summary>
    public Picture? Picture(string name) => kit?.Picture(name);

    /// <summary>Finds a sprite for a template, and logs an error if the name is unknown.</summary>
    internal Sprite? NamedSprite(string name)
    {
        var sprite = Sprite(name);
        if (sprite == null && kit != null)
            Log.Error($"The interface kit has no sprite '{name}'.");
        return sprite;
    }

    /// <summary>Finds a style by name. A name without an entry falls back to the shorter one, and names of sprites work too.</summary>
    public Style Find(string name)
    {
        if (styles.TryGetValue(name, out var style))
            return style;
        var merged = new JsonObject();
        for (var part = name; part != ""; part = part[..Math.Max(0, part.LastIndexOf('.'))])
            foreach (var (key, value) in entries[part]?.AsObject() ?? [])
                merged.TryAdd(key, value?.DeepClone());
        if (!merged.ContainsKey("sprite") && !merged.ContainsKey("font") && kit != null && (kit.Has(name) || kit.Has(name + ".normal")))
            merged["sprite"] = kit.Has(name) ? name : name + ".*";
        if (merged.Count == 0 && entries.Count > 0)
            Log.Error($"look.json has no style '{name}'.");
        return styles[name] = Read(name, merged);
    }

    Style Read(string name, JsonObject said)
    {
        float Number(string key, float otherwise = 0) => said[key] is { } value ? (float)value : otherwise;
        string Word(string key, string otherwise = "") => (string?)said[key] ?? otherwise;

        float[] pad = said["pad"] is JsonArray { Count: 4 } pads ? [.. pads.Select(n => (float)n!)] : new float[4];
        float outline = Number("outline");
        return new(name)
        {
            Text = Word("text"),
            Pads = new(pad[0], pad[3], pad[2], pad[1]),
            Font = Word("font", "body"),
            Size = Number("size"),
            Color = Color(Word("color")).Fade(Number("alpha", 1)),
            Outline = outline,
            OutlineColor = outline > 0 ? Color(Word("edge", "ink")) : Engine.Color.Clear,
            Drop = Number("drop"),
            Off = Number("off", 0.55f),
            Final = (bool?)said["final"] ?? false,
            Sprites =
            [
                .. Enum.GetNames<Look>()
                    .Select(look => Picture(Word("sprite"), look.ToLowerInvariant(), Word("pattern"), Number("inset", 22))),
            ],
        };
    }

    Sprite? Picture(string name, string look, string pattern, float inset)
    {
        var sprite = name.Contains('*')
            ? Sprite(name.Replace("*", look)) ?? Sprite(name.Replace("*", "normal"))
            : Sprite($"{name}.{look}") ?? Sprite(name);
        if (sprite == null || Sprite(pattern) is not { } over)
            return sprite;
        return new(sprite.Texture)
        {
            Name = sprite.Name,
            Scale = sprite.Scale,
            Bleed = sprite.Bleed,
            Border = sprite.Border,
            Pattern = over,
            PatternInset = inset,
        };
    }

    /// <summary>
    /// Applies a style to the image, text or group on an object. Texts in a box get the box's text style, unless they have their own.
    /// Changes made by code since then are kept if only the look changes, not the style.
    /// </summary>
    public void Apply(SceneObject element, string style, Look look = Look.Normal)
    {
        var found = Find(style);
        var text = element.Get<Text>();
        if (found.Sprite(look) is { } sprite)
        {
            var image = element.GetOrAdd<Image>();
            bool fresh = image.Style != style;
            (image.Sprite, image.Style, image.AlphaBelow) = (sprite, style, look == Look.Off ? found.Off : 1);
            if (!fresh)
                return;
            if (found.Color != Engine.Color.White)
                image.Color = found.Color;
            if (element.Get<LayoutGroup>() is { } group)
                group.Padding = found.Pads;
            if (found.Text == "")
                return;
            if (text != null)
                Apply(text, Find(found.Text), "");
            foreach (var child in element.Children)
                if (child.Get<Text>() is { Style: "" } label)
                {
                    Apply(label, Find(found.Text), "");
                    var rect = child.Rect;
                    if (rect.AnchorMin == default && rect.AnchorMax == System.Numerics.Vector2.One && rect.SizeDelta == default)
                        rect.Fill(found.Pads.X, found.Pads.Y, found.Pads.Z, found.Pads.W);
                }
        }
        else if (text != null && found.Size > 0)
            Apply(text, found, style);
    }

    static void Apply(Text text, Style style, string name)
    {
        (text.Style, text.Font, text.Size, text.Color) = (name, style.Font, style.Size, style.Color);
        (text.Outline, text.OutlineColor, text.Drop) = (style.Outline, style.OutlineColor, style.Drop);
    }
}
