namespace Morvex;

/// <summary>Asks before a bag from the storage is opened.</summary>
public sealed class UseResBagItemConfirm : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_UseResBag.prefab";

    public Text UseItemName,
        UseItemLastCount,
        GetItemCount;
    public Image UseItemIcon,
        UseItemSubIcon;

    ItemInfo? currentItem;
    int currentTargetid;

    /// <summary>Opens this dialog, or shows a toast if the player has no such bag.</summary>
    public static void Open(ItemSource src, int targetid)
    {
        if (Gamer.Maybe?.GetMyItem(src.SourceID) is not { Count: > 0 })
        {
            SystemUIHelper.TellNoneLeft(src);
            return;
        }
        UIManager.Instance?.OpenModalWindow<UseResBagItemConfirm>(PrefabFile, root =>
            root.Get<UseResBagItemConfirm>()!.Fill(src, targetid)
        );
    }

    void Fill(ItemSource src, int targetid)
    {
        currentTargetid = targetid;
        currentItem = Gamer.Maybe?.GetMyItem(src.SourceID);
        if (currentItem is not { Count: > 0 } item)
        {
            CloseWarning();
            return;
        }
        SystemUIHelper.UpdateSpriteAsync(UseItemIcon, src.Icon);
        UseItemLastCount.Value = MultiStringHelper.Format("ItemUseFrameDesc_ItemLastCount", item.Count);
        UseItemName.Value = MultiStringHelper.Format("ItemUseFrameDesc_UseItemName", MultiStringHelper.ItemShowName(src, true));
        GetItemCount.Value = $"×{src.Command.Value}";
        string? gain = src.Command.Type switch
        {
            GamerCommandType.Add_SpecUpgradeItem_Count => IconPath.UpgradeToolIcon((UpgradeToolType)src.Command.Target),
            GamerCommandType.Add_SpecResource_Count => IconPath.SpecResource(src.Command.Target),
            GamerCommandType.Add_Resource_Count => IconPath.Resource((ResourceType)src.Command.Target),
            _ => null,
        };
        if (gain != null)
            SystemUIHelper.UpdateSpriteAsync(UseItemSubIcon, gain);
    }

    /// <summary>Asks the server to open one bag. The count changes when the server answers.</summary>
    public void UseItem()
    {
        if (currentItem is not { Source: { } source } item)
            return;
        if (item.Count < 1)
        {
            SystemUIHelper.TellNoneLeft(source);
            return;
        }
        Netware.Instance.UseItem(item.SourceID, currentTargetid, 1);
        CloseWarning();
    }

    public void CloseWarning() => UIManager.TryCloseWindow<UseResBagItemConfirm>();
}
