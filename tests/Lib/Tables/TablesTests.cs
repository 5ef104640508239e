/*
 * Covers the way of the tables from JSON text to ConfigCache: checking, reading, leaving rows out,
 * loading into a host and looking rows up. Tests of the real content use the repository's folder,
 * while the others pass in small JSON texts. TablesCheck collects faults with their place so that
 * an editor sees them all, whereas Tables.Read throws at a table it can't load. ConfigCache.Use
 * then puts a finished set into the host that is currently entered.
 */
using System.Reflection;

namespace Morvex.Tests.Lib;

public class TablesTests
{
    static readonly TablesFolder content = new(Repository.Tables);

    /// <summary>Returns the text of each table's file. All are empty except for those given.</summary>
    static Func<string, string?> Files(params (string Name, string Json)[] given) =>
        name =>
            given.FirstOrDefault(file => file.Name == name).Json ?? (Tables.Files.First(file => file.Name == name).IsArray ? "[]" : "{}");

    /// <summary>
    /// Runs in two stages. The first looks at the files themselves; TablesRules judges the loaded
    /// tables and so needs an entered host and ConfigCache.Use beforehand. The faults are joined
    /// into the message so that one run shows them all.
    /// </summary>
    [Fact]
    public void ContentHasNoFaults()
    {
        var faults = content.Check().Faults;
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        using var host = TestHost.Make();
        using var entered = host.Enter();
        ConfigCache.Use(content.Read("local"));
        var broken = TablesRules.Check();
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    /// <summary>A table value that no code reads misleads whoever edits it.</summary>
    [Fact]
    public void WhatIsWrittenIsRead()
    {
        // Reads are searched for in these three assemblies, so one that happens in a test doesn't
        // save a value from being reported.
        Assembly[] game = [typeof(Tables).Assembly, typeof(Gamer).Assembly, typeof(Morvex.Realm.GameServer).Assembly];
        // A metadata token is unique only within its module, so the two together identify a
        // method.
        var called = game.SelectMany(part => Calls.In(part)).Select(call => (call.Module, call.MetadataToken)).ToHashSet();
        // A call through an interface names the interface's getter, not that of the row's class.
        // The row's interfaces are therefore searched too, or members read that way would be
        // reported as unread.
        bool IsRead(Type row, string member) =>
            row.GetInterfaces()
                .Prepend(row)
                .Any(type => type.GetProperty(member)?.GetMethod is { } getter && called.Contains((getter.Module, getter.MetadataToken)));
        var unread = content.Check().Filled.Where(value => !IsRead(value.Row, value.Member)).ToList();
        Assert.True(unread.Count == 0, "Tables fill what nobody reads: " + string.Join(", ", unread));
    }

    [Theory]
    [InlineData("[{'SourceID':1,'Prise':5}]", "[0].Prise: BankProductSource has no such member")]
    [InlineData("[{'SourceID':1,'Period':5.5}]", "[0].Period: the value does not fit into Int32")]
    [InlineData("[{'SourceID':1,'Period':'5'}]", "[0].Period: a number belongs here")]
    [InlineData("[{'SourceID':1},\n{'SourceID':1}]", "[1]: the id 1 is given twice", 2)]
    [InlineData("[{'SourceID':1,'Period':1,'Period':2}]", "[0].Period: the member stands here twice")]
    [InlineData("[{'Period':1}]", "[0]: the row has no id")]
    [InlineData("{}", ": the file must be an array of rows")]
    public void FaultsNameTheirPlace(string rows, string problem, int line = 1)
    {
        var check = new TablesCheck();
        check.Read(new RowsFile<BankProductSource>(), "bank.json", System.Text.Encoding.UTF8.GetBytes(rows.Replace('\'', '"')));
        // Assert.Single also demands that one mistake gives one fault and doesn't bring others
        // after it.
        Assert.Equal(new TableFault("bank.json", line, problem), Assert.Single(check.Faults));
    }

    /// <summary>
    /// What the numbers in a command mean depends on its type: Value is a building's id for
    /// Unlock_Building, and Target is a ResourceType for Add_Resource_Count, where 11 exists and 12
    /// doesn't. A null problem means that no fault is expected.
    /// </summary>
    [Theory]
    [InlineData("'Type':'Add_Coins','Value':5", "[0].RewardItems[0].Type: GamerCommandType has no such value")]
    [InlineData("'Type':'Unlock_Building','Value':7", "[0].RewardItems[0]: there is no BuildingSource 7")]
    [InlineData("'Type':'Add_Resource_Count','Target':12,'Value':5", "[0].RewardItems[0]: ResourceType has no value 12")]
    [InlineData("'Type':'Add_Resource_Count','Target':11,'Value':5", null)]
    public void CommandsNameWhatExists(string command, string? problem)
    {
        var check = new TablesCheck();
        check.Read(
            new RowsFile<MonthRewardsSource>(),
            "",
            System.Text.Encoding.UTF8.GetBytes($"[{{'SourceID':1,'RewardItems':[{{{command}}}]}}]".Replace('\'', '"'))
        );
        // Finish follows the last Read, when the rows that a command can point to are known. No
        // BuildingSource was read here, so building 7 can't exist.
        check.Finish();
        // SingleOrDefault throws if there are several faults, so this allows one at most.
        Assert.Equal(problem, check.Faults.SingleOrDefault()?.Problem);
    }

    [Fact]
    public void TextsAreWholeAndTheirKeysExist()
    {
        var check = new TablesCheck();
        void Read(TableFile file, string json) => check.Read(file, "", System.Text.Encoding.UTF8.GetBytes(json.Replace('\'', '"')));
        // The Taiwanese text of the first row lacks {0}, and the second row has no such text at
        // all. The last row writes the same word in both kinds of Chinese, so each is wrong in one
        // character: 庫 is traditional and 仓 simplified.
        Read(
            new RowsFile<VipGuardDescInfoSource>(),
            """
            [{'SourceName':'BankItemName_1','EnString':'{0} days','CnString':'{0}天','TwString':'天'},
             {'SourceName':'BankItemName_2','EnString':'a','CnString':'b'},
             {'SourceName':'BankItemName_4','EnString':'Storage','CnString':'仓庫','TwString':'仓庫'}]
            """
        );
        // Bank products look for their text under their id. Product 1 has one, and product 3
        // causes the last fault expected below.
        Read(new RowsFile<BankProductSource>(), "[{'SourceID':1},{'SourceID':3}]");
        check.Finish();
        // The order counts too. What stands before "]: " is the place, which is cut off here to
        // compare the problem alone.
        Assert.Equal(
            [
                "the text \"BankItemName_1\" has other placeholders in another language",
                "the text \"BankItemName_2\" lacks a language",
                "the text \"BankItemName_4\" has 庫仓 in the wrong kind of Chinese",
                "VipGuardDescInfoSource has no text \"BankItemName_3\"",
            ],
            check.Faults.Select(fault => fault.Problem.Split("]: ")[^1])
        );
    }

    [Fact]
    public void ReadingKeepsDefaultsPassesOverTheUnknownAndTakesTimesAsUTC()
    {
        // The row holds an unknown member with nested content, which must be skipped whole, and a
        // null name, which must leave the default "". A time without an offset is taken as UTC,
        // and 08:00 at +08:00 becomes midnight UTC. A command may be given by name or by number.
        var tables = Tables.Read(
            Files(
                (
                    "ContinueRewardsSource",
                    """
                    [{ "SourceID": 4, "Later": { "a": [1] }, "SourceName": null, "StartDateTime": "2026-05-01T08:00:00", "EndDateTime": "2026-05-01T08:00:00+08:00",
                       "RewardItems": [{ "Type": "Add_Coin", "Value": 5 }, { "Type": 272 }] }]
                    """
                )
            ),
            ""
        );
        var row = Assert.Single(tables.Rows<ContinueRewardsSource>());
        Assert.Equal((4, ""), (row.SourceID, row.SourceName));
        Assert.Equal(new DateTime(2026, 5, 1, 8, 0, 0, DateTimeKind.Utc), row.StartDateTime);
        Assert.Equal(new DateTime(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc), row.EndDateTime);
        Assert.Equal([GamerCommandType.Add_Coin, GamerCommandType.Add_Currency], row.RewardItems.Select(reward => reward.Type));
    }

    /// <summary>
    /// Rows with a missing or empty build name belong to every build. The row's name is compared in
    /// lower case, but the build's name as it stands: "SHOP" in row 3 matches the build "shop" and
    /// not "Shop".
    /// </summary>
    [Theory]
    [InlineData("shop", "1 3 4")]
    [InlineData("Shop", "1 4")]
    [InlineData("other", "1 2 4")]
    public void OffersBelongToBuilds(string build, string kept)
    {
        const string rows =
            """[{"SourceID":1},{"SourceID":2,"LimitedConfigName":"other"},{"SourceID":3,"LimitedConfigName":"SHOP"},{"SourceID":4,"LimitedConfigName":""}]""";
        // The same rows go through a plain table and a list inside a config object, as both have
        // to be filtered.
        var tables = Tables.Read(
            Files(
                ("VipCardSource", rows),
                ("GoodsBagConfig", $$"""{"GoodsBags":{{rows}}}"""),
                ("GrowthFundConfig", rows.Replace("{\"SourceID\":1},", ""))
            ),
            build
        );
        Assert.Equal(kept, string.Join(' ', tables.Rows<VipCardSource>().Select(row => row.SourceID)));
        Assert.Equal(kept, string.Join(' ', tables.One<GoodsBagConfig>().GoodsBags.Select(row => row.SourceID)));
        // This table lacks row 1, so its first remaining row is the second id in `kept`, for
        // example 3 for "shop".
        Assert.Equal(int.Parse(kept.Split(' ')[1]), tables.Rows<GrowthFundConfig>()[0].SourceID);
    }

    [Fact]
    public void ClosedRowsAreLeftOut()
    {
        // The flag that closes a row has a different name in each table. Leaving out rows inside
        // EquipmentConfig must not touch its other members, hence the check on 25.
        var tables = Tables.Read(
            Files(
                ("EquipmentConfig", """{"FullLikeBuffer":25,"Equipments":[{"SourceID":1,"isNotOpen":true},{"SourceID":2}]}"""),
                ("TeachGuideSource", """[{"SourceID":1},{"SourceID":2,"isBlockedGuide":true}]""")
            ),
            ""
        );
        Assert.Equal(2, Assert.Single(tables.One<EquipmentConfig>().Equipments).SourceID);
        Assert.Equal(25, tables.One<EquipmentConfig>().FullLikeBuffer);
        Assert.Equal(1, Assert.Single(tables.Rows<TeachGuideSource>()).SourceID);
    }

    [Fact]
    public void AFailedLoadNamesThePlace()
    {
        var wrong = Assert.Throws<TableException>(() =>
            Tables.Read(Files(("BankProductSource", """[{"SourceID":1},{"SourceID":9,"Period":"long"}]""")), "")
        );
        // Row 9 has the index 1, and the place uses the index, not the id. Only the beginning is
        // compared, as the rest describes the failed conversion.
        Assert.StartsWith("Table BankProductSource: [1].Period: ", wrong.Message);
        // Null stands for a missing file, unlike an empty table, which is valid. The other tables
        // come from Files().
        var missing = Assert.Throws<TableException>(() => Tables.Read(name => name == "TownTaskSource" ? null : Files()(name), ""));
        Assert.Equal("Table TownTaskSource: the file is missing", missing.Message);
    }

    [Fact]
    public void EachHostHasItsTablesAndANewSetLeavesOldRowsAlone()
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        ConfigCache.LanguageSource = [new() { SourceName = "hello" }];
        ConfigCache.Use(Tables.Read(Files(("BankProductSource", """[{"SourceID":1,"Period":60}]""")), ""));
        // Holds on to a row from the first set. The second Use must bring in new rows and not
        // rewrite this one, so code that still holds a row keeps consistent values: 60 here, while
        // the cache says 90.
        var old = ConfigCache.BankProductSourceArray[0];
        ConfigCache.Use(Tables.Read(Files(("BankProductSource", """[{"SourceID":1,"Period":90}]""")), ""));
        Assert.Equal((60, 90), (old.Period, ConfigCache.BankProductSourceArray[0].Period));
        // The language rows set by hand outlast both calls of Use.
        Assert.Single(ConfigCache.LanguageSource);

        // The second host is entered inside the first and must see its own empty tables, not those
        // loaded above.
        using var other = TestHost.Make();
        using (other.Enter())
            Assert.Empty(ConfigCache.BankProductSourceArray);
    }

    /// <summary>
    /// The tables have 6 and 103 rows, so both lengths must follow the same rules, however a lookup
    /// searches them.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(100)]
    public void TheFirstMatchWinsInShortAndLongTables(int more)
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        // Id 5 and name "a" occur twice, and the first row must win. "A" differs from "a" only in
        // case and has to find its own row.
        BankProductSource[] rows =
        [
            new() { SourceID = 5, SourceName = "a" },
            new() { SourceID = 7, SourceName = "A" },
            new() { SourceID = 5, SourceName = "a" },
            .. Enumerable.Range(1000, more).Select(id => new BankProductSource { SourceID = id }),
        ];
        Assert.Same(rows[0], rows.GetBySourceID(5));
        Assert.Null(rows.GetBySourceID(6));
        Assert.Same(rows[1], rows.GetBySourceName("A"));
        // An index outside the table moves to the nearest end: -3 gives the first row, and the
        // length gives the last.
        Assert.Same(rows[0], rows.GetByIndex(-3));
        Assert.Same(rows[^1], rows.GetByIndex(rows.Length));
    }
}
