/*
 * Fills its texts from the equipment config for the quality passed to InitPanel, and is hidden
 * rather than closed as a window.
 */
namespace Morvex;

/// <summary>Explains what a quality does for a piece of equipment.</summary>
public sealed class QualityDescPanel : Component
{
    public QualityChip QualityName;
    public Text QualityName2,
        AtkBuffer,
        PriceBuffer,
        BrokenBuffer;

    public void InitPanel(Quality quality)
    {
        var rules = ConfigCache.EquipmentConfig;
        QualityName.Show(quality);
        QualityName2.Value = MultiStringHelper.Format("Quality_Pieces", Words($"{quality}"));
        (AtkBuffer.Value, PriceBuffer.Value) = ($"{rules.PowerQualityDatas[quality]}", $"{rules.PriceQualityDatas[quality]}");
        // Legendary and Mythical pieces get the unbreakable text, all lower ones the text about
        // reduction.
        BrokenBuffer.Value = Words(quality is Quality.Legendary or Quality.Mythical ? "ItemQuality_Unbreakable" : "ItemQuality_Reduce");
    }

    public void CloseMe() => Object.Active = false;
}
