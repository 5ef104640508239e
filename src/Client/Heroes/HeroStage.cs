namespace Morvex;

/// <summary>Shows one hero large. The player can turn them by dragging and, in some windows, switch to a picture.</summary>
public sealed class HeroStage : Component
{
    public NPCModelNode ModelNode;
    public Image Pedestal,
        HalfBody;
    public SceneObject ToModel,
        ToPicture;

    public float ModelScale = 200;
    public bool WithPicture;

    (string Prefab, bool Known) shown;

    public Animator? Animator => ModelNode.Animator;

    protected override void OnEnable() => ShowMod();

    protected override void OnDisable()
    {
        ModelNode.Cleaner();
        shown = default;
    }

    /// <summary>
    /// Shows the hero in this skin, or in the one they wear. A hero whom the player hasn't met is a silhouette.
    /// A figure that is already shown isn't loaded again.
    /// </summary>
    public void Show(int heroID, int? skin = null, Action? standing = null)
    {
        var worn = Me.GetCurrentHeroAvatar(heroID);
        var wanted = (
            Prefab: (skin == null ? worn : Me.GetHero(heroID)?.Source?.GetAvatar(skin.Value) ?? worn)?.Prefab ?? "",
            Known: Me.GetHero(heroID) != null
        );
        if (WithPicture)
            HalfBody.ShowTinted(Me.GetHeroListIcon(heroID, false), wanted.Known ? null : HeroLook.DeepShadow);
        if (shown == wanted && ModelNode.effectGO != null)
        {
            standing?.Invoke();
            return;
        }
        shown = wanted;
        ModelNode.ShowFigure(wanted.Prefab, ModelScale, _ => standing?.Invoke(), silhouette: !wanted.Known);
    }

    public void ShowMod() => Switch(model: true);

    public void ShowImage() => Switch(model: false);

    void Switch(bool model)
    {
        ModelNode.Object.Active = Pedestal.Object.Active = model;
        HalfBody.Object.Active = !model;
        (ToPicture.Active, ToModel.Active) = (WithPicture && model, !model);
    }
}

/// <summary>Describes a hero: a few words, their skills, and what they like to wear.</summary>
public sealed class HeroFacts : Component
{
    public Text Description;
    public GroupHeroSkill Skills;
    public LikingMark TmpLiking;

    readonly List<LikingMark> marks = [];

    public void Show(HeroSource hero)
    {
        Description.Value = MultiStringHelper.GetHeroDescInfo(hero.SourceID);
        Skills.InitHeroSkill(hero.SourceID, false);
        var likings = hero
            .Hobbies.OrderBy(liking => liking.Hobby)
            .ThenBy(liking => liking.Equipment)
            .DistinctBy(liking => liking.Equipment);
        SystemUIHelper.FillCells(likings, marks, TmpLiking, (mark, liking) => mark.Show(liking));
    }
}
