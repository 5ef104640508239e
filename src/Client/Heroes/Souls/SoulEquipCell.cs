namespace Morvex;

/// <summary>Base of components that show a hero's soul equipment, and update when the server changes it.</summary>
public abstract class SoulView : Component
{
    protected int HeroID { get; private set; }

    /// <summary>The hero's soul equipment, or null until it is woken.</summary>
    protected SoulEquipInfo? Soul => Me.GetSoulEquipInfo(HeroID);

    protected override void OnEnable() => Gamer.DelegateOnSoulEquipChange.Add(OnSoulChanged);

    protected override void OnDisable() => Gamer.DelegateOnSoulEquipChange.Remove(OnSoulChanged);

    public void InitCell(int heroID)
    {
        HeroID = heroID;
        UpdateShow();
    }

    protected virtual void OnSoulChanged(SoulEquipInfo soul)
    {
        if (soul.HeroID == HeroID)
            UpdateShow();
    }

    protected abstract void UpdateShow();

    /// <summary>Shows the experience on the current level, with `added` on top, and the quality of the food that is needed.</summary>
    protected static void ShowGrowth(SoulEquipInfo soul, int added, PredictionExpBar bar, Text exp, Text food)
    {
        int held = soul.Exp - soul.LastExpPoint,
            needed = soul.CurrentExpTarget - soul.LastExpPoint;
        bar.ShowLevel(soul.CurrentLevel);
        bar.SetView(held, added, needed);
        exp.Value = soul.Exp < soul.MaxExp ? $"{held + added}/{needed}" : "MAX";
        food.Value = MultiStringHelper.Format("PanelSoulEquip_EXPDESC", Words($"{soul.CurrentLevelData?.CostBaseQuality}"));
    }
}

/// <summary>The soul equipment among a hero's slots: asleep, ready to be woken, or awake.</summary>
public sealed class SoulEquipCell : SoulView
{
    public SceneObject IconGroup,
        LockedGroup,
        GemLock;
    public Image Icon,
        Sleeping;
    public Text Hp,
        Level,
        LevelLock,
        Price;

    HeroInfo Hero => Me.GetHero(HeroID)!;

    SoulEquipSource Design => ConfigCache.SoulEquipConfig.GetSource(Hero.Source!.SoulEquipID)!;

    protected override void OnSoulChanged(SoulEquipInfo soul)
    {
        bool slept = LockedGroup.Active;
        base.OnSoulChanged(soul);
        if (slept && soul.HeroID == HeroID)
            SoulWoken.Open(soul);
    }

    protected override void UpdateShow()
    {
        (IconGroup.Active, LockedGroup.Active, GemLock.Active) = (Soul != null, Soul == null, Hero.CanWakeSoul);
        if (Soul is { } soul)
        {
            SystemUIHelper.UpdateSpriteAsync(Icon, Design.IconPath);
            (Hp.Value, Level.Value) = ($"{soul.CurrentLevelData?.ThisLevelHP}", $"{soul.CurrentLevel + 1}");
            return;
        }
        Sleeping.ShowTinted(Design.IconPath, HeroLook.Shadow);
        Price.Value = $"{Design.UnlockCostGem:N0}";
        LevelLock.Value =
            !Hero.CanWakeSoul && Hero.Source!.UnlockSkills.Get(1) is { } second
                ? MultiStringHelper.Format("Skill_UnlockAtHeroLevel", second.UnlockHeroLevel)
                : "";
    }

    public void Click()
    {
        if (Soul != null && Hero.State == HeroState.SecretEnvironment)
            WindowFloatup.Add(Words("Hero_InSecretAdventure"));
        else if (Soul != null)
            PanelSoulEquip.Open(HeroID);
        else if (Hero.CanWakeSoul)
            PanelUnlockSoulEquip.Open(HeroID, Design);
        else
        {
            AudioManager.TryPlaySFX(AudioManager.sound_cancel);
            SystemUIHelper.ScaleMe(LevelLock.Object);
            if (Hero.Source!.UnlockSkills.Get(1) is { } second)
                WindowFloatup.Add(MultiStringHelper.Format("Soul_WakesLater", second.UnlockHeroLevel, Price.Value));
        }
    }
}

/// <summary>Offers to wake a soul equipment for gems.</summary>
public sealed class PanelUnlockSoulEquip : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/Panel_UnlockSoulEquip.prefab";

    public Image Icon;
    public Text Price;

    int heroID,
        price;

    public static void Open(int heroID, SoulEquipSource design) => UIManager.Instance?.OpenWindow<PanelUnlockSoulEquip>(PrefabFile, root =>
        {
            var window = root.Get<PanelUnlockSoulEquip>()!;
            (window.heroID, window.price, window.Price.Value) = (heroID, design.UnlockCostGem, $"{design.UnlockCostGem:N0}");
            SystemUIHelper.UpdateSpriteAsync(window.Icon, design.IconPath);
        });

    public void CloseMe() => UIManager.TryCloseWindow<PanelUnlockSoulEquip>();

    /// <summary>Pays for waking the soul equipment, unless an earlier press has already done so.</summary>
    public void DoUnlock()
    {
        CloseMe();
        if (Me.GetSoulEquipInfo(heroID) == null && Me.PayGems(price, GainSource.UnlockSoulEquip))
            Netware.Instance.RequestActiveSoulEquip(heroID);
    }
}
