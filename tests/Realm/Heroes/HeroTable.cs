/*
 * Gives each test a house with one stocked player, and short ways to read her purse and heroes or
 * to send a team on a quest.
 */
namespace Morvex.Tests.Realm;

/// <summary>Base class of tests whose player, Ann, has every hero and plenty of everything.</summary>
public abstract class HeroTable : IDisposable
{
    protected const int Bram = 1,
        Wanda = 2,
        Kofi = 3,
        Sword = 11,
        Weapon = 0;

    protected readonly RealmHouse house = new();
    protected readonly Seat ann;

    /// <summary>
    /// Runs before the constructor of a derived class, which can therefore already change Ann.
    /// </summary>
    protected HeroTable() => ann = house.Seat("Ann", stocked: true);

    public void Dispose()
    {
        house.Dispose();
        GC.SuppressFinalize(this);
    }

    protected long Coins => ann.Look(me => me.DetailData.LongCoin);
    protected int Gems => ann.Look(me => me.DetailData.Currency);

    protected HeroState StateOf(int hero) => ann.Look(me => me.KnownHero(hero)!.State);

    protected Heard Send(int slot, params int[] team) => SendTo(quest: 1, slot, team);

    protected Heard SendTo(int quest, int slot, params int[] team) =>
        ann.Do(QuestMessages.StartQuest, quest, slot, 0, [.. team], house.Now);

    /// <summary>
    /// Adds the quality to the command for common goods, so those commands must follow each other
    /// in the order of `Quality`.
    /// </summary>
    protected static void Stock(Player me, int goods, Quality quality, int count) =>
        me.Give(new GamerCommand(GamerCommandType.Add_CommonEquipment_Count + (int)quality, goods, count), GainSource.GMGrant);
}
