using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

/// <summary>
/// The saved game was damaged and has been moved to SetAside. Play continues from the copy made at CopyTime (UTC), or from the beginning if that is null.
/// </summary>
public sealed record Recovery(DateTime? CopyTime, string SetAside);

/// <summary>Keeps a few sound copies of the database, and goes back to the last of them when the database is damaged.</summary>
public sealed class Safekeeping(string folder)
{
    /// <summary>Time between copies while the realm runs.</summary>
    public static readonly TimeSpan Interval = TimeSpan.FromMinutes(20);

    const int Kept = 5;
    const string Routine = "copy",
        BeforeUpdate = "before-update";

    static readonly string[] endings = ["", "-wal", "-shm"];

    readonly Lock copying = new();

    string Database => Path.Combine(folder, "realm.db");
    DirectoryInfo Shelf => new(Path.Combine(folder, "copies"));

    /// <summary>Null if the database wasn't damaged.</summary>
    public Recovery? Recovery { get; private set; }

    public Store Open()
    {
        if (File.Exists(Database) && !IsSound(Database))
            Recover();
        if (!File.Exists(Database))
            Found();
        Hide(Database);
        return new(Database, beforeUpdate: () => Copy(BeforeUpdate));
    }

    /// <summary>Lets only the host read a database, even if its folder is open to other users of the machine.</summary>
    static void Hide(string database)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(database, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Some disks have no permissions, and the file may belong to somebody else.
        }
    }

    /// <summary>
    /// Creates the database under another name first. If the disk is full at the first start, what is left must not look like a damaged game at the next.
    /// </summary>
    void Found()
    {
        string fresh = Database + ".new";
        foreach (string ending in endings)
        {
            File.Delete(fresh + ending);
            File.Delete(Database + ending);
        }
        new Store(fresh).Dispose();
        if (File.Exists(fresh + "-wal"))
            throw new IOException("The new database could not be written.");
        File.Move(fresh, Database);
    }

    /// <summary>Makes a copy, on any thread and even while the game writes. A failure is logged and doesn't end the game.</summary>
    public void Copy() => Log.Guard(() => Copy(Routine));

    void Copy(string kind)
    {
        lock (copying)
        {
            Shelf.Create();
            string half = Path.Combine(Shelf.FullName, "half");
            File.Delete(half);
            using (var connection = Store.Connect(Database))
                Ask(connection, "vacuum into $1", half);
            Hide(half);
            // A damaged copy must not replace a sound one.
            if (!IsSound(half))
                throw new InvalidDataException("The database is damaged. Restart the realm, and it goes back to the last sound copy.");
            File.Move(half, Path.Combine(Shelf.FullName, $"{Copies().Select(Number).DefaultIfEmpty().Max() + 1:000000}-{kind}.db"));
            foreach (var old in Copies().Where(copy => copy.Name.EndsWith($"{kind}.db")).Skip(Kept))
                old.Delete();
        }
    }

    /// <summary>All copies of the database, the newest first.</summary>
    IEnumerable<FileInfo> Copies() => Shelf.Exists ? Shelf.GetFiles("*-*.db").OrderByDescending(Number) : [];

    static int Number(FileInfo copy) => int.TryParse(copy.Name.Split('-')[0], out int number) ? number : 0;

    void Recover()
    {
        string aside = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => Path.Combine(folder, $"damaged-{number}.db"))
            .First(path => !File.Exists(path));
        var sound = Copies().FirstOrDefault(copy => IsSound(copy.FullName));
        // Copied completely before anything is moved, so that a full disk can't leave the folder without a game.
        var spare = sound?.CopyTo(Database + ".new", overwrite: true);
        foreach (string ending in endings.Where(ending => File.Exists(Database + ending)))
            File.Move(Database + ending, aside + ending);
        spare?.MoveTo(Database);
        Recovery = new(sound?.LastWriteTimeUtc, aside);
        Log.Warning(
            $"The database was damaged and has been moved to {aside}. "
                + (sound == null ? "There is no sound copy: the realm starts anew." : $"The realm continues from the copy {sound.Name}.")
        );
    }

    /// <summary>False only if the file is damaged. If it can't be opened, this throws, and the file isn't set aside.</summary>
    static bool IsSound(string path)
    {
        const int Error = 1,
            Corrupt = 11,
            NotADatabase = 26;
        if (new FileInfo(path).Length == 0)
            return false;
        try
        {
            using var connection = Store.Connect(path);
            if (Ask(connection, "pragma quick_check(1)") is not "ok")
                return false;
            bool hasSums = Ask(connection, "select 1 from pragma_table_info('records') where name = 'sum'") != null;
            return !hasSums || Ask(connection, "select 1 from records where sum is not checksum(data) limit 1") == null;
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is Error or Corrupt or NotADatabase)
        {
            return false;
        }
    }

    static object? Ask(SqliteConnection connection, string sql, string? value = null)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        if (value != null)
            command.Parameters.AddWithValue("$1", value);
        return command.ExecuteScalar();
    }
}
