using SkiaSharp;

namespace Morvex.Engine;

/// <summary>Pixels in main memory: 4 bytes each, premultiplied, top row first. Created on background threads, uploaded by the renderer.</summary>
public sealed record Picture(int Width, int Height, byte[] Pixels)
{
    const int Largest = 8192;

    /// <summary>Reads PNG, JPEG or WebP. Throws InvalidDataException for anything else. For any thread.</summary>
    public static Picture Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This is no picture.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (info.Width > Largest || info.Height > Largest)
            throw new InvalidDataException($"A picture of {info.Width} x {info.Height} pixels is too large.");
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* at = pixels)
                if (codec.GetPixels(info, (nint)at) is not SKCodecResult.Success and var result)
                    throw new InvalidDataException($"The picture is damaged ({result}).");
        }
        return new(info.Width, info.Height, pixels);
    }

    /// <summary>Returns the picture as a PNG file.</summary>
    public byte[] Encode()
    {
        unsafe
        {
            fixed (byte* at = Pixels)
            {
                using var map = new SKPixmap(new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)at);
                using var file = map.Encode(SKEncodedImageFormat.Png, 100)!;
                return file.ToArray();
            }
        }
    }

    /// <summary>Returns a copy of a part of the picture.</summary>
    public Picture Cut(int x, int y, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (int row = 0; row < height; row++)
            Pixels.AsSpan(((y + row) * Width + x) * 4, width * 4).CopyTo(pixels.AsSpan(row * width * 4));
        return new(width, height, pixels);
    }

    /// <summary>Writes another picture over a part of this one.</summary>
    public void Paste(Picture part, int x, int y)
    {
        for (int row = 0; row < part.Height; row++)
            part.Pixels.AsSpan(row * part.Width * 4, part.Width * 4).CopyTo(Pixels.AsSpan(((y + row) * Width + x) * 4));
    }

    /// <summary>Returns the picture at half its size. Each new pixel is the average of four.</summary>
    public Picture Halve()
    {
        int width = (Width + 1) / 2,
            height = (Height + 1) / 2;
        var pixels = new byte[width * height * 4];
        for (int y = 0, to = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            int top = y * 2 * Width,
                bottom = Math.Min(y * 2 + 1, Height - 1) * Width,
                left = x * 2,
                right = Math.Min(left + 1, Width - 1);
            for (int channel = 0; channel < 4; channel++, to++)
                pixels[to] = (byte)(
                    (
                        Pixels[(top + left) * 4 + channel]
                        + Pixels[(top + right) * 4 + channel]
                        + Pixels[(bottom + left) * 4 + channel]
                        + Pixels[(bottom + right) * 4 + channel]
                        + 2
                    ) / 4
                );
        }
        return new(width, height, pixels);
    }
}
