using System.Globalization;
using System.Text;

namespace Brevatis.Framework;

// More helpers for texts. The game doesn't use them yet.
public static partial class StringHelper
{
    static readonly Encoding wide = CodePagesEncodingProvider.Instance.GetEncoding("GB18030")!;

    /// <summary>Splits str. Despite its name, it doesn't trim the pieces unless opt says so.</summary>
    public static string[] SplitTrim(string? str, string splitor, StringSplitOptions opt = StringSplitOptions.None) =>
        string.IsNullOrEmpty(str) ? [] : str.Split(splitor, opt);

    public static string ToArrayString(int[] values) => string.Join(',', values);

    public static string[] ToStringArray(int[] values) => Array.ConvertAll(values, value => value.ToString(plain));

    public static List<float> ToFloatList(string? content, string separator)
    {
        var result = new List<float>();
        foreach (string piece in SplitTrim(content, separator, StringSplitOptions.RemoveEmptyEntries))
            if (float.TryParse(piece, plain, out float value))
                result.Add(value);
        return result;
    }

    public static Dictionary<K, V> ToDictionary<K, V>(string? str, string splitor1, string splitor2)
        where K : notnull
    {
        var result = new Dictionary<K, V>();
        foreach (string piece in SplitTrim(str, splitor1))
            if (piece.Split(splitor2) is [var key, var value])
                result[To<K>(key)] = To<V>(value);
        return result;
    }

    static T To<T>(string text) => typeof(T).IsEnum ? (T)Enum.Parse(typeof(T), text) : (T)Convert.ChangeType(text, typeof(T), plain);

    public static string NotNull(string? text) => text ?? "";

    /// <summary>Decodes URL-safe Base64.</summary>
    public static byte[] ToBase64(string text) => Convert.FromBase64String(text.Replace('-', '+').Replace('_', '/'));

    public static bool Any(string list, params string[] keywords) => list.Split(',').Any(keywords.Contains);

    /// <summary>Returns the text without its last character if that is a comma.</summary>
    public static string Cut(StringBuilder sb) => sb.Length > 0 && sb[^1] == ',' ? sb.ToString(0, sb.Length - 1) : sb.ToString();

    /// <summary>Returns the text's width in columns. Chinese characters take two.</summary>
    public static int GetLength(string text) => wide.GetByteCount(text);

    public static string SetPadLeft(string str, int totalWidth, char c) => Padding(str, totalWidth, c) + str;

    public static string SetPadRight(string str, int totalWidth, char c) => str + Padding(str, totalWidth, c);

    static string Padding(string str, int totalWidth, char c) => new(c, MathHelper.DivideMore(Math.Max(0, totalWidth - GetLength(str)), 2));

    public static string GetFileNameWithoutSuffix(string path)
    {
        int start = path.LastIndexOf('/') + 1,
            end = path.LastIndexOf('.');
        return path[start..(end < start ? path.Length : end)];
    }

    public static string Hex(string s) => string.Concat(Encoding.UTF8.GetBytes(s).Select(one => $"%{one:x}"));

    public static string UnHex(string hs) =>
        Encoding.UTF8.GetString([.. hs.Split('%').Skip(1).Select(piece => byte.Parse(piece, NumberStyles.AllowHexSpecifier, plain))]);

    // ---- flag strings: each id has a slot of fixed width, "-" while unset

    public static bool Has(string? str, int id, int bit = 1)
    {
        int start = bit * (id - 1);
        return !string.IsNullOrEmpty(str) && start < str.Length && !str.AsSpan(start, Math.Min(bit, str.Length - start)).Contains('-');
    }

    public static bool Has(string? str, ISource row) => Has(str, row.SourceID);

    public static string Get(string? str, int id, int bit = 1) =>
        str == null || str.Length < bit * id ? "" : str.Substring(bit * (id - 1), bit);

    public static string Set(string? str, int id, string data = "1")
    {
        str ??= "";
        int start = data.Length * (id - 1);
        return start < str.Length ? str[..start] + data + str[(start + data.Length)..] : str.PadRight(start, '-') + data;
    }
}
