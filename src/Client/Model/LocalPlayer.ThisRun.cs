namespace Morvex;

/// <summary>What the game remembers until it ends, such as the tab that was open. Nothing here is saved on the device.</summary>
public static partial class LocalPlayer
{
    sealed class Remembered
    {
        public string Owner = "";
        public readonly Dictionary<Type, object> Things = [];
    }

    /// <summary>Returns the current player's T, and creates it if necessary. It lasts until the game ends or another player logs in.</summary>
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
