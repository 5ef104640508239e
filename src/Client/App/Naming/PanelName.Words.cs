using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

public sealed class NetWordsCheckList
{
    public List<string> needcheckwords { get; set; } = [];
}

public sealed class RandomFirstName
{
    public List<string> thefirstnames { get; set; } = [];
}

public sealed class RandomLastName
{
    public List<string> thelastnames { get; set; } = [];
}

[JsonSerializable(typeof(NetWordsCheckList))]
[JsonSerializable(typeof(RandomFirstName))]
[JsonSerializable(typeof(RandomLastName))]
sealed partial class WordsJson : JsonSerializerContext;

// What names and chat lines may hold. Guilds and the chat ask here too.
public sealed partial class PanelName
{
    /// Finds forbidden words in one pass: most letters begin none, and a byte a letter says so.
    sealed class Forbidden
    {
        readonly HashSet<string> hash = [];
        readonly byte[] fastCheck = new byte[char.MaxValue + 1]; // bit k: some word has this letter at place k; bit 7: or later
        readonly bool[] charCheck = new bool[char.MaxValue + 1]; // whole words of one letter
        int maxWordLength,
            minWordLength = int.MaxValue;

        public bool Empty => hash.Count == 0;

        public void Add(string word)
        {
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

        public bool Has(string text)
        {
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

    /// Once it has words, it keeps them.
    public static void InitDic()
    {
        if (!Host.Get<Forbidden>().Empty)
            return;
        ReadFromFile(list => list.needcheckwords.ForEach(Host.Get<Forbidden>().Add));
    }

    /// An empty list stands for one that is missing or cannot be read.
    public static void ReadFromFile(Action<NetWordsCheckList> act) =>
        Read(MultiStringHelper.NetWordCheckFile, WordsJson.Default.NetWordsCheckList, act);

    public static void ReadFNameFromFile(string path, Action<RandomFirstName> act) => Read(path, WordsJson.Default.RandomFirstName, act);

    public static void ReadLNameFromFile(string path, Action<RandomLastName> act) => Read(path, WordsJson.Default.RandomLastName, act);

    static void Read<T>(string path, System.Text.Json.Serialization.Metadata.JsonTypeInfo<T> type, Action<T> act)
        where T : class, new()
    {
        if (AssetBundleMgr.Instance is not { } assets || !assets.Knows(path))
            act(new());
        else
            assets.LoadAsset<TextAsset>(path, file =>
            {
                T? list = null;
                try
                {
                    if (file != null)
                        list = JsonSerializer.Deserialize(file.Text, type);
                }
                catch (JsonException failure)
                {
                    Log.Warning($"{path}: {failure.Message}");
                }
                act(list ?? new());
            });
    }

    public static bool HasBadWord(string text) => Host.Get<Forbidden>().Has(text);

    public static bool CheckSpecWords(string name) => RoleName.HasSpecial(name);

    /// As much of the beginning as is no wider; characters stay whole.
    public static string CtrCut(string pstr, int Num)
    {
        int length = 0,
            width = 0;
        foreach (var letter in pstr.EnumerateRunes())
        {
            width += RoleName.Width(letter.ToString());
            if (width > Num)
                break;
            length += letter.Utf16SequenceLength;
        }
        return pstr[..length];
    }

    /// Why a name cannot be taken, as the key of a text; none when it can.
    public static string? Refusal(string name) =>
        RoleName.Width(name) switch
        {
            > RoleName.MaxWidth => "FirmNameIsTooLong",
            0 => "panelname_emptyname",
            < RoleName.MinWidth => "panelname_shortname",
            _ => CheckSpecWords(name) ? "PanelName_SpecialCharacter"
            : HasBadWord(name) ? "panelname_wordbadname"
            : null,
        };

    /// Tells the player why, or that nothing speaks against it.
    internal static bool Accepts(TextInput name)
    {
        if (Refusal(name.Value) is not { } why)
            return true;
        TypedText.Refuse(Words(why), name);
        return false;
    }
}
