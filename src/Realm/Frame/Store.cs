using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

public sealed class NewerDataException(long version, int known)
    : Exception($"This data needs a newer version of the game: it has version {version}, and this realm reads up to {known}.");

/// <summary>The database. Only the game thread uses it.</summary>
public sealed class Store : IDisposable
{
    /// <summary>The migrations, each from one version to the next. Never change one that players may have run: add another.</summary>
    static readonly Action<Store>[] steps =
    [
        store =>
            store.Run(
                """
                create table settings (name text primary key, value text not null) without rowid;
                create table accounts (
                    id integer primary key autoincrement, name text not null unique collate nocase, password text not null,
                    created integer not null, forbidden integer not null default 0, token blob, token_end integer not null default 0);
                create table records (owner integer not null, name text not null, data blob not null, primary key (owner, name));
                """
            ),
        // The first hour was redesigned. Lists the players from before for CatchUp.
        store => store.Run("create table behind as select owner from records where name = 'detail'"),
        store => store.Run("alter table records add column sum integer; update records set sum = checksum(data);"),
        // The main tasks and the levels of the whole game were redesigned.
        store => store.Run("delete from behind; insert into behind select owner from records where name = 'detail';"),
        // Buildings give more, and some recipes need a better bench. From here on, the version tells CatchUp what each player lacks.
        store =>
            store.Run(
                """
                alter table behind add column version integer not null default 4;
                insert into behind select owner, 5 from records where name = 'detail';
                """
            ),
        // Names had been stored in lower case.
        store => store.Run("insert into behind values (0, 6)"),
        // The realm had not stored the latest time that it had shown.
        store => store.Run("insert into behind select owner, 7 from records where name = 'detail'"),
    ];

    readonly SqliteConnection connection;
    readonly Checkpoints checkpoints;
    readonly Dictionary<string, SqliteCommand> commands = [];
    bool waiting;

    /// <summary>Raised when a statement fails, before the caller gets the exception.</summary>
    public event Action<SqliteException>? Failed;

    public Store(string path, Action? beforeUpdate = null)
    {
        (connection, checkpoints) = (Connect(path), new(path));
        // Every commit reaches the operating system, so a killed realm loses nothing. Only a power cut can lose the last moments, and never leaves half a
        // transaction.
        Run($"pragma journal_mode = wal; pragma synchronous = normal; pragma wal_autocheckpoint = {Checkpoints.LongestJournal};");
        long version = Value<long>("pragma user_version");
        if (version > steps.Length)
            throw new NewerDataException(version, steps.Length);
        if (version > 0 && version < steps.Length)
            beforeUpdate?.Invoke();
        for (; version < steps.Length; version++)
        {
            Begin();
            steps[version](this);
            Run($"pragma user_version = {version + 1}");
            Commit();
        }
    }

    public static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.CreateFunction<byte[], long>("checksum", Checksum);
        connection.Open();
        return connection;
    }

    /// <summary>Checksum of a record's data, because SQLite finds damage to its own structure, but none inside a value.</summary>
    public static long Checksum(byte[] data)
    {
        uint sum = (uint)data.Length;
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(data))
            sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in data.AsSpan(data.Length & ~7))
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    /// <summary>Starts a transaction, but sends it to SQLite only with the first statement that writes, because most requests have none.</summary>
    public void Begin() => waiting = true;

    public void Commit()
    {
        if (!waiting)
            Run("commit");
        waiting = false;
    }

    /// <summary>Call after each commit, with the number of records written.</summary>
    public void Wrote(int records) => checkpoints.CountWrites(records);

    public void Rollback()
    {
        // A transaction that failed badly has already ended itself.
        try
        {
            if (!waiting)
                Run("rollback");
        }
        catch (SqliteException) { }
        waiting = false;
    }

    public int Run(string sql, params ReadOnlySpan<object> values) =>
        Execute(Prepare(sql, values), static command => command.ExecuteNonQuery());

    /// <summary>The first column of the first row, or default.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object> values) =>
        Execute(Prepare(sql, values), static command => command.ExecuteScalar()) is T value ? value : default;

    T Execute<T>(SqliteCommand command, Func<SqliteCommand, T> way)
    {
        try
        {
            return way(command);
        }
        catch (SqliteException failure)
        {
            Failed?.Invoke(failure);
            throw;
        }
    }

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (waiting && !sql.StartsWith("select", StringComparison.Ordinal))
        {
            waiting = false;
            Run("begin");
        }
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            commands[sql] = command;
        }
        command.Parameters.Clear();
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    public void Dispose()
    {
        checkpoints.Dispose();
        foreach (var command in commands.Values)
            command.Dispose();
        connection.Dispose();
    }
}
