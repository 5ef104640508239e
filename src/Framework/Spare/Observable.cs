namespace Brevatis.Framework;

public interface IObserver<T>
{
    bool OnEvent(Observable<T> notifier, T evet);
}

/// One source of one kind of event, beside the bus.
public class Observable<T>
{
    readonly List<IObserver<T>> observers = [];

    public void AddObserver(IObserver<T> observer) => observers.Add(observer);

    public void RemoveObserver(IObserver<T> observer) => observers.Remove(observer);

    /// Calls those who observe at this moment, whoever comes or goes meanwhile.
    public void NotifyAll(T evt)
    {
        foreach (var observer in observers.ToArray())
            observer.OnEvent(this, evt);
    }
}
