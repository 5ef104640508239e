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

// What names and chat lines may hold. Guilds and the chat ask here too.
public sealed partial class PanelName
{
    /// Once it has words, it keeps them.
    public static void InitDic()
    {
        if (!Host.Get<ForbiddenWords>().Empty)
            return;
        ReadFromFile(list => list.needcheckwords.ForEach(Host.Get<ForbiddenWords>().Add));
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

    public static bool HasBadWord(string text) => Host.Get<ForbiddenWords>().AreIn(text);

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
    public static string? Refusal(string name) => RoleName.Fault(name, Host.Get<ForbiddenWords>());

    /// Tells the player why, or that nothing speaks against it.
    internal static bool Accepts(TextInput name)
    {
        if (Refusal(name.Value) is not { } why)
            return true;
        TypedText.Refuse(Words(why), name);
        return false;
    }
}
