namespace Morvex.Tests.Realm;

/// <summary>One player at a realm, over a real connection: <c>ann.Do(request, a, b).One(answer)</c>.</summary>
public sealed class Seat : IDisposable
{
    readonly RealmHouse house;
    readonly string account;
    RealmClient? line;

    public Seat(RealmHouse house, string account, int id) => (this.house, this.account, Id) = (house, account, id);

    public int Id { get; }

    /// <summary>Messages received at the last login.</summary>
    public Heard Lists { get; private set; } = new([]);

    public Heard Do(Request kind) => Do(kind.Pack());

    public Heard Do<A>(Request<A> kind, A a) => Do(kind.Pack(a));

    public Heard Do<A, B>(Request<A, B> kind, A a, B b) => Do(kind.Pack(a, b));

    public Heard Do<A, B, C>(Request<A, B, C> kind, A a, B b, C c) => Do(kind.Pack(a, b, c));

    public Heard Do<A, B, C, D>(Request<A, B, C, D> kind, A a, B b, C c, D d) => Do(kind.Pack(a, b, c, d));

    public Heard Do<A, B, C, D, E>(Request<A, B, C, D, E> kind, A a, B b, C c, D d, E e) => Do(kind.Pack(a, b, c, d, e));

    /// <summary>Sends a request and returns all messages until the realm has handled it.</summary>
    public Heard Do(RequestData request)
    {
        line!.Send(request);
        return Listen();
    }

    /// <summary>Returns the messages that this player has received since the last call because of other players or of time.</summary>
    public Heard Listen()
    {
        line!.Send(NetMessages.Echo);
        var heard = new List<Message>();
        while (line!.Next() is { } frame)
        {
            if (frame.Exists(message => message.Type == (int)SCMsgID.Echo))
                return new(heard);
            heard.AddRange(frame);
        }
        throw new EndOfStreamException("The realm has closed the line");
    }

    public (long Coins, int Gems) Purse() => Ask(player => (player.DetailData.LongCoin, player.DetailData.Currency));

    /// <summary>Reads the realm's own records.</summary>
    public T Ask<T>(Func<Player, T> question) => house.Ask(Id, question);

    /// <summary>Like `Ask`, but much faster, for questions that change nothing.</summary>
    public T Look<T>(Func<Player, T> question) =>
        house.Server.Thread.Run(() => house.Server.Game.Look(() => question(house.Server.Game.Find(Id)!))).Result;

    /// <summary>Why the last request was refused in any form, or null if it wasn't.</summary>
    public ErrorType? LastRefusal => Look(player => player.LastRefusal);

    /// <summary>Changes the player as a request would, and returns the messages that follow.</summary>
    public Heard Change(Action<Player> work)
    {
        house.Change(Id, work);
        return line == null ? new([]) : Listen();
    }

    /// <summary>Logs in, for the first time or again.</summary>
    public Heard Reconnect()
    {
        Leave();
        line = new(house.Server.GamePort);
        line.Send(NetMessages.Login, Id, house.Login(account).token);
        return Lists = Listen();
    }

    /// <summary>Disconnects and waits until the realm has noticed.</summary>
    public void Leave()
    {
        if (line == null)
            return;
        try
        {
            line.CloseOwnSide();
            while (line.Next() != null) { }
        }
        catch (System.Net.Sockets.SocketException) { } // the realm has ended it already
        Dispose();
    }

    public void Dispose()
    {
        line?.Dispose();
        line = null;
    }
}
