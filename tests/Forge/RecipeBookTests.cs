/*
 * Tests the key that a RecipeBook computes for a recipe from source text. Two small sources hold
 * distinct marker numbers from 11 to 20, each standing in one place. Key replaces a piece of text
 * in both and asks for the key of Zoo.Beasts, so comparing two keys tells whether that place
 * counts for the recipe. A last test checks that the game types called by the drawing code are
 * embedded as resources.
 */
using Morvex.Forge;

namespace Morvex.Tests.Forge;

public class RecipeBookTests
{
    /// <summary>
    /// Holds traps for a reader of source text: a closing brace as a character in Spot and comment
    /// signs inside the text of Name. Misreading either would lose what follows.
    /// </summary>
    const string Common = """
        namespace Art;
        sealed class Clay { public Clay Ball(int size) { return Rounded(size, 11); } }
        static class Paints { public static readonly Paint Red = 12, Blue = new(13, Finish.Glass); }
        static class Limbs
        {
            public static Clay Legs(this Clay m) => m.Ball(14);
            public static Clay Wings(this Clay m) => m.Ball(15);
            public static (int X, int Y) Spot<T>(T what) where T : class { return (16, '}'); }
            public static string Name { get; } = "a // 17";
        }
        """;

    /// <summary>
    /// Beasts reaches Herd, and through it Legs, Blue and the 20, as well as Limbs.Name inside an
    /// interpolated text and Limbs.Spot. Only Birds uses Wings and the 19.
    /// </summary>
    const string Feature = """
        using static Art.Paints;
        namespace Art;
        static class Zoo
        {
            /// A remark 18.
            [Recipes]
            static IEnumerable<ArtItem> Beasts() => [.. Herd.Select(b => Still($"Zoo/{Limbs.Name}", b)), .. Limbs.Spot(1)];
            [Recipes]
            static IEnumerable<ArtItem> Birds() => [Still("Zoo/bird", m => m.Wings().At(19))];
            static readonly (string Name, Action<Clay> Build)[] Herd = [("ox", m => { m.Legs().Coat(Blue, 20); })];
        }
        """;

    static string Key(string before, string after) =>
        new RecipeBook([Common.Replace(before, after), Feature.Replace(before, after)]).KeyOf("Zoo", "Beasts");

    /// <summary>
    /// Replacing a number by itself leaves the sources as they are and so gives the key to compare
    /// with.
    /// </summary>
    [Theory]
    [InlineData("11", "a class that a used member names")]
    [InlineData("13", "the second of two fields of an opened class")]
    [InlineData("14", "an extension")]
    [InlineData("16", "a generic method that gives a tuple")]
    [InlineData("17", "a property that is named inside of a text")]
    [InlineData("20", "a table that is spread")]
    public void AnEditOfWhatARecipeDrawsWithChangesItsKey(string number, string what) =>
        Assert.True(Key(number, "99") != Key(number, number), what);

    /// <summary>
    /// 15 and 19 belong to Birds alone and 18 stands in a comment. The last row breaks the line
    /// around every arrow, which changes the layout but no meaning.
    /// </summary>
    [Theory]
    [InlineData("15", "99")]
    [InlineData("18", "99")]
    [InlineData("19", "99")]
    [InlineData(" => ", "\n        =>\n")]
    public void OtherRecipesCommentsAndLayoutLeaveIt(string before, string after) => Assert.Equal(Key(before, before), Key(before, after));

    [Fact]
    public void RulesThatRecipesShareWithTheGameCountAsTheirSource()
    {
        var forge = typeof(RecipeBook).Assembly;
        // Looks at calls made from the namespace of ArtCatalog and keeps the called types that
        // live in the assembly of Tables.
        var shared = Calls
            .In(forge, by: caller => caller.DeclaringType!.Namespace == typeof(Morvex.Forge.Art.ArtCatalog).Namespace)
            .Select(called => called.DeclaringType!)
            .Where(type => type.Assembly == typeof(Tables).Assembly)
            .Select(type => type.Name);
        // Each such type needs a resource whose name ends in the type's name after the last path
        // separator.
        Assert.Empty(shared.Except(forge.GetManifestResourceNames().Select(Path.GetFileName)));
    }
}
