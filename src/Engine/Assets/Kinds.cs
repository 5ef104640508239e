namespace Morvex.Engine;

/// <summary>Text or bytes as they are: tables, word lists.</summary>
public sealed class TextAsset(byte[] bytes)
{
    public byte[] Bytes { get; } = bytes;
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>Assets that belong together.</summary>
public sealed class ObjectContainer
{
    public object[] container = [];
}

/// <summary>Texts that belong together.</summary>
public sealed class StringHolder
{
    public string[] content = [];
}

/// <summary>A sound: the file's bytes (WAV or OGG), whatever ending its path has. Throws InvalidDataException for anything else.</summary>
public sealed class AudioClip(string name, byte[] bytes)
{
    /// <summary>".wav" or ".ogg", by the first bytes.</summary>
    public string Kind { get; } =
        bytes.AsSpan().StartsWith("RIFF"u8) ? ".wav"
        : bytes.AsSpan().StartsWith("OggS"u8) ? ".ogg"
        : throw new InvalidDataException("This is no sound.");

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public bool Released { get; internal set; }
}
