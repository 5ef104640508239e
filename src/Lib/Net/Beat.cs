namespace Morvex.Lib;

/// <summary>Keeps a scripted player in step with a realm whose clock only moves on request. Not part of the protocol: normal realms don't answer.</summary>
public static class Beat
{
    const int Number = -1;

    /// <summary>Moves the realm's clock. The argument is its offset from the start.</summary>
    public static readonly Request<string> Request = new((CSMsgID)Number);

    /// <summary>Sent after all messages that earlier requests and the new time have caused.</summary>
    public static readonly Push Answer = new((SCMsgID)Number);
}
