using System.Reflection;

namespace Brevatis.Framework;

public static partial class IOHelper
{
    /// A file built into the program, or into one of its libraries.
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
