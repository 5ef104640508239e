/*
 * Checks that a ring of bytes takes a write whole or refuses it, and keeps the order when it wraps
 * or grows.
 */
namespace Morvex.Tests.Client;

public sealed class CircleBufferTests
{
    [Fact]
    public void BytesKeepTheirOrderAroundTheEndAndInALargerRing()
    {
        var ring = new CircleBuffer(4);
        ring.Write([1, 2, 3]);
        Assert.Equal([1, 2], ring.Read(2));
        Assert.False(ring.Write([4, 5, 6, 7]));
        Assert.True(ring.Write([4, 5, 6]));
        // Bytes 3 and 4 lie at the end and 5 and 6 at the start, so just two can be read in one
        // piece.
        Assert.Equal((0, 2), (ring.GetWritableContext().Length, ring.GetReadContext().Length));
        Assert.Equal([3, 4, 5], ring.Peek(3));
        Assert.Null(ring.Read(5));
        ring.ReallocBuffer(6);
        ring.Write([7]);
        Assert.Equal([3, 4, 5, 6, 7], ring.ReadAll());
        Assert.Null(ring.ReadAll());
    }
}
