/*
 * Turns the invest effects of a building level into a sentence and a row of icon cells. Show takes
 * the sentence from the first Add_Object_Buffer command alone, while the cells come from the
 * commands that Picture can draw. It can be called again with another number of steps, and the
 * same list of cells is then filled anew.
 */
using static Morvex.MultiStringHelper;

namespace Morvex;

/// <summary>Shows what an investment grants, as a sentence and an icon for each craft, hero or material.</summary>
public sealed class InvestGain : Component
{
    public Text Buffertext;
    public RelationCell tmpitem;

    readonly List<RelationCell> cells = [];

    public void Show(BuildingInfo info, int steps)
    {
        var effects = info.LevelData!.InvestEffect;
        var bonus = effects.FindByType(GamerCommandType.Add_Object_Buffer) is { } first
            ? GamerCommandHelper.GetAddObjBufferSource(first)
            : null;
        // Without a bonus the minutes are null, and this text goes unused because the switch then
        // takes its default arm. Steps lengthen a bonus: 30 minutes and 3 steps give 90.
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

    /// <summary>
    /// Picture returns null for an effect without an icon, and OfType drops those nulls.
    /// </summary>
    static IEnumerable<BuildingRelation> Pictures(IEnumerable<GamerCommand> effects, int steps) =>
        effects.Select(effect => Picture(effect, steps)).OfType<BuildingRelation>();

    static BuildingRelation? Picture(GamerCommand effect, int steps)
    {
        // Resources grow with the steps, so 5 per step and 3 steps show "+15". The value of a
        // bonus isn't multiplied, since steps only prolong it.
        if (effect.Type == GamerCommandType.Add_Resource_Count)
            return new(IconPath.Resource((ResourceType)effect.Target), $"+{effect.Value * steps}", true);
        return GamerCommandHelper.GetAddObjBufferSource(effect) is { } bonus ? Picture(bonus.Type, effect.Target, bonus.Value) : null;
    }

    public static BuildingRelation? Picture(BufferType type, int target, int value) =>
        type switch
        {
            BufferType.IncreCraftPoint => new(IconPath.getCraftTypeImagePath((CraftType)target), $"+{value}", true),
            BufferType.IncreHeroPower => new(Me.GetHeroListIcon(target, small: true), $"+{value}", true),
            BufferType.SetHeroTradeBonus => new(IconPath.CoinFile, $"+{value}%", true),
            BufferType.AutoHealHero => new(IconPath.HPICON, "", true),
            _ => null,
        };
}
