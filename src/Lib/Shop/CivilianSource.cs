/*
 * Describes a civilian who can visit the shop. CustomerInfo finds the row by PeopleDataID, and a
 * civilian customer without a row counts as having an invalid source.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("CivilianName_{0}")]
[Texts<TheNameSource>("CivilianNick_{0}")]
public class CivilianSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public bool isMale { get; set; }
    public ProfessionGroup Profession_Group { get; set; }
    public string Description { get; set; } = "";
    public HeroAvatar[] Avatars { get; set; } = [];
    public int BaseLevel { get; set; }
    public EquipmentHobbySourceEntity[] EquipmentsHobby { get; set; } = [];
    public int SourceVersion { get; set; }
}
