namespace Morvex;

public sealed partial class GameController
{
    static partial void CleanScreen()
    {
        PanelFlyItem.CleanLayer();
        WindowFloatBoard.ResetVisibleFlag();
    }
}
