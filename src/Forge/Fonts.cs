namespace Morvex.Forge;

/// <summary>Finds the game's fonts and their licences on this machine. Without them the game uses the player's system fonts.</summary>
static class Fonts
{
    static readonly string[] wanted = ["BMJUA_ttf.ttf", "Quicksand-Bold.ttf", "NotoSansCJK-Bold.ttc"];
    static readonly string[] folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    public static IEnumerable<(string, byte[])> Find()
    {
        foreach (string file in wanted)
        {
            string? found = folders
                .Where(Directory.Exists)
                .SelectMany(f =>
                    Directory.EnumerateFiles(f, file, new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
                )
                .FirstOrDefault();
            if (found != null)
                yield return (file, File.ReadAllBytes(found));
            else
                Console.Error.WriteLine(
                    $"warning: The font {file} is not on this machine. The game will use the fonts of the player's system instead."
                );
        }
        foreach (string package in (string[])["fonts-woowa-bm", "fonts-quicksand", "fonts-noto-cjk"])
            if (File.Exists($"/usr/share/doc/{package}/copyright"))
                yield return ($"{package}.licence.txt", File.ReadAllBytes($"/usr/share/doc/{package}/copyright"));
    }
}
