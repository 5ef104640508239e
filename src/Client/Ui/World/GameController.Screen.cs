namespace Morvex;

public sealed partial class GameController
{
    static partial void CleanScreen()
    {
        // What is held in the hand goes back to where the realm knows it.
        WindowShopMain.CloseFurnitureCFG();
        PanelFlyItem.CleanLayer();
        WindowFloatBoard.ResetVisibleFlag();
    }
}
