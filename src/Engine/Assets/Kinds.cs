namespace Morvex.Engine;

/// Text or bytes as they are: tables, word lists.
public sealed class TextAsset(byte[] bytes)
{
    public byte[] Bytes { get; } = bytes;
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// A sound: the file's bytes (WAV or OGG), whatever ending its path has.
public sealed class AudioClip(string name, byte[] bytes)
{
    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public bool Released { get; internal set; }
}
