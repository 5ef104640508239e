/*
 * Finds texts by key and picks the column for GlobalVar.LanguageIndex: 0 is English, 1 the "tw"
 * texts and 2 the "cn" texts. Interface texts go through GetLanguageString, which uses the loaded
 * table or else the shipped one from PrimeTexts; other tables go through Find. Both rely on Row,
 * which indexes a table on its first use and keeps the index in the shared Texts object. Format
 * and Fill then put values into a text. The remaining methods choose keys, columns or paths by
 * type, state or language, and convert number lists to and from saved strings.
 */
namespace Morvex;

/// <summary>Every text that the player reads, by key, in the chosen language.</summary>
public static partial class MultiStringHelper
{
    /// <summary>
    /// Shown to the player when an interface text is missing and the caller gave no default. Find
    /// doesn't use it and returns an empty string instead.
    /// </summary>
    public const string Unknown = "未知";

    /// <summary>
    /// Row compares this before it adds an index, so up to 41 can exist at once. The next new table
    /// then clears them all, which costs only the time to build them again.
    /// </summary>
    const int MostIndexes = 40;

    /// <summary>
    /// `{0}` takes the image's path below the language folder, without the extension. getPath fills
    /// it in.
    /// </summary>
    public const string cn_path = "Assets/Sprites/UI/LanguageImage/language_cn/{0}.png",
        tw_path = "Assets/Sprites/UI/LanguageImage/language_tw/{0}.png";

    /// <summary>The texts shipped with the program, used until the bundles are open, and a key index for each table.</summary>
    sealed class Texts
    {
        /// <summary>
        /// Null until PrimeTexts first succeeds, and again after ForgetPrimeTexts.
        /// </summary>
        public LanguageSource[]? _primeLanguageSource;
        /// <summary>
        /// Keyed by the array object itself, not its content. A table loaded again is a new array
        /// and gets a new index, but rows replaced inside an indexed array would go unnoticed. The
        /// keys also keep their tables in memory until they are removed.
        /// </summary>
        public readonly Dictionary<object, Dictionary<string, TextSource>> Indexes = new(ReferenceEqualityComparer.Instance);
    }

    /// <summary>
    /// Returns the interface text for a key, in the current language unless another is given. If there is none, logs a warning and returns
    /// `defaultContent`.
    /// </summary>
    public static string GetLanguageString(string tag, string defaultContent = Unknown, int? language = null)
    {
        // The loaded table wins as soon as it has a row. Until then the shipped texts serve, so
        // messages can appear before the bundles are open.
        TextSource[] table = ConfigCache.LanguageSource is { Length: > 0 } loaded ? loaded : PrimeTexts() ?? [];
        // Without any table the default is returned and no warning is logged, as the key itself
        // isn't at fault.
        if (table.Length == 0)
            return ProcessText(defaultContent);
        if (Row(table, tag) is { } row)
            return ProcessText(Column(row, language));
        Log.Warning($"Language miss! tag: {tag}");
        return ProcessText(defaultContent);
    }

    /// <summary>Like GetLanguageString, with values filled in. A text with wrong placeholders is returned unchanged.</summary>
    public static string Format(string tag, params ReadOnlySpan<object?> values) => Fill(GetLanguageString(tag), values);

    /// <summary>
    /// Puts values into a text that is already looked up, formatting them through Numbers. Surplus
    /// values are ignored, but a placeholder without a value, such as `{1}` with one value, makes
    /// string.Format throw, and the text is then returned with its placeholders.
    /// </summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(Numbers.Instance, text, values);
        }
        catch (FormatException)
        {
            Log.Warning($"The text '{text}' has wrong placeholders.");
            return text;
        }
    }

    /// <summary>Adds thousands separators to integers, so pass years as text. "{0} coin{0:s}" makes the English plural.</summary>
    sealed class Numbers : IFormatProvider, ICustomFormatter
    {
        /// <summary>
        /// One instance serves all calls, since it holds no state.
        /// </summary>
        public static readonly Numbers Instance = new();

        /// <summary>
        /// string.Format asks its provider for an ICustomFormatter first. Returning this object
        /// sends every placeholder through Format below.
        /// </summary>
        public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

        /// <summary>
        /// With the format "s" or "es" the value only decides about the ending: "{0} box{0:es}"
        /// gives "1 box" for 1 and "3 boxes" for 3. Otherwise an int or long without a format gets
        /// "N0", so 12500 becomes "12,500" where the culture uses commas. Other numbers keep their
        /// default form, strings pass unchanged and null becomes empty.
        /// </summary>
        public string Format(string? format, object? value, IFormatProvider? provider) =>
            format is "s" or "es"
                ? $"{value}" == "1"
                    ? ""
                    : format
                : value is IFormattable number
                    ? number.ToString(format ?? (value is int or long ? "N0" : null), null)
                    : $"{value}";
    }

    /// <summary>Replaces the characters `\n`, which tables use for line breaks, with line breaks.</summary>
    public static string ProcessText(string str) => str.Contains("\\n") ? str.Replace("\\n", "\n") : str;

    /// <summary>Frees the shipped texts once the bundles' texts are loaded. They are read again if needed.</summary>
    public static void ForgetPrimeTexts()
    {
        var texts = Host.Get<Texts>();
        if (texts._primeLanguageSource is not { } rows)
            return;
        // The index has the array as its key and holds its rows, so clearing the field alone would
        // free nothing.
        texts.Indexes.Remove(rows);
        texts._primeLanguageSource = null;
    }

    /// <summary>
    /// Returns the shipped texts, reading and decrypting them on the first call. Returns null if
    /// they can't be read; that result isn't remembered, so the next call tries again.
    /// </summary>
    static LanguageSource[]? PrimeTexts()
    {
        var texts = Host.Get<Texts>();
        if (texts._primeLanguageSource != null || GameResources.ReadText("LanguageSource.json") is not { } enciphered)
            return texts._primeLanguageSource;
        try
        {
            // Stored as well as returned, so that later calls get the same array and Row finds its
            // index again.
            return texts._primeLanguageSource = TableReader.Read<LanguageSource[]>(RijndaelHelper.Decrypt(enciphered));
        }
        catch (Exception failure) when (failure is FormatException or System.Security.Cryptography.CryptographicException)
        {
            Log.Error($"The program's own texts are damaged: {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the row with exactly this key, or null. The first call for a table goes through all
    /// its rows; later calls are one dictionary lookup.
    /// </summary>
    static TextSource? Row(TextSource[] table, string key)
    {
        var indexes = Host.Get<Texts>().Indexes;
        if (!indexes.TryGetValue(table, out var index))
        {
            if (indexes.Count > MostIndexes)
                indexes.Clear(); // tables of earlier logins
            index = new(table.Length, StringComparer.Ordinal);
            // TryAdd keeps the first of several rows with the same key, where Add would throw and
            // make the whole table unusable.
            foreach (var row in table)
                index.TryAdd(row.SourceName, row);
            indexes[table] = index;
        }
        return index.GetValueOrDefault(key);
    }

    /// <summary>
    /// Any index other than 0 and 1 selects the Chinese text. `language` overrides the player's
    /// choice for this one call.
    /// </summary>
    static string Column(TextSource row, int? language = null) =>
        (language ?? GlobalVar.LanguageIndex) switch
        {
            0 => row.EnString,
            1 => row.TwString,
            _ => row.CnString,
        };

    /// <summary>
    /// `miss` starts the warning and `shown`, if given, replaces the key in it. `plain` leaves a
    /// written `\n` as it is.
    /// </summary>
    static string Find(TextSource[] table, string key, string miss, object? shown = null, bool plain = false)
    {
        if (Row(table, key) is { } row)
            return plain ? Column(row) : ProcessText(Column(row));
        Log.Warning($"{miss} {shown ?? key}");
        return "";
    }

    // ---- names from the interface texts, or from their own rows

    public static string ResourceName(ResourceType type) => GetLanguageString(type.ToString());

    /// <summary>
    /// The enum member's name is the key, so renaming a member without its table row makes the
    /// lookup miss and return Unknown. ResourceName and BuildAwardString work the same way.
    /// </summary>
    public static string GetCraftName(CraftType type) => GetLanguageString(type.ToString());

    public static string BuildAwardString(ProductStageBoundsType type) => GetLanguageString(type.ToString());

    /// <summary>
    /// A state without a case gives an empty string and logs nothing.
    /// </summary>
    public static string LegionStatusName(LegionState State) =>
        State switch
        {
            LegionState.Development => GetLanguageString("LGS_Dev"),
            LegionState.Stable => GetLanguageString("LGS_Sta"),
            LegionState.Stagnancy => GetLanguageString("LGS_Stg"),
            LegionState.War => GetLanguageString("LGS_War"),
            _ => "",
        };

    /// <summary>
    /// Returns null for an index that is none of these three tools, so the caller has to handle
    /// that case.
    /// </summary>
    public static string? SpecUpGradeItemName(int index) =>
        (UpgradeToolType)index switch
        {
            UpgradeToolType.Type_Furniture => GetLanguageString("FirmShop_ResourceType6"),
            UpgradeToolType.Type_Workbench => GetLanguageString("FirmShop_ResourceType5"),
            UpgradeToolType.Type_Workspace => GetLanguageString("FirmShop_ResourceType7"),
            _ => null,
        };

    /// <summary>
    /// Chooses among texts that the caller already has, for rows that carry their own language
    /// columns. Unlike Column, it falls back to English for an index other than 1 and 2.
    /// </summary>
    public static string Pick(string en, string tw, string cn) =>
        GlobalVar.LanguageIndex switch
        {
            2 => cn,
            1 => tw,
            _ => en,
        };

    /// <summary>
    /// Reads the row directly, so there is no lookup, no warning and no conversion of `\n`. The
    /// same holds for the other methods that call Pick.
    /// </summary>
    public static string BattleMonsterName(BattleMonsterSource row) => Pick(row.Name_EN, row.Name_TW, row.Name_CN);

    public static string BattleMonsterDesc(BattleMonsterSource row) => Pick(row.Desc_EN, row.Desc_TW, row.Desc_CN);

    public static string SoulSkillName(SoulSkillData row) => Pick(row.Name_EN, row.Name_TW, row.Name_CN);

    public static string SoulSkillDesc(SoulSkillData row) => Pick(row.Desc_EN, row.Desc_TW, row.Desc_CN);

    public static string SecretGameMapName(MapSets row) => Pick(row.Name_EN, row.Name_TW, row.Name_CN);

    /// <summary>
    /// `ShowName` is a key of the interface texts here, not a text to show.
    /// </summary>
    public static string SecretGameItemDesc(ItemSource src) => GetLanguageString(src.ShowName);

    public static string BlockImgName(BlockImageSource row) => Pick(row.Name_EN, row.Name_TW, row.Name_CN);

    // ---- furniture

    public static string FurnitureName(int id, FurnitureType type) =>
        FurnitureNameFinder(
            type switch
            {
                FurnitureType.WorkBench => $"BenchName_{id}",
                FurnitureType.ResourceBin => $"ResBinName_{id}",
                FurnitureType.Storage => $"StorageName_{id}",
                FurnitureType.Rack => $"RackName_{id}",
                FurnitureType.Decoration => $"DecorationName_{id}",
                _ => "",
            }
        );

    /// <summary>
    /// Joins the two names without a space, so any separator must be part of the level's name in
    /// the table.
    /// </summary>
    public static string WorkBenchNameWithLevel(int level, int id) =>
        WorkBenchLevelName(level) + FurnitureName(id, FurnitureType.WorkBench);

    /// <summary>
    /// Returns the description and, for decorations, replaces `{0}` with the bonus from the
    /// decoration's own row.
    /// </summary>
    public static string FurnitureDescInfo(int id, FurnitureType type)
    {
        string text = FurnitureNameFinder(
            type switch
            {
                FurnitureType.WorkBench => $"WorkBench_Desc_{id}",
                FurnitureType.ResourceBin => $"ResourceBin_Desc_{id}",
                FurnitureType.Storage => $"Storage_Desc_{id}",
                FurnitureType.Rack => $"Rack_Desc_{id}",
                FurnitureType.Decoration => $"Decoration_Desc_{id}",
                _ => "",
            }
        );
        // Other furniture, texts without `{0}` and decorations without a row need no value and
        // leave here.
        if (type != FurnitureType.Decoration || !text.Contains("{0}") || ConfigCache.DecorationSource.GetBySourceID(id) is not { } row)
            return text;
        // A quest time bonus takes precedence. Only without one does the first level's
        // SpiritAdditional fill the text, and then only if the decoration gives no
        // DecorationPoints and has a level.
        if (Array.Find(row.Buffers, b => b.Type == BufferType.DecreQuestTime) is { } faster)
            return Fill(text, faster.Value);
        return row.DecorationPoints == 0 && row.LevelDatas is [var first, ..] ? Fill(text, first.SpiritAdditional) : text;
    }

    // ---- what people say while trading

    public static string getSellWindowDialog_Hero(int heroid, int status, bool buys = true) => SellDialog(heroid, 0, status, buys);

    /// <summary>
    /// Differs from the hero's version only in the kind, 2 instead of 0, which selects the row's
    /// HumanType.
    /// </summary>
    public static string getSellWindowDialog_Npc(int heroid, int status, bool buys = true) => SellDialog(heroid, 2, status, buys);

    /// <summary>
    /// Picks the group of lines that fits the state of the trade and lets Sayings choose one.
    /// `buys` matters only for status 0, where it adds the buying greetings; any status beyond 5
    /// counts as a refusal.
    /// </summary>
    static string SellDialog(int id, int kind, int status, bool buys)
    {
        // Both fields are compared because a hero and an NPC may have the same id.
        var row = Array.Find(ConfigCache.DialogSourceArray, d => d.HeroID == id && d.HumanType == kind);
        string[] keys =
            row == null
                ? []
                : status switch
                {
                    0 when buys => [.. row.GreetingWords_WaitAccept, .. row.GreetingWords_Buying],
                    0 => row.GreetingWords_WaitAccept,
                    1 => row.SurchargeWords_Dealing,
                    2 => row.DiscountWords_DealingLeftLitteTime,
                    3 => row.ConsultWords_TradeAll,
                    4 => row.AdvisedWords_DealingExpired,
                    5 => row.SaleSuccessWords_TradePart,
                    _ => row.RefusedWords_TradeNothing,
                };
        // No row means no keys, for which Next returns an empty string.
        return Sayings.Next(keys);
    }

    // ---- paths that differ by language

    static string Folder => GlobalVar.LanguageIndex == 1 ? "TW" : "CN";

    /// <summary>
    /// Only language 1 has its own images here; English uses those of the "cn" folder.
    /// </summary>
    public static string getPath(string path) => string.Format(GlobalVar.LanguageIndex == 1 ? tw_path : cn_path, path);

    /// <summary>
    /// English shares the "CN" word list, unlike the name lists below.
    /// </summary>
    public static string NetWordCheckFile => $"Assets/Text/{Folder}/NetWords.json";

    /// <summary>Folder of the name lists. English has its own lists, so that players can read the suggested names.</summary>
    static string NameFolder => GlobalVar.LanguageIndex == 0 ? "EN" : Folder;

    /// <summary>
    /// Built on each read, so the path follows a change of language.
    /// </summary>
    public static string NameF_Man => $"Assets/Text/{NameFolder}/RFirstName_M.json";
    public static string NameF_Woman => $"Assets/Text/{NameFolder}/RFirstName_F.json";
    public static string NameLast => $"Assets/Text/{NameFolder}/RLastName.json";

    // ---- others

    public static string ItemPriceMaker(decimal priceus, decimal pricecn) =>
        Format(
            "MoneyUnit",
            GlobalVar.LanguageIndex switch
            {
                0 => priceus,
                1 => pricecn * 5,
                _ => pricecn,
            }
        );

    /// <summary>Returns all numbers inside "tag(...)" in the condition, such as 1 and 2 from "tag(1,2)".</summary>
    public static List<int> GetConditionParams(string condition, string tag)
    {
        // Collects across all occurrences in order: for the tag "lv", "lv(1,x)&lv(3)" gives 1 and
        // 3, as parts that aren't integers are skipped. No match gives an empty list.
        var found = new List<int>();
        for (int at = 0; (at = condition.IndexOf(tag + "(", at, StringComparison.Ordinal)) >= 0; )
        {
            at += tag.Length + 1;
            int end = condition.IndexOf(')', at);
            // An opening without its closing bracket ends the search; numbers found before it are
            // kept.
            if (end < 0)
                break;
            foreach (string part in condition[at..end].Split(','))
                if (int.TryParse(part, out int number))
                    found.Add(number);
            // Continues behind the bracket, so each occurrence is read once and the loop must end.
            at = end + 1;
        }
        return found;
    }

    /// <summary>
    /// Reads a saved list of numbers, and falls back to '|' if the text doesn't contain the
    /// separator. With '_', both "3_4_" and "3|4" give 3 and 4. Null gives an empty list, and parts
    /// that aren't integers are dropped.
    /// </summary>
    public static List<int> StringSaveToIntArray(string? text, char separator)
    {
        var numbers = new List<int>();
        text ??= "";
        foreach (string part in text.Split(text.Contains(separator) ? separator : '|', StringSplitOptions.RemoveEmptyEntries))
            if (int.TryParse(part, out int number))
                numbers.Add(number);
        return numbers;
    }

    /// <summary>
    /// Writes an underscore after every number, also the last: 3 and 4 become "3_4_".
    /// StringSaveToIntArray reads this back with '_' and drops the empty end.
    /// </summary>
    public static string IntArrayToStringSave(List<int> numbers) => string.Concat(numbers.Select(n => $"{n}_"));
}
