using System.Globalization;
using System.Text;

namespace Morvex.Lib;

/// <summary>
/// Compares texts by what they look like, so that nobody can take a name that looks like another's.
/// The program runs with InvariantGlobalization, so the Unicode data it needs for this is here.
/// </summary>
public static class VisibleText
{
    /// <summary>Invisible characters that Unicode doesn't classify as such.</summary>
    const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    const char WideFirst = '\uFF01',
        WideLast = '\uFF5E';

    /// <summary>Letters of two scripts that look the same, in pairs.</summary>
    const string Twins = "аaеeоoрpсcуyхxіiјjѕsкkмmтtοoνvρpυuıi";

    /// <summary>Capitals of two scripts that look the same although their small letters differ, in pairs.</summary>
    const string Capitals = "АAВBЕEКKМMНHОOРPСCТTУYХXЬbΑAΒBΕEΖZΗHΙIΚKΜMΝNΟOΡPΤTΥYΧX";

    /// <summary>Characters that look the same in the game's fonts, in pairs.</summary>
    const string Alike = "Il|l0O";

    /// <summary>For each accent, the letters without it and with it, in pairs.</summary>
    static readonly Dictionary<char, string> accents = new()
    {
        ['\u0300'] = "aàeèiìoòuùüǜnǹеѐиѝēḕōṑwẁâầăằêềôồơờưừyỳ",
        ['\u0301'] = "aáeéiíoóuúyýcćlĺnńrŕsśzźüǘgǵåǻæǽøǿгѓкќçḉēḗïḯkḱmḿõṍōṓpṕũṹwẃâấăắêếôốơớưứ",
        ['\u0302'] = "aâeêiîoôuûcĉgĝhĥjĵsŝwŵyŷzẑạậẹệọộ",
        ['\u0303'] = "aãnñoõiĩuũvṽâẫăẵeẽêễôỗơỡưữyỹ",
        ['\u0304'] = "aāeēiīoōuūüǖäǟȧǡæǣǫǭöȫõȭȯȱyȳиӣуӯgḡḷḹṛṝ",
        ['\u0306'] = "aăeĕgğiĭoŏuŭийуўжӂаӑеӗȩḝạặ",
        ['\u0307'] = "cċeėgġzżaȧoȯbḃdḋfḟhḣmṁnṅpṗrṙsṡśṥšṧṣṩtṫwẇxẋyẏſẛ",
        ['\u0308'] = "aäeëiïoöuüyÿеёіїаӓәӛжӝзӟиӥоӧөӫэӭуӱчӵыӹhḧõṏūṻwẅxẍtẗ",
        ['\u0309'] = "aảâẩăẳeẻêểiỉoỏôổơởuủưửyỷ",
        ['\u030A'] = "aåuůwẘyẙ",
        ['\u030B'] = "oőuűуӳ",
        ['\u030C'] = "cčdďeělľnňrřsštťzžaǎiǐoǒuǔüǚgǧkǩʒǯjǰhȟ",
        ['\u031B'] = "oơuư",
        ['\u0323'] = "bḅdḍhḥkḳlḷmṃnṇrṛsṣtṭvṿwẉzẓaạeẹiịoọơợuụưựyỵ",
        ['\u0326'] = "sștț",
        ['\u0327'] = "cçgģkķlļnņrŗsştţeȩdḑhḩ",
        ['\u0328'] = "aąeęiįuųoǫ",
        ['\u3099'] =
            "かがきぎくぐけげこごさざしじすずせぜそぞただちぢつづてでとどはばひびふぶへべほぼうゔゝゞカガキギクグケゲコゴサザシジスズセゼソゾタダチヂツヅテデトドハバヒビフブヘベホボウヴワヷヰヸヱヹヲヺヽヾ",
        ['\u309A'] = "はぱひぴふぷへぺほぽハパヒピフプヘペホポ",
    };

    static readonly Dictionary<Rune, string> parts = Parts();

    static Dictionary<Rune, string> Parts()
    {
        var found = Twins.Chunk(2).ToDictionary(pair => new Rune(pair[0]), pair => $"{pair[1]}");
        foreach (var (accent, pairs) in accents)
        foreach (var pair in pairs.Chunk(2))
            found[new(pair[1])] = $"{pair[0]}{accent}";
        return found;
    }

    /// <summary>Removes invisible characters, makes full-width letters normal ones and turns every kind of space into " ".</summary>
    public static string Of(string text)
    {
        var seen = new StringBuilder(text.Length);
        foreach (var rune in text.EnumerateRunes())
            if (Rune.GetUnicodeCategory(rune) == UnicodeCategory.SpaceSeparator)
                seen.Append(' ');
            else if (rune.Value is >= WideFirst and <= WideLast)
                seen.Append((char)(rune.Value - WideFirst + '!'));
            else if (!IsHidden(rune))
                seen.Append(rune);
        return seen.ToString();
    }

    static bool IsHidden(Rune rune) =>
        Rune.GetUnicodeCategory(rune)
            is UnicodeCategory.Format
                or UnicodeCategory.Control
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
        || rune.IsBmp && Blanks.Contains((char)rune.Value)
        || rune.Value is 0x20E3 or (>= 0x1F3FB and <= 0x1F3FF) // change the emoji before them
        || rune.Value is (>= 0xFE00 and <= 0xFE0F) or (>= 0x180B and <= 0x180F) or (>= 0xE0000 and <= 0xE0FFF); // select a variant of the character before them

    public static bool IsBlank(string text) => string.IsNullOrWhiteSpace(Of(text));

    /// <summary>Whether two texts look the same, ignoring case. "I" matches "i" and "l", but not "L".</summary>
    public static bool Same(string one, string other)
    {
        if (one.Equals(other, StringComparison.OrdinalIgnoreCase))
            return true;
        (one, other) = (Replaced(Of(one).Trim(), Capitals), Replaced(Of(other).Trim(), Capitals));
        return Key(one.ToLowerInvariant()) == Key(other.ToLowerInvariant()) || Key(Replaced(one, Alike)) == Key(Replaced(other, Alike));
    }

    static string Replaced(string text, string pairs)
    {
        foreach (var pair in pairs.Chunk(2))
            text = text.Replace(pair[0], pair[1]);
        return text;
    }

    static string Key(string text)
    {
        var key = new StringBuilder();
        foreach (var rune in text.EnumerateRunes())
            Take(rune);
        return key.ToString();

        void Take(Rune rune)
        {
            if (parts.TryGetValue(rune, out var made))
                foreach (var part in made.EnumerateRunes())
                    Take(part);
            else
                key.Insert(PlaceOf(rune), rune);
        }

        // A letter may carry several accents, typed in any order.
        int PlaceOf(Rune rune)
        {
            int place = key.Length;
            if (rune.IsBmp && accents.ContainsKey((char)rune.Value))
                while (place > 0 && accents.ContainsKey(key[place - 1]) && key[place - 1] > rune.Value)
                    place--;
            return place;
        }
    }
}
