using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class GameServer
{
    /// The rows of a file that the realm's owner keeps in the data folder. None when it is missing or faulty.
    public T[] ReadOwnersFile<T>(string name)
    {
        string path = Path.Combine(Options.Data, name);
        try
        {
            return File.Exists(path) ? TableReader.Read<T[]>(File.ReadAllText(path)) : [];
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Error($"{name}: {failure.Message}");
            return [];
        }
    }
}
