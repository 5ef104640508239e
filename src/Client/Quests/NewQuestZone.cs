/*
 * Announces a newly opened quest with its map name, background, boss and an animated book. Open
 * shows the window and passes the quest to Show, which starts loading the book and fills in the
 * rest. Until the book has been made, CloseMe does nothing.
 */
namespace Morvex;

/// <summary>Announces the quest that a larger inn has opened.</summary>
[News]
public sealed class NewQuestZone : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_AdventureUnlock.prefab",
        fxpath = "Assets/Prefabs/UI/fx/fx_book1.prefab";

    public Text _Name;
    public Image ZoneIMG,
        ZonelevelIMG,
        Boss;
    public SceneObject FXroot;

    SceneObject? existbook;
    bool canclose;

    public static void Open(int questID) =>
        UIManager.Instance?.OpenSecondaryModalWindow<NewQuestZone>(PrefabFile, root => root.Get<NewQuestZone>()!.Show(questID));

    public void CloseMe()
    {
        if (canclose)
            UIManager.TryCloseWindow<NewQuestZone>();
    }

    void Show(int questID)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        // Removes the book of an earlier showing, so that two never stand under FXroot.
        existbook.Live()?.Destroy();
        // Cleared before Make, so that the callback's true is not overwritten.
        canclose = false;
        ScenePlace.Make(fxpath, FXroot, book => (existbook, canclose) = (book, true));
        SystemUIHelper.UpdateSpriteAsync(ZoneIMG, IconPath.QuestBackground(questID));
        SystemUIHelper.UpdateSpriteAsync(ZonelevelIMG, IconPath.QuestBook(0));
        SystemUIHelper.UpdateSpriteAsync(Boss, IconPath.QuestBossIcon(questID));
        _Name.Value = MultiStringHelper.QuestMapName(questID);
    }
}
