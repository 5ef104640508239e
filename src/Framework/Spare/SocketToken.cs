using System.Buffers.Binary;
using System.Net.Sockets;

namespace Brevatis.Framework;

/// <summary>One connection of a <see cref="SocketClient"/>. Splits the received bytes into frames, whose length includes its own four bytes.</summary>
public sealed class SocketToken(string uniqueID, Socket socket, int bufferSize) : IDisposable
{
    const int _headerLength = sizeof(int);

    /// <summary>The creator's clock, because the socket's threads have no host.</summary>
    readonly Func<DateTime> now = SystemClock.Reader;
    readonly byte[] _buffer = new byte[bufferSize];
    int bufferStart,
        bufferEnd;
    byte[]? _data;

    public Guid UniqueID { get; } = uniqueID == "" ? Guid.NewGuid() : Guid.Parse(uniqueID);
    public Socket Connection => socket;
    public DateTime LastKeepAliveTime { get; set; }

    /// <summary>While false, the first bytes received are dropped as a greeting.</summary>
    public bool HasClientInitialized { get; set; }

    public int ReceivePoolIndex { get; set; } = -1;
    public int SendPoolIndex { get; set; } = -1;
    public int ReceiveOffset { get; set; }
    public int SendOffset { get; set; }
    public byte[]? ReceiveBuffer { get; set; }
    public byte[]? SendBuffer { get; set; }
    public string? Note { get; set; }

    /// <summary>Free space in the buffer, in bytes.</summary>
    public int Room => bufferSize - bufferEnd;

    /// <summary>
    /// Copies received bytes from this token's slot in the pool. Throws if they don't fit, because losing them would corrupt all later frames.
    /// </summary>
    public void PushData(byte[] data, int count)
    {
        if (count > Room)
            throw new InvalidDataException("More has arrived than the buffer holds");
        data.AsSpan(Math.Max(0, ReceivePoolIndex) * bufferSize, count).CopyTo(_buffer.AsSpan(bufferEnd));
        bufferEnd += count;
        LastKeepAliveTime = now();
        if (_data == null)
            ProcessData();
    }

    /// <summary>Extracts the next frame. Returns false if it isn't complete yet.</summary>
    public bool ProcessData()
    {
        var unread = _buffer.AsSpan(bufferStart..bufferEnd);
        if (unread.Length < _headerLength)
            return false;
        int length = BinaryPrimitives.ReadInt32LittleEndian(unread);
        if (length < _headerLength || length > bufferSize)
            throw new InvalidDataException($"No frame has {length} bytes");
        if (length > unread.Length)
            return false;
        _data = unread[..length].ToArray();
        bufferStart += length;
        return true;
    }

    /// <summary>Returns the next complete frame, or null.</summary>
    public byte[]? NextData()
    {
        if (_data == null && !ProcessData())
        {
            _buffer.AsSpan(bufferStart..bufferEnd).CopyTo(_buffer);
            (bufferStart, bufferEnd) = (0, bufferEnd - bufferStart);
            _buffer.AsSpan(bufferEnd).Clear();
        }
        return Interlocked.Exchange(ref _data, null);
    }

    public bool IsTimeout(int seconds) => LastKeepAliveTime.AddSeconds(seconds) < now();

    public void Dispose()
    {
        try
        {
            if (socket.Connected)
                socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException) { }
        socket.Dispose();
    }
}
