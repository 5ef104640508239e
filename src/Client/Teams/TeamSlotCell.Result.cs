namespace Morvex;

// Shows how a hero comes home. The animation plays once, as soon as the figure has loaded.
public sealed partial class TeamSlotCell
{
    const string CureEffect = "Assets/Prefabs/Effects/hero-curing.prefab",
        LevelEffect = "Assets/Prefabs/Effects/hero-levelup.prefab";

    /// <summary>How far a bar fills at most if the next level isn't reached, so that it never looks full.</summary>
    const float NearlyFull = 0.99f;

    /// <summary>The repair bubble, its sparks, and the plaster.</summary>
    public SceneObject FixGroup,
        FixAnimObj,
        HurtGroup;
    public Image Equip;

    Action? onModel;
    int FixCost;

    public HeroState ShowingHeroState { get; private set; }

    /// <summary>Shows what the quest did to a hero. `hero` must have the new state already, but still the old level and experience.</summary>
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

    /// <summary>Says that the hero has gained less because they were hurt.</summary>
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

    /// <summary>Shows the repair bubble in place of the plaster.</summary>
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

    /// <summary>Plays the repair. If `next` is another broken piece, the bubble stays for that one.</summary>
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

/// <summary>Destroys the object when its particles have ended.</summary>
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
