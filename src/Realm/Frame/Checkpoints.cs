using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

/// Moves what was committed from the database's journal into its file, on a worker.
/// That waits for the disk, and left to SQLite it would happen inside some player's request, with all others behind him.
sealed class Checkpoints(string path) : IDisposable
{
    /// Pages of the journal at which SQLite steps in. It finds only the last moments left to do, and then begins the journal anew.
    public const int LongestJournal = 20_000;

    const int WritesBetween = 100;

    readonly Lock working = new();
    SqliteConnection? connection;
    bool ended;
    int writes;

    public void CountWrites(int rows)
    {
        if ((writes += rows) < WritesBetween)
            return;
        writes = 0;
        _ = Task.Run(Make);
    }

    void Make()
    {
        if (!working.TryEnter())
            return;
        try
        {
            if (ended)
                return;
            using var command = (connection ??= Store.Connect(path)).CreateCommand();
            command.CommandText = "pragma wal_checkpoint(passive)";
            command.ExecuteNonQuery();
        }
        catch (SqliteException) { } // the journal keeps it all; a disk that stays full is told by the next commit
        finally
        {
            working.Exit();
        }
    }

    public void Dispose()
    {
        lock (working)
        {
            ended = true;
            connection?.Dispose();
        }
    }
}
