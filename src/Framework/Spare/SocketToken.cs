using System.Buffers.Binary;
using System.Net.Sockets;

namespace Brevatis.Framework;

/// One connection of a <see cref="SocketClient"/>. It cuts what arrives into frames, whose length counts its own four bytes.
public sealed class SocketToken(string uniqueID, Socket socket, int bufferSize) : IDisposable
{
    const int _headerLength = sizeof(int);

    /// Of whoever made it: the socket's threads have none of their own.
    readonly Func<DateTime> now = SystemClock.Reader;
    readonly byte[] _buffer = new byte[bufferSize];
    int bufferStart,
        bufferEnd;
    byte[]? _data;

    public Guid UniqueID { get; } = uniqueID == "" ? Guid.NewGuid() : Guid.Parse(uniqueID);
    public Socket Connection => socket;
    public DateTime LastKeepAliveTime { get; set; }

    /// Until then the first bytes are taken for a greeting, and dropped.
    public bool HasClientInitialized { get; set; }

    public int ReceivePoolIndex { get; set; } = -1;
    public int SendPoolIndex { get; set; } = -1;
    public int ReceiveOffset { get; set; }
    public int SendOffset { get; set; }
    public byte[]? ReceiveBuffer { get; set; }
    public byte[]? SendBuffer { get; set; }
    public string? Note { get; set; }

    /// How many more bytes it can take.
    public int Room => bufferSize - bufferEnd;

    /// Takes them from this token's slot of the pool. Bytes that do not fit fail: without them no later frame would be right.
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

    /// True when a whole frame was cut.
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

    /// None when no frame is whole.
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
