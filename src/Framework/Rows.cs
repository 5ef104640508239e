namespace Brevatis.Framework;

/// <summary>A row of a design table.</summary>
public interface ISource
{
    int SourceID { get; set; }
    string SourceName { get; }
    int SourceVersion { get; set; }
}

/// <summary>A value inside a row that also has a text form: its members in order, joined with "$".</summary>
public interface ISourceEntity
{
    string Serialize();
    void Deserialize(string data);
}

/// <summary>A row of a text table: one text in the three languages of the game.</summary>
public abstract class TextSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string EnString { get; set; } = "";
    public string CnString { get; set; } = "";
    public string TwString { get; set; } = "";
    public int SourceVersion { get; set; }
}
