namespace Morvex.Lib;

/// <summary>The file of forbidden words. Each language's file has the words of all, because players of different languages meet.</summary>
public sealed class NetWordsCheckList
{
    public List<string> needcheckwords { get; set; } = [];
}

/// <summary>
/// Words that players may not show to others. Capitals, full-width letters and invisible characters don't hide them.
/// The search is fast because `fastCheck` rules out most letters as the start of a word.
/// </summary>
public sealed class ForbiddenWords
{
    readonly HashSet<string> hash = [];
    readonly byte[] fastCheck = new byte[char.MaxValue + 1]; // bit k: some word has this letter at index k; bit 7: at 7 or later
    readonly bool[] charCheck = new bool[char.MaxValue + 1]; // words of a single letter
    int maxWordLength,
        minWordLength = int.MaxValue;

    public bool Empty => hash.Count == 0;

    static string Plain(string text) => VisibleText.Of(text).ToLowerInvariant();

    public void Add(string word)
    {
        word = Plain(word);
        if (word == "")
            return;
        maxWordLength = Math.Max(maxWordLength, word.Length);
        minWordLength = Math.Min(minWordLength, word.Length);
        for (int k = 0; k < word.Length; k++)
            fastCheck[word[k]] |= (byte)(1 << Math.Min(k, 7));
        if (word.Length == 1)
            charCheck[word[0]] = true;
        else
            hash.Add(word);
    }

    public bool AreIn(string text)
    {
        text = Plain(text);
        var words = hash.GetAlternateLookup<ReadOnlySpan<char>>();
        for (int i = 0; i < text.Length; i++)
        {
            while ((fastCheck[text[i]] & 1) == 0 && i < text.Length - 1)
                i++;
            if (minWordLength == 1 && charCheck[text[i]])
                return true;
            for (int j = 1; j <= Math.Min(maxWordLength, text.Length - i - 1); j++)
            {
                if ((fastCheck[text[i + j]] & 1 << Math.Min(j, 7)) == 0)
                    break;
                if (j + 1 >= minWordLength && words.Contains(text.AsSpan(i, j + 1)))
                    return true;
            }
        }
        return false;
    }
}
