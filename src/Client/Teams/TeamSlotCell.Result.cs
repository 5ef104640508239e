namespace Morvex;

// How a hero comes home. It is played once the figure is there, and only once.
public sealed partial class TeamSlotCell
{
    const string CureEffect = "Assets/Prefabs/Effects/hero-curing.prefab",
        LevelEffect = "Assets/Prefabs/Effects/hero-levelup.prefab";

    /// A bar that is not quite full shows that the level was not reached.
    const float NearlyFull = 0.99f;

    /// The repair bubble, its sparks, and the plaster.
    public SceneObject FixGroup,
        FixAnimObj,
        HurtGroup;
    public Image Equip;

    Action? onModel;
    int FixCost;

    public HeroState ShowingHeroState { get; private set; }

    /// The record has its new state already, but still the old level.
    public void UpdateShow(QuestRewardInfo questResult, HeroInfo hero, int gainExp)
    {
        (MyHeroInfo, ShowingHeroState) = (hero, hero.State);
        onModel = () =>
        {
            if (ShowingHeroState == HeroState.HurtRest)
                PlayHurt();
            else if (questResult.QuestState == QuestRewardInfo.Won)
                PlaySuccess();
            else
                PlayFailed();
            if (questResult.BrokenEquip.Find(piece => piece.EquippedHeroID == hero.DataID) is { } broken)
                SetBrokenEquip(broken);
            ExpAnim(hero, gainExp);
            if (hero.IsResting())
                SetResetTime(hero.StateEndTime);
        };
        _UpdateShow(gainExp);
    }

    /// Who was hurt has learned less, also when he is well again by now.
    public void ExplainGain() => QuestExp.Value = MultiStringHelper.Format("Team_HurtGain", QuestExp.Value);

    void SetHeroModel(SceneObject model)
    {
        (var play, onModel) = (onModel, null);
        if (play != null)
            play();
        else
            model.Get<Animator>()?.SetTrigger("hianim");
    }

    public void PlaySuccess() => CharacterImage.Animator?.SetBool("win", true);

    public void PlayFailed() => CharacterImage.Animator?.SetBool("lose", true);

    public void PlayHurt()
    {
        CharacterImage.Animator?.SetBool("hurt", true);
        Pop(HurtGroup, TeachUnitState.HeroHurt);
    }

    static void Pop(SceneObject bubble, TeachUnitState state)
    {
        bubble.Active = true;
        bubble.Get<TeachGuideUnit>()?.SetSatifyState(state);
        bubble.KillTweens();
        bubble.Transform.LocalScale = Vector3.Zero;
        bubble.Transform.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }

    // ---- rest

    public void SetResetTime(DateTime end)
    {
        ShowRest(true);
        MyReset.CountTo(end, () => ShowRest(false));
    }

    void ShowRest(bool resting) => (RestGroup.Active, PowerGroup.Active) = (resting, !resting);

    public void HealedHero()
    {
        ShowRest(false);
        ShowingHeroState = HeroState.Normal;
        PlayHealed();
    }

    void PlayHealed()
    {
        HurtGroup.Active = false;
        CharacterImage.Animator?.SetBool("hurt", false);
        PlayEffect(CureEffect);
    }

    public void CureMe() => WindowFloatup.Add(Words("HurtHeroNeedTwicetime"));

    void PlayEffect(string path) => SystemUIHelper.createPrefabAsync(BodyGroup[0], path);

    // ---- broken gear

    /// The repair bubble takes the plaster's place.
    public void SetBrokenEquip(EquipmentInfo piece)
    {
        FixCost = piece.RepairPrice();
        Pop(FixGroup, TeachUnitState.EquipmentBroken);
        SystemUIHelper.UpdateSpriteAsync(Equip, IconPath.getEquipmentIconPath(piece.DataID, true));
        HurtGroup.KillTweens();
        HurtGroup.Transform.LocalScale = Vector3.Zero;
    }

    public void FixEquip()
    {
        if (WindowQuestAccount.GetInstance() is { } result && result.SetEquipHero(HeroID))
            SystemUIHelper.CreateCostCoinConfirm(FixCost, Words("CostCurrencyFixEquipment"), null, result.FixEquip);
    }

    /// With another piece broken, the bubble stays for that one.
    public void PlayFixAnim(EquipmentInfo? next)
    {
        SystemUIHelper.GameObjectReFresh(FixAnimObj);
        FixGroup.KillTweens();
        if (next != null)
        {
            SetBrokenEquip(next);
            return;
        }
        FixGroup.Transform.ScaleTo(0, 0.25f).Ease(Ease.OutQuad).Delay(1).OnDone(() => FixGroup.Active = false);
        HurtGroup.Transform.LocalScale = Vector3.One;
    }

    // ---- experience

    void ExpAnim(HeroInfo hero, int gain)
    {
        var (levels, fills, level) = (hero.Source!.LevelInfos, new List<float>(), hero.CurrentLevel);
        int held = hero.Exp + gain;
        for (int last = Math.Min(hero.LevelLimit, levels.Length - 1); level < last && held >= levels[level].LevelupExp; level++)
        {
            held -= levels[level].LevelupExp;
            fills.Add(1);
        }
        fills.Add(Math.Min((float)held / levels[level].LevelupExp, NearlyFull));
        ExpBar.Play(hero.CurrentLevel, fills, rose =>
        {
            AudioManager.TryPlaySFX(AudioManager.sound_levelup);
            if (rose)
            {
                PlayEffect(LevelEffect);
                return;
            }
            hero.Level = level;
            WindowQuestAccount.GetInstance()?.ShowPower();
        });
    }
}

/// Goes when its particles have.
public sealed class PassingEffect : Component
{
    public float Seconds = 2;

    protected override void OnUpdate(float seconds)
    {
        if ((Seconds -= seconds) <= 0)
            Object.Destroy();
    }

    protected override void OnDisable() => Object.Destroy();
}
