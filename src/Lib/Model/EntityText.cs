namespace Morvex.Lib;

/// <summary>Splits the text form of a nested row at each "$". Missing or unreadable numbers read as 0.</summary>
public readonly struct EntityText(string data)
{
    readonly string[] pieces = data.Split('$');

    public string Text(int index) => index < pieces.Length ? pieces[index] : "";

    public int Int(int index) => int.TryParse(Text(index), out int value) ? value : 0;
}
