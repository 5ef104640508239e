namespace Morvex;

/// <summary>Helpers for windows that show a hero.</summary>
public static class HeroLook
{
    const string ShadowMaterial = "Assets/Materials/Silhouette.mat";

    /// <summary>Tints for heroes whom the player hasn't met.</summary>
    public static readonly Color Shadow = new(0, 0, 0, 0.5f),
        DeepShadow = new(0, 0, 0, 0.75f);

    public static string ProfessionIcon(ProfessionGroup group) => $"Assets/Sprites/UI/NewWHWindow/{group}.png";

    public static string ProfessionKey(ProfessionGroup group) => $"HeroGroupHelper_G{(int)group + 1}Name";

    public static string FullName(int heroID, int skin) =>
        $"{MultiStringHelper.HeroNickName(heroID, skin)} {MultiStringHelper.HeroName(heroID)}";

    public static SkillSource? Skill(this HeroSkillSourceEntity entry) => ConfigCache.SkillSourceArray.GetBySourceID(entry.UnlockSkillID);

    public static bool Knows(this HeroInfo hero, HeroSkillSourceEntity entry) => hero.CurrentLevel + 1 >= entry.UnlockHeroLevel;

    public static string Describe(this SkillSource skill) => MultiStringHelper.Fill(Words($"{skill.Effect}"), skill.EffectParam);

    public static float ExpShare(this HeroInfo hero) => PredictionExpBar.Share(hero.Exp, hero.LevelupExp);

    /// <summary>True if the experience bar is as full as the level limit allows.</summary>
    public static bool IsHeldAtLimit(this HeroInfo hero) => hero.CurrentLevel >= hero.LevelLimit && hero.Exp >= hero.LevelupExp - 1;

    /// <summary>True if the hero has gained experience that only counts once the level limit rises.</summary>
    public static bool IsHeldBack(this HeroInfo hero) => hero is { ExpHide: > 0, IsMaxLevel: false };

    /// <summary>All experience so far: that of the levels reached, and the current bar.</summary>
    public static int TotalExp(this HeroInfo hero) =>
        hero.Exp + (hero.Source?.LevelInfos.Take(hero.CurrentLevel).Sum(level => level.LevelupExp) ?? 0);

    /// <summary>Sets the tint after the picture has loaded, because loading makes it white.</summary>
    public static void ShowTinted(this Image image, string path, Color? tint) =>
        SystemUIHelper.UpdateSpriteAsync(image, path, () => image.Color = tint ?? Color.White);

    extension(NPCModelNode node)
    {
        public Animator? Animator => node.effectGO?.Get<Animator>();

        /// <summary>Shows a hero's figure with all its details, standing on the node's pivot.</summary>
        public void ShowFigure(string prefab, float scale, Action<SceneObject>? shown = null, bool silhouette = false)
        {
            node.Cleaner();
            SystemUIHelper.AddModelPath(node.Object, prefab, scale, new Vector3(0, 0, -128), (model, path) =>
            {
                node.Hold(model, path);
                if (silhouette)
                    Darken(model);
                shown?.Invoke(model);
            });
        }
    }

    static void Darken(SceneObject model)
    {
        model.Active = false;
        AssetBundleMgr.Instance?.LoadAsset<Material>(ShadowMaterial, material =>
        {
            if (model.Gone)
                return;
            model.GetAllBelow<ModelView>(inactiveToo: true).ForEach(view => view.Material = material);
            model.Active = true;
        });
    }
}

/// <summary>A hero's face with their level.</summary>
public sealed class HeroHead : Component
{
    public Image Portrait;
    public Text Level;

    public void Show(int heroID)
    {
        var hero = Me.GetHero(heroID);
        Portrait.ShowTinted(Me.GetHeroListIcon(heroID, true), hero == null ? HeroLook.Shadow : null);
        Level.Value = $"{(hero?.CurrentLevel ?? 0) + 1}";
    }
}

/// <summary>An icon for what a hero is doing. Hidden if the hero is free.</summary>
public sealed class HeroStateSign : Component
{
    public SceneObject StatusQuest,
        StatusSecret,
        StatusRest,
        StatusHurt,
        StatusBattle,
        StatusTown,
        StatusFirmMission;

    public void Show(HeroState state)
    {
        Object.Active = state is not (HeroState.Normal or HeroState.UnHired);
        (StatusQuest.Active, StatusSecret.Active) = (state == HeroState.Questing, state == HeroState.SecretEnvironment);
        (StatusRest.Active, StatusHurt.Active) = (state == HeroState.Rest, state == HeroState.HurtRest);
        (StatusBattle.Active, StatusTown.Active, StatusFirmMission.Active) = (
            state == HeroState.EvilBattling,
            state == HeroState.TownTask,
            state == HeroState.FirmMission
        );
    }
}
