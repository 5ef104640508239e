/*
 * Lists the outcomes of a lottery: success, or what failed.
 */
namespace Morvex.Lib;

public enum LotteryStatus
{
    success,
    timeerror,
    costcoinerror,
    costcurrencyerror,
}
