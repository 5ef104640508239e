using System.Text.RegularExpressions;

namespace Morvex.Forge;

/// <summary>
/// A declaration in a recipe file: a member of the static class `Owner`, or a whole type of any other kind, with `Owner` empty.
/// `Opened` lists the classes that its file imports with `using static`.
/// </summary>
sealed partial record Declaration(string Owner, string[] Names, string[] Tokens, string[] Opened)
{
    static readonly string[] typeWords = ["class", "record", "struct", "enum", "interface"];

    public bool IsExtension => Owner != "" && Tokens.Zip(Tokens.Skip(1)).Contains(("(", "this"));

    public bool IsMarked => Tokens is ["[", "Recipes", "]", ..];

    /// <summary>The source code without comments and layout.</summary>
    public string Text { get; } = string.Join(' ', Tokens);

    public static IEnumerable<Declaration> Read(string source)
    {
        var pieces = Split([
            .. Token().Matches(source).Select(m => m.Value).Where(token => !token.StartsWith("//") && !token.StartsWith("/*")),
        ]);
        string[] opened = [.. pieces.Where(p => p is ["using", "static", ..]).Select(p => p[^2])];
        foreach (var type in pieces.Where(p => p[0] is not ("using" or "namespace")))
        {
            string name = NamesOf(type)[0];
            if (!type.TakeWhile(token => token != name).Contains("static"))
                yield return new("", [name], type, opened);
            else
                foreach (var member in Split(type[(Array.IndexOf(type, "{") + 1)..^1]))
                    yield return new(name, NamesOf(member), member, opened);
        }
    }

    /// <summary>Splits tokens into declarations. Each ends with a semicolon, or with the closing brace of its body.</summary>
    static List<string[]> Split(string[] tokens)
    {
        var pieces = new List<string[]>();
        var (start, hasValue) = (0, false);
        foreach (int i in Outermost(tokens))
        {
            hasValue |= tokens[i] is "=" or "=>";
            bool endsBody = tokens[i] == "}" && !hasValue && tokens.ElementAtOrDefault(i + 1) is not ("=" or ";");
            if (tokens[i] != ";" && !endsBody)
                continue;
            pieces.Add(tokens[start..(i + 1)]);
            (start, hasValue) = (i + 1, false);
        }
        return pieces;
    }

    /// <summary>The name of a type, method or property, or those of the fields that are declared together.</summary>
    static string[] NamesOf(string[] tokens)
    {
        int[] outer = [.. Outermost(tokens).Where(i => i > 0)];
        int end = outer.First(i => tokens[i] is "=" or "=>" or "{" or ";");
        int typeWord = Array.FindLastIndex(tokens, end, typeWords.Contains);
        if (typeWord >= 0 && !tokens.AsSpan(0, typeWord).Contains("where"))
            return [tokens[typeWord + 1]];
        int last = outer.LastOrDefault(i => i < end && tokens[i] == "(" && IsParameterList(i), end) - 1;
        if (tokens[last] == ">")
            last = Array.LastIndexOf(tokens, "<", last) - 1;
        return [tokens[last], .. outer.Where(i => i > end && tokens[i] == "=" && tokens[i - 2] == ",").Select(i => tokens[i - 1])];

        // brackets may also hold the parts of a tuple
        bool IsParameterList(int i) => tokens[i - 1] is not ("static" or "readonly" or "<" or "," or "new");
    }

    /// <summary>Indices of all tokens outside brackets, including the outermost brackets themselves.</summary>
    static IEnumerable<int> Outermost(string[] tokens)
    {
        for (int i = 0, depth = 0; i < tokens.Length; i++)
        {
            if (tokens[i] is ")" or "]" or "}")
                depth--;
            if (depth == 0)
                yield return i;
            if (tokens[i] is "(" or "[" or "{")
                depth++;
        }
    }

    [GeneratedRegex(""""//.*|/\*[\s\S]*?\*/|"""[\s\S]*?"""|"(?:\\.|[^"\\\n])*"|'(?:\\.|[^'\\])'|\w+|=>|\.\.|[=!<>]=|\S"""")]
    private static partial Regex Token();
}
