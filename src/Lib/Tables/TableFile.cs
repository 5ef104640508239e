namespace Morvex.Lib;

/// <summary>Thrown if a design table can't be read. The message names the file and where in it the problem is.</summary>
public sealed class TableException(string file, string problem, Exception? cause = null) : Exception($"Table {file}: {problem}", cause);

/// <summary>One file of the design tables.</summary>
public abstract class TableFile(string name, Type row, bool isArray)
{
    public string Name => name;
    public Type Row => row;

    /// <summary>True if the file contains an array of rows, false if it contains one object.</summary>
    public bool IsArray => isArray;

    public abstract void Read(string json, TableSet into, string build);

    protected T Parse<T>(string json)
        where T : class
    {
        try
        {
            return TableReader.Read<T>(json);
        }
        catch (FormatException failure)
        {
            throw new TableException(name, failure.Message, failure);
        }
    }
}

/// <summary>A table that is one object.</summary>
public sealed class TableFile<T>(string? name = null) : TableFile(name ?? typeof(T).Name, typeof(T), false)
    where T : class
{
    /// <summary>Removes what this build must not show.</summary>
    public Action<T, string>? Trim { get; init; }

    public override void Read(string json, TableSet into, string build)
    {
        var table = Parse<T>(json);
        Trim?.Invoke(table, build);
        into.Put(table);
    }
}

/// <summary>A table that is an array of rows. Offers for other builds are left out.</summary>
public sealed class RowsFile<T>(string? name = null) : TableFile(name ?? typeof(T).Name, typeof(T), true)
    where T : class
{
    public Func<T, bool>? Keep { get; init; }

    public override void Read(string json, TableSet into, string build)
    {
        var rows = Parse<T[]>(json);
        if (Keep != null)
            rows = Array.FindAll(rows, row => Keep(row));
        if (typeof(T).IsAssignableTo(typeof(IBuildRow)))
            rows = Array.FindAll(rows, row => Tables.IsOfBuild((IBuildRow)row, build));
        into.Put(rows);
    }
}
