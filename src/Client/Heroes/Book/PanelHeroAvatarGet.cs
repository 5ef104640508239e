namespace Morvex;

/// <summary>Shows off a new skin.</summary>
[News("new-skin", Moment = 0)]
public sealed class PanelHeroAvatarGet : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelHeroAvatarGet.prefab";

    public HeroStage Stage;
    public Text ModName;
    public Button DressBtn;

    int heroID,
        avid;

    public static void Open(int heroID, HeroAvatar skin) =>
        UIManager.Instance?.OpenSecondaryModalWindow<PanelHeroAvatarGet>(PrefabFile, root =>
            root.Get<PanelHeroAvatarGet>()!.InitPanel(heroID, skin)
        );

    public void CloseMe() => UIManager.TryCloseWindow<PanelHeroAvatarGet>();

    void InitPanel(int hero, HeroAvatar skin)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        heroID = hero;
        avid = skin.id;
        ModName.Value = HeroLook.FullName(hero, skin.id);
        DressBtn.Interactable = Me.HasHiredHero(hero);
        var node = Stage.ModelNode.Transform;
        node.LocalScale = default;
        Stage.Show(hero, skin.id, () =>
        {
            node.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
            Stage.Animator?.SetBool("win", true);
        });
    }

    public void Dressit()
    {
        CloseMe();
        Netware.Instance.SendDressHeroAvatar(heroID, avid);
    }
}
