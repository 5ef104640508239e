using System.Reflection;

namespace Brevatis.Framework;

public static partial class IOHelper
{
    /// <summary>Returns a file embedded in the program or in the given library, or null if there is none.</summary>
    public static byte[]? GetResource(string name, Assembly? library = null)
    {
        using var stream = (library ?? Assembly.GetEntryAssembly())?.GetManifestResourceStream(name);
        if (stream == null)
            return null;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
