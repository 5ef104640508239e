/*
 * Turns attribute texts into typed values in two stages. TryRead runs while a template is parsed
 * and yields either a finished value or just a name; Find runs when Plan fills an instance and
 * looks that name up among loaded assets, sprites and palette colours. Parsing therefore needs no
 * loaded assets, and a misspelt asset name only shows when an instance is made. Numbers are read
 * with the invariant culture, so the decimal sign is a point on every system.
 */
using System.Globalization;

namespace Morvex.Engine;

/// <summary>Converts the texts of template attributes to values.</summary>
static class TemplateValues
{
    /// <summary>
    /// Parses an attribute's text; false if it isn't valid for the type. Assets, sprites and palette colours only set `name`:
    /// they are looked up when an instance is created.
    /// </summary>
    public static bool TryRead(Type type, string text, out object? value, out string? name)
    {
        (value, name) = (null, null);
        // A `Vector2?` member is read like a Vector2; null itself can't be written in a template.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            value = text;
        else if (type == typeof(bool))
            value = bool.TryParse(text, out bool truth) ? truth : null;
        else if (type == typeof(int))
            value = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int whole) ? whole : null;
        else if (type == typeof(float))
            value = float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : null;
        else if (type.IsEnum)
            value = Enum.TryParse(type, text, ignoreCase: true, out var named) ? named : null;
        else if (type == typeof(Color))
            value = Color.TryParse(text, out var color) ? color : null;
        else if (type == typeof(Vector2))
            value = Numbers(text) switch
            {
                [var x] => new Vector2(x),
                [var x, var y] => new Vector2(x, y),
                _ => null,
            };
        else if (type == typeof(Vector3))
            value = Numbers(text) switch
            {
                [var x] => new Vector3(x),
                [var x, var y] => new Vector3(x, y, 0),
                [var x, var y, var z] => new Vector3(x, y, z),
                _ => null,
            };
        else if (type == typeof(Vector4))
            value = Numbers(text) switch
            {
                [var x] => new Vector4(x),
                [var x, var y] => new Vector4(x, y, x, y),
                [var x, var y, var z, var w] => new Vector4(x, y, z, w),
                _ => null,
            };
        else if (type == typeof(float[]))
            value = Numbers(text);
        else if (type == typeof(int[]))
            value = Numbers(text)?.Select(n => (int)n).ToArray();
        else if (type == typeof(string[]))
            value = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        else if (type == typeof(LayerMask))
        {
            // Starts empty and adds one layer per word, so an empty text is valid and gives
            // LayerMask.None.
            var mask = LayerMask.None;
            foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                // One unknown word rejects the whole text. Case matters here, unlike for other
                // enums.
                if (!Enum.TryParse<Layer>(word, out var layer))
                    return false;
                mask = mask.With(layer);
            }
            value = mask;
        }
        // Asset types have no branch above, so their text always becomes a name. A colour does so
        // only if it couldn't be parsed: `gold` may be in the palette, but a faulty text beginning
        // with # is an error.
        if (value == null && (IsAsset(type) || type == typeof(Color) && !text.StartsWith('#')))
            name = text;
        // On success exactly one of the two is set, which lets Plan tell a constant from a lookup
        // by whether the name is null.
        return value != null || name != null;
    }

    public static bool IsAsset(Type type) =>
        type == typeof(Sprite)
        || type == typeof(Texture)
        || type == typeof(Material)
        || type == typeof(Model)
        || type == typeof(AudioClip)
        || type == typeof(Template)
        || type == typeof(TextAsset);

    /// <summary>
    /// Finds what a name stands for: a loaded asset if it begins with "Assets/", otherwise a sprite of the interface kit or a colour of the palette.
    /// </summary>
    public static object? Find(string name, Type kind)
    {
        // Comes before the path check, since palette names have no prefix. Color? is tested too
        // because the member's type arrives here without being unwrapped.
        if (kind == typeof(Color) || kind == typeof(Color?))
            return Styles.Instance.Color(name);
        // Without the prefix only a sprite can be found; other kinds give null without a warning.
        if (!name.StartsWith("Assets/", StringComparison.OrdinalIgnoreCase))
            return kind == typeof(Sprite) ? Styles.Instance.NamedSprite(name) : null;
        var found = Host.Find<IAssets>()?.Find(name, kind);
        if (found != null)
            return found;
        Log.Warning($"A template asks for '{name}', which is not loaded.");
        // A missing sprite or model is replaced by a visible substitute, other kinds stay null.
        // This also applies if no IAssets is registered.
        return kind == typeof(Sprite) ? StandIn.Instance.Sprite
            : kind == typeof(Model) ? StandIn.Instance.Model
            : null;
    }

    /// <summary>Parses numbers separated by spaces or commas; null if one is invalid.</summary>
    public static float[]? Numbers(string text)
    {
        // Empty parts are dropped, so "8, 4" gives two numbers. As a Vector4 these become (8, 4,
        // 8, 4), which as padding takes 16 off the width and 8 off the height.
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        // An empty text gives an empty array, not null: valid for float[] and int[], but refused
        // by the vector types, which need at least one number.
        return numbers;
    }
}
