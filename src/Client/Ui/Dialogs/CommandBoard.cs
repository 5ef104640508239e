/*
 * Opens a window with a fixed list of rewards to check how CellGameCommand draws them.
 * OnWindowOpen hides the template `Original`, gets one cell per reward from SystemUIHelper.GetObj
 * and fills it.
 */
namespace Morvex;

/// <summary>A sample board that shows rewards of many kinds side by side.</summary>
public sealed class CommandBoard : Component, IWindow
{
    public CellGameCommand Original;

    readonly List<CellGameCommand> cells = [];

    [Sample]
    static void OfferCells() => UIManager.Instance!.OpenWindow<CommandBoard>("Assets/Prefabs/UI/Samples/Rewards.prefab");

    public void OnWindowOpen()
    {
        Original.Object.Active = false;
        // Unlock_Blueprints takes the framed branch of CellGameCommand.UpdateShow, and
        // Add_Item_Count the one that can show content in the corner.
        GamerCommand[] rewards =
        [
            new(GamerCommandType.Add_Coin, 500),
            new(GamerCommandType.Add_EpicEquipment_Count, 14, 1),
            new(GamerCommandType.Unlock_Blueprints, 51),
            new(GamerCommandType.Add_Item_Count, 2, 3),
            new(GamerCommandType.Add_Item_Count, 4, 1),
            new(GamerCommandType.Add_Decoration_Count, 10, 1),
            new(GamerCommandType.Add_Resource_Count, 1, 40),
        ];
        for (int i = 0; i < rewards.Length; i++)
        {
            var cell = SystemUIHelper.GetObj(i, cells, Original);
            cell.UpdateShow(rewards[i]);
            // Marks only the first cell, so that both states of the flag can be compared.
            cell.SetGotFlagShow(i == 0);
        }
    }

    public void Close() => UIManager.TryCloseWindow<CommandBoard>();
}
