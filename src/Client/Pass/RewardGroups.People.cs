namespace Morvex;

/// <summary>A hero, or one of their outfits. A tap switches between picture and model.</summary>
public sealed class BusinessRewardHeroGroup : RewardGroup
{
    sealed class Choice
    {
        public bool showImage;
    }

    public NPCModelNode ImageBody;
    public Image HeroImg;
    public SceneObject ImageGroup;
    public Text DecoPt;

    protected override void OnCreate()
    {
        ImageBody.HandleClickModle = ClickToPic;
        ClickToPic();
    }

    public void ClickToPic()
    {
        var choice = LocalPlayer.ThisRun<Choice>();
        choice.showImage = !choice.showImage;
        (ImageGroup.Active, ImageBody.Object.Active) = (choice.showImage, !choice.showImage);
    }

    public override void UpdateView(GamerCommand reward)
    {
        bool outfit = reward.Type == GamerCommandType.Add_Hero_Avatar;
        var (hero, skin) = outfit ? (reward.Target, reward.Value) : (reward.Value, 0);
        tName.Value = outfit ? RewardFacts.Name(reward) : RewardDetails.Title(reward);
        DecoPt.Value = outfit
            ? MultiStringHelper.Format(
                "Named",
                Words("HeroAvatarInfoDesc_title1"),
                $"{Words("DecPoint")}+{ConfigCache.HeroSourceArray.GetBySourceID(hero)?.GetAvatar(skin)?.iDecorate}"
            )
            : "";
        SystemUIHelper.UpdateSpriteAsync(HeroImg, $"Assets/Sprites/GiftHeroPhoto/GiftHero_{hero}{(skin == 0 ? "" : $"_{skin}")}.png");
        DoClean();
        SystemUIHelper.AddNpcAvatarModel(ImageBody.Object, hero, skin, ModelScale, ModelPlace, ImageBody.Hold);
    }

    public override void DoClean() => ImageBody.Cleaner();
}

/// <summary>A worker and their crafts.</summary>
public sealed class BusinessRewardWorkerGroup : RewardGroup
{
    public NPCModelNode ImageBody;
    public Image Craft;

    readonly List<Image> crafts = [];

    public override void UpdateView(GamerCommand reward)
    {
        if (ConfigCache.WorkerSourceArray.GetBySourceID(reward.Value) is not { } worker)
            return;
        tName.Value = RewardDetails.Title(reward);
        SystemUIHelper.FillCells(worker.Crafts, crafts, Craft, static (icon, craft) =>
        {
            SystemUIHelper.UpdateSpriteAsync(icon, IconPath.getCraftTypeImagePath(craft.Type));
            icon.Object.GetBelow<Text>()!.Value = MultiStringHelper.GetCraftName(craft.Type);
        });
        DoClean();
        ImageBody.AddNpcModel(false, worker.SourceID, ModelScale, ModelPlace, ImageBody.Hold);
    }

    public override void DoClean() => ImageBody.Cleaner();
}

/// <summary>Something for the keeper or the cat to wear. Wings and everything for the cat are shown on a model.</summary>
public sealed class BusinessRewardKeeperAvatarGroup : RewardGroup
{
    const float CatScale = 330;

    public NPCModelNode KeeperPos;
    public Image Picture;

    AvatarSource? CurSrc;

    public override void UpdateView(GamerCommand reward)
    {
        DoClean();
        CurSrc = ConfigCache.AvatarSourceArray.GetBySourceID(reward.Value);
        tName.Value = MultiStringHelper.AvatarName(reward.Value);
        Picture.Object.Active = CurSrc is { PartIndex: AvatarPart.Face or AvatarPart.Hair or AvatarPart.Body };
        if (CurSrc == null)
            return;
        if (Picture.Object.Active)
            SystemUIHelper.UpdateSpriteAsync(Picture, CurSrc.IconPath);
        else if (CurSrc.PartIndex == AvatarPart.Wings)
            BodyBuild(CurSrc);
        else
            CatBuild(CurSrc);
    }

    void BodyBuild(AvatarSource wings)
    {
        var view = ShopkeeperView.GetInstance();
        var (body, face, hair) = (view.Shown[AvatarPart.Body], view.Shown[AvatarPart.Face], view.Shown[AvatarPart.Hair]);
        view.OnBuildNpcDone = (figure, thing) =>
        {
            if (Gone || CurSrc != wings)
                return;
            SystemUIHelper.AddNpcModel(KeeperPos.Object, figure, ModelScale, ModelPlace, keeper =>
            {
                keeper.GetOrAdd<AvatarWingPet>().AddItem(thing, view.attachpos, inInterface: true);
                Pose(keeper);
            });
        };
        view.SetItem(wings.SourceID, 0, confirm: false);
        view.LoadHero(body.ID, body.Color, face.ID, face.Color, hair.ID, hair.Color, false, !Me.Male);
    }

    void CatBuild(AvatarSource reward)
    {
        var (cat, item) = (Part(AvatarPart.CatMod), Part(AvatarPart.CatItem));
        if (cat is not { ColorData: [var coat, ..] })
            return;
        SystemUIHelper.AddModelPath(
            KeeperPos.Object,
            $"Assets/Prefabs/Cat/{coat.BundlePathName}.prefab",
            CatScale,
            ModelPlace,
            (model, _) =>
            {
                Pose(model);
                AvatarCatAttach.Dress(model, item, Layer.UI);
            }
        );

        AvatarSource? Part(AvatarPart part) => reward.PartIndex == part ? reward : Me.GetSelectingAvatarInfo(part)?.Source;
    }

    /// <summary>Turns the model slightly to the side, so that items on its back are visible.</summary>
    void Pose(SceneObject model)
    {
        model.Transform.LocalAngles = new(0, 145, 0);
        KeeperPos.effectGO = model;
    }

    public override void DoClean()
    {
        CurSrc = null;
        KeeperPos.Cleaner();
    }
}
