namespace Morvex;

/// Announces the quest that a larger inn has opened.
public sealed class NewQuestZone : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_AdventureUnlock.prefab",
        fxpath = "Assets/Prefabs/UI/fx/fx_book1.prefab";

    public Text _Name;
    public Image ZoneIMG,
        ZonelevelIMG,
        Boss;
    public SceneObject FXroot;

    public static void Open(int questID) =>
        UIManager.Instance?.OpenSecondaryModalWindow<NewQuestZone>(PrefabFile, root => root.Get<NewQuestZone>()!.Show(questID));

    public void CloseMe() => UIManager.TryCloseWindow<NewQuestZone>();

    public void OnWindowClose() => SceneNodeHelper.RemoveAllChildren(FXroot);

    void Show(int questID)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        SystemUIHelper.createPrefabAsync(FXroot, fxpath);
        SystemUIHelper.UpdateSpriteAsync(ZoneIMG, IconPath.QuestBackground(questID));
        SystemUIHelper.UpdateSpriteAsync(ZonelevelIMG, IconPath.QuestBook(0));
        SystemUIHelper.UpdateSpriteAsync(Boss, IconPath.QuestBossIcon(questID));
        _Name.Value = MultiStringHelper.QuestMapName(questID);
    }
}
