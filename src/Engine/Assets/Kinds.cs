namespace Morvex.Engine;

/// Text or bytes as they are: tables, word lists.
public sealed class TextAsset(byte[] bytes)
{
    public byte[] Bytes { get; } = bytes;
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// Assets that belong together.
public sealed class ObjectContainer
{
    public object[] container = [];
}

/// Texts that belong together.
public sealed class StringHolder
{
    public string[] content = [];
}

/// A sound: the file's bytes (WAV or OGG), whatever ending its path has. Throws InvalidDataException for anything else.
public sealed class AudioClip(string name, byte[] bytes)
{
    /// ".wav" or ".ogg", by the first bytes.
    public string Kind { get; } =
        bytes.AsSpan().StartsWith("RIFF"u8) ? ".wav"
        : bytes.AsSpan().StartsWith("OggS"u8) ? ".ogg"
        : throw new InvalidDataException("This is no sound.");

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public bool Released { get; internal set; }
}
