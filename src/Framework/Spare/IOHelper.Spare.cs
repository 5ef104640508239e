namespace Brevatis.Framework;

// These stand ready, and nothing calls them.
public static partial class IOHelper
{
    /// Makes the folders on the way to a file, where it can.
    public static void ValidatePath(string dataPath, char separator = '/')
    {
        try
        {
            string path = dataPath.Replace('\\', '/');
            if (path.LastIndexOf('/') is > 0 and var end)
                Directory.CreateDirectory(path[..end].Replace('/', separator));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        { }
    }

    public static void DeleteAllFiles(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
        else if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
    }

    /// Also what is write-protected.
    public static void DeleteDirectory(string target_dir)
    {
        foreach (string file in Directory.EnumerateFiles(target_dir, "*", SearchOption.AllDirectories))
            File.SetAttributes(file, FileAttributes.Normal);
        Directory.Delete(target_dir, recursive: true);
    }

    /// Extensions with their dots.
    public static void DeleteAllFilesByExtensions(string path, List<string> extensions)
    {
        if (File.Exists(path))
        {
            if (extensions.Contains(Path.GetExtension(path)))
                File.Delete(path);
        }
        else if (Directory.Exists(path))
            foreach (string file in Directory.GetFiles(path, "*", SearchOption.AllDirectories))
                DeleteAllFilesByExtensions(file, extensions);
    }
}
