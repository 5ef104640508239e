namespace Morvex;

/// <summary>Announces a workspace that has opened, and the crafts of its benches.</summary>
[News("workspace-built")]
public sealed class WorkspaceBuildDone : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WorkspaceBuildDone.prefab";

    public WorkspaceCard Card;

    int id;

    public static void Open(int workspace) =>
        UIManager.Instance?.OpenWindow<WorkspaceBuildDone>(PrefabFile, root => root.Get<WorkspaceBuildDone>()!.InitPage(workspace));

    public static void Close() => UIManager.TryCloseWindow<WorkspaceBuildDone>();

    /// <summary>Closes the window and, if no other is open, enters the workspace, where the benches are still to be built.</summary>
    public void CloseMe()
    {
        Close();
        if (UIManager.Instance?.TopWindow?.Type == typeof(WindowShopMain))
            ShopController.Instance?.getWorkspaceByID(id)?.OnPointerClick(null);
    }

    void InitPage(int workspace)
    {
        id = workspace;
        Card.Object.Active = false;
        if (ConfigCache.WorkspaceSourceArray.GetBySourceID(workspace) is { } row)
            Card.Show(row);
    }
}

/// <summary>A workspace as it will look, with its name and its crafts.</summary>
public sealed class WorkspaceCard : Component
{
    public Image Picture;
    public Text wsName;
    public FurnitureUsageDescCell CraftCell;

    readonly List<FurnitureUsageDescCell> CraftCellList = [];

    public void Show(WorkspaceSource row)
    {
        Object.Active = true;
        wsName.Value = MultiStringHelper.WorkSpaceName(row.SourceID);
        SystemUIHelper.UpdateSpriteAsync(Picture, $"Assets/Sprites/UI/Workspace/workspace_{row.SourceID}.png");
        int count = 0;
        foreach (var bench in row.WorkbenchList.Select(ConfigCache.WorkbenchSourceArray.GetBySourceID).OfType<WorkbenchSource>())
            SystemUIHelper
                .GetObj(count++, CraftCellList, CraftCell)
                .Show(IconPath.getCraftTypeImagePath(bench.CraftType), MultiStringHelper.GetCraftName(bench.CraftType));
        SystemUIHelper.HideOtherObj(count, CraftCellList);
    }
}
