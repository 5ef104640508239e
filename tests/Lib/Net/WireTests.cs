/*
 * Guards the two ways data enters the program: binary records in protobuf form and table rows in
 * JSON. Fixed byte strings pin down the field numbers and encodings, a reflection test goes
 * through the record and row types of the assembly, and further tests cover missing values, typed
 * dates and a copy of a large state. A failure in the byte tests means that stored or sent data
 * would be read differently.
 */
namespace Morvex.Tests.Lib;

/// <summary>Other versions read these bytes, so they must never change.</summary>
public sealed class WireTests
{
    /// <summary>
    /// Has no time zone kind; comparing DateTime values looks at the ticks only, so a kind that
    /// changes on the way would not show in these tests.
    /// </summary>
    static readonly DateTime newYear = new(2024, 1, 1);

    /// <summary>
    /// In each key byte the upper bits are the field number, so 08 is field 1 and 18 is field 3. A
    /// number uses seven bits per byte, lowest first: 80 02 is 2 * 128 = 256. The command's middle
    /// parameter is zero and is left out, while zeros in lists and dictionaries are written. A
    /// count of -1 takes ten bytes.
    /// </summary>
    public static TheoryData<object, string> Records =>
        new()
        {
            { new GamerCommand(GamerCommandType.Add_Coin, 100), "08 80 02 18 64" },
            {
                new ItemInfo { SourceID = 301, Count = -1 },
                "08 AD 02 10 FF FF FF FF FF FF FF FF FF 01"
            },
            {
                new SplitDecorationInfo
                {
                    // The date is a nested message that counts days since 1970: 96 B4 02 is 39446,
                    // and halving it, as the signed zigzag form requires, gives 19723.
                    CoinCount = 5,
                    LastUpdateUtcTime = newYear,
                    ShopItemDic = { [7] = 1, [9] = 0 },
                },
                "08 05 12 04 08 96 B4 02 1A 04 08 07 10 01 1A 04 08 09 10 00"
            },
            {
                new SoulEquipInfo { HeroID = 3, SkillIDs = [4, 0, 5] },
                "18 04 18 00 18 05 20 03"
            },
            { new EquipmentKey(1201, Quality.Great), "08 B1 09 10 02" },
        };

    [Theory, MemberData(nameof(Records))]
    public void BytesStay(object record, string bytes) => Assert.Equal(bytes, BitConverter.ToString(Bytes(record)).Replace('-', ' '));

    /// <summary>
    /// The record's type is known only at run time, so the generic method is closed over it by
    /// reflection; called directly, it would be bound to object.
    /// </summary>
    static byte[] Bytes(object record) =>
        (byte[])SerializationHelper.SerializeBytesMethod.MakeGenericMethod(record.GetType()).Invoke(null, [record])!;

    /// <summary>Duplicate field numbers and members that can't be serialized only show when a type is first used.</summary>
    [Fact]
    public void EveryRecordAndRowHasItsForms()
    {
        using var game = new Game();
        // Abstract types and open generics can't be created, so they are left out.
        var types = typeof(GamerCommand)
            .Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false })
            .ToList();
        // An empty instance of each record is written and read back, which makes the serializer
        // build its model for that type. Activator needs a constructor without parameters, so a
        // new record must have one.
        foreach (var type in types.Where(type => type.IsDefined(typeof(ProtoBuf.ProtoContractAttribute), false)))
            Assert.IsType(
                type,
                SerializationHelper.DeserializeBytesMethod.MakeGenericMethod(type).Invoke(null, [Bytes(Activator.CreateInstance(type)!)])
            );
        // Rows are found by the ISource interface or a name ending in Config. A new row type that
        // has neither is not checked here.
        foreach (var type in types.Where(type => type.IsAssignableTo(typeof(ISource)) || type.Name.EndsWith("Config")))
            Assert.IsType(type, TableReader.Read("{}", type));
    }

    [Fact]
    public void RowsAreReadByName()
    {
        var row = TableReader.Read<RackSource>(
            """
            { "SourceID": 4, "EquipmentType": ["Swords", 6], "UnlockType": "ByKeeperLevel", "Param1": 5, "OwnLimitDatas": null,
              "LevelDatas": [{ "OccupyRows": 2, "EnergySalesValue": 3, "SpecialUpgradeItemType": "Type_Furniture" }] }
            """
        );
        // Enum values may be given as names or numbers, even mixed in one list: the 6 stands for
        // Bows.
        Assert.True(row.Contains(EquipmentType.Bows));
        // Param1 gives the keeper level because UnlockType is ByKeeperLevel, and a null list of
        // limits means no limit.
        Assert.Equal((4, 5, int.MaxValue), (row.SourceID, row.UnlockByKeeperLevel, row.OwnCountLimit(0, out _)));
        Assert.Equal(
            (2, 3, UpgradeToolType.Type_Furniture),
            (row.LevelDatas[0].OccupyRows, row.LevelDatas[0].EnergySalesValue, row.LevelDatas[0].SpecialUpgradeItemType)
        );
    }

    /// <summary>People type these dates, so one that could mean April or January is refused.</summary>
    [Theory]
    [InlineData("2027-04-01", "2027-04-01 00:00:00")]
    [InlineData("2027/4/1 9:45", "2027-04-01 09:45:00")]
    [InlineData("2027.04.01 9:45", "2027-04-01 09:45:00")]
    [InlineData("2027-04-01T10:00:00+02:00", "2027-04-01 08:00:00")]
    [InlineData(" 2027-04-01 ", "2027-04-01 00:00:00")]
    [InlineData("1 April 2027", "2027-04-01 00:00:00")]
    [InlineData("Apr 1, 2027 9:45", "2027-04-01 09:45:00")]
    [InlineData("01.04.2027", null)]
    [InlineData("April 2027", null)]
    [InlineData("4/1/2027 9:45", null)]
    [InlineData("27-04-01", null)]
    [InlineData("2027-13-01", null)]
    [InlineData("2027-04", null)]
    [InlineData("09:45", null)]
    public void ATimeBeginsWithItsYear(string text, string? read)
    {
        // Accepted are dates with a four-digit year in front or with the month as a word. An
        // offset is converted to UTC, so 10:00 at +02:00 becomes 08:00. A date without a day, a
        // time alone or a two-digit year is refused.
        if (read == null)
            Assert.Throws<FormatException>(() => TableReader.ParseTime(text));
        else
            Assert.Equal(read, $"{TableReader.ParseTime(text):yyyy-MM-dd HH:mm:ss}");
    }

    [Fact]
    public void WhatIsMissingKeepsItsFirstValue()
    {
        // No bytes at all make a valid record, and then each member keeps what its initializer
        // gave it: a date at the maximum, an empty collection, null or 100. Changing such an
        // initializer changes how older data without that field is read.
        var detail = SerializationHelper.Deserialize<GamerDetailData>([]);
        Assert.Equal(DateTime.MaxValue, detail.NextFirmStoreSlotListRefresh);
        Assert.Empty(detail.MyHighSaleInfo.LastRec);
        Assert.Null(detail.CurrentTask);
        Assert.Null(detail.GoodsBagPurchasedInfo);
        Assert.Equal(100, SerializationHelper.Deserialize<HeroInfo>([]).Satisfaction);
    }

    [Fact]
    public void AFullStateComesBack()
    {
        // The values are chosen to differ from what an empty record holds, so a member lost in
        // copying shows up. The coins exceed 32 bits, and Satisfaction is 0 because its first
        // value is 100: a zero left out would come back as 100.
        var sent = new GamerDetailData
        {
            LongCoin = 5_000_000_000,
            NextFirmStoreSlotListRefresh = newYear,
            HeroInfos =
            {
                new()
                {
                    DataID = 4,
                    Satisfaction = 0,
                    StateEndTime = newYear.AddSeconds(90),
                    UnlockedAvatarIDList = [1, 2],
                },
            },
            RackInfos =
            {
                new()
                {
                    ID = 8,
                    DataID = 2,
                    Level = 1,
                    Row = 3,
                    Rotation = 90,
                    Placed = true,
                    AdditionalEnergyCount = 12,
                    ownsrc = OwnSource.GameBuy,
                },
            },
            LockedNotForSale = { new(5, Quality.Epic) },
            ResourcesInfo = { [ResourceType.Tong] = new() { CurrentCount = 30 } },
            HasGotGrowthFundLevels = [3, 9],
            DecorationGetTime = { [6] = newYear },
        };
        // The key is built anew here and again in the last check, so the lookup works only if
        // EquipmentKey compares by value.
        sent.MyHighSaleInfo.LastRec[new(5, Quality.Good)] = new() { TheCount = 2 };

        var got = SerializationHelper.DeepClone(sent);

        Assert.Equal((5_000_000_000, newYear), (got.LongCoin, got.NextFirmStoreSlotListRefresh));
        // Assert.Single also returns the one element, so a doubled or lost entry fails before its
        // members are compared.
        var hero = Assert.Single(got.HeroInfos);
        Assert.Equal(
            (4, 0, newYear.AddSeconds(90), 2),
            (hero.DataID, hero.Satisfaction, hero.StateEndTime, hero.UnlockedAvatarIDList.Count)
        );
        var rack = Assert.Single(got.RackInfos);
        Assert.Equal(
            (8, 2, 1, 3, 90, true, 12, OwnSource.GameBuy),
            (rack.ID, rack.DataID, rack.Level, rack.Row, rack.Rotation, rack.Placed, rack.AdditionalEnergyCount, rack.ownsrc)
        );
        Assert.Equal([new(5, Quality.Epic)], got.LockedNotForSale);
        Assert.Equal(30, got.ResourcesInfo[ResourceType.Tong].CurrentCount);
        Assert.Equal([3, 9], got.HasGotGrowthFundLevels);
        Assert.Equal(newYear, got.DecorationGetTime[6]);
        Assert.Equal(2, got.MyHighSaleInfo.LastRec[new(5, Quality.Good)].TheCount);
    }
}
