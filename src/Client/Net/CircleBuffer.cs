namespace ViduvuVered;

/// Bytes in order, in a ring that keeps its size until it is told another.
public sealed class CircleBuffer(int bufferSize)
{
    byte[] _bytes = new byte[bufferSize];
    int _readOffset,
        _writebytesCount;

    int _writeOffset => (_readOffset + _writebytesCount) % _bytes.Length;

    public bool IsEmpty => _writebytesCount == 0;
    public bool IsFull => _writebytesCount == _bytes.Length;

    public int GetCapacity() => _bytes.Length;

    public int GetBytesCount() => _writebytesCount;

    public int GetWritableBytesCount() => _bytes.Length - _writebytesCount;

    /// All of it or nothing.
    public bool Write(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > GetWritableBytesCount())
            return false;
        var room = GetWritableContext();
        int first = Math.Min(bytes.Length, room.Length);
        bytes[..first].CopyTo(room);
        bytes[first..].CopyTo(_bytes);
        WriteBytes(bytes.Length);
        return true;
    }

    /// A copy of so many of the oldest bytes; none when there are fewer.
    public byte[]? Peek(int bytesCount)
    {
        if (bytesCount < 1 || bytesCount > _writebytesCount)
            return null;
        var held = GetReadContext();
        return bytesCount <= held.Length ? held[..bytesCount].ToArray() : [.. held, .. _bytes.AsSpan(0, bytesCount - held.Length)];
    }

    /// As Peek, and takes them out.
    public byte[]? Read(int bytesCount)
    {
        var bytes = Peek(bytesCount);
        if (bytes != null)
            ReadBytes(bytesCount);
        return bytes;
    }

    public byte[]? ReadAll() => Read(_writebytesCount);

    /// The free room behind the newest byte, as far as it lies in one piece.
    public Span<byte> GetWritableContext() => _bytes.AsSpan(_writeOffset, Math.Min(GetWritableBytesCount(), _bytes.Length - _writeOffset));

    /// So many bytes were put there.
    public void WriteBytes(int count) => _writebytesCount += count;

    /// The oldest bytes, as far as they lie in one piece.
    public ReadOnlySpan<byte> GetReadContext() => _bytes.AsSpan(_readOffset, Math.Min(_writebytesCount, _bytes.Length - _readOffset));

    /// Gives free the oldest bytes.
    public void ReadBytes(int count)
    {
        _readOffset = (_readOffset + count) % _bytes.Length;
        _writebytesCount -= count;
    }

    /// It only grows, and keeps what it holds.
    public void ReallocBuffer(int bufferSize)
    {
        if (bufferSize <= _bytes.Length)
            return;
        var held = ReadAll();
        (_bytes, _readOffset) = (new byte[bufferSize], 0);
        Write(held);
    }

    public void Reset() => _readOffset = _writebytesCount = 0;
}
