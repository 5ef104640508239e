namespace Morvex;

/// What customers say, in the shop and at the counter.
public static class CustomerWords
{
    /// The steps of a trade that are no answer to haggling.
    public const int Greeting = 0,
        Glad = 5,
        Refused = 6;

    /// Everybody's own lines are those of a buyer, except for the answer to a bargain: who comes to sell has others.
    public static string Says(this CustomerInfo customer, int status) =>
        status switch
        {
            Greeting when !customer.isBuyOrSale => FloatingShoppingIcons.AnyLine("NPC_Offer_"),
            Glad when !customer.isBuyOrSale => FloatingShoppingIcons.AnyLine("NPC_OfferTaken_"),
            Refused when !customer.isBuyOrSale => FloatingShoppingIcons.AnyLine("NPC_OfferRefused_"),
            _ when customer.mHumanType == HumanType.Hero => MultiStringHelper.getSellWindowDialog_Hero(customer.PeopleDataID, status),
            _ => MultiStringHelper.getSellWindowDialog_Npc(customer.PeopleDataID, status),
        };
}
