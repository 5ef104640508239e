using System.Globalization;

namespace Morvex;

/// <summary>Measures the game as it is played. Prints one line per measurement: what it is, its value and its limit.</summary>
public sealed partial class Bench(World world, ScriptedDevice device, TextWriter output) : Visitor(world, device)
{
    const double FrameLimit = 16,
        Megabyte = 1 << 20;

    RaylibRenderer Screen => (RaylibRenderer)World.Renderer;

    /// <summary>Memory of the process in MB, without the graphics driver's own library, which differs between machines.</summary>
    static double Megabytes => (Environment.WorkingSet - DriverBytes()) / Megabyte;

    static readonly string[] driver = ["libLLVM", "libgallium", "_dri.so", "libGL", "libglapi", "libz3", "libnvidia"];

    static long DriverBytes()
    {
        if (!OperatingSystem.IsLinux())
            return 0;
        long bytes = 0;
        bool counts = false;
        foreach (string line in File.ReadLines("/proc/self/smaps"))
            if (line.StartsWith("Rss:"))
                bytes += counts ? 1024 * long.Parse(line.AsSpan(4, line.Length - 6), CultureInfo.InvariantCulture) : 0;
            else if (line[0] is >= '0' and <= '9' or >= 'a' and <= 'f')
                counts = Array.Exists(driver, line.Contains);
        return bytes;
    }

    void PrintMemory(string where, double limit)
    {
        Print($"memory {where}", Megabytes, "MB", limit);
        Print($"memory {where}, with the graphics driver's own library", Environment.WorkingSet / Megabyte, "MB");
    }

    /// <summary>The largest shop with as many customers as it holds.</summary>
    [Sample]
    public static void ShopCrowded() => SampleCrowd.Watch(ConfigCache.ShopSourceArray.Length - 1, trades: true, SampleCrowd.Arrival);

    void Print(string what, double value, string unit, double? limit = null)
    {
        string verdict =
            limit == null ? "" : string.Create(CultureInfo.InvariantCulture, $" (limit {limit:0.##}){(value > limit ? " EXCEEDED" : "")}");
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what}: {value:0.##} {unit}").TrimEnd() + verdict);
    }

    static double Share(IReadOnlyCollection<double> values, double share) => values.Order().ElementAt((int)(values.Count * share));
}
