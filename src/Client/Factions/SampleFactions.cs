/*
 * Fills the client's own state with made-up factions, orders and appeals, and opens the faction
 * windows on them. Play comes first: it hands Me the factions, the player's relations with them,
 * three orders and a storage. Appeal then adds appeals, and OpenList and OpenPage show what Me
 * holds. Times are offsets from the current clock, so the samples look the same on any day.
 */
namespace Morvex;

/// <summary>Factions with some history, an order from each, and a guild with appeals, for samples and tests without a realm.</summary>
public static class SampleFactions
{
    /// <summary>IDs of the factions whose order is on offer, running or over.</summary>
    public const int Offering = 1,
        Waiting = 2,
        Resting = 3;

    static DateTime Now => SystemClock.UtcNow;

    public static void Play()
    {
        SampleHeroes.Play();
        SampleCompany.Join();
        foreach (var row in ConfigCache.LegionConfig.Legions)
        {
            int id = row.SourceID;
            Me.UpdateLegionInfo(Faction(id));
            // IDs 1, 2 and 3 get 34, 22 and 10 badges and a prestige of 300, 175 and 50. From ID 4
            // on, both formulas fall below zero.
            Me.UpdateLegionRelationInfo(
                new()
                {
                    LegionID = id,
                    Favor = 7 * id,
                    BadgeCount = 46 - 12 * id,
                    Prestige = 425 - 125 * id,
                    GotPrestigeRewardBits = id == Offering ? 1 : 0,
                }
            );
        }
        Me.SetLegionInfos([
            Order(Offering, 13, 63, 83, 114),
            Order(Waiting, 3, 73, 94, 33, delivered: [4, 2, 0, 1]),
            Order(Resting, 53, 103, 183, 193, delivered: [4, 4, 4, 4]),
        ]);
        // Has to follow SetLegionInfos, which supplies the order that is changed here. The end 18
        // minutes ago is what makes this order over.
        Me.GetLegionOrder(Resting)!.EndTime = Now.AddMinutes(-18);
        Me.DetailData.KeyCount = 3;
        Stock((13, 2), (63, 5), (73, 3), (33, 1), (24, 4));
    }

    /// <summary>Replaces everything in the storage, except what heroes wear.</summary>
    public static void Stock(params (int Equipment, int Count)[] goods)
    {
        // This query is lazy, but the list below is complete before SyncEquipments gets it, so
        // worn pieces are still read from the old storage.
        var worn = Me.OwnEquipments.Where(piece => piece.HaveEquipped);
        var pieces = goods.SelectMany(kind => Enumerable.Repeat(kind.Equipment, kind.Count));
        Me.SyncEquipments([.. worn, .. pieces.Select(id => new EquipmentInfo { UID = ++Me.DetailData.LastEquipGenerateID, DataID = id })]);
    }

    /// <summary>
    /// IDs 1, 2 and 3 get a strength of 3525, 2710 and 1895, and the states 3, 2 and 1 (3, 6 and 9
    /// modulo 4).
    /// </summary>
    static LegionInfo Faction(int id)
    {
        var faction = new LegionInfo
        {
            LegionID = id,
            Strength = 4340 - 815 * id,
            State = (LegionState)(id * 3 % 4),
        };
        LegionEventLog Event(int row, double hours) =>
            new(faction, Now.AddHours(-hours), row, ConfigCache.LegionEventSourceArray.GetBySourceID(row)!.Effect, [id % 3 + 1]);
        // The entries are not sorted by time: for ID 1 they are 70, 40, 31, 44 and 3 hours old.
        // The second one ends at Stagnancy for ID 1, and two values below it for 2 and 3, as id /
        // 2 is 0, 1 and 1.
        faction.EventLogs =
        [
            Event(2 * id + 1, 70),
            new(faction, Now.AddHours(-29 - 11 * id), faction.State, LegionState.Stagnancy + id / 2 * -2),
            Event(15, 31),
            new(
                id,
                id == Resting ? LegionEventLogType.EvilWarBattleFailed : LegionEventLogType.EvilWarBattleSucceed,
                Now.AddHours(-61 + 17 * id)
            )
            {
                EvilWarEffectVal = 150,
            },
            Event(4, 3),
        ];
        return faction;
    }

    /// <summary>
    /// Without delivered, the order is not accepted yet: AcceptTime keeps its default and each line
    /// has 0 pieces. Otherwise delivered needs a number for each of the four lines. [4, 2, 0, 1]
    /// leaves them 0, 2, 4 and 3 pieces short of 4.
    /// </summary>
    static LegionOrderInfo Order(int faction, int first, int second, int third, int fourth, int[]? delivered = null) =>
        new()
        {
            LegionID = faction,
            CreateTime = Now.AddMinutes(-22),
            AcceptTime = delivered == null ? default : Now.AddHours(-9.3),
            DurationInMinutes = 36 * 60,
            PuchaseCount = 4,
            PurchaseItems =
            [
                .. new[] { first, second, third, fourth }.Select(
                    (id, line) => new LegionOrderPurchaseItem { EquipmentID = id, SubmittedCount = delivered?[line] ?? 0 }
                ),
            ],
            StageRewards =
            [
                new(GamerCommandType.Add_Legion_Force, faction, 400),
                new(GamerCommandType.Add_GreatEquipment_Count, fourth + 1, 1),
                new(GamerCommandType.Add_Key, 1),
                new(GamerCommandType.Add_Legion_Badge, faction, 8),
            ],
        };

    /// <summary>Adds an appeal of the player for the last line of their order, and two of other members.</summary>
    public static void Appeal() =>
        Me.SetLegionOrderAppeals([Appeal(Me.UserID, Waiting, 33, 4, 1), Appeal(3, Offering, 24, 6, 1, 2), Appeal(5, Resting, 184, 3)]);

    /// <summary>
    /// SubmittedCount and the history both come from gifts, so they agree: 1 and 2 make 3 pieces,
    /// from donors 2 and 4. The item index counts from 0, so 3 is the fourth line. User 3 has 13.8
    /// hours left and user 5 has 5.2; from user 7 on the deadline is past.
    /// </summary>
    static FirmLegionOrderAppeal Appeal(int user, int faction, int equipment, int count, params int[] gifts) =>
        new()
        {
            OrderAppealInfo = new()
            {
                UserID = user,
                LegionID = faction,
                RequestItemIndex = 3,
            },
            PurchaseItem = new() { EquipmentID = equipment, SubmittedCount = gifts.Sum() },
            PurchaseCount = count,
            SubmitDeadline = Now.AddHours(26.7 - 4.3 * user),
            DonateHistories =
            [
                .. gifts.Select((pieces, i) => new FirmLegionOrderAppealHistoryInfo { DonatorID = 2 * i + 2, DonateCount = pieces }),
            ],
        };

    /// <summary>Opens the list, filled with the factions.</summary>
    public static LegionListView OpenList()
    {
        LegionListView.Open(isFromInn: false);
        var window = SampleCompany.Await<LegionListView>();
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateLegionListview);
        return window;
    }

    /// <summary>
    /// Needs a faction that Me knows, so Play must have run. The page is created before the tab is
    /// selected, because the tabs belong to the page.
    /// </summary>
    public static CurrentLegionView OpenPage(int faction, int tab = CurrentLegionView.OrdersTab)
    {
        var window = OpenList();
        window.CreatePage(Me.GetLegionInfo(faction)!);
        window.CurrentLegionPage!.MyTabList.DoSelect(tab);
        return window.CurrentLegionPage;
    }
}
