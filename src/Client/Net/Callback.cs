namespace Morvex;

/// Those who hear one kind of news. They are called in order, each guarded; one that was added twice is called twice.
public sealed class Callback<T>
    where T : Delegate
{
    T[] list = [];

    public void Add(T subscriber) => list = [.. list, subscriber];

    /// Takes away the last equal one.
    public void Remove(T subscriber)
    {
        int at = Array.LastIndexOf(list, subscriber);
        if (at >= 0)
            list = [.. list[..at], .. list[(at + 1)..]];
    }

    /// Calls those who listen now: `DelegateOnLogout.Raise(call => call())`. They may come and go meanwhile.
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
