using System.Reflection;

namespace Morvex.Forge.Art;

public enum ArtKind { Picture, Model, Sound, Text }

/// One asset that is made by code. Inputs are the files below the content folder that it reads; of a JSON file
/// one member may be named ("look.json#colors"). It can be made alone and on any thread, and is the same each time.
public sealed record ArtItem(string Path, ArtKind Kind, string[] Inputs, Func<byte[]> Make)
{
    /// Pixels per canvas unit, and how many pictures stand beside and below each other in it.
    public (float Scale, int Columns, int Rows) Sheet { get; init; } = (1, 1, 1);
}

/// Marks a method of a static class that lists art; it may take the content folder. Its items are made anew, all of them,
/// when its source changes or that of anything below Art that it names. So keep apart what is edited apart.
[AttributeUsage(AttributeTargets.Method)]
sealed class RecipesAttribute : Attribute;

/// Everything that one sees and hears and nobody drew by hand, under the paths that the game asks for.
public static class ArtCatalog
{
    public static IEnumerable<ArtItem> All(string contentFolder) => ByRecipe(contentFolder).SelectMany(recipe => recipe.Items);

    internal static IEnumerable<(MethodInfo Method, IEnumerable<ArtItem> Items)> ByRecipe(string contentFolder) =>
        from type in typeof(ArtCatalog).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where method.IsDefined(typeof(RecipesAttribute))
        orderby type.Name, method.Name
        select (method, (IEnumerable<ArtItem>)method.Invoke(null, method.GetParameters().Length == 0 ? [] : [contentFolder])!);
}
