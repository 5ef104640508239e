namespace Morvex.Lib;

/// <summary>The result of redeeming a gift code.</summary>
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
