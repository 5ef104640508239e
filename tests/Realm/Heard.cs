/*
 * Wraps the messages that came back from the realm, so that a test can ask which kinds came, in
 * what order and with what arguments. The `All` overloads go through `Read`, which picks the
 * messages of one kind and decodes each in turn. The `One` overloads hand that list to `Single`,
 * which fails the test unless it holds exactly one entry. Failed checks print the whole sequence
 * through `ToString`.
 */
namespace Morvex.Tests.Realm;

/// <summary>Messages of the realm, in their order. `One` and `All` return the arguments of all messages of one kind.</summary>
public sealed class Heard(List<Message> messages)
{
    public List<Message> Messages => messages;

    /// <summary>Reason given by the general error message, or NoError if there was none.</summary>
    public ErrorType Error => All(NetMessages.Error) is [var (why, _), ..] ? why : ErrorType.NoError;

    public bool Has(PushKind kind) => messages.Exists(message => message.Type == (int)kind.Id);

    /// <summary>Checks that these messages came in this order. Others may stand between them.</summary>
    public Heard InOrder(params PushKind[] kinds)
    {
        // Both the number of kinds matched so far and the index of the next one awaited. For kinds
        // A, B the messages A, C, B take it from 0 to 2, whereas B, A leave it at 1 and B is
        // reported.
        int found = 0;
        foreach (var message in messages)
            if (found < kinds.Length && message.Type == (int)kinds[found].Id)
                found++;
        // The text is built even when the check passes, and `found` is then one past the end,
        // hence the `Min`. At least one kind must be given.
        Assert.True(found == kinds.Length, $"{kinds[Math.Min(found, kinds.Length - 1)].Id} is missing or too early in: {this}");
        return this;
    }

    public List<A> All<A>(Push<A> kind) => Read(kind, read => read.Next<A>());

    public A One<A>(Push<A> kind) => Single(kind, All(kind));

    /// <summary>
    /// Tuple items are evaluated from left to right, so the arguments are read in the order of the
    /// type parameters.
    /// </summary>
    public List<(A, B)> All<A, B>(Push<A, B> kind) => Read(kind, read => (read.Next<A>(), read.Next<B>()));

    public (A, B) One<A, B>(Push<A, B> kind) => Single(kind, All(kind));

    public List<(A, B, C)> All<A, B, C>(Push<A, B, C> kind) => Read(kind, read => (read.Next<A>(), read.Next<B>(), read.Next<C>()));

    public (A, B, C) One<A, B, C>(Push<A, B, C> kind) => Single(kind, All(kind));

    public List<(A, B, C, D)> All<A, B, C, D>(Push<A, B, C, D> kind) =>
        Read(kind, read => (read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>()));

    public (A, B, C, D) One<A, B, C, D>(Push<A, B, C, D> kind) => Single(kind, All(kind));

    public List<(A, B, C, D, E)> All<A, B, C, D, E>(Push<A, B, C, D, E> kind) =>
        Read(kind, read => (read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>()));

    public (A, B, C, D, E) One<A, B, C, D, E>(Push<A, B, C, D, E> kind) => Single(kind, All(kind));

    public List<(A, B, C, D, E, F)> All<A, B, C, D, E, F>(Push<A, B, C, D, E, F> kind) =>
        Read(kind, read => (read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>()));

    public (A, B, C, D, E, F) One<A, B, C, D, E, F>(Push<A, B, C, D, E, F> kind) => Single(kind, All(kind));

    public List<(A, B, C, D, E, F, G)> All<A, B, C, D, E, F, G>(Push<A, B, C, D, E, F, G> kind) =>
        Read(kind, read =>
            (read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>(), read.Next<G>())
        );

    public (A, B, C, D, E, F, G) One<A, B, C, D, E, F, G>(Push<A, B, C, D, E, F, G> kind) => Single(kind, All(kind));

    public List<(A, B, C, D, E, F, G, H)> All<A, B, C, D, E, F, G, H>(Push<A, B, C, D, E, F, G, H> kind) =>
        Read(kind, read =>
            (read.Next<A>(), read.Next<B>(), read.Next<C>(), read.Next<D>(), read.Next<E>(), read.Next<F>(), read.Next<G>(), read.Next<H>())
        );

    public (A, B, C, D, E, F, G, H) One<A, B, C, D, E, F, G, H>(Push<A, B, C, D, E, F, G, H> kind) => Single(kind, All(kind));

    delegate T Reading<T>(MessageReader read);

    /// <summary>
    /// Each matching message gets a reader of its own. The result keeps the order of arrival and is
    /// empty if nothing matches.
    /// </summary>
    List<T> Read<T>(PushKind kind, Reading<T> arguments) =>
        [.. messages.Where(message => message.Type == (int)kind.Id).Select(message => arguments(new(message)))];

    /// <summary>
    /// Fails on none as well as on several, so `One` also proves that a message wasn't repeated.
    /// </summary>
    T Single<T>(PushKind kind, List<T> all)
    {
        Assert.True(all.Count == 1, $"{kind.Id} came {all.Count} times in: {this}");
        return all[0];
    }

    public override string ToString() =>
        string.Join(", ", messages.Select(message => (SCMsgID)message.Type)) + (Error == ErrorType.NoError ? "" : $" ({Error})");
}
