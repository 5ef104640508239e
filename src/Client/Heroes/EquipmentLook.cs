namespace Morvex;

/// <summary>A piece of equipment in the frame of its quality, with its level.</summary>
public sealed class EquipmentTile : Component
{
    public Image EIconBG,
        EIconImg;
    public QualityImage QImage;
    public Text ELevel;

    /// <summary>Loads the large picture, because the small one would blur.</summary>
    public bool Large;

    /// <summary>Shows a piece of equipment. With `asRecipe`, the background is that of a recipe.</summary>
    public void Show(EquipmentKey key, bool asRecipe = false)
    {
        var row = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(key.DataID);
        QImage.SetQuality(key.eQuality);
        SystemUIHelper.UpdateSpriteAsync(
            EIconBG,
            asRecipe
                ? IconPath.getBluePrintsQualityBG(key.eQuality)
                : IconPath.getEquipmentQualityBG(key.eQuality, row is { CantSale: true })
        );
        SystemUIHelper.UpdateSpriteAsync(EIconImg, IconPath.getEquipmentIconPath(key.DataID, !Large));
        ELevel.Value = $"{row?.Level + 1}";
    }
}

/// <summary>The name of a quality on its colour.</summary>
public sealed class QualityChip : Component
{
    public Text QualityName;

    public void Show(Quality quality) => Show(QualityName, quality);

    /// <summary>Shows a quality's name in its colours. Also styles the text's parent, which is the chip.</summary>
    public static void Show(Text name, Quality quality)
    {
        string chip = $"chip.{quality}".ToLowerInvariant();
        Styles.Instance.Apply(name.Object.Parent!, chip);
        Styles.Instance.Apply(name.Object, Styles.Instance.Find(chip).Text);
        name.Value = Words($"{quality}");
    }
}

static class EquipmentLook
{
    /// <summary>Shows the piece's attack or, if it only protects, its HP.</summary>
    public static void Power(int id, Quality quality, Text value, Image icon)
    {
        int power = GameCalculator.getEquipPower(id, quality);
        value.Value = $"{(power >= 1 ? power : GameCalculator.getEquipHP(id, quality))}";
        SystemUIHelper.UpdateSpriteAsync(icon, power >= 1 ? IconPath.ATKICON : IconPath.HPICON);
    }

    public static string Time(ProductChecker check) =>
        check.CanBuild ? TimeHelper.GetRemainTimeStrAuto(check.ProductCostSec) : Words("CannotProduce");

    /// <summary>Makes a button for crafting look disabled while something is missing. It can still be pressed, and then says why.</summary>
    public static void Offer(Button build, ProductChecker check) => Offer(build, check.CanBuild && !check.LackStuff);

    /// <summary>Styles a button as ready or disabled. `pays` is for buttons that charge the price immediately, without asking.</summary>
    public static void Offer(Button build, bool ready, bool pays = false)
    {
        build.Style =
            !ready ? "button.dull"
            : pays ? "button.primary.pay"
            : "button.primary";
        build.Object.GetOrAdd<Opacity>().Alpha = ready ? 1 : 0.75f;
    }
}
