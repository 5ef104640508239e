namespace Morvex.Lib;

/// What became of a gift code.
public enum GiftState
{
    Succeed,
    Expired,
    Used,
    ChannelLimit,
    ServerLimit,
    GotSameType,
    InvalidCode,
    UnKnowError,
}
