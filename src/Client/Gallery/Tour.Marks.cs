namespace Morvex;

/// Who sets out on a trip.
public enum TourAccount
{
    /// A furnished shop, something of everything, and no guides.
    Stocked,

    /// What every new player has. His first station begins at the login form.
    Outside,
}

public sealed partial class Tour
{
    /// Stations come in the order of their numbers, and after each thousand the game is ended and started again.
    /// On the newcomer's tour the player stands in the shop before and after each from 100 to 899 of a thousand.
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StopAttribute(int order) : Attribute
    {
        public int Order => order;

        /// The trip that it belongs to; without one it lies on the newcomer's tour.
        public string Trip { get; init; } = "";

        /// Counts at the first station of a trip.
        public TourAccount Account { get; init; }
    }
}
