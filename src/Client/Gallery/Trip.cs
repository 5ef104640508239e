namespace Morvex;

/// <summary>
/// A scripted play-through: the stops that are played in one game, in order. The newcomer's trip has no name and begins at the login form. A named
/// trip shows one feature. Each time the game starts, the script first goes to the shop, except at the beginning of a trip with
/// <see cref="TourAccount.Outside"/>. Each trip has its own realm, always with the same seed and date. A method of the realm marked
/// `[Prepares("name")]` sets up its account first.
/// </summary>
public sealed class Trip
{
    public sealed record Station(string Name, Tour.StopAttribute Mark, Action<Tour> Play)
    {
        public int Sitting => Mark.Order / 1000 + 1;
    }

    /// <summary>The random seed that the stops rely on.</summary>
    public const int Seed = 1;

    /// <summary>Name of the account that exists in every player's own realm.</summary>
    public const string OwnAccount = "player";

    Trip(string name, Station[] stations) => (Name, Stations) = (name, stations);

    public static IReadOnlyList<Trip> All { get; } =
    [
        .. from found in MarkedMethods.With<Tour.StopAttribute>()
        orderby found.Mark.Trip, found.Mark.Order
        group new Station(found.Method.Name, found.Mark, found.Method.CreateDelegate<Action<Tour>>()) by found.Mark.Trip into stations
        select new Trip(stations.Key, [.. stations]),
    ];

    public static Trip Newcomer => Find("")!;

    public static Trip? Find(string name) => All.FirstOrDefault(trip => trip.Name == name);

    public string Name { get; }
    public IReadOnlyList<Station> Stations { get; }
    public int Sittings => Stations[^1].Sitting;

    /// <summary>Starts the trip's own realm. Its clock continues from where it was when the game last ended.</summary>
    public void FindRealm(int seed = Seed) => Lockstep.FindRealm(TourNotes.Read().Clock ?? default, RealmOptions(seed));

    string[] RealmOptions(int seed) =>
        ["--seed", $"{seed}", "--prepared", this == Newcomer ? "newcomer" : Name, "--stocked", StockedAccount];

    string StockedAccount =>
        this == Newcomer ? Tour.RichAccount
        : Stations[0].Mark.Account == TourAccount.Stocked ? OwnAccount
        : "";
}
