/*
 * Opens a modal window that presents one store by its name, pictures and the kinds of goods it
 * orders. ShowNewStore looks the store up in the configuration first, and init fills the window
 * from the callback that receives its root object.
 */
namespace Morvex;

/// <summary>Introduces a store that will place orders from now on.</summary>
[RepeatOpen, News("new-store")]
public sealed class UnlockNewStore : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/UnlockStore.prefab";

    public Text StoreName;
    public Image BossImage,
        Banner;
    public StoreorderbpcellImg StoreItemIconTMP;

    readonly List<StoreorderbpcellImg> InstantiateObjs = [];

    public static void ShowNewStore(int id)
    {
        // An id without a configured store opens nothing, so init can rely on having one.
        if (ConfigCache.StoreOrderConfig.Orders.GetBySourceID(id) is { } store)
            UIManager.Instance?.OpenSecondaryModalWindow<UnlockNewStore>(PrefabFile, root => root.Get<UnlockNewStore>()!.init(store));
    }

    public static void Close() => UIManager.TryCloseWindow<UnlockNewStore>();

    public void CloseMe() => Close();

    void init(StoreOrderSource store)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        StoreName.Value = MultiStringHelper.StoreOrderName(store.SourceID);
        SystemUIHelper.UpdateSpriteAsync(BossImage, store.NPCIconPath);
        SystemUIHelper.UpdateSpriteAsync(Banner, store.StoreIconPath);
        SystemUIHelper.FillCells(store.RequireEquipmentTypes, InstantiateObjs, StoreItemIconTMP, (cell, wanted) =>
            cell.ChangeImg(wanted.Type)
        );
    }
}
