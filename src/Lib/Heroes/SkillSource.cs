/*
 * Describes one row of skill data; EffectProfessionGroupList passes through its own JSON
 * converter, so the JSON form of that array is set there, not by the serializer's defaults.
 */
using System.Text.Json.Serialization;

namespace Morvex.Lib;

[Texts<TheNameSource>("SkillID_{0}")]
public class SkillSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public SkillType Type { get; set; }
    public SkillEffect Effect { get; set; }
    public double EffectParam { get; set; }
    public string IconName { get; set; } = "";

    [JsonConverter(typeof(EnumArrayConverter<ProfessionGroup>))]
    public ProfessionGroup[] EffectProfessionGroupList { get; set; } = [];
    public int SourceVersion { get; set; }
}
