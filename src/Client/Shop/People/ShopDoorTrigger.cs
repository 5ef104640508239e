namespace Morvex;

/// <summary>Makes the keeper greet customers who come in. Two sides of the shop are open, so its whole edge counts as the door.</summary>
public sealed class ShopDoorTrigger : Component
{
    protected override void OnUpdate(float seconds)
    {
        if (Object.Get<NPCController>() is not { ShopKeeper: { } keeper } people)
            return;
        for (int i = 0; i < people.ShopingHeros.Count; i++)
        {
            var customer = people.ShopingHeros[i];
            if (customer is not { PastDoor: false, State: ShopingHero.Status.Entering } || !Shop.InShopArea(customer.Transform.Position))
                continue;
            customer.PastDoor = true;
            keeper.SayHi(customer.Transform.Position);
        }
    }
}
