using System.Diagnostics;
using Brevatis.Framework;
using Morvex.Forge;

// Builds the game's assets from the content folder: `Morvex.Forge CONTENT OUT`. Exits with 0 only if there were no errors.
if (args is not [var content, var output])
{
    Console.Error.WriteLine("Use: Morvex.Forge CONTENT OUT");
    return 2;
}
using var host = new Host();
using var entered = host.Enter();
var watch = Stopwatch.StartNew();
var shop = new Builder(Path.GetFullPath(content), Path.GetFullPath(output));
bool sound = shop.Run();
Console.Error.WriteLine($"Content: {shop.Assets} assets in {shop.Bundles} bundles, {shop.Made} made anew, {watch.ElapsedMilliseconds} ms.");
return sound ? 0 : 1;
