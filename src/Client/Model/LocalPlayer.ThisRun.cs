namespace Morvex;

/// What the game remembers until it ends: the tab that was open, what was told already. Nothing of it is kept on the device.
public static partial class LocalPlayer
{
    sealed class Remembered
    {
        public string Owner = "";
        public readonly Dictionary<Type, object> Things = [];
    }

    /// The one T of this run and this player. Whoever signs in after him begins with a new one.
    public static T ThisRun<T>()
        where T : class, new()
    {
        var remembered = Host.Get<Remembered>();
        string owner = State.UserID == 0 ? "" : KeyWithServerAndUserID("");
        if (remembered.Owner != owner)
        {
            remembered.Owner = owner;
            remembered.Things.Clear();
        }
        if (!remembered.Things.TryGetValue(typeof(T), out object? thing))
            remembered.Things[typeof(T)] = thing = new T();
        return (T)thing;
    }
}
