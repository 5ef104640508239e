namespace Morvex;

/// The shop's door: whoever comes in through it is greeted. It stands on the object of the door's box.
public sealed class ShopDoorTrigger : Component;
