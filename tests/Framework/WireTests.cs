using ProtoBuf;

namespace Morvex.Tests.Framework;

public sealed class WireTests
{
    static string Hex<T>(T value) => Convert.ToHexString(SerializationHelper.Serialize(value));

    static T Read<T>(string hex) => SerializationHelper.Deserialize<T>(Convert.FromHexString(hex));

    [ProtoContract]
    public sealed class Sample
    {
        [ProtoMember(1)]
        public int Number { get; set; }

        [ProtoMember(2)]
        public bool Flag { get; set; }

        [ProtoMember(3)]
        public string? Text { get; set; }

        [ProtoMember(4)]
        public Quality Quality { get; set; }

        [ProtoMember(5)]
        public List<DateTime> Dates { get; set; } = [];

        [ProtoMember(6)]
        public List<int> List { get; set; } = [];

        [ProtoMember(7)]
        public int Seven { get; set; }

        public Sample() => Seven = 7;
    }

    public static TheoryData<object, string> Golden =>
        new()
        {
            { TimeSpan.FromHours(8), "0A0408101001" },
            { TimeSpan.Zero, "0A00" },
            { TimeSpan.FromMinutes(90), "0A0508B4011002" },
            { TimeSpan.FromSeconds(1.5), "0A0508B8171004" },
            { new TimeSpan(1), "0A0408021005" },
            { TimeSpan.FromDays(-1), "0A020801" },
            { new DateTime(2020, 1, 1), "0A0408AC9D02" },
            { new DateTime(2020, 1, 1, 12, 30, 0, DateTimeKind.Local), "0A0708DC9A8A191002" },
            { DateTime.MaxValue, "0A040802100F" },
            { DateTime.MinValue, "0A040801100F" },
            { 5, "0805" },
            { 0, "0800" },
            { TaskGroup.WeekTask, "0803" },
            {
                new List<int> { 14, 0, -1 },
                "080E080008FFFFFFFFFFFFFFFFFF01"
            },
            {
                new List<string> { "a", "" },
                "0A01610A00"
            },
            { new List<long>(), "" },
            {
                new Sample { Seven = 0 },
                ""
            },
            {
                new Sample
                {
                    Text = "",
                    Number = -1,
                    Quality = Quality.Epic,
                    Dates = [DateTime.UnixEpoch],
                },
                "08FFFFFFFFFFFFFFFFFF011A0020032A003807"
            },
            {
                new Sample { Seven = 0, Quality = (Quality)77 },
                "2000"
            },
            {
                new EquipmentKey { DataID = 2005 },
                "08D50F"
            },
            {
                new Dictionary<int, int> { [7] = 0 },
                "0A0408071000"
            },
        };

    /// <summary>The bytes that other servers and older data rely on.</summary>
    [Theory]
    [MemberData(nameof(Golden))]
    public void ValuesHaveTheirBytes(object value, string bytes)
    {
        object Call(System.Reflection.MethodInfo method, object argument) =>
            method.MakeGenericMethod(value.GetType()).Invoke(null, [argument])!;
        Assert.Equal(bytes, Convert.ToHexString((byte[])Call(SerializationHelper.SerializeBytesMethod, value)));
        object back = Call(SerializationHelper.DeserializeBytesMethod, Convert.FromHexString(bytes));
        if (value is not Sample and not EquipmentKey)
            Assert.Equal(value, back);
    }

    [Fact]
    public void ReadersTakeWhatOthersWrite()
    {
        Assert.Equal([1, 2, 3], Read<List<int>>("0A03010203")); // packed
        Assert.Equal(TimeSpan.FromHours(1), Read<TimeSpan>("0B080210010C")); // as a group
        Assert.Equal(7, Read<Sample>("").Seven); // an omitted field keeps the constructor's value
        Assert.Equal(5, Read<Sample>("0805A2060161").Number); // an unknown field
        Assert.Equal(Quality.Common, Read<Sample>("204D").Quality); // an unknown enum value
        Assert.Equal(0, Read<Dictionary<int, int>>("0A020807")[7]); // an entry without a value
        Assert.Equal(default, Read<int>(""));
        Assert.ThrowsAny<Exception>(() => Read<Sample>("1002")); // neither true nor false
        Assert.ThrowsAny<Exception>(() => Read<Sample>("1801")); // a number instead of text
        Assert.ThrowsAny<Exception>(() => Read<DateTime>("0A0408021006")); // no such unit
        Assert.ThrowsAny<Exception>(() => Read<TimeSpan>("0A040804100F"));
    }

    [Fact]
    public void ATextMayHoldARecordAndAnyObjectHasBytes()
    {
        string[] texts = ["\b\u0005", ""];
        Assert.Equal((5, null), (texts.GetData<Sample>(0)!.Number, texts.GetData<Sample>(1)));
        Assert.NotEmpty(TypeHelper.ObjectToByteArray(new List<int> { 1 })!);
        Assert.Null(TypeHelper.ObjectToByteArray(null));
    }

    [Fact]
    public void ADateThatWouldWrapRoundFails()
    {
        const string days = "088080808080808004"; // 2 to the 50th
        Assert.Throws<InvalidDataException>(() => Read<DateTime>("0A09" + days));
        Assert.Throws<InvalidDataException>(() => Read<TimeSpan>("0B" + days + "0C"));
        Assert.Throws<InvalidDataException>(() => Read<List<DateTime>>("0A0208020A09" + days));
        Assert.Throws<InvalidDataException>(() => Read<Dictionary<int, NoticeInfo>>("0A0F0801120B2209" + days));
        Assert.Equal(new TimeSpan(1L << 50), Read<TimeSpan>("0A0B" + days + "1005")); // 2 to the 50th ticks still fit
    }

    [Theory]
    [InlineData("""{ "TriggerStates": ["War", 3, null, "Stable"] }""", "War Stable")]
    [InlineData("""{ "TriggerStates": "War" }""", "")]
    [InlineData("""{ "TriggerStates": ["war"] }""", null)]
    public void ListsOfEnumeratorsAreReadByName(string json, string? states)
    {
        string Read() => string.Join(' ', TableReader.Read<LegionEventSource>(json).TriggerStates);
        if (states == null)
            Assert.Throws<FormatException>(Read);
        else
            Assert.Equal(states, Read());
    }

    [Fact]
    public void TheEmptyRequestIsElevenBytes() =>
        Assert.Equal("0B00000000000000088132", Convert.ToHexString(Frame.Write(new RequestData(6401))));

    [Fact]
    public void FramesAreCutWhereverTheStreamBreaks()
    {
        var random = new Random(1);
        var bodies = Enumerable
            .Range(0, 200)
            .Select(i =>
            {
                var body = new byte[i % 20 == 0 ? random.Next(100_000) : random.Next(300)];
                random.NextBytes(body);
                return body;
            })
            .ToList();
        var stream = bodies.SelectMany(body => Frame.Write(body)).ToArray();
        var cutter = new FrameCutter();
        var found = new List<byte[]>();
        for (int at = 0; at < stream.Length; )
        {
            int count = Math.Min(stream.Length - at, random.Next(5) == 0 ? random.Next(70_000) : random.Next(1, 12));
            cutter.Add(stream.AsSpan(at, count));
            at += count;
            while (cutter.Next(out var body))
                found.Add(body.ToArray());
        }
        Assert.Equal(bodies, found);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(int.MinValue)]
    [InlineData(1001)]
    public void ImpossibleLengthsFailBeforeAnyWaiting(int length)
    {
        var cutter = new FrameCutter(cap: 1000);
        cutter.Add(BitConverter.GetBytes(length));
        Assert.Throws<InvalidDataException>(() => cutter.Next(out _));
    }

    sealed class Wire : MessageReceiver, IRequestSender, IMessageRoutes
    {
        public RequestData Request = null!;
        public Message Message = null!;
        readonly Dictionary<int, Action<Message>> routes = [];

        public void Send(RequestData request) => Request = SerializationHelper.DeepClone(request);

        public override void Send(Message message) => routes[message.Type](Message = SerializationHelper.DeepClone(message));

        public void RenewRoute(SCMsgID id, Action<Message> handler) => routes[(int)id] = handler;
    }

    sealed class Answers : RequestRoutes<int>
    {
        public readonly Dictionary<int, Action<int, RequestData>> Routes = [];

        protected override void Route(CSMsgID id, Action<int, RequestData> handler) => Routes[(int)id] = handler;

        public new void On<A, B, C, D>(Request<A, B, C, D> kind, Action<int, A, B, C, D> handler) => base.On(kind, handler);
    }

    [Fact]
    public void RequestsCarryTheirArgumentsInOrder()
    {
        var wire = new Wire();
        var date = new DateTime(2024, 3, 5, 14, 7, 9, DateTimeKind.Utc);
        wire.Send(QuestMessages.StartQuest, 301, 2, 1850, [14, 7, 22], date);
        Assert.Equal(["301", "2", "1850"], wire.Request.VarTable);
        Assert.Equal(["080E08070816", Hex(date)], wire.Request.ObjectTable.Select(Convert.ToHexString));
        wire.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.Rack, 17, false, 3, 5, 2);
        Assert.Equal([$"{FurnitureType.Rack:D}", "17", "False", "3", "5", "2"], wire.Request.VarTable);
        wire.Send(GiftMessages.RequestSign, date);
        Assert.Equal(["03/05/2024 14:07:09"], wire.Request.VarTable);
        wire.Send(OfferMessages.ApplyForPurchase, "P", PurchaseItemType.Currency, "T", 3, 0.99f);
        Assert.Equal(["P", "1", "T", "3", "0.99"], wire.Request.VarTable);
        wire.Send(CraftingMessages.UpdateWorkerCraftAssign, 4, new[] { 3, 0, 2 }, true);
        Assert.Equal(["4", "3,0,2", "True"], wire.Request.VarTable);
        wire.Send(QuestMessages.RequireAchievementGroupTask, TaskGroup.WeekTask);
        Assert.Equal("0803", Convert.ToHexString(wire.Request.ObjectTable.Single()));
    }

    [Fact]
    public void ARequestThatEndsEarlyReadsAsDefaults()
    {
        var answers = new Answers();
        (int, HumanType, Quality, DateTime)? heard = null;
        answers.On(ShopMessages.SellTradeWithHero, (_, id, kind, quality, now) => heard = (id, kind, quality, now));
        var request = new RequestData((int)CSMsgID.SellTradeWithHero) { VarTable = { "12", "2" } };
        answers.Routes[request.Type](1, request);
        Assert.Equal((12, HumanType.Civilian, Quality.Common, default), heard);
        request.VarTable[1] = "77";
        Assert.Throws<FormatException>(() => answers.Routes[request.Type](1, request));
    }

    [Fact]
    public void MessagesArriveAsSent()
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        var wire = new Wire();
        object? heard = null;
        wire.On(NetMessages.MoneyUpdate, (coins, gems) => heard = (coins, gems));
        wire.Send(NetMessages.MoneyUpdate, 12_345_678_901, 5);
        Assert.Equal((12_345_678_901, 5), heard);
        Assert.Equal(["12345678901"], wire.Message.Str);

        wire.On(OfferMessages.BuyVipCardResult, (card, state) => heard = (card, state.Info, state.Guardians.Count));
        wire.Send(OfferMessages.BuyVipCardResult, 0, new VipState { Guardians = { new() { GuardianID = 3 } } });
        Assert.Equal((0, (VipInfo?)null, 1), heard);

        wire.On(FactionMessages.SetLegionOrderAppeals, appeals =>
            heard = string.Join(' ', appeals.Values.Select(appeal => appeal.PurchaseCount))
        );
        wire.Send(
            FactionMessages.SetLegionOrderAppeals,
            new List<FirmLegionOrderAppeal>
            {
                new() { PurchaseCount = 4 },
                new() { PurchaseCount = 9 },
            }
        );
        Assert.Equal("4 9", heard);
        wire.On(FactionMessages.AppealLegionOrderRsl, (done, appeal, why) => heard = (done, appeal, why));
        wire.Send(FactionMessages.AppealLegionOrderRsl, false, null, ErrorType.NotInFirm);
        Assert.Equal((false, (FirmLegionOrderAppeal?)null, ErrorType.NotInFirm), heard);

        var pieces = new List<BlockImgPieces>
        {
            new() { PictureID = 2, Pieces = [1, 20] },
        };
        wire.On(PuzzleMessages.SyncAllBlockImg, (held, _) => heard = held[0].Pieces[1]);
        wire.Send(PuzzleMessages.SyncAllBlockImg, pieces, []);
        Assert.Equal("0A0608021001" + "1014", Convert.ToHexString(wire.Message.Obj[0]));
        Assert.Equal(20, heard);
    }

    /// <summary>Reading damaged bytes gives a record or throws an exception that callers expect.</summary>
    [Fact]
    public void DamagedBytesNeverDoMoreThanFail()
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        var random = new Random(5);
        var sound = new[]
        {
            SerializationHelper.Serialize(QuestMessages.StartQuest.Pack(301, 2, 1850, [14, 7, 22], new(2024, 3, 5))),
            SerializationHelper.Serialize(
                new MessageBatch
                {
                    Messages =
                    {
                        NetMessages.MoneyUpdate.Pack(5, 6).GetData(),
                        NetMessages.Error.Pack(ErrorType.Forbid, default).GetData(),
                    },
                }
            ),
            SerializationHelper.Serialize(
                new GamerDetailData
                {
                    LongCoin = 5,
                    HeroInfos = [new()],
                    ResourcesProductionSpeed = { [ResourceType.Tie] = 4 },
                }
            ),
        };
        for (int i = 0; i < 6_000; i++)
        {
            var bytes = (byte[])sound[i % sound.Length].Clone();
            for (int flips = random.Next(4); flips >= 0; flips--)
                bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            if (i % 5 == 0)
                bytes = bytes[..random.Next(bytes.Length)];
            Try(() => SerializationHelper.Deserialize<RequestData>(bytes));
            Try(() =>
                SerializationHelper
                    .Deserialize<MessageBatch>(bytes)
                    .Messages.ForEach(data => SerializationHelper.Deserialize<Message>(data))
            );
            Try(() => SerializationHelper.Deserialize<GamerDetailData>(bytes));
        }

        static void Try(Action read)
        {
            try
            {
                read();
            }
            catch (Exception failure)
                when (failure
                        is InvalidDataException
                            or OverflowException
                            or ArgumentException
                            or InvalidOperationException
                            or FormatException
                ) { }
        }
    }
}
