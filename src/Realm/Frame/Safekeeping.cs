using Microsoft.Data.Sqlite;

namespace Morvex.Realm;

/// The saved game was damaged and lies aside now. Play goes on from the copy of that time (UTC), or without one from the beginning.
public sealed record Recovery(DateTime? CopyTime, string SetAside);

/// Keeps a few sound copies of the database, and goes back to the last of them when the database is damaged.
public sealed class Safekeeping(string folder)
{
    /// Of a running realm.
    public static readonly TimeSpan Interval = TimeSpan.FromMinutes(20);

    const int Kept = 5;
    const string Routine = "copy",
        BeforeUpdate = "before-update";

    static readonly string[] endings = ["", "-wal", "-shm"];

    readonly Lock copying = new();

    string Database => Path.Combine(folder, "realm.db");
    DirectoryInfo Shelf => new(Path.Combine(folder, "copies"));

    /// None when the database was sound.
    public Recovery? Recovery { get; private set; }

    public Store Open()
    {
        if (File.Exists(Database) && !IsSound(Database))
            Recover();
        if (!File.Exists(Database))
            Found();
        return new(Database, beforeUpdate: () => Copy(BeforeUpdate));
    }

    /// Made aside: what a full disk leaves of a first start must not pass for a damaged game at the next.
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

    /// On any thread, also while the game writes. A copy that cannot be made is told, and does not end the game.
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
            // A damaged copy must not push a sound one off the shelf.
            if (!IsSound(half))
                throw new InvalidDataException("The database is damaged. Restart the realm, and it goes back to the last sound copy.");
            File.Move(half, Path.Combine(Shelf.FullName, $"{Copies().Select(Number).DefaultIfEmpty().Max() + 1:000000}-{kind}.db"));
            foreach (var old in Copies().Where(copy => copy.Name.EndsWith($"{kind}.db")).Skip(Kept))
                old.Delete();
        }
    }

    /// The newest first.
    IEnumerable<FileInfo> Copies() => Shelf.Exists ? Shelf.GetFiles("*-*.db").OrderByDescending(Number) : [];

    static int Number(FileInfo copy) => int.TryParse(copy.Name.Split('-')[0], out int number) ? number : 0;

    void Recover()
    {
        string aside = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => Path.Combine(folder, $"damaged-{number}.db"))
            .First(path => !File.Exists(path));
        var sound = Copies().FirstOrDefault(copy => IsSound(copy.FullName));
        // Whole and in its place before anything is moved: a full disk must not leave the folder without a game.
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

    /// False only for damage: a file that cannot be reached is another trouble, and is not set aside for it.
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
