using System.Globalization;

namespace Brevatis.Framework;

/// <summary>Converts texts of design tables and preferences, independently of the machine's culture.</summary>
public static partial class StringHelper
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// <summary>Strings that aren't integers become 0, or are left out if trim is set.</summary>
    public static int[] ConvertToInt(string[] strs, bool trim = false)
    {
        var result = new List<int>(strs.Length);
        foreach (string text in strs)
            if (int.TryParse(text, NumberStyles.Integer, plain, out int value) || !trim)
                result.Add(value);
        return [.. result];
    }
}
