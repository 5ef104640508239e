namespace Morvex.Lib;

/// The pieces of a nested row's text form. A missing or unreadable number is 0.
public readonly struct EntityText(string data)
{
    readonly string[] pieces = data.Split('$');

    public string Text(int index) => index < pieces.Length ? pieces[index] : "";

    public int Int(int index) => int.TryParse(Text(index), out int value) ? value : 0;
}
