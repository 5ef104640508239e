namespace ViduvuVered;

/// Bytes in order, in a ring of fixed size.
public sealed class CircleBuffer(int bufferSize)
{
    readonly byte[] _bytes = new byte[bufferSize];
    int _readOffset,
        _writebytesCount;

    public int GetBytesCount() => _writebytesCount;

    public int GetWritableBytesCount() => _bytes.Length - _writebytesCount;

    /// All of it or nothing.
    public bool Write(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > GetWritableBytesCount())
            return false;
        int at = (_readOffset + _writebytesCount) % _bytes.Length;
        int first = Math.Min(bytes.Length, _bytes.Length - at);
        bytes[..first].CopyTo(_bytes.AsSpan(at));
        bytes[first..].CopyTo(_bytes);
        _writebytesCount += bytes.Length;
        return true;
    }

    /// The oldest bytes, as far as they lie in one piece.
    public ReadOnlySpan<byte> GetReadContext() => _bytes.AsSpan(_readOffset, Math.Min(_writebytesCount, _bytes.Length - _readOffset));

    /// Gives free the oldest bytes.
    public void ReadBytes(int count)
    {
        _readOffset = (_readOffset + count) % _bytes.Length;
        _writebytesCount -= count;
    }

    public void Reset() => _readOffset = _writebytesCount = 0;
}
