namespace Morvex;

public sealed partial class GameController
{
    /// Boards and icons that fly above the scene.
    static void CleanScreen()
    {
        // What is held in the hand goes back to where the realm knows it.
        WindowShopMain.CloseFurnitureCFG();
        PanelFlyItem.CleanLayer();
        WindowFloatBoard.ResetVisibleFlag();
    }
}
