using System.Text;
using System.Text.Json.Nodes;
using Morvex.Forge.Art;

namespace Morvex.Forge;

/// <summary>The assets that recipes make. Each one's key covers its path, its recipe's source code and the files it reads.</summary>
sealed class RecipeItems(string content)
{
    readonly RecipeBook book = RecipeBook.Embedded();
    readonly Dictionary<string, string> inputKeys = [];

    public IEnumerable<Item> All() =>
        from recipe in ArtCatalog.ByRecipe(content)
        let source = book.KeyOf(recipe.Method.DeclaringType!.Name, recipe.Method.Name)
        from item in recipe.Items
        let entry = new AssetEntry(item.Path, KindOf(item.Kind), item.Sheet.Scale, item.Sheet.Columns, item.Sheet.Rows)
        select new Item(entry, Cache.Hash([item.Path, source, .. item.Inputs.Select(InputKey)]), item.Make, []);

    static AssetKind KindOf(ArtKind kind) =>
        kind switch
        {
            ArtKind.Picture => AssetKind.Picture,
            ArtKind.Model => AssetKind.Model,
            ArtKind.Sound => AssetKind.Sound,
            _ => AssetKind.Text,
        };

    string InputKey(string input) => inputKeys.TryGetValue(input, out string? key) ? key : inputKeys[input] = Cache.Hash(Read(input));

    /// <summary>
    /// Returns the text of an input file, or only the JSON member named after a "#". Returns "" for a missing file, which is reported when its item is made.
    /// </summary>
    string Read(string input)
    {
        string[] parts = input.Split('#');
        string file = Path.Combine(content, parts[0]);
        if (!File.Exists(file))
            return "";
        string text = File.ReadAllText(file, Encoding.UTF8);
        return parts is [_, var member] ? JsonNode.Parse(text)![member]!.ToJsonString() : text;
    }
}
