/*
 * Keeps the player's bank account in the record named "bank".
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public BankAccount Bank => Record<BankAccount>("bank");
}
