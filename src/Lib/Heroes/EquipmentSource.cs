/*
 * Describes one kind of equipment as a table row, whose BasePower and HealthPoint GameCalculator
 * multiplies by a quality factor and rounds up.
 */
namespace Morvex.Lib;

[Texts<EquipSuiteDescInfoSource>("EquipName_{0}")]
[Texts<EquipSuiteDescInfoSource>("EquipmentInfo_{0}")]
[Picture("Assets/Sprites/EquipmentIcons/{0}/Small.png")]
public class EquipmentSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int BasePower { get; set; }
    public EquipmentType Type { get; set; }
    public int Price { get; set; }
    public int Level { get; set; }
    public BlueprintsSource Blueprints { get; set; } = new();
    public string Icon { get; set; } = "";
    public int ExpAdd { get; set; }
    public bool isNotOpen { get; set; }
    /// <summary>
    /// Either this or CantSale is enough to keep the row out of EquipmentConfig.GetSources.
    /// </summary>
    public bool NotOccupiedSpace { get; set; }
    public bool CantSale { get; set; }
    public int HealthPoint { get; set; }
    public int SourceVersion { get; set; }
}
