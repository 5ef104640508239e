/*
 * Does for client requests what the Push types do for server messages: one typed kind serves both
 * the sender and the handler. The client calls a Send extension, which packs the arguments in
 * order into a new RequestData and gives it to the IRequestSender. On the realm, a feature derived
 * from RequestRoutes calls On, which passes Route a wrapper that reads the arguments back with a
 * RequestReader and calls the typed handler with the player in front. Kinds, Send and On must
 * cover the same argument counts, here none to six.
 */
namespace Morvex.Lib;

/// <summary>Sends requests. Implemented by the client's connection.</summary>
public interface IRequestSender
{
    /// <summary>
    /// Takes a request that is already packed. An implementation gets the typed overloads from
    /// Requests without writing them.
    /// </summary>
    void Send(RequestData request);
}

/// <summary>
/// A kind of client message: its number, and the types of its arguments in wire order. Text and numbers are sent as text, the rest as bytes.
/// The client sends it with connection.Send(kind, a, b), and the realm handles it with On(kind, (player, a, b) => ...).
/// </summary>
public abstract class RequestKind(CSMsgID id)
{
    public CSMsgID Id => id;

    /// <summary>
    /// The cast keeps whatever number the enum value holds, named or not, which is how the -1 of
    /// Beat gets into a request.
    /// </summary>
    private protected RequestData New() => new((int)id);
}

static class RequestBuilding
{
    /// <summary>
    /// Adds to the request it was given and returns it, so the order of the chained calls becomes
    /// the order of the arguments on the wire.
    /// </summary>
    public static RequestData With<T>(this RequestData data, T argument)
    {
        // Picks the encoding by the declared type, which RequestReader.Next is later asked for as
        // well.
        RequestArgument<T>.Add(data, argument);
        return data;
    }
}

public sealed class Request(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack() => New();
}

public sealed class Request<A>(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack(A a) => New().With(a);
}

public sealed class Request<A, B>(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack(A a, B b) => New().With(a).With(b);
}

public sealed class Request<A, B, C>(CSMsgID id) : RequestKind(id)
{
    /// <summary>
    /// For UseItem this adds item, target and count one after another. They are all int, so only
    /// their position carries the meaning.
    /// </summary>
    public RequestData Pack(A a, B b, C c) => New().With(a).With(b).With(c);
}

public sealed class Request<A, B, C, D>(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack(A a, B b, C c, D d) => New().With(a).With(b).With(c).With(d);
}

public sealed class Request<A, B, C, D, E>(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack(A a, B b, C c, D d, E e) => New().With(a).With(b).With(c).With(d).With(e);
}

public sealed class Request<A, B, C, D, E, F>(CSMsgID id) : RequestKind(id)
{
    public RequestData Pack(A a, B b, C c, D d, E e, F f) => New().With(a).With(b).With(c).With(d).With(e).With(f);
}

public static class Requests
{
    extension(IRequestSender sender)
    {
        // Pack returns RequestData, so the inner call goes to the interface's own Send and not
        // back to this extension.
        public void Send(Request kind) => sender.Send(kind.Pack());

        public void Send<A>(Request<A> kind, A a) => sender.Send(kind.Pack(a));

        public void Send<A, B>(Request<A, B> kind, A a, B b) => sender.Send(kind.Pack(a, b));

        public void Send<A, B, C>(Request<A, B, C> kind, A a, B b, C c) => sender.Send(kind.Pack(a, b, c));

        public void Send<A, B, C, D>(Request<A, B, C, D> kind, A a, B b, C c, D d) => sender.Send(kind.Pack(a, b, c, d));

        public void Send<A, B, C, D, E>(Request<A, B, C, D, E> kind, A a, B b, C c, D d, E e) => sender.Send(kind.Pack(a, b, c, d, e));

        public void Send<A, B, C, D, E, F>(Request<A, B, C, D, E, F> kind, A a, B b, C c, D d, E e, F f) =>
            sender.Send(kind.Pack(a, b, c, d, e, f));
    }
}

/// <summary>Registers handlers for requests. Base of the realm's features, where P is the player.</summary>
public abstract class RequestRoutes<P>
{
    /// <summary>
    /// A derived class decides how handlers are stored and called. It deals only in raw requests,
    /// because On has already hidden the argument types inside the lambda.
    /// </summary>
    protected abstract void Route(CSMsgID id, Action<P, RequestData> handler);

    /// <summary>
    /// Drops the request data: the number has already chosen the handler, and there are no
    /// arguments to read.
    /// </summary>
    protected void On(Request kind, Action<P> handler) => Route(kind.Id, (player, _) => handler(player));

    protected void On<A>(Request<A> kind, Action<P, A> handler) => Route(kind.Id, (player, data) =>
        {
            // A new reader for each request, so that reading starts at the first argument every
            // time.
            var read = new RequestReader(data);
            handler(player, read.Next<A>());
        });

    protected void On<A, B>(Request<A, B> kind, Action<P, A, B> handler) => Route(kind.Id, (player, data) =>
        {
            var read = new RequestReader(data);
            // The reads run from left to right, in the order Pack wrote the values, and before the
            // handler starts. An argument that makes Next throw therefore stops the request before
            // the feature has changed anything.
            handler(player, read.Next<A>(), read.Next<B>());
        });

    protected void On<A, B, C>(Request<A, B, C> kind, Action<P, A, B, C> handler) => Route(kind.Id, (player, data) =>
        {
            var read = new RequestReader(data);
            handler(player, read.Next<A>(), read.Next<B>(), read.Next<C>());
        });

    protected void On<A, B, C, D>(Request<A, B, C, D> kind, Action<P, A, B, C, D> handler) => Route(kind.Id, (player, data) =>
        {
            var read = new RequestReader(data);
            handler(player, read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>());
        });

    protected void On<A, B, C, D, E>(Request<A, B, C, D, E> kind, Action<P, A, B, C, D, E> handler) => Route(kind.Id, (player, data) =>
        {
            var read = new RequestReader(data);
            handler(player, read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>());
        });

    protected void On<A, B, C, D, E, F>(Request<A, B, C, D, E, F> kind, Action<P, A, B, C, D, E, F> handler) =>
        Route(kind.Id, (player, data) =>
        {
            var read = new RequestReader(data);
            // The player comes from the caller of the route and not from the request, so the first
            // read belongs to the first argument after it.
            handler(player, read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>());
        });
}
