namespace Brevatis.Framework;

public interface IObserver<T>
{
    bool OnEvent(Observable<T> notifier, T evet);
}

/// <summary>A source of one kind of event, independent of the event bus.</summary>
public class Observable<T>
{
    readonly List<IObserver<T>> observers = [];

    public void AddObserver(IObserver<T> observer) => observers.Add(observer);

    public void RemoveObserver(IObserver<T> observer) => observers.Remove(observer);

    /// <summary>Calls the observers registered at this moment, even if some are added or removed meanwhile.</summary>
    public void NotifyAll(T evt)
    {
        foreach (var observer in observers.ToArray())
            observer.OnEvent(this, evt);
    }
}
