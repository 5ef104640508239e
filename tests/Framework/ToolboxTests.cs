using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using ProtoBuf;

namespace Morvex.Tests.Framework;

/// <summary>What the framework offers to tools: row caches, spreadsheet lines, ciphers, and a plain TCP client.</summary>
public sealed class ToolboxTests : IDisposable
{
    readonly Host host = TestHost.Make();

    public void Dispose() => host.Dispose();

    [ProtoContract]
    public sealed class Row : ISource
    {
        [ProtoMember(1)]
        public int SourceID { get; set; }

        [ProtoMember(2)]
        public string SourceName { get; set; } = null!;

        [ProtoMember(3)]
        public List<int> Numbers { get; set; } = [];

        [ProtoMember(4)]
        public List<string> Texts { get; set; } = [];

        [ProtoMember(5), SourceField(SerializeType = SerializeType.ISourceEntity)]
        public GameEffect? Effect { get; set; }

        [ProtoMember(6), SourceField(SerializeType = SerializeType.ISourceEntityList, Type = typeof(TagText))]
        public List<TagText> Tags { get; set; } = [];

        [ProtoMember(7), SourceField(SerializeType = SerializeType.ISourceBytes, Type = typeof(DateTime))]
        public DateTime When { get; set; }

        [ProtoMember(8)]
        public bool Flag { get; set; }

        [ProtoMember(9)]
        public LanguageType Language { get; set; }

        [ProtoMember(10)]
        public long Much { get; set; }
        public int SourceVersion { get; set; }
    }

    static Row Named(int id, string name) => new() { SourceID = id, SourceName = name };

    [Fact]
    public void RowsAreFoundByTheNamesThatTheyHaveNow()
    {
        using var entered = host.Enter();
        Row[] rows = [Named(3, "twin"), Named(7, "twin"), Named(5, "old")];
        SourceCache<Row>.InitializeSourceTable(rows.ToDictionary(row => row.SourceID), byName: true);
        SimpleSourceCache<Row>.Set(rows);
        Assert.Equal(
            (3, 7),
            (SourceCache<Row>.GetSourceByNameKey("twin")!.SourceID, SimpleSourceCache<Row>.GetSourceByNameKey("twin")!.SourceID)
        );
        Assert.Equal(8, SourceCache<Row>.AddSource().SourceID);
        SourceCache<Row>.UpdateSource(Named(5, "new"));
        SourceCache<Row>.UpdateSource(Named(99, "stranger"));
        SourceCache<Row>.DeleteSource(7);
        Assert.Equal([3, 8, 5], SourceCache<Row>.GetSourceList().Select(row => row.SourceID));
        Assert.Equal([3, null, 5], new[] { "twin", "old", "new" }.Select(name => SourceCache<Row>.GetSourceByNameKey(name)?.SourceID));
        Assert.Equal([5, 3], SourceCache<Row>.GetSourceList([5, 99, 3]).Select(row => row.SourceID));
        Assert.Null(SourceCache<Row>.GetSourceByIndex(-1));
    }

    [Fact]
    public void APackWithoutVariablesLeavesThoseOfTheOneBefore()
    {
        using var entered = host.Enter();
        var data = SerializationHelper.Serialize(new List<KeyValueString> { new("Open", true) });
        SourcePackCache.Initialize(
            SerializationHelper.DeepClone(new SourcePack { SourceList = [new() { Type = "GlobalVar", Data = data }] })
        );
        SourcePackCache.Initialize(new() { VersionOrder = 4 });
        Assert.Equal((4, "True"), (SourcePackCache.GetVersion(), SourcePackCache.GetGlobalVar()![0].Value));
    }

    [Fact]
    public void ARowComesBackFromItsLineAndABadCellIsNamed()
    {
        var row = new Row
        {
            SourceID = 1,
            SourceName = "a",
            Numbers = [1, 2],
            Texts = ["a", "", "b"],
            Tags = [new() { Tag = "en", Text = "2^3" }],
            When = new(2030, 3, 4),
            Flag = true,
            Language = LanguageType.zhTW,
            Much = 1L << 40,
        };
        var grid = SerializationHelper.SerializeSource([row, row]);
        Assert.Equal([1, "a", "1,2", "a_x00D__x00D_b", null, "en^2^3"], grid[0].Take(6));
        row.Effect = new()
        {
            Group = 1,
            Order = 2,
            EffectID = 30,
            EffectValues = ["a", "b"],
        };
        Assert.Equal(SerializationHelper.Serialize(row), SerializationHelper.Serialize(SerializationHelper.DeepCloneSource(row)));
        grid[1][2] = "1,,2";
        Assert.StartsWith(
            "Line 2, column Numbers",
            Assert.Throws<FormatException>(() => SerializationHelper.DeserializeSource<Row>(grid)).Message
        );
    }

    [Fact]
    public void DigestsAreThePublishedOnes()
    {
        Assert.Equal(
            ("D41D8CD98F00B204E9800998ECF8427E", "8F00B204E9800998"),
            (EncryptHelper.MD5Text("", true), EncryptHelper.MD5Text("", false))
        );
        Assert.Equal(EncryptHelper.Encrypt("word", "salt"), EncryptHelper.Encrypt(" word ", " SALT"));
        static uint Twice(HashAlgorithm hash) =>
            BitConverter.ToUInt32(new[] { hash.ComputeHash("b"u8.ToArray()), hash.ComputeHash("a"u8.ToArray()) }[1]);
        Assert.Equal((0x050C5D7Eu, 0xE40C292Cu), (Twice(new FNV1_32()), Twice(new FNV1a_32())));
        Assert.Equal(["-", "q", "l", "7q", "7q"], new[] { 0, 1, 32, 33, -33 }.Select(EncryptHelper.TinyEncrypt));
    }

    [Fact]
    public void CiphersAreUndoneAndRefuseWhatTheyDidNotMake()
    {
        using var entered = host.Enter();
        const string key = "sixteen letters!";
        Assert.Equal(
            ("soup", ""),
            (EncryptHelper.DES3Decrypt(EncryptHelper.DES3Encrypt("soup", key), key), EncryptHelper.DES3Decrypt("?", key))
        );
        Assert.Equal([1, 2, 3], EncryptHelper.AESDecrypt(EncryptHelper.AESEncrypt([1, 2, 3], key, "much salt"), key, "much salt"));
        Assert.ThrowsAny<ArgumentException>(() => EncryptHelper.AESEncrypt([1], key, "salt"));
        var frames = new RSAWrapper([1], [1]);
        Assert.Equal([5, 6], frames.Decrypt([9, .. frames.Encrypt([5, 6])]));
        Assert.Throws<CryptographicException>(() => frames.Decrypt(frames.Encrypt([])));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(200_000)]
    public void APackedFileComesBackAndHalfOfOneHarmsNothing(int length)
    {
        var folder = Directory.CreateTempSubdirectory();
        string plain = Path.Combine(folder.FullName, "plain"),
            packed = plain + ".lzma",
            back = plain + ".back";
        byte[] bytes = [.. Enumerable.Range(0, length).Select(i => (byte)(i * i % 251))];
        File.WriteAllBytes(plain, bytes);
        FileLZMAHelper.CompressFileLZMA(plain, packed);
        Assert.Equal(length, BitConverter.ToInt64(File.ReadAllBytes(packed), 5));
        FileLZMAHelper.DecompressFileLZMA(packed, back);
        File.WriteAllBytes(packed, File.ReadAllBytes(packed)[..(length == 0 ? 9 : 40)]);
        Assert.ThrowsAny<Exception>(() => FileLZMAHelper.DecompressFileLZMA(packed, back));
        Assert.Equal(bytes, File.ReadAllBytes(back));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void ThePlainClientCutsFramesAndEndsAtALengthThatCannotBe()
    {
        using var entered = host.Enter();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var ended = new ManualResetEventSlim();
        var heard = new List<string>();
        using var client = new SocketClient(
            Guid.NewGuid(),
            "127.0.0.1",
            ((IPEndPoint)listener.LocalEndpoint).Port,
            16,
            hasInitialized: true
        )
        {
            OnProcessData = (_, frame) => heard.Add(Encoding.ASCII.GetString(frame[4..])),
            OnError = (_, failure) => heard.Add(failure.GetType().Name),
            OnDisconnect = ended.Set,
        };
        client.Start();
        using var peer = listener.AcceptSocket();
        peer.Send([7, 0, 0, 0, .. "one"u8, 16, 0, 0, 0, .. "twelve bytes"u8, 4, 0, 0, 0, 2, 0, 0, 0]);
        Assert.True(ended.Wait(Patience.Longest, TestContext.Current.CancellationToken));
        Assert.Equal(["one", "twelve bytes", "", nameof(InvalidDataException)], heard);
    }
}
