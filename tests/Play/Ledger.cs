/*
 * Attributes every change in a keeper's holdings to the act that caused it, by comparing balances
 * and not by reading requests. Keeper.Do calls Book twice for an act: first as "time", which takes
 * up whatever changed since the previous act, then under the act's own name once all requests are
 * accepted. The order matters, because each call claims the whole difference since the last one.
 */
namespace Morvex.Tests.Play;

/// <summary>Shows which acts earned and spent each currency, material and item of a keeper.</summary>
public sealed class Ledger
{
    /// <summary>Income and spending of one currency, material or item, by act.</summary>
    public sealed class Account(string name, Func<Player, long> held)
    {
        /// <summary>
        /// Balance at the last booking, or null before the first one.
        /// </summary>
        long? last;

        public string Name => name;
        public Dictionary<string, long> Income { get; } = [];
        public Dictionary<string, long> Spending { get; } = [];
        public long Earned => Income.Values.Sum();
        public long Spent => Spending.Values.Sum();

        public void Book(string act, Player me)
        {
            // The first call sets `last` to the present balance, so the change is 0 and an opening
            // balance never counts as income. Later, going from 100 to 70 gives -30, which is
            // booked as 30 spent. Only the net change is seen: 50 gained and 20 lost between two
            // calls are 30 earned.
            long change = held(me) - (last ??= held(me));
            if (change == 0)
                return;
            var side = change > 0 ? Income : Spending;
            side[act] = side.GetValueOrDefault(act) + Math.Abs(change);
            last += change;
        }

        public override string ToString() => $"LEDGER {name}: +{Earned} ({Largest(Income)}); -{Spent} ({Largest(Spending)})";

        /// <summary>
        /// Lists all acts of this side, the largest amount first.
        /// </summary>
        static string Largest(Dictionary<string, long> side) =>
            string.Join(", ", side.OrderByDescending(act => act.Value).Select(act => $"{act.Key} {act.Value}"));
    }

    public List<Account> Accounts { get; } = [];

    /// <summary>
    /// Throws for an unknown name, and for any name before the first Book, when no accounts exist
    /// yet.
    /// </summary>
    public Account this[string name] => Accounts.Single(account => account.Name == name);

    /// <summary>Records everything that changed since the last call as income or spending of this act.</summary>
    public void Book(string act, Player me)
    {
        // Opens the accounts on first use, and the loop below then gives them their starting
        // balances.
        if (Accounts.Count == 0)
            Accounts.AddRange(Open());
        foreach (var account in Accounts)
            account.Book(act, me);
    }

    public IEnumerable<string> Lines() => Accounts.Select(account => $"{account}");

    /// <summary>
    /// Names must be unique, or the indexer throws. The bank deposit is part of the coins, so
    /// moving 200 of 500 coins into the bank leaves 300 + 200 and books nothing.
    /// </summary>
    static Account[] Open() =>
        [
            new("coins", me => me.DetailData.LongCoin + (me.Bank.Deposit?.Pricipal ?? 0)),
            new("gems", me => me.DetailData.Currency),
            new("goods", me => Keeper.Stock(me)),
            new("energy", me => me.DetailData.Energy),
            new("lottery coins", me => me.DetailData.FurnitureCoin),
            new("split coins", me => me.SplitDecorations.CoinCount),
            new("fever tickets", me => me.DetailData.MyHighSaleInfo.MyTickets),
            new("credit", me => me.DetailData.Credit),
            new("keys", me => me.DetailData.KeyCount),
            new("faction badges", me => me.DetailData.LegionRelationInfos.Sum(relation => relation.BadgeCount)),
            new("food", me => me.Dungeon.SecretEnvironmentMP),
            new("dungeon coins", me => me.Dungeon.SecretCoin),
            new("tokens", me => me.Festival.Info?.Token ?? 0),
            new("diaries", me => Keeper.Items(me, Keeper.Diary)),
            new("tea", me => Keeper.Items(me, Keeper.Tea)),
            new("soul items", me => Keeper.Items(me, SoulItems.Slot) + Keeper.Items(me, SoulItems.Reroll)),
            new("furniture tools", me => me.GetUpgradeToolCount(UpgradeToolType.Type_Furniture)),
            new("bench tools", me => me.GetUpgradeToolCount(UpgradeToolType.Type_Workbench)),
            new("workspace tools", me => me.GetUpgradeToolCount(UpgradeToolType.Type_Workspace)),
            .. Enum.GetValues<ResourceType>().Select(type => new Account($"material {type}", me => me.getResourceCount(type))),
            .. ConfigCache.SpecialResourceSourceArray.Select(find => new Account($"find {find.SourceID}", me =>
                me.getSpecResourceCount(find.SourceID)
            )),
        ];
}
