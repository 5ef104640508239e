/*
 * Gives tests a fixed world: Game enters a fresh host, stops the clock at Now and fills the
 * equipment tables, and Player is a plain IPlayerState to hand to the rules. A test creates its
 * Game first and may then overwrite single ConfigCache tables. Disposing the Game leaves the host
 * again, so it has to happen even when a test fails.
 */
namespace Morvex.Tests.Lib;

/// <summary>A host with a clock that stands still and a few small tables, for one test.</summary>
public sealed class Game : IDisposable
{
    public static readonly DateTime Now = new(2024, 5, 10, 12, 0, 0, DateTimeKind.Utc);

    readonly Host host = TestHost.Make();
    readonly IDisposable entered;

    public Game()
    {
        // The host is entered before the clock and tables are set, so all of that happens inside
        // it. The list of complaints already exists here, because property initializers run before
        // the constructor's body.
        entered = host.Enter();
        TestHost.KeepComplaints(Complaints);
        DeviceClock.Instance.Fixed = Now;
        DeviceClock.Instance.Zone = TimeZoneInfo.Utc;
        ConfigCache.EquipmentConfig = new()
        {
            Equipments =
            [
                new()
                {
                    // Other tests calculate with these numbers: 10 base power makes 15 at Good
                    // quality, and blueprint tests change this first entry by its index.
                    SourceID = 1,
                    Type = EquipmentType.Swords,
                    Price = 100,
                    BasePower = 10,
                    Level = 3,
                },
                new()
                {
                    SourceID = 2,
                    Type = EquipmentType.Hats,
                    Price = 50,
                    BasePower = 7,
                },
            ],
            PriceQualityDatas = Factors(),
            PowerQualityDatas = Factors(),
            FullLikeBuffer = 40,
            BrokenData = new()
            {
                HobbyNormalParam = 0.3f,
                HobbyDisLikeParam = 0.5f,
                QualityCommonParam = 1,
                QualityGoodParam = 0.5f,
            },
        };
    }

    static EquipQualityParamData Factors() =>
        new()
        {
            QualityCommonParam = 1,
            QualityGoodParam = 1.5f,
            QualityGreatParam = 2,
            QualityEpicParam = 3,
            QualityLegendaryParam = 4,
            QualityMythicalParam = 5,
        };

    /// <summary>Warnings, errors and exceptions that were logged.</summary>
    public List<string> Complaints { get; } = [];

    public void Dispose()
    {
        // The host is disposed while it is still entered, and only then left.
        host.Dispose();
        entered.Dispose();
    }
}

/// <summary>A player that holds what a test gives it.</summary>
public sealed class Player : IPlayerState
{
    public GamerBriefData BriefData { get; } = new();
    public GamerDetailData DetailData { get; } = new();
    public int Exp { get; set; }
    public List<EquipmentInfo> Equipments { get; } = [];
    public List<BlueprintsInfo> Blueprints { get; } = [];
    /// <summary>
    /// The same list seen as read-only, so what a test adds to Equipments shows here at once.
    /// </summary>
    public IReadOnlyList<EquipmentInfo> OwnEquipments => Equipments;
    public IReadOnlyList<DecorationInfo> OwnDecorations => [];
    public IReadOnlyList<BlueprintsInfo> OwnBlueprints => Blueprints;
    public List<BufferInfo> Buffers { get; } = [];
    public IReadOnlyList<BufferInfo> OwnBuffers => Buffers;
    public QueueMachineInfo? MyMachine => null;

    public bool HasDone(int eventID) => false;

    public float GetVipGuardianAcceleratePercent(EquipmentType type) => 0;
}
