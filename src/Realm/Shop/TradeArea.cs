namespace Morvex.Realm;

/// <summary>Trades with customers. The client has already applied each step; the realm works it out again from its own records.</summary>
sealed class TradeArea : Area
{
    public TradeArea(GameServer server)
        : base(server)
    {
        On(ShopMessages.IncrPriceTradeWithHero, RaisePrice);
        On(ShopMessages.DecrPriceTradeWithHero, LowerPrice);
        On(ShopMessages.RecommendTradeWithHero, Recommend);
        On(ShopMessages.ChangeShoppingWannaQuality, ChangeWish);
        On(ShopMessages.SellTradeWithHero, (player, person, kind, quality, _) => Close(player, person, kind, quality));
        On(ShopMessages.RefuseTradeWithHero, Refuse);
        On(ShopMessages.FillEnergy, FillEnergy);
    }

    // ---- refusals

    /// <summary>After a refusal, sends the true state of what the client has already changed: stock, energy and customers.</summary>
    static void CorrectIfRefused(Player player) =>
        player.IfRefusedCorrect(() =>
        {
            player.SendEquipments();
            player.SendEnergy();
            player.Send(ShopMessages.RefillVisitors, player.DetailData.CustomerInfos);
        });

    /// <summary>Finds the customer, or refuses the request. Every step of a trade begins with this.</summary>
    static CustomerInfo Customer(Player player, int person, HumanType kind)
    {
        CorrectIfRefused(player);
        return Find(player, person, kind) is { TradedItem.DataID: > 0 } customer ? customer : throw new Refusal(ErrorType.NotExist);
    }

    static CustomerInfo? Find(Player player, int person, HumanType kind) =>
        player.DetailData.CustomerInfos.Find(customer => customer.PeopleDataID == person && customer.mHumanType == kind);

    static void Spend(Player player, int energy)
    {
        if (player.DetailData.Energy < energy)
            throw new Refusal(ErrorType.NotSatisfied);
        player.ChangeEnergy(-energy);
    }

    // ---- bargaining

    static void CheckMayBargain(Player player, bool allowed)
    {
        if (!allowed || !player.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale))
            throw new Refusal(ErrorType.Forbid);
    }

    static void RaisePrice(Player player, int person, HumanType kind)
    {
        var customer = Customer(player, person, kind);
        CheckMayBargain(player, customer is { isBuyOrSale: true, incrPrice: false, decrPrice: false });
        Spend(player, customer.SurchargeEnergy());
        customer.incrPrice = true;
        player.Did(new Bargained(Up: true));
    }

    static void LowerPrice(Player player, int person, HumanType kind)
    {
        var customer = Customer(player, person, kind);
        if (customer.isBuyOrSale)
        {
            CheckMayBargain(player, customer is { incrPrice: false, decrPrice: false } && player.DetailData.Energy < player.EnergyLimit());
            player.ChangeEnergy(customer.DiscountEnergy());
        }
        else
        {
            CheckMayBargain(player, customer.decrPriceTimes_InSell < Trade.MostBargains);
            Spend(player, customer.DiscountEnergy());
            customer.decrPriceTimes_InSell++;
        }
        customer.decrPrice = true;
        player.Did(new Bargained(Up: false));
    }

    static void Recommend(Player player, int person, HumanType kind, int id, Quality quality)
    {
        var customer = Customer(player, person, kind);
        bool mayChange = customer is { isBuyOrSale: true, incrPrice: false, decrPrice: false };
        if (!mayChange || !player.GoodsFor(customer).Exists(piece => piece.Key == new EquipmentKey(id, quality)))
            throw new Refusal(ErrorType.NoEnoughEquipment);
        Spend(
            player,
            GameCalculator.Calculate_Recommend_EnergyChange(id, ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id)!.Level, customer)
        );
        (customer.recommendEquipmentDataID, customer.recommendEquipmentQuality) = (id, quality);
        if ((id, quality) != (customer.wannaEquipmentDataID, customer.wannaEquipmentQuality))
            player.Did(new Recommended());
    }

    /// <summary>Lets a customer whose piece is sold out take a better one, if the shop has it or can make it.</summary>
    static void ChangeWish(Player player, int person, HumanType kind, Quality quality)
    {
        var customer = Customer(player, person, kind);
        int id = customer.wannaEquipmentDataID;
        bool has = player.HasEquipmentToSell(id, quality, true) > 0 || player.GetUnlockedBlueprintInfo(id)?.CanBuildQuality >= quality;
        bool soldOut = player.HasEquipmentToSell(id, customer.wannaEquipmentQuality, true) == 0;
        if (!customer.isBuyOrSale || quality < customer.wannaEquipmentQuality || !has || !soldOut)
            throw new Refusal(ErrorType.NotSatisfied);
        customer.wannaEquipmentQuality = quality;
    }

    // ---- closing

    static void Close(Player player, int person, HumanType kind, Quality quality)
    {
        var customer = Customer(player, person, kind);
        var item = customer.TradedItem;
        if (item.eQuality != quality)
            throw new Refusal(ErrorType.NotSatisfied);
        int price = player.CalcSellPrice(customer, item),
            energy = player.TradeEnergy(customer);
        if (customer.isBuyOrSale)
            Sell(player, item, price);
        else
            Buy(player, item, price);
        player.ChangeEnergy(energy);
        Part(player, customer, served: true);
    }

    static void Sell(Player player, EquipmentKey item, int price)
    {
        if (player.Spare(item.DataID, item.eQuality) is not [var piece, ..])
            throw new Refusal(ErrorType.EquipCountError);
        player.RemoveEquipment(piece, GainSource.SellToHero);
        player.Earn(GainSource.SellToHero, price);
        player.DetailData.business_income_count += price;
        if (player.GetUnlockedBlueprintInfo(item.DataID) is { } blueprint)
        {
            blueprint.SellCount++;
            blueprint.SellPriceCount += price;
            blueprint.LastSellTime = Now;
        }
        player.AddExp(Trade.SaleExp(item));
        player.Did(new Sold(piece.Source!, item.eQuality, price, player.DetailData.IsExcitedState()));
        if (player.DetailData.IsExcitedState())
            return;
        var before = player.DetailData.RackInfos.ConvertAll(rack => rack.AdditionalEnergyCount);
        GameCalculator.Book_Sell_Energy(item.DataID, player.DetailData);
        for (int i = 0; i < before.Count; i++)
            if (player.DetailData.RackInfos[i] is var rack && rack.AdditionalEnergyCount != before[i])
                player.Send(FurnitureMessages.UpdateRackEnergyInfo, rack);
    }

    static void Buy(Player player, EquipmentKey item, int price)
    {
        if (player.IsInventoryFull())
            throw new Refusal(ErrorType.NoPlaces);
        player.Pay(GainSource.BuyFromHero, price);
        player.AddEquipment(item.DataID, item.eQuality, GainSource.BuyFromHero);
    }

    /// <summary>Sends a customer away, even one who only came to look. If the customer is already gone, the request came twice and changes nothing.</summary>
    static void Refuse(Player player, int person, HumanType kind)
    {
        if (Find(player, person, kind) is not { } customer)
            return;
        if (customer.TradedItem.DataID > 0)
            player.ChangeEnergy(customer.RefuseEnergy());
        Part(player, customer, served: false);
    }

    static void Part(Player player, CustomerInfo customer, bool served)
    {
        if (
            customer.mHumanType == HumanType.Hero
            && customer.TradedItem.DataID > 0
            && player.DetailData.HeroInfos.Find(hero => hero.DataID == customer.PeopleDataID) is { } hero
        )
        {
            if (served)
                hero.SaleTimesCount++;
            else
                hero.RefuseTimesCount++;
            player.Send(HeroMessages.RenewHeroDataAccount, hero.DataID, hero.SaleTimesCount, hero.RefuseTimesCount);
        }
        player.Served(customer.PeopleDataID, customer.mHumanType);
        Customers.Refill(player);
    }

    // ---- energy

    static void FillEnergy(Player player)
    {
        int missing = player.EnergyLimit() - player.DetailData.Energy;
        if (missing <= 0)
            return;
        CorrectIfRefused(player);
        player.Pay(GainSource.FillEnergy, gems: missing);
        player.DetailData.Energy += missing;
    }
}
