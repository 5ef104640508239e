namespace Morvex;

/// <summary>The account that a <see cref="Trip"/> is played with.</summary>
public enum TourAccount
{
    /// <summary>A furnished shop, something of everything, and no guides.</summary>
    Stocked,

    /// <summary>The account of a new player. The first stop begins at the login form.</summary>
    Outside,
}

public sealed partial class Tour
{
    /// <summary>
    /// Marks a method as a stop of a scripted play-through. Stops are played in the order of their numbers, and after each thousand the game is ended
    /// and started again. In the newcomer's trip, those from 100 to 899 of each thousand begin and end in the shop.
    /// </summary>
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StopAttribute(int order) : Attribute
    {
        public int Order => order;

        /// <summary>Name of the trip that the stop belongs to; empty for the newcomer's trip.</summary>
        public string Trip { get; init; } = "";

        /// <summary>The account for the whole trip. Only has an effect at its first stop.</summary>
        public TourAccount Account { get; init; }
    }
}
