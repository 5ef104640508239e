/*
 * Holds a color as four floats and makes it from bytes, from hexadecimal text or by mixing and
 * multiplying other colors. TryParse reads the digits as one number, then shifts its channels out
 * by the text's length and passes them to Bytes. Nothing here clamps a channel to its range.
 */
using System.Globalization;

namespace Morvex.Engine;

/// <summary>Red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(0, 0, 0, 0);

    public static Color Bytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Parses "#RGB", "#RRGGBB" or "#RRGGBBAA"; returns false for anything else.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        // Also rejects a lone "#", signs, spaces and more than eight digits, which overflow.
        if (
            text.Length == 0
            || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)
        )
            return false;
        switch (text.Length)
        {
            case 4:
                // Times 17 doubles a hex digit: "#F80" gives 15 * 17 = 255, 8 * 17 = 136 and 0.
                color = Bytes((int)(value >> 8) * 17, (int)(value >> 4 & 15) * 17, (int)(value & 15) * 17);
                return true;
            case 7:
                color = Bytes((int)(value >> 16), (int)(value >> 8 & 255), (int)(value & 255));
                return true;
            case 9:
                color = Bytes((int)(value >> 24), (int)(value >> 16 & 255), (int)(value >> 8 & 255), (int)(value & 255));
                return true;
            default:
                return false;
        }
    }

    public Color Fade(float alpha) => this with { A = A * alpha };

    public static Color Lerp(Color from, Color to, float t)
    {
        // Opacity is mixed like the other channels, so halfway from White to Clear is 0.5 in all
        // four.
        var mixed = Vector4.Lerp(new(from.R, from.G, from.B, from.A), new(to.R, to.G, to.B, to.A), t);
        return new(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
