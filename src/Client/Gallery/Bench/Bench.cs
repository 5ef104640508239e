using System.Globalization;

namespace Morvex;

/// Measures the game as it is played and prints a line a measure: what, how much, and what it should be at most.
public sealed partial class Bench(World world, ScriptedDevice device, TextWriter output) : Visitor(world, device)
{
    const double FrameBar = 16,
        Megabyte = 1 << 20;

    RaylibRenderer Screen => (RaylibRenderer)World.Renderer;

    static double Megabytes => Environment.WorkingSet / Megabyte;

    /// The largest shop with as many customers as it holds.
    [Sample]
    public static void ShopCrowded() => SampleCrowd.Watch(ConfigCache.ShopSourceArray.Length - 1, trades: true, SampleCrowd.Arrival);

    void Print(string what, double value, string unit, double? bar = null)
    {
        string verdict =
            bar == null ? "" : string.Create(CultureInfo.InvariantCulture, $" (bar {bar:0.##}){(value > bar ? " MISSED" : "")}");
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what}: {value:0.##} {unit}").TrimEnd() + verdict);
    }

    static double Share(IReadOnlyCollection<double> values, double share) => values.Order().ElementAt((int)(values.Count * share));
}
