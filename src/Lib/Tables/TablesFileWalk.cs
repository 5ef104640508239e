/*
 * Walks over the raw JSON of one table file next to the shape of its row types, and adds what it
 * finds to the lists of the TablesCheck that owns it. Table starts at the root; Rows, Object and
 * Value then call each other down the tree, each leaving the reader on the last token of its
 * value. Wrong values are reported and skipped, so one walk finds many faults. Ids, texts and
 * references are just collected here, because their targets can be in files read later; Finish
 * compares them.
 */
using System.Text.Json;

namespace Morvex.Lib;

public sealed partial class TablesCheck
{
    /// <summary>Walks through one file and keeps track of the position.</summary>
    sealed class FileWalk(TablesCheck check, string file, byte[] json)
    {
        readonly List<string> path = [];
        int line = 1;
        /// <summary>
        /// The number of bytes already searched for line breaks. It only moves forward, so Place
        /// has to be called in the order of the file.
        /// </summary>
        long counted;

        public void Table(TableFile table)
        {
            var reader = new Utf8JsonReader(json, TableReader.Lenient);
            // An empty or broken file throws a JsonException here or later. TablesCheck.Read
            // reports it, and faults found before it are kept.
            reader.Read();
            if (reader.TokenType != (table.IsArray ? JsonTokenType.StartArray : JsonTokenType.StartObject))
                Fault(reader, table.IsArray ? "the file must be an array of rows" : "the file must be one object");
            else if (table.IsArray)
                Rows(ref reader, table.Row);
            else
                Object(ref reader, table.Row, rowLists: true);
        }

        void Rows(ref Utf8JsonReader reader, Type row)
        {
            for (int i = 0; reader.Read() && reader.TokenType != JsonTokenType.EndArray; i++)
            {
                path.Add($"[{i}]");
                // A row that isn't an object goes to Value with a bare member, which reports the
                // wrong token and skips it.
                if (reader.TokenType == JsonTokenType.StartObject)
                    Object(ref reader, row, isRow: true);
                else
                    Value(ref reader, new(row, null, [], IsAsset: false, IsID: false));
                path.RemoveAt(path.Count - 1);
            }
        }

        /// <summary>`isRow`: the object is a row of a table and needs an id. `rowLists`: the object is a table of several lists of rows.</summary>
        void Object(ref Utf8JsonReader reader, Type type, bool isRow = false, bool rowLists = false)
        {
            // Taken at the opening brace, before the members change path and line. Faults that
            // show up only at the end of the object, such as a missing id, thus point to its
            // start.
            var start = Place(reader);
            var shape = check.Shape(type);
            var seen = new HashSet<string>();
            // Simple values as text, numbers exactly as written. AddText and Command need several
            // members together, and these can come in any order, so they run after the loop.
            var words = new Dictionary<string, string>();
            int? id = null;
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                string name = reader.GetString()!;
                path.Add(name);
                if (!seen.Add(name))
                    Fault(reader, "the member stands here twice");
                if (!shape.TryGetValue(name, out var member))
                {
                    Fault(reader, $"{type.Name} has no such member");
                    reader.Read();
                    reader.Skip();
                }
                else
                {
                    check.Filled.Add((type, name));
                    reader.Read();
                    if (reader.TokenType is JsonTokenType.String or JsonTokenType.Number)
                        words[name] =
                            reader.TokenType == JsonTokenType.String
                                ? reader.GetString()!
                                : System.Text.Encoding.UTF8.GetString(reader.ValueSpan);
                    if (member.IsID && reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out int number))
                        id = number;
                    // Lists of objects directly in such a table hold rows that need ids. Lists
                    // further down go through Value, where objects need none. Strings are classes
                    // too, so they are excluded by name.
                    if (
                        rowLists
                        && reader.TokenType == JsonTokenType.StartArray
                        && ElementOf(member.Type) is { IsClass: true } row
                        && row != typeof(string)
                    )
                        Rows(ref reader, row);
                    else
                        Value(ref reader, member);
                }
                path.RemoveAt(path.Count - 1);
            }
            // Texts are registered by their key and so are tested first; they take no part in the
            // check of ids.
            if (type.IsSubclassOf(typeof(TextSource)))
                check.AddText(type, words, start);
            else if (isRow && id is { } given)
                check.AddRow(type, given, start);
            else if (isRow && shape.Values.Any(member => member.IsID))
                check.faults.Add(start with { Problem = start.Problem + ": the row has no id" });
            if (type == typeof(GamerCommand))
                Command(words, start);
        }

        void Value(ref Utf8JsonReader reader, Member member)
        {
            var type = member.Type;
            if (reader.TokenType == JsonTokenType.Null)
                Fault(reader, "leave out what has no value");
            else if (ElementOf(type) is { } element)
            {
                if (Expect(ref reader, JsonTokenType.StartArray, "a list"))
                    for (int i = 0; reader.Read() && reader.TokenType != JsonTokenType.EndArray; i++)
                    {
                        path.Add($"[{i}]");
                        // Only the type changes, so an int[] with a Ref has each of its numbers
                        // checked as a reference, and a list of asset paths each path.
                        Value(ref reader, member with { Type = element });
                        path.RemoveAt(path.Count - 1);
                    }
            }
            else if (type == typeof(string))
            {
                if (Expect(ref reader, JsonTokenType.String, "a text"))
                    Word(reader, member, reader.GetString()!);
            }
            else if (type == typeof(bool))
            {
                // Both tokens are fine. Expect is called just to report and skip, as the token is
                // neither of them here.
                if (reader.TokenType is not (JsonTokenType.True or JsonTokenType.False))
                    Expect(ref reader, JsonTokenType.True, "true or false");
            }
            else if (type == typeof(DateTime))
            {
                if (Expect(ref reader, JsonTokenType.String, "a time"))
                    try
                    {
                        // The result isn't needed. Using the reader's own method keeps both to the
                        // same formats.
                        TableReader.ParseTime(reader.GetString());
                    }
                    catch (FormatException failure)
                    {
                        Fault(reader, failure.Message);
                    }
            }
            else if (type.IsEnum)
                Kind(ref reader, type);
            else if (type.IsPrimitive)
                Number(ref reader, member);
            else if (Expect(ref reader, JsonTokenType.StartObject, type.Name))
                Object(ref reader, type);
        }

        void Number(ref Utf8JsonReader reader, Member member)
        {
            if (!Expect(ref reader, JsonTokenType.Number, "a number"))
                return;
            // A number too large for a float, such as 1e40, can be read as infinity without an
            // error, hence the extra test.
            bool fits = Type.GetTypeCode(member.Type) switch
            {
                TypeCode.Int32 => reader.TryGetInt32(out _),
                TypeCode.Int64 => reader.TryGetInt64(out _),
                TypeCode.Single => reader.TryGetSingle(out float real) && float.IsFinite(real),
                _ => reader.TryGetDouble(out _),
            };
            // The reference is read only once the value is known to fit. 0 stands for no reference
            // and isn't recorded.
            if (!fits)
                Fault(reader, $"the value does not fit into {member.Type.Name}");
            else if (member.Ref != null && reader.GetInt32() is not 0 and var id)
                check.namedRows.Add((member.Ref, id, Place(reader)));
        }

        void Kind(ref Utf8JsonReader reader, Type type)
        {
            // Stricter than TableReader, whose Enum.TryParse also takes a number in quotes or
            // several names with commas. Here a string must be exactly one defined name.
            bool known = reader.TokenType switch
            {
                JsonTokenType.String => Enum.GetNames(type).Contains(reader.GetString()),
                JsonTokenType.Number => reader.TryGetInt32(out int number) && Enum.IsDefined(type, number),
                _ => false,
            };
            if (known)
                return;
            Fault(reader, $"{type.Name} has no such value");
            reader.Skip();
        }

        void Word(in Utf8JsonReader reader, Member member, string word)
        {
            if (word == "")
                return;
            // The word is put into the format of the attribute to get the key of the text that
            // Finish looks for.
            foreach (var text in member.Texts)
                check.namedTexts.Add((text.Table, text.Format.Replace("{0}", word), Place(reader)));
            if (!member.IsAsset)
                return;
            if (!word.StartsWith("Assets/", StringComparison.Ordinal))
                Fault(reader, $"\"{word}\" is no path of the bundles");
            else
                check.assets.Add(new(word, file, Place(reader).Line));
        }

        void Command(Dictionary<string, string> words, TableFault place)
        {
            // A missing Type counts as 0. An unknown name ends the check here, since Kind has
            // already reported it.
            if (!Enum.TryParse(words.GetValueOrDefault("Type", "0"), out GamerCommandType type))
                return;
            int Number(string name) => int.TryParse(words.GetValueOrDefault(name), out int number) ? number : 0;
            // The path is back at the command itself by now. For "Rewards", "[2]" the last part
            // that is no row number is "Rewards".
            check.Rewards.Add(new(new(type, Number("Target"), Number("Value")), path.Last(part => part[0] != '['), place));
            // With this type, a missing Target is allowed and not followed. Otherwise a missing
            // Target or Value is followed as 0, so a row or enum value 0 must exist if CommandRefs
            // names a type for it.
            bool drawsPicture = type == GamerCommandType.Add_BlockImg_Part && !words.ContainsKey("Target");
            if (!drawsPicture)
                Follow(CommandRefs.Target(type), words.GetValueOrDefault("Target", "0"));
            Follow(CommandRefs.Value(type), words.GetValueOrDefault("Value", "0"));

            void Follow(Type? named, string number)
            {
                if (named == null || !int.TryParse(number, out int id))
                    return;
                // Enum values can be checked at once, while rows have to wait for Finish.
                if (!named.IsEnum)
                    check.namedRows.Add((named, id, place));
                else if (!Enum.IsDefined(named, id))
                    check.faults.Add(place with { Problem = $"{place.Problem}: {named.Name} has no value {id}" });
            }
        }

        /// <summary>
        /// False means that the fault is reported and the whole value skipped, so the caller must
        /// not read it further.
        /// </summary>
        bool Expect(ref Utf8JsonReader reader, JsonTokenType token, string what)
        {
            if (reader.TokenType == token)
                return true;
            Fault(reader, $"{what} belongs here");
            reader.Skip();
            return false;
        }

        void Fault(in Utf8JsonReader reader, string problem)
        {
            var place = Place(reader);
            check.faults.Add(place with { Problem = $"{place.Problem}: {problem}" });
        }

        /// <summary>The current line, with the path of the current member as the start of the message.</summary>
        TableFault Place(in Utf8JsonReader reader)
        {
            for (; counted < reader.TokenStartIndex; counted++)
                if (json[counted] == '\n')
                    line++;
            return new(file, line, string.Join('.', path).Replace(".[", "["));
        }
    }
}
