namespace Morvex;

/// <summary>The account that a trip is played with.</summary>
public enum TourAccount
{
    /// <summary>A furnished shop, something of everything, and no guides.</summary>
    Stocked,

    /// <summary>What every new player has. The first station begins at the login form.</summary>
    Outside,
}

public sealed partial class Tour
{
    /// <summary>
    /// Marks a station of a tour. Stations are played in the order of their numbers, and after each thousand the game is ended and started
    /// again. On the newcomer's tour, those from 100 to 899 of each thousand begin and end in the shop.
    /// </summary>
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StopAttribute(int order) : Attribute
    {
        public int Order => order;

        /// <summary>The trip that it belongs to; empty for the newcomer's tour.</summary>
        public string Trip { get; init; } = "";

        /// <summary>Only has an effect at the first station of a trip.</summary>
        public TourAccount Account { get; init; }
    }
}
