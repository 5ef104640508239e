namespace Morvex;

/// <summary>Introduces a hero who waits in the inn, and hires them for coins.</summary>
public sealed class WindowHeroHire : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowInn/Window_HeroHire.prefab";

    public HeroStage Stage;
    public HeroFacts Facts;
    public Image Profession;
    public Text HeroName,
        Level,
        Power,
        Price;

    HeroInfo? hero;
    bool OpenInInn,
        OpenDetail;

    /// <summary>Opens the window. With `opendetail`, the hero list comes back afterwards.</summary>
    public static void Open(int heroID, bool inInn, bool opendetail) =>
        UIManager.Instance?.OpenWindow<WindowHeroHire>(PrefabFile, root =>
            root.Get<WindowHeroHire>()!.UpdateShow(heroID, inInn, opendetail)
        );

    public static void Close(bool inInn)
    {
        if (inInn)
            SystemUIHelper.HideInn(false);
        UIManager.TryCloseWindow<WindowHeroHire>();
    }

    void UpdateShow(int heroID, bool inInn, bool opendetail)
    {
        (hero, OpenInInn, OpenDetail) = (Me.GetHero(heroID), inInn, opendetail);
        if (hero?.Source is not { } row)
        {
            CloseMe();
            return;
        }
        Gamer.Meet(heroID);
        (HeroName.Value, Level.Value) = (HeroLook.FullName(heroID, hero.AvatarID), $"{hero.CurrentLevel + 1}");
        // What skills add is shown separately. The sum is the power that other windows show.
        int power = hero.GetCurLevelSourceEntity?.Power ?? 0,
            added = Me.HeroPower(hero) - power;
        Power.Value = added > 0 ? $"{power:N0} <color=#8CE99AFF>+{added:N0}</color>" : $"{power:N0}";
        Price.Value = row.HireCostCoin == 0 ? Words("isFree") : $"{row.HireCostCoin:N0}";
        SystemUIHelper.UpdateSpriteAsync(Profession, HeroLook.ProfessionIcon(row.Profession_Group));
        Stage.Show(heroID, standing: () => Stage.Animator?.SetTrigger("hi01"));
        Facts.Show(row);
    }

    public void HirePopUp()
    {
        if (hero is not { State: HeroState.UnHired } || !Me.PayCoins(hero.Source!.HireCostCoin, GainSource.HireHero, HirePopUp))
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Netware.Instance.RequestHireHero(hero.DataID);
        hero.State = HeroState.Normal;
        ClientNotifier.Instance.Notify<InnNPC>(GameLogType.InnHireHero, new(hero.DataID));
        WindowFloatup.Add(Words("HeroHired"));
        Leave(toDetail: true);
    }

    public void CloseMe() => Leave(toDetail: false);

    void Leave(bool toDetail)
    {
        Close(OpenInInn);
        if (OpenDetail)
            SystemUIHelper.OpenHeroList(
                TeamEditors.Find(HeroUsage.TownEvent)?.Usage ?? HeroUsage.Normalview,
                hero,
                toDetail,
                null,
                closeall: true
            );
    }
}
