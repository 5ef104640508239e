using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// A file of rows in the data folder, where the realm's owner writes what he wants. It is read anew when he has changed it.
sealed class OwnersFile<T>(GameServer server, string name)
    where T : class
{
    readonly string path = Path.Combine(server.Options.Data, name);
    DateTime written;

    /// None while the file is missing or cannot be read.
    public T[] Rows { get; private set; } = [];

    /// True when there is something new.
    public bool Refresh()
    {
        var time = File.GetLastWriteTimeUtc(path);
        if (time == written)
            return false;
        written = time;
        Rows = Read();
        return true;
    }

    T[] Read()
    {
        try
        {
            if (!File.Exists(path))
                return [];
            var rows = TableReader.Read<T[]>(File.ReadAllText(path));
            return ReportRewards() ? Array.FindAll(rows, row => RewardsOf(row).All(reward => server.Rewards.Fault(reward) == null)) : rows;
        }
        catch (Exception failure) when (failure is FormatException or IOException)
        {
            Log.Error($"{name}: {failure.Message}");
            return [];
        }
    }

    static GamerCommand[] RewardsOf(T row) => row is IGivesRewards gives ? gives.Rewards : [];

    /// Names the lines with rewards that nobody could be given. True when there are some.
    bool ReportRewards()
    {
        var check = new TablesCheck();
        check.Read(new RowsFile<T>(), name, File.ReadAllBytes(path));
        var faults = check
            .Rewards.Select(use => (use.Place, Fault: server.Rewards.Fault(use.Command)))
            .Where(use => use.Fault != null)
            .ToList();
        foreach (var (place, fault) in faults)
            Log.Error($"{name}, line {place.Line}: {fault}. Nobody gets this one.");
        return faults.Count > 0;
    }
}

interface IGivesRewards
{
    GamerCommand[] Rewards { get; }
}
