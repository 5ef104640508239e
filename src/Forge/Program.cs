using System.Diagnostics;
using Brevatis.Framework;
using Morvex.Forge;

// Builds the game's assets from the content folder: `Morvex.Forge CONTENT OUT`. Exits with 0 only if there were no errors.
if (args is not [var content, var output])
{
    Console.Error.WriteLine("Usage: Morvex.Forge CONTENT OUT");
    return 2;
}
using var host = new Host();
using var entered = host.Enter();
var watch = Stopwatch.StartNew();
var builder = new Builder(Path.GetFullPath(content), Path.GetFullPath(output));
bool succeeded = builder.Run();
Console.Error.WriteLine(
    $"Content: {builder.Assets} assets in {builder.Bundles} bundles, {builder.Made} generated, {watch.ElapsedMilliseconds} ms."
);
return succeeded ? 0 : 1;
