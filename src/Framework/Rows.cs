namespace Brevatis.Framework;

/// A row of a design table.
public interface ISource
{
    int SourceID { get; set; }
    string SourceName { get; }
    int SourceVersion { get; set; }
}

/// A value inside a row that also has a text form: its members in order, joined with "$".
public interface ISourceEntity
{
    string Serialize();
    void Deserialize(string data);
}

/// A row of a text table: one text in the three languages of the game.
public abstract class TextSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string EnString { get; set; } = "";
    public string CnString { get; set; } = "";
    public string TwString { get; set; } = "";
    public int SourceVersion { get; set; }
}
