namespace Morvex;

/// <summary>
/// The subscribers to one event. They are called in order, and an exception in one doesn't stop the others. One that was added twice is called
/// twice.
/// </summary>
public sealed class Callback<T>
    where T : Delegate
{
    T[] list = [];

    public void Add(T subscriber) => list = [.. list, subscriber];

    /// <summary>Removes the subscriber once; if it was added several times, the last one.</summary>
    public void Remove(T subscriber)
    {
        int at = Array.LastIndexOf(list, subscriber);
        if (at >= 0)
            list = [.. list[..at], .. list[(at + 1)..]];
    }

    /// <summary>Calls all current subscribers, as in `DelegateOnLogout.Raise(call => call())`. They may add and remove subscribers meanwhile.</summary>
    public void Raise(Action<T> call)
    {
        foreach (var subscriber in list)
        {
            try
            {
                call(subscriber);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
