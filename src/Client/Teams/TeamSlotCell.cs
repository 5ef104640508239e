namespace Morvex;

public enum SlotStatus
{
    Status_HaveHero,
    Status_Empty,
    Status_Locked,
}

/// <summary>One position of a team: the hero in person, with level, power and experience.</summary>
public sealed partial class TeamSlotCell : Component
{
    const float ModelScale = 140;

    public NPCModelNode CharacterImage;

    /// <summary>One object for each <see cref="SlotStatus"/>.</summary>
    public List<SceneObject> BodyGroup = [];

    /// <summary>The leader's faces, by tier of success.</summary>
    public List<SceneObject> FeelingGroup = [];
    public SceneObject LeaderFlag,
        PowerGroup,
        RestGroup;
    public PredictionExpBar ExpBar;
    public Text HeroName,
        LockedInfo,
        QuestExp,
        MyPower;
    public Countdown MyReset;
    public TeamSlotBtn? Button;

    DateTime? bonusEnds;
    int orgheroavatarid;

    /// <summary>The window that edits the team. Null in the result window.</summary>
    public TeamWindow? Owner { get; private set; }
    public HeroInfo? MyHeroInfo { get; private set; }
    public SlotStatus MyStatus { get; private set; } = SlotStatus.Status_Empty;

    /// <summary>Position in the team. The leader's is 0.</summary>
    [NotCopied]
    public int SlotIndex { get; set; }

    public bool HasHero => MyStatus == SlotStatus.Status_HaveHero;
    public int HeroID => MyHeroInfo?.DataID ?? 0;

    protected override void OnEnable()
    {
        FixGroup.Active = FixAnimObj.Active = HurtGroup.Active = false;
        Gamer.DelegateOnHeroInfoChanged.Add(OnHeroChanged);
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnHeroInfoChanged.Remove(OnHeroChanged);
        CharacterImage.Cleaner();
    }

    protected override void OnUpdate(float seconds)
    {
        if (bonusEnds <= SystemClock.UtcNow)
        {
            bonusEnds = null;
            ResetPower();
        }
    }

    /// <summary>
    /// Turns the cell into an empty position of a team window.
    /// The first one beyond the team's limit is locked, and those after it are hidden.
    /// </summary>
    public void Serve(TeamWindow owner, int position)
    {
        (Owner, SlotIndex) = (owner, position);
        Button?.Serve(this);
        UpdateData(null, 0);
        Object.Active = position <= owner.MaxHeroCount;
        if (position < owner.MaxHeroCount)
            return;
        Show(SlotStatus.Status_Locked);
        LockedInfo.Value = TeamSizes.LevelFor(position + 1) is { } level
            ? MultiStringHelper.Format("Team_LockInfo", Me.GetOwnHeroMaxLevel() + 1, level)
            : Words("HaveNotDesigned");
    }

    public void UpdateData(HeroInfo? hero, int gainExp)
    {
        (MyHeroInfo, onModel) = (hero, null);
        _UpdateShow(gainExp);
    }

    void _UpdateShow(int gainExp)
    {
        LeaderFlag.Active = SlotIndex == 0;
        Button?.SubMenu.Active = false;
        bonusEnds = null;
        SetFace(-1);
        ShowRest(false);
        CharacterImage.Cleaner();
        Show(MyHeroInfo == null ? SlotStatus.Status_Empty : SlotStatus.Status_HaveHero);
        if (MyHeroInfo is not { } hero)
            return;
        HeroName.Value = MultiStringHelper.HeroName(hero.DataID);
        ExpBar.SetExp(hero.ExpShare(), hero.CurrentLevel);
        ShowGain(hero, gainExp);
        LoadModel(hero);
    }

    void Show(SlotStatus status)
    {
        MyStatus = status;
        for (int i = 0; i < BodyGroup.Count; i++)
            BodyGroup[i].Active = i == (int)status;
    }

    void ShowGain(HeroInfo hero, int exp) => QuestExp.Value = hero.IsHeldAtLimit() ? Words("ReachLimit") : $"+{exp:N0}";

    void LoadModel(HeroInfo hero)
    {
        orgheroavatarid = hero.AvatarID;
        CharacterImage.ShowFigure(hero.GetCurAvatarPrefab, ModelScale, SetHeroModel);
    }

    void OnHeroChanged(HeroInfo hero)
    {
        if (hero.DataID == HeroID && hero.AvatarID != orgheroavatarid)
            LoadModel(hero);
    }

    public void UpdateExp(int addexp)
    {
        if (MyHeroInfo is not { } hero)
            return;
        ExpBar.SetView(hero.Exp, addexp, hero.LevelupExp);
        ShowGain(hero, addexp);
    }

    /// <summary>Shows the hero's power, in green while a bonus of the town runs.</summary>
    public void UpdateData_Power(int value)
    {
        var bonus = Me.GetLatestHeroPowerBuffer(HeroID);
        (MyPower.Value, MyPower.Color) = ($"{value:N0}", bonus != null ? SystemUIHelper.ColorGreen : SystemUIHelper.defaultColor);
        bonusEnds = bonus?.EndTime > SystemClock.UtcNow ? bonus.EndTime : null;
    }

    public void ResetPower() => Owner?.CalculatorTeam();

    /// <summary>Shows one of the leader's faces; -1 for none.</summary>
    public void SetFace(int index)
    {
        for (int i = 0; i < FeelingGroup.Count; i++)
            FeelingGroup[i].Active = i == index;
    }

    public void CleanHero(bool updatepower)
    {
        if (HasHero)
            Owner?.SetHeroNull(HeroID, updatepower);
    }

    public void ChangeHero()
    {
        if (Owner == null)
            return;
        ClientNotifier.Instance.NotifyAll(GameLogType.HideBossReady);
        Owner.SetSelectedMemberIndex(SlotIndex);
        TeamMemberSelect.Open(Owner);
    }
}

public static class TeamSizes
{
    public static int Largest => ConfigCache.QuestConfig.TeamCountData.Max(row => row.Count);

    /// <summary>The hero level, as displayed, that a team of this size requires.</summary>
    public static int? LevelFor(int members) =>
        Array.Find(ConfigCache.QuestConfig.TeamCountData, row => row.Count == members)?.NeedLevel + 1;
}
