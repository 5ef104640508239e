namespace Morvex.Lib;

/// How a scripted player keeps in step with a realm whose clock stands still. It is no part of the protocol: no other realm answers.
public static class Beat
{
    const int Number = -1;

    /// How far the clock is to be ahead of where it began.
    public static readonly Request<string> Request = new((CSMsgID)Number);

    /// Comes after all that earlier requests and the new time have brought.
    public static readonly Push Answer = new((SCMsgID)Number);
}
