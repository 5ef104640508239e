using System.Numerics;

namespace Morvex;

/// A recipe that is new, or the next stage of a known one and what it brings.
[RepeatOpen]
[Tour.News("new-recipe")]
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

    public static void Open(int id, bool levelup) =>
        UIManager.Instance?.OpenSecondaryModalWindow<GetNewBluePrint>(
            PrefabFile,
            root =>
            {
                AudioManager.TryPlaySFX(AudioManager.sound_new);
                root.Get<GetNewBluePrint>()!.Init(id, levelup);
            },
            PriorityLevel: WindowInfo.PresentPriority
        );

    public void CloseMe() => UIManager.TryCloseWindow<GetNewBluePrint>();

    void Init(int id, bool levelup)
    {
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id) is not { } row)
            return;
        var known = Me.GetUnlockedBlueprintInfo(id);
        var quality = known?.CanBuildQuality ?? row.Blueprints.BaseQuality;
        SystemUIHelper.SetEquipmentImage(Equip, Qimage, id, quality, half: false);
        SystemUIHelper.UpdateSpriteAsync(Paper, IconPath.getBluePrintsQualityBG(quality));
        EquipName.Value = MultiStringHelper.EquipName(id);
        Title.Value = Words(levelup ? "Product_Improved" : "Product_NewRecipe");
        UpBp.Active = levelup && known?.TheCurstage != null;
        QualityUp.Active = UpBp.Active && known!.TheCurstage!.BoundsType == ProductStageBoundsType.IncreseQuality;
        if (UpBp.Active)
            ShowStage(known!);
        (NewBP.Active, PriceValue.Value) = (!UpBp.Active, $"{GameFormula.getEquipmentBasePrice(row, quality):n0}");
        neweffect.Active = false;
        Total.Transform.KillTweens();
        Total.Transform.LocalScale = Vector3.Zero;
        Total.Transform.ScaleTo(1, 0.5f).Ease(Ease.OutBack).OnDone(ShowNewEffect);
    }

    /// It has landed.
    public void ShowNewEffect() => neweffect.Active = true;

    void ShowStage(BlueprintsInfo known)
    {
        var stage = known.TheCurstage!;
        Stage.Value = MultiStringHelper.Format("Product_Stage", known.CurrentLevel);
        Award.UpdateData(stage, known.EquipmentDataID);
        if (stage.BoundsType == ProductStageBoundsType.IncresePrice)
            ClientNotifier.Instance.NotifyAll(GameLogType.NewBlueprintsPriceUp);
    }
}
