using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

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

// Checks the words of names and chat lines. Guilds and the chat use this, too.
public sealed partial class PanelName
{
    /// <summary>Loads the forbidden words, unless they are loaded already.</summary>
    public static void InitDic()
    {
        if (!Host.Get<ForbiddenWords>().Empty)
            return;
        ReadFromFile(list => list.needcheckwords.ForEach(Host.Get<ForbiddenWords>().Add));
    }

    /// <summary>Reads the forbidden words. Passes an empty list to `act` if the file is missing or can't be read.</summary>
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

    public static bool HasBadWord(string text) => Host.Get<ForbiddenWords>().AreIn(text);

    public static bool CheckSpecWords(string name) => RoleName.HasSpecial(name);

    /// <summary>Cuts a text to the width `Num` without splitting a character.</summary>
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

    /// <summary>Returns the text key of the reason why a name isn't allowed, or null if it is.</summary>
    public static string? Refusal(string name) => RoleName.Fault(name, Host.Get<ForbiddenWords>());

    /// <summary>Returns true if the name is allowed. If not, tells the player why.</summary>
    internal static bool Accepts(TextInput name)
    {
        if (Refusal(name.Value) is not { } why)
            return true;
        TypedText.Refuse(Words(why), name);
        return false;
    }
}
