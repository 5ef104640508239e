using System.Text;

namespace Morvex;

/// <summary>Files that the program can read before any bundle is open: the interface kit, the permanent scene, a copy of the texts.</summary>
public static class GameResources
{
    static string PathOf(string name) => Path.Combine(Platform.Instance.ProgramFolder, "Resources", name);

    public static bool Has(string name) => File.Exists(PathOf(name));

    /// <summary>Returns null and logs an error if the file is missing.</summary>
    public static byte[]? Read(string name)
    {
        try
        {
            return File.ReadAllBytes(PathOf(name));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The program lacks its file '{name}': {failure.Message}");
            return null;
        }
    }

    public static string? ReadText(string name) => Read(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
}
