using SharpCompress.Compressors.LZMA;

namespace Brevatis.Framework;

/// <summary>
/// Reads and writes "LZMA alone" files: 5 bytes of encoder properties, 8 bytes of uncompressed length, then the stream. The
/// progress callback gets the bytes read and the bytes written.
/// </summary>
public static class FileLZMAHelper
{
    const int PropertyBytes = 5;

    public static void CompressFileLZMA(string inFile, string outFile, Action<long, long>? progress = null) =>
        Rewrite(inFile, outFile, (input, output) =>
        {
            output.Position = PropertyBytes + sizeof(long);
            byte[] properties;
            using (var coder = LzmaStream.Create(new LzmaEncoderProperties(), false, output))
            {
                properties = coder.Properties;
                Copy(input, coder, input.Length, () => progress?.Invoke(input.Position, output.Position));
            }
            output.Position = 0;
            using var header = new BinaryWriter(output);
            header.Write(properties);
            header.Write(input.Length);
        });

    public static void DecompressFileLZMA(string inFile, string outFile, Action<long, long>? progress = null) =>
        Rewrite(inFile, outFile, (input, output) =>
        {
            using var header = new BinaryReader(input);
            var (properties, length) = (header.ReadBytes(PropertyBytes), header.ReadInt64());
            if (length < 0)
                throw new InvalidDataException("The file does not tell its length");
            using var coder = LzmaStream.Create(properties, input, input.Length - input.Position, length);
            Copy(coder, output, length, () => progress?.Invoke(input.Position, output.Position));
        });

    /// <summary>Replaces outFile only once the new file is complete.</summary>
    static void Rewrite(string inFile, string outFile, Action<FileStream, FileStream> work)
    {
        string half = outFile + ".new";
        try
        {
            using (
                FileStream input = File.OpenRead(inFile),
                    output = File.Create(half)
            )
                work(input, output);
            File.Move(half, outFile, overwrite: true);
        }
        finally
        {
            File.Delete(half);
        }
    }

    /// <summary>Copies in chunks, so that a false length can't exhaust the memory.</summary>
    static void Copy(Stream from, Stream to, long length, Action step)
    {
        var buffer = new byte[64 << 10];
        for (int count; length > 0; length -= count)
        {
            from.ReadExactly(buffer, 0, count = (int)Math.Min(length, buffer.Length));
            to.Write(buffer, 0, count);
            step();
        }
    }
}
