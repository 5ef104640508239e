using System.Reflection;

namespace Morvex.Forge.Art;

public enum ArtKind { Picture, Model, Sound, Text }

/// <summary>
/// An asset made by code. `Make` can run on any thread and returns the same bytes each time.
/// `Inputs` are the files in the content folder that it reads, or single members of JSON files ("look.json#colors").
/// </summary>
public sealed record ArtItem(string Path, ArtKind Kind, string[] Inputs, Func<byte[]> Make)
{
    /// <summary>Pixels per canvas unit, and how many columns and rows of pictures the sheet has.</summary>
    public (float Scale, int Columns, int Rows) Sheet { get; init; } = (1, 1, 1);
}

/// <summary>
/// Marks a static method that lists art. It may take the content folder as its parameter. When the method's source or any code of Art that it uses
/// changes, all its items are made again. So put recipes that are edited separately into separate methods.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class RecipesAttribute : Attribute;

/// <summary>All assets that are made by code, under the paths that the game loads them by.</summary>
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
