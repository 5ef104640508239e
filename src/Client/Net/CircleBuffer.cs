namespace ViduvuVered;

/// <summary>A ring buffer for bytes. Its size changes only through <see cref="ReallocBuffer"/>.</summary>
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

    /// <summary>Writes all bytes, or writes none and returns false if they don't fit.</summary>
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

    /// <summary>Returns a copy of the oldest bytes, or null if there are fewer than `bytesCount`.</summary>
    public byte[]? Peek(int bytesCount)
    {
        if (bytesCount < 1 || bytesCount > _writebytesCount)
            return null;
        var held = GetReadContext();
        return bytesCount <= held.Length ? held[..bytesCount].ToArray() : [.. held, .. _bytes.AsSpan(0, bytesCount - held.Length)];
    }

    /// <summary>Like Peek, but also removes the bytes.</summary>
    public byte[]? Read(int bytesCount)
    {
        var bytes = Peek(bytesCount);
        if (bytes != null)
            ReadBytes(bytesCount);
        return bytes;
    }

    public byte[]? ReadAll() => Read(_writebytesCount);

    /// <summary>The contiguous free space after the newest byte. Call <see cref="WriteBytes"/> after filling it.</summary>
    public Span<byte> GetWritableContext() => _bytes.AsSpan(_writeOffset, Math.Min(GetWritableBytesCount(), _bytes.Length - _writeOffset));

    /// <summary>Adds bytes that were put into <see cref="GetWritableContext"/>.</summary>
    public void WriteBytes(int count) => _writebytesCount += count;

    /// <summary>The oldest bytes, as far as they are contiguous.</summary>
    public ReadOnlySpan<byte> GetReadContext() => _bytes.AsSpan(_readOffset, Math.Min(_writebytesCount, _bytes.Length - _readOffset));

    /// <summary>Removes the oldest bytes.</summary>
    public void ReadBytes(int count)
    {
        _readOffset = (_readOffset + count) % _bytes.Length;
        _writebytesCount -= count;
    }

    /// <summary>Enlarges the buffer and keeps its content. Never makes it smaller.</summary>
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
