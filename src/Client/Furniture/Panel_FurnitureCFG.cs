namespace Morvex;

/// The buttons that float over the piece in the player's hand.
public sealed class Panel_FurnitureCFG : Component
{
    public static Panel_FurnitureCFG? GetInstance() => Host.Find<Panel_FurnitureCFG>().Live();

    /// Out of the way while the piece is dragged.
    public void HideMenu(bool hide) => TmpMoveOutScreen.DoHide(Object, hide);
}
