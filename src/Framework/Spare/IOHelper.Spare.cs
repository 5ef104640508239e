namespace Brevatis.Framework;

// More helpers for files and folders. The game doesn't use them yet.
public static partial class IOHelper
{
    /// <summary>Creates the folders above a file, ignoring errors.</summary>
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

    /// <summary>Deletes a folder and everything in it, including read-only files.</summary>
    public static void DeleteDirectory(string target_dir)
    {
        foreach (string file in Directory.EnumerateFiles(target_dir, "*", SearchOption.AllDirectories))
            File.SetAttributes(file, FileAttributes.Normal);
        Directory.Delete(target_dir, recursive: true);
    }

    /// <summary>Deletes a file, or all files in and below a folder, with one of these extensions, such as ".txt".</summary>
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
