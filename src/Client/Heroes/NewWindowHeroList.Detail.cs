/*
 * Draws the chosen hero, found through CurrentHeroID. UpdateDetail runs when the selection or that
 * hero's data changes: it shows stage and name for anyone, then stops at the place to find them if
 * the player hasn't met the hero, or goes on to status, power, skins and pages. The smaller checks
 * look the hero up themselves, because they also serve as callbacks or observers and can run apart
 * from UpdateDetail.
 */
namespace Morvex;

// The middle of the window, which shows the chosen hero.
public sealed partial class NewWindowHeroList
{
    /// <summary>
    /// ID of the item whose count is shown beside the hero and which UseExpItem offers.
    /// </summary>
    const int ExpItem = 2;

    public HeroStage Stage;
    public HeroStatus Status;
    public HeroListStatusTown StatusTown;
    public PredictionExpBar HeroExpProcess;
    public Image HeroGroupIcon,
        HomeIcon;
    public Text CurrentName,
        ExpValue,
        HeroExpCount,
        Power,
        CureCostValue,
        WhereFound;
    public Countdown BufferTimeCount;
    public SceneObject BtnCure,
        BtnHire,
        AvatarAlarm,
        Inteam,
        Whereabouts;

    /// <summary>Objects that are hidden for a hero whom the player hasn't met.</summary>
    public List<SceneObject> LockedHide = [];

    void UpdateDetail()
    {
        var hero = CurrentHeroInfo;
        Stage.Show(CurrentHeroID, standing: Greet);
        CurrentName.Value = hero == null ? "???" : MultiStringHelper.HeroName(CurrentHeroID);
        Whereabouts.Active = hero == null;
        LockedHide.ForEach(part => part.Active = hero != null);
        ShowWays();
        // Me.GetHero gives null for a hero not met, even though the list has an entry with their
        // ID. Everything below reads the hero's data, so it must stay behind this return.
        if (hero == null)
        {
            ShowHome();
            return;
        }
        SystemUIHelper.UpdateSpriteAsync(HeroGroupIcon, HeroLook.ProfessionIcon(hero.Source!.Profession_Group));
        Inteam.Active = Me.isInPreteam(CurrentHeroID);
        // At the highest level the bar is simply full, without asking for a share of the next
        // level.
        HeroExpProcess.SetExp(hero.IsMaxLevel ? 1 : hero.ExpShare(), hero.CurrentLevel);
        ExpValue.Value =
            hero.IsMaxLevel ? "MAX"
            : hero.IsHeldAtLimit() ? Words("LimitedBuilding")
            : $"{hero.Exp:N0}/{hero.LevelupExp:N0}";
        CheckStatus();
        CheckPower();
        CheckAvatarExchange(null);
        UpdatePages(hero);
    }

    void ShowHome()
    {
        WhereFound.Value = NewHeroCell.HeroLockedInfo(CurrentHeroID);
        // Without a building the icon is hidden, and the text beside it is the one for an unknown
        // place.
        HomeIcon.Object.Active = _bsource != null;
        if (_bsource is { SourceID: var building })
            SystemUIHelper.UpdateSpriteAsync(HomeIcon, IconPath.Building(building));
    }

    /// <summary>Picks an animation: heroes who are away practise, those at home look around.</summary>
    void Greet()
    {
        if (CurrentHeroInfo is not { } hero)
            return;
        // A hero counts as away when their equipment can't be changed; the UnHired state is ruled
        // out first, so that it never starts the practice.
        Stage.Animator?.SetBool("skill", hero.State != HeroState.UnHired && !hero.CanChangeEquip);
        Stage.Animator?.SetBool("hurt", hero.IsResting() && hero.State == HeroState.HurtRest);
        if (hero.isNormal)
            PlayIdleAnim();
    }

    public void PlayIdleAnim() => Stage.Animator?.SetTrigger("idle02");

    void CheckStatus()
    {
        if (CurrentHeroInfo is not { } hero)
            return;
        (BtnCure.Active, BtnHire.Active) = (hero.IsResting(), hero.State == HeroState.UnHired);
        // The status display gets two callbacks: one redraws all the details, the other works out
        // the price of the cure again for this hero.
        Status.CheckStatus(hero, Usage, UpdateDetail, () => UpdateCureCost(hero));
        StatusTown.Object.Active = hero.State == HeroState.TownTask;
        if (StatusTown.Object.Active)
            StatusTown.InitTownHeroStatus(hero.DataID);
        OfferTeamButton(hero);
    }

    void UpdateCureCost(HeroInfo hero) => CureCostValue.Value = $"{HeroCure.Price(hero):N0}";

    /// <summary>Shows the hero's power, in green while a bonus of the town runs.</summary>
    public void CheckPower()
    {
        if (CurrentHeroInfo is not { } hero)
            return;
        var bonus = Me.GetLatestHeroPowerBuffer(CurrentHeroID);
        (Power.Value, Power.Color) = ($"{Me.HeroPower(hero):N0}", bonus != null ? SystemUIHelper.ColorGreen : SystemUIHelper.defaultColor);
        // The previous hero's countdown may still be running. Without this stop, its time would
        // stay on view for a hero who has no bonus.
        BufferTimeCount.Stop("");
        // False without a bonus, since a comparison with null is false. CheckPower is handed to
        // the countdown so that number and colour can be worked out again.
        if (bonus?.EndTime > SystemClock.UtcNow)
            BufferTimeCount.CountTo(bonus.EndTime, CheckPower, left =>
                MultiStringHelper.Format("BLE_PowerBuffer", TimeHelper.GetLeftTimeDescription(left, shortshow: true))
            );
    }

    /// <summary>Shows a mark if the player has the resources for a new skin.</summary>
    [Observer(GameLogType.HeroAvatarExchageResult)]
    public void CheckAvatarExchange(GameEvent? e) =>
        AvatarAlarm.Active =
            CurrentHeroInfo is { Source: { } row } hero
            && row.Avatars.Any(skin => !hero.OwnsSkin(skin.id) && skin.CurrenyPrice == 0 && row.AvatarCanExchange(skin.id, Me.DetailData));

    /// <summary>
    /// The argument is ignored and the count read afresh, with 0 for an item that isn't owned. That
    /// is why UpdateShow can pass null.
    /// </summary>
    void UpdateExpItemCount(ItemInfo? changed) => HeroExpCount.Value = $"×{Me.GetMyItem(ExpItem)?.Count ?? 0:N0}";

    public void CureHero() => HeroCure.Offer(CurrentHeroInfo!);

    public void UseExpItem() => UseExpConfirm.Open(ConfigCache.ItemSourceArray.GetBySourceID(ExpItem)!, CurrentHeroID);

    public void OpenCollect() => HeroCollectPage.Open(CurrentHeroID);

    public void ToHire()
    {
        // Copied before closing, because OnWindowClose sets CurrentHeroID back to -1.
        int heroID = CurrentHeroID;
        Close();
        SystemUIHelper.OpenHireHero(heroID, inInn: false, opendetail: true);
    }
}
