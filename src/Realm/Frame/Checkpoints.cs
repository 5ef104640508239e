using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

/// <summary>
/// Moves committed changes from the database's journal into its file, on a background thread. This waits for the disk; left to SQLite, it would happen inside a
/// player's request and hold up everybody else's.
/// </summary>
sealed class Checkpoints(string path) : IDisposable
{
    /// <summary>
    /// Journal length, in pages, at which SQLite makes a checkpoint itself. That is quick, because the background thread has already moved most of the changes.
    /// </summary>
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
        catch (SqliteException) { } // nothing is lost, it is all in the journal; if the disk stays full, the next commit reports it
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
