/*
 * Unrelated static helpers that keep no state: bit operations on enums, an ordinal sort, and work
 * with files, folders and embedded resources. The enum methods turn both values into ints through
 * Bits and convert the result back. The delete methods do nothing for a path that doesn't exist,
 * except DeleteDirectory, which throws.
 */
using System.Reflection;

namespace Brevatis.Framework;

public static class EnumerationHelper
{
    /// <summary>
    /// One shared bit is enough: 3 and 6 share 2, so the result is true. A value of 0 gives false.
    /// </summary>
    public static bool Has<T>(T type, T value)
        where T : struct, Enum => (Bits(type) & Bits(value)) != 0;

    public static T Add<T>(T type, T value)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), Bits(type) | Bits(value));

    public static T Remove<T>(T type, T value)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), Bits(type) & ~Bits(value));

    /// <summary>
    /// An enum value beyond the range of int, such as a uint flag of 0x80000000, throws an
    /// OverflowException here.
    /// </summary>
    static int Bits<T>(T value)
        where T : struct, Enum => Convert.ToInt32(value);
}

public static class ValidateHelper
{
    public static bool Validate(Func<bool> test) => test();
}

public static class AlgorithmHelper
{
    /// Sorts in place, by character codes.
    public static string[] BubbleSortASC(string[] r)
    {
        // Ordinal order puts "Z" before "a", whatever the machine's culture.
        Array.Sort(r, StringComparer.Ordinal);
        return r;
    }
}

public static class IOHelper
{
    /// Makes the folders on the way to a file, where it can.
    public static void ValidatePath(string dataPath, char separator = '/')
    {
        try
        {
            string path = dataPath.Replace('\\', '/');
            // Without a folder before the last slash there is nothing to make. "a\b\c.txt" makes
            // a/b, and "a/b/" makes a/b too.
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
        // Windows refuses to delete read-only files, so their attributes have to be cleared before
        // the folder goes.
        foreach (string file in Directory.EnumerateFiles(target_dir, "*", SearchOption.AllDirectories))
            File.SetAttributes(file, FileAttributes.Normal);
        Directory.Delete(target_dir, recursive: true);
    }

    /// Extensions with their dots.
    public static void DeleteAllFilesByExtensions(string path, List<string> extensions)
    {
        if (File.Exists(path))
        {
            // The comparison is case-sensitive: ".txt" leaves "a.TXT" alone. Files found in a
            // folder come back here through the recursive call; the folders themselves stay.
            if (extensions.Contains(Path.GetExtension(path)))
                File.Delete(path);
        }
        else if (Directory.Exists(path))
            foreach (string file in Directory.GetFiles(path, "*", SearchOption.AllDirectories))
                DeleteAllFilesByExtensions(file, extensions);
    }

    /// A file built into the program, or into one of its libraries.
    public static byte[]? GetResource(string name, Assembly? library = null)
    {
        using var stream = (library ?? Assembly.GetEntryAssembly())?.GetManifestResourceStream(name);
        if (stream == null)
            return null;
        var bytes = new byte[stream.Length];
        // A single Read may return fewer bytes than asked for; ReadExactly fills the array or
        // throws.
        stream.ReadExactly(bytes);
        return bytes;
    }
}
