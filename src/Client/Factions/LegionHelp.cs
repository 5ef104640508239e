/*
 * Shows help pages made of titled paragraphs. ShowDesc hides the two optional groups and then asks
 * the subclass's Page for the text; while building its text, a page may switch a group back on and
 * fill its labels, so the hiding has to come first. Strength and Prestige are pages that
 * subclasses can share, and LegioDescHelper maps page numbers to them and to its own.
 */
namespace Morvex;

/// <summary>Help over a window of the factions or the raid: pages of a few titled paragraphs.</summary>
public abstract class LegionHelp : Component
{
    public DescPageCell tmpCell;
    public SceneObject States,
        Levels;
    public Text LegionDesc2_llv,
        LegionDesc2_hlv;
    public Text[] StateNames = [];

    readonly List<DescPageCell> cells = [];

    /// <summary>
    /// The faction may be null, as when help is opened from the list of factions; the pages then
    /// fall back to general values.
    /// </summary>
    public void ShowDesc(int index, LegionInfo? faction)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        (Object.Active, States.Active, Levels.Active) = (true, false, false);
        SystemUIHelper.FillCells(Page(index, faction), cells, tmpCell, (cell, paragraph) => cell.setdata(paragraph.Title, paragraph.Text));
        WindowMotion.Open(Object);
    }

    public void CloseHelp()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Object.Active = false;
    }

    /// <summary>
    /// Returns the paragraphs of a page. It runs on each showing, after States and Levels were
    /// hidden, so it must activate the group it needs.
    /// </summary>
    protected abstract (string Title, string Text)[] Page(int index, LegionInfo? faction);

    protected (string, string)[] Strength(LegionInfo? faction)
    {
        // Without a faction, the default strength is used. The bounds count from 0 but are shown
        // from 1, so a low bound of 4 reads as level 5.
        var (low, high) = FactionRules.GoodsLevels(faction?.Strength ?? GlobalVar.LegionDefaultStrength, Me.Level);
        (LegionDesc2_llv.Value, LegionDesc2_hlv.Value) = (
            MultiStringHelper.Format("XLevelX", low + 1),
            MultiStringHelper.Format("XLevelX", high + 1)
        );
        Levels.Active = true;
        return [(Words("LegionDesc2_1_title"), Words("LegionDesc2_1_desc")), (Words("LegionDesc2_2_title"), Words("LegionDesc2_2_desc"))];
    }

    protected static (string, string)[] Prestige() =>
        [
            (Words("LegionDesc3_1_title"), Words("LegionDesc3_1_desc")),
            (Words("LegionDesc3_2_title"), MultiStringHelper.Format("LegionDesc3_2_desc", ConfigCache.LegionConfig.OrderCompletedPrestige)),
        ];
}

/// <summary>Explains states, strength, prestige, the kinds of goods and the chests.</summary>
public sealed class LegioDescHelper : LegionHelp
{
    /// <summary>
    /// Chest pages count up from FirstChestPage, so chest 2 is page 6. Pages 5 and 6 have no
    /// constants of their own, and a new page must not take those numbers.
    /// </summary>
    public const int EventsPage = 0,
        StrengthPage = 1,
        PrestigePage = 2,
        KindsPage = 3,
        FirstChestPage = 4;

    /// <summary>
    /// Matched by position with the StateNames labels, so this order must follow theirs.
    /// </summary>
    static readonly LegionState[] statesShown = [LegionState.Stable, LegionState.War, LegionState.Development, LegionState.Stagnancy];

    /// <summary>
    /// Only the third chest's page depends on the player: it gains a line while the faction has a
    /// recipe they lack. An unknown number gives a page without paragraphs.
    /// </summary>
    protected override (string, string)[] Page(int index, LegionInfo? faction) =>
        index switch
        {
            EventsPage => Events(),
            StrengthPage => Strength(faction),
            PrestigePage => Prestige(),
            KindsPage => [(Words("LegionDesc4_1_title"), Words("LegionDesc4_1_desc"))],
            FirstChestPage => Chest(0, Words("LegionDesc5_1_title")),
            FirstChestPage + 1 => Chest(1, Words("LegionDesc5_2_title")),
            FirstChestPage + 2 => Chest(2, Words("LegionDesc5_3_title"), HoldsRecipe(faction) ? [Words("LegionDesc5_1_desc")] : []),
            _ => [],
        };

    (string, string)[] Events()
    {
        States.Active = true;
        foreach (var (label, state) in StateNames.Zip(statesShown))
            label.Value = MultiStringHelper.LegionStatusName(state);
        return [(Words("LegionDesc1_1_title"), Words("LegionDesc1_1_desc")), (Words("LegionDesc1_2_title"), Words("LegionDesc1_2_desc"))];
    }

    /// <summary>True if the faction has a recipe of its own that the player lacks.</summary>
    static bool HoldsRecipe(LegionInfo? faction) =>
        faction?.Source?.PeculiarBlueprintIDs.Any(id => Me.GetUnlockedBlueprintInfo(id) == null) == true;

    /// <summary>
    /// Puts the special lines first, then the goods and a closing line, all in one paragraph. The
    /// grade is the chest's index in AceChests, from 0.
    /// </summary>
    static (string, string)[] Chest(int grade, string title, params string[] special)
    {
        string goods = MultiStringHelper.Format("LegionDesc5_2_desc", ConfigCache.LegionConfig.AceChests[grade].EquipLevel_D + 1);
        return [(title, string.Join('\n', [.. special, goods, Words("LegionDesc5_3_desc")]))];
    }
}
