/*
 * Ties each server message to its argument types, so that the compiler holds sender and handler to
 * the same number, types and order. A Push object is only a reusable description: Pack makes a new
 * Message and adds the arguments from left to right. On the realm, the typed Send overloads pack
 * and pass the result to the abstract Send; on the client, Pushes.On registers a handler that
 * reads the same types back through a MessageReader. Kinds, Send and On all go up to eight
 * arguments, and a longer message needs a new overload of each.
 */
namespace Morvex.Lib;

/// <summary>Registers handlers for server messages. Implemented by the client's connection.</summary>
public interface IMessageRoutes
{
    /// <summary>
    /// The handler gets the raw message. The On methods wrap a typed handler to fit this signature,
    /// so a connection has to implement only this one method.
    /// </summary>
    void RenewRoute(SCMsgID id, Action<Message> handler);
}

/// <summary>
/// A kind of server message: its number, and the types of its arguments in wire order.
/// The message has a separate list for each type of argument. Records are sent as bytes.
/// The realm sends it with player.Send(kind, a, b), and the client handles it with On(kind, (a, b) => ...).
/// </summary>
public abstract class PushKind(SCMsgID id)
{
    public SCMsgID Id => id;

    /// <summary>
    /// Makes a new message for each Pack, because the kinds are shared static objects and must not
    /// keep the arguments of an earlier send.
    /// </summary>
    private protected Message New() => new(id);
}

static class MessageBuilding
{
    /// <summary>
    /// Returns the message it was given, so that calls can be chained. The order of the chain is
    /// the wire order: in CreateRoleResult, accepted and male are both bool, and only their order
    /// tells them apart.
    /// </summary>
    public static Message With<T>(this Message message, T argument)
    {
        // T is the type declared in the kind, not the runtime type of the value. The reader asks
        // for that same type, so both ends choose the same encoding.
        MessageArgument<T>.Add(message, argument);
        return message;
    }
}

public sealed class Push(SCMsgID id) : PushKind(id)
{
    /// <summary>
    /// The number alone is the whole message.
    /// </summary>
    public Message Pack() => New();
}

public sealed class Push<A>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a) => New().With(a);
}

public sealed class Push<A, B>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b) => New().With(a).With(b);
}

public sealed class Push<A, B, C>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c) => New().With(a).With(b).With(c);
}

public sealed class Push<A, B, C, D>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c, D d) => New().With(a).With(b).With(c).With(d);
}

public sealed class Push<A, B, C, D, E>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c, D d, E e) => New().With(a).With(b).With(c).With(d).With(e);
}

public sealed class Push<A, B, C, D, E, F>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c, D d, E e, F f) => New().With(a).With(b).With(c).With(d).With(e).With(f);
}

public sealed class Push<A, B, C, D, E, F, G>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c, D d, E e, F f, G g) => New().With(a).With(b).With(c).With(d).With(e).With(f).With(g);
}

/// <summary>
/// The type parameters appear in Pack, Send and On in the same order. Reordering them here changes
/// the wire order, so realm and client must be built from the same declaration.
/// </summary>
public sealed class Push<A, B, C, D, E, F, G, H>(SCMsgID id) : PushKind(id)
{
    public Message Pack(A a, B b, C c, D d, E e, F f, G g, H h) => New().With(a).With(b).With(c).With(d).With(e).With(f).With(g).With(h);
}

/// <summary>A receiver of server messages: one player of the realm, or all of them.</summary>
public abstract class MessageReceiver
{
    /// <summary>
    /// The one method a receiver must implement. The typed overloads pack once per call, so a
    /// receiver that stands for many players gets a single Message for all of them.
    /// </summary>
    public abstract void Send(Message message);

    public void Send(Push kind) => Send(kind.Pack());

    public void Send<A>(Push<A> kind, A a) => Send(kind.Pack(a));

    /// <summary>
    /// The kind fixes the types, and the values are converted to them: Send(MoneyUpdate, 5, 3)
    /// sends 5 as a long, because MoneyUpdate is a Push of long and int.
    /// </summary>
    public void Send<A, B>(Push<A, B> kind, A a, B b) => Send(kind.Pack(a, b));

    public void Send<A, B, C>(Push<A, B, C> kind, A a, B b, C c) => Send(kind.Pack(a, b, c));

    public void Send<A, B, C, D>(Push<A, B, C, D> kind, A a, B b, C c, D d) => Send(kind.Pack(a, b, c, d));

    public void Send<A, B, C, D, E>(Push<A, B, C, D, E> kind, A a, B b, C c, D d, E e) => Send(kind.Pack(a, b, c, d, e));

    public void Send<A, B, C, D, E, F>(Push<A, B, C, D, E, F> kind, A a, B b, C c, D d, E e, F f) => Send(kind.Pack(a, b, c, d, e, f));

    public void Send<A, B, C, D, E, F, G>(Push<A, B, C, D, E, F, G> kind, A a, B b, C c, D d, E e, F f, G g) =>
        Send(kind.Pack(a, b, c, d, e, f, g));

    public void Send<A, B, C, D, E, F, G, H>(Push<A, B, C, D, E, F, G, H> kind, A a, B b, C c, D d, E e, F f, G g, H h) =>
        Send(kind.Pack(a, b, c, d, e, f, g, h));
}

public static class Pushes
{
    extension(IMessageRoutes routes)
    {
        // Ignores the message, since a kind without arguments has nothing to read.
        public void On(Push kind, Action handler) => routes.RenewRoute(kind.Id, _ => handler());

        public void On<A>(Push<A> kind, Action<A> handler) => routes.RenewRoute(kind.Id, message =>
            {
                // Created inside the lambda, so each message is read from its start with a reader
                // of its own.
                var read = new MessageReader(message);
                handler(read.Next<A>());
            });

        public void On<A, B>(Push<A, B> kind, Action<A, B> handler) => routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                // C# evaluates arguments from left to right, which makes the reads follow the
                // order in which Pack added the values. Reading into locals in another order could
                // swap two values of the same type unnoticed.
                handler(read.Next<A>(), read.Next<B>());
            });

        public void On<A, B, C>(Push<A, B, C> kind, Action<A, B, C> handler) => routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                handler(read.Next<A>(), read.Next<B>(), read.Next<C>());
            });

        public void On<A, B, C, D>(Push<A, B, C, D> kind, Action<A, B, C, D> handler) => routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                handler(read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>());
            });

        public void On<A, B, C, D, E>(Push<A, B, C, D, E> kind, Action<A, B, C, D, E> handler) => routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                handler(read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>());
            });

        public void On<A, B, C, D, E, F>(Push<A, B, C, D, E, F> kind, Action<A, B, C, D, E, F> handler) =>
            routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                handler(read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>());
            });

        public void On<A, B, C, D, E, F, G>(Push<A, B, C, D, E, F, G> kind, Action<A, B, C, D, E, F, G> handler) =>
            routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                handler(read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>(), read.Next<G>());
            });

        public void On<A, B, C, D, E, F, G, H>(Push<A, B, C, D, E, F, G, H> kind, Action<A, B, C, D, E, F, G, H> handler) =>
            routes.RenewRoute(kind.Id, message =>
            {
                var read = new MessageReader(message);
                // All eight reads finish before the handler is entered, so if one throws, the
                // handler doesn't run at all.
                handler(
                    read.Next<A>(),
                    read.Next<B>(),
                    read.Next<C>(),
                    read.Next<D>(),
                    read.Next<E>(),
                    read.Next<F>(),
                    read.Next<G>(),
                    read.Next<H>()
                );
            });
    }
}
