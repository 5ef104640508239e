using System.Text.RegularExpressions;

namespace Morvex.Forge;

/// <summary>
/// Works out from the recipes' source code what each of them depends on, so that an edit only rebuilds the assets it may have changed.
/// It only compares names, so a recipe may count as using more than it does.
/// </summary>
public sealed partial class RecipeBook
{
    const string AnyExtension = "this";

    readonly ILookup<(string Owner, string Name), Declaration> declared;
    readonly Dictionary<Declaration, Declaration[]> uses = new(ReferenceEqualityComparer.Instance);

    public RecipeBook(IEnumerable<string> sources) =>
        declared = (
            from declaration in sources.SelectMany(Declaration.Read)
            from owner in declaration.IsExtension ? [declaration.Owner, AnyExtension] : new[] { declaration.Owner }
            from name in declaration.Names
            select (Key: (owner, name), declaration)
        ).ToLookup(d => d.Key, d => d.declaration);

    /// <summary>Reads the recipes' source code, which is embedded in the Forge.</summary>
    public static RecipeBook Embedded()
    {
        var forge = typeof(RecipeBook).Assembly;
        return new(forge.GetManifestResourceNames().Select(name => new StreamReader(forge.GetManifestResourceStream(name)!).ReadToEnd()));
    }

    /// <summary>Returns a hash of a static class's member and everything it uses, directly or indirectly. Comments and layout don't count.</summary>
    public string KeyOf(string owner, string member)
    {
        var found = new HashSet<Declaration>(declared[(owner, member)], ReferenceEqualityComparer.Instance);
        if (found.Count == 0)
            throw new InvalidOperationException($"{owner}.{member}: recipes stand in a static class below the folder Art.");
        var open = new Stack<Declaration>(found);
        while (open.TryPop(out var next))
            foreach (var used in UsedBy(next).Where(found.Add))
                open.Push(used);
        return Cache.Hash([.. found.Select(d => d.Text).Order(StringComparer.Ordinal)]);
    }

    Declaration[] UsedBy(Declaration user)
    {
        if (uses.TryGetValue(user, out var known))
            return known;
        var mentions = Mention().Matches(user.Text).DistinctBy(m => (m.Groups["before"].Value, m.Groups["dot"].Success, m.Value));
        return uses[user] = [
            .. mentions.SelectMany(m => Owners(user, m).SelectMany(owner => declared[(owner, m.Value)])).Where(d => !d.IsMarked),
        ];
    }

    /// <summary>Returns the classes in which a mentioned name may have been declared.</summary>
    static string[] Owners(Declaration user, Match mention) =>
        mention.Groups["before"].Value switch
        {
            _ when !mention.Groups["dot"].Success => ["", user.Owner, .. user.Opened],
            "Art" or "Engine" => [""],
            "" => [AnyExtension],
            var before => [before, AnyExtension],
        };

    /// <summary>A name, and the one before its dot if there is one. Strings are searched as well, since they may contain code.</summary>
    [GeneratedRegex(@"\b(?<=(?<before>\w*) ?(?<dot>(?<!\.)\.) ?)[A-Za-z_]\w*|\b[A-Za-z_]\w*")]
    private static partial Regex Mention();
}
