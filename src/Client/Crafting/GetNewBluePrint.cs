/*
 * Presents one recipe in a modal window, either as newly learned or with the stage it has just
 * reached. `Open` reads the stage and asks for the window, whose callback plays the sound and
 * calls `Init`. `Init` fills in pictures, texts and price, hands a reached stage to `ShowStage`,
 * and makes the panel grow from nothing. Once it has its full size, `ShowNewEffect` switches on
 * the last object.
 */
namespace Morvex;

/// <summary>Announces a new recipe, or the next stage of a known one and what it brings.</summary>
[RepeatOpen, News("new-recipe")]
public sealed class GetNewBluePrint : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_NewBluePrint.prefab";

    public Image Equip,
        Paper;
    public NewBPStageCell Award;
    public QualityImage Qimage;
    public Text Title,
        EquipName,
        Stage,
        PriceValue;
    public SceneObject UpBp,
        NewBP,
        QualityUp,
        neweffect,
        Total;

    /// <summary>
    /// Announces a new recipe or, if `levelup` is true, the stage that it has reached. The stage is read now, because it may change before the window opens.
    /// </summary>
    public static void Open(int id, bool levelup)
    {
        int stage = levelup ? Me.GetUnlockedBlueprintInfo(id)?.CurrentLevel ?? 0 : 0;
        UIManager.Instance?.OpenSecondaryModalWindow<GetNewBluePrint>(
            PrefabFile,
            root =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_new);
                root.Get<GetNewBluePrint>()!.Init(id, levelup, stage);
            },
            PriorityLevel: WindowInfo.PresentPriority
        );
    }

    public void CloseMe() => UIManager.TryCloseWindow<GetNewBluePrint>();

    void Init(int id, bool levelup, int level)
    {
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id) is not { } row)
            return;
        var known = Me.GetUnlockedBlueprintInfo(id);
        // A recipe the player knows is shown in the quality they can build, any other in its base
        // quality. The paper behind it and the price follow the same quality.
        var quality = known?.CanBuildQuality ?? row.Blueprints.BaseQuality;
        SystemUIHelper.SetEquipmentImage(Equip, Qimage, id, quality, half: false);
        SystemUIHelper.UpdateSpriteAsync(Paper, IconPath.getBluePrintsQualityBG(quality));
        EquipName.Value = MultiStringHelper.EquipName(id);
        Title.Value = Words(levelup ? "Product_Improved" : "Product_NewRecipe");
        // Stages count from 1 and the list from 0, so level 3 reads index 2. A new recipe comes
        // with level 0 and so index -1, for which `ElementAtOrDefault` returns null, and the panel
        // shows its new-recipe side.
        var stage = known?.GetValidStageList().ElementAtOrDefault(level - 1);
        UpBp.Active = stage != null;
        QualityUp.Active = stage?.BoundsType == ProductStageBoundsType.IncreseQuality;
        if (stage != null)
            ShowStage(stage, level, id);
        (NewBP.Active, PriceValue.Value) = (!UpBp.Active, $"{GameFormula.getEquipmentBasePrice(row, quality):n0}");
        neweffect.Active = false;
        // A tween left from an earlier showing would go on changing the scale, so it has to end
        // before the scale is reset.
        Total.Transform.KillTweens();
        Total.Transform.LocalScale = Vector3.Zero;
        Total.Transform.ScaleTo(1, 0.5f).Ease(Ease.OutBack).OnDone(ShowNewEffect);
    }

    /// <summary>Called when the panel has reached its full size.</summary>
    public void ShowNewEffect() => neweffect.Active = true;

    void ShowStage(ProductStageSourceEntity stage, int level, int id)
    {
        bool teaches = stage.BoundsType == ProductStageBoundsType.GainBlueprint;
        Stage.Value = MultiStringHelper.Format(teaches ? "Product_StageTaught" : "Product_Stage", level);
        Award.UpdateData(stage, id);
        if (stage.BoundsType == ProductStageBoundsType.IncresePrice)
            ClientNotifier.Instance.NotifyAll(GameLogType.NewBlueprintsPriceUp);
    }
}
