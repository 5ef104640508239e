using static Morvex.MultiStringHelper;

namespace Morvex;

/// What some steps of an investment grant: a sentence, and a picture for each craft, hero or material.
public sealed class InvestGain : Component
{
    public Text Buffertext;
    public RelationCell tmpitem;

    readonly List<RelationCell> cells = [];

    public void Show(BuildingInfo info, int steps)
    {
        var effects = info.LevelData!.InvestEffect;
        var bonus = effects.FindByType(GamerCommandType.Add_Object_Buffer) is { } first ? GamerCommandHelper.GetAddObjBufferSource(first) : null;
        string time = Format("TimeFormat5", bonus?.Minutes * steps);
        Buffertext.Value = bonus?.Type switch
        {
            BufferType.AutoHealHero => Format("BLE_HeroCureAuto", bonus.Minutes * steps),
            BufferType.SetHeroTradeBonus => Format("BLE_AddSalePriceTemp", bonus.Value, time),
            BufferType.IncreHeroPower => Format("BLE_ADDPowerTemp", bonus.Value, time),
            BufferType.IncreCraftPoint => Format("BCW_CraftRaise", bonus.Minutes * steps),
            _ => Words("BCW_GetResource"),
        };
        SystemUIHelper.FillCells(Pictures(effects, steps), cells, tmpitem, static (cell, gain) => cell.Show(gain));
    }

    public static IEnumerable<BuildingRelation> Pictures(IEnumerable<GamerCommand> effects, int steps = 1) =>
        effects.Select(effect => Picture(effect, steps)).OfType<BuildingRelation>();

    static BuildingRelation? Picture(GamerCommand effect, int steps)
    {
        if (effect.Type == GamerCommandType.Add_Resource_Count)
            return new(IconPath.Resource((ResourceType)effect.Target), $"+{effect.Value * steps}", true);
        return GamerCommandHelper.GetAddObjBufferSource(effect) switch
        {
            { Type: BufferType.IncreCraftPoint } bonus => new(IconPath.getCraftTypeImagePath((CraftType)effect.Target), $"+{bonus.Value}", true),
            { Type: BufferType.IncreHeroPower } bonus => new(Me.GetHeroListIcon(effect.Target, small: true), $"+{bonus.Value}", true),
            { Type: BufferType.SetHeroTradeBonus } bonus => new(IconPath.CoinFile, $"+{bonus.Value}%", true),
            { Type: BufferType.AutoHealHero } => new(IconPath.HPICON, "", true),
            _ => null,
        };
    }
}
