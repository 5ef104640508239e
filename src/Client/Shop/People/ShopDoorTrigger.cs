namespace Morvex;

/// The shop's door, a box: the keeper greets customers who come in through it.
public sealed class ShopDoorTrigger : Component
{
    readonly HashSet<ShopingHero> inside = [];
    BoxCollider? box;

    protected override void OnCreate()
    {
        box = Object.GetOrAdd<BoxCollider>();
        box.Trigger = true;
    }

    protected override void OnUpdate(float seconds)
    {
        if (NPCController.GetInstance() is not { } people || box is not { } door) return;
        var space = door.WorldBox;
        foreach (var customer in people.ShopingHeros)
        {
            var at = customer.Transform.Position;
            if (customer.State != ShopingHero.Status.Entering || at.X < space.Min.X || at.X > space.Max.X || at.Z < space.Min.Z || at.Z > space.Max.Z) inside.Remove(customer);
            else if (inside.Add(customer)) people.ShopKeeper.Live()?.SayHi(at);
        }
    }
}
