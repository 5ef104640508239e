/*
 * Remembers where heroes and store-order customers are in the inn, as two lists that are each
 * saved as one text. The static methods go through InnPlaces to a Places list, which parses its
 * text on first use and then works in memory. Each change writes the whole list back at once.
 * Another player or server gets a new Inn, so its lists are read afresh under the new keys.
 */
using System.Globalization;

namespace Morvex;

/// <summary>Records kept in the preferences.</summary>
public static class LocalStorageData
{
    /// <summary>Where a hero last stood in the inn.</summary>
    public sealed record InnHero(int HeroDataID, Vector3 Position);

    /// <summary>A store-order customer who waits in the inn, and the index of their position.</summary>
    public sealed record InnStoreOrder(int StoreOrderID, int PositionIndex);
}

/// <summary>The saved positions of people in the inn.</summary>
public static partial class LocalPlayer
{
    /// <summary>A list of records, saved as one text under one key.</summary>
    sealed class Places<T>(string name, Func<T, int> id, Func<T, string> write, Func<string[], T?> read)
        where T : class
    {
        /// <summary>
        /// Records are split at semicolons and fields at commas. A part that read rejects is
        /// dropped, so "7,1;x;9,2" gives the orders 7 and 9, and an empty text gives an empty list.
        /// </summary>
        public List<T> All =>
            field ??= [.. Store.GetText(KeyWithServerAndUserID(name)).Split(';').Select(part => read(part.Split(','))).OfType<T>()];

        public T? Find(int wanted) => All.Find(one => id(one) == wanted);

        public void Renew(T record)
        {
            All.Merge(record, one => id(one) == id(record));
            Write();
        }

        public void Remove(int wanted)
        {
            // FindIndex returns -1 for an unknown id; then nothing is removed, and the same list
            // is written again.
            if (All.FindIndex(one => id(one) == wanted) is >= 0 and var at)
                All.RemoveAt(at);
            Write();
        }

        void Write() => Store.Set(KeyWithServerAndUserID(name), string.Join(';', All.Select(write)));

        /// <summary>
        /// Empties the list in place, so a caller who got it from All sees it empty too.
        /// </summary>
        public void Clear()
        {
            All.Clear();
            Store.Delete(KeyWithServerAndUserID(name));
        }
    }

    sealed class Inn
    {
        static readonly CultureInfo plain = CultureInfo.InvariantCulture;

        /// <summary>
        /// The invariant culture keeps the decimal sign a point. A decimal comma would split 1.5
        /// into two fields, and the check for exactly four would reject the record.
        /// </summary>
        public readonly Places<LocalStorageData.InnHero> Heroes = new(
            "InnHero",
            hero => hero.HeroDataID,
            hero => string.Create(plain, $"{hero.HeroDataID},{hero.Position.X},{hero.Position.Y},{hero.Position.Z}"),
            fields =>
                fields.Length == 4
                && int.TryParse(fields[0], out int id)
                && float.TryParse(fields[1], plain, out float x)
                && float.TryParse(fields[2], plain, out float y)
                && float.TryParse(fields[3], plain, out float z)
                    ? new(id, new(x, y, z))
                    : null
        );

        public readonly Places<LocalStorageData.InnStoreOrder> Orders = new(
            "InnStoreNPC",
            order => order.StoreOrderID,
            order => $"{order.StoreOrderID},{order.PositionIndex}",
            fields =>
                fields.Length == 2 && int.TryParse(fields[0], out int id) && int.TryParse(fields[1], out int place) ? new(id, place) : null
        );
    }

    /// <summary>
    /// Fetch this anew for each call: an Inn kept across a change of player would write its old
    /// records under the new player's keys.
    /// </summary>
    static Inn InnPlaces => ThisRun<Inn>();

    public static void RenewInnHeroData(int heroID, Vector3 position) => InnPlaces.Heroes.Renew(new(heroID, position));

    public static void RemoveInnHeroData(int heroID) => InnPlaces.Heroes.Remove(heroID);

    public static LocalStorageData.InnHero? GetInnHeroData(int heroID) => InnPlaces.Heroes.Find(heroID);

    /// <summary>
    /// This is the live list, not a copy: a caller's change to it is saved with the next Renew or
    /// Remove.
    /// </summary>
    public static List<LocalStorageData.InnHero> GetInnHeroDatas() => InnPlaces.Heroes.All;

    public static void ClearInnHeroDatas() => InnPlaces.Heroes.Clear();

    public static void RenewInnStoreNPCData(int storeOrderID, int positionIndex) =>
        InnPlaces.Orders.Renew(new(storeOrderID, positionIndex));

    public static void RemoveInnStoreNPCData(int storeOrderID) => InnPlaces.Orders.Remove(storeOrderID);

    public static LocalStorageData.InnStoreOrder? GetInnStoreNPCData(int storeOrderID) => InnPlaces.Orders.Find(storeOrderID);

    public static List<LocalStorageData.InnStoreOrder> GetInnStoreNPCDatas() => InnPlaces.Orders.All;

    public static void ClearInnStoreNPCDatas() => InnPlaces.Orders.Clear();
}
