/*
 * Opens a modal window when a new hall level unlocks buildings. Announce splits the level's
 * effects into buildings and other gains and decides whether to open at all. Show then fills one
 * NewHouse cell for each building and lists the other gains as lines of text.
 */
namespace Morvex;

/// <summary>Announces the buildings and other gains of the hall's new level. Levels without a new building aren't announced.</summary>
[News("town-grows")]
public sealed class TownGrows : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Town/TownGrows.prefab";

    public Text Level,
        Others;
    public NewHouse House;

    readonly List<NewHouse> houses = [];

    public static void Announce(BuildingInfo hall)
    {
        // Missing level data counts as a level without effects, so nothing opens.
        var effects = hall.LevelData?.LevelEffect ?? [];
        // The buildings are put in a list because they are counted here and shown later. The other
        // gains are a lazy query that runs only when Show joins them.
        var (built, others) = (
            effects.Where(static effect => effect.Type == GamerCommandType.Unlock_Building).Select(static effect => effect.Value).ToList(),
            effects.Where(static effect => effect.Type is not (GamerCommandType.Unlock_Building or GamerCommandType.None))
        );
        if (built.Count > 0)
            UIManager.Instance?.OpenSecondaryModalWindow<TownGrows>(
                PrefabFile,
                root => root.Get<TownGrows>()!.Show(hall.Level, built, others),
                PriorityLevel: WindowInfo.PresentPriority
            );
    }

    void Show(int level, List<int> built, IEnumerable<GamerCommand> others)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Level.Value = $"{level + 1}";
        SystemUIHelper.FillCells(built, houses, House, static (cell, id) => cell.Show(id));
        Others.Value = string.Join('\n', others.Select(BuildingLevelEffectItem.CmdDesc));
        // Without other gains the joined text is empty, and the text object is hidden.
        Others.Object.Active = Others.Value != "";
    }

    public void CloseMe() => UIManager.TryCloseWindow<TownGrows>();
}

/// <summary>Picture and name of a new building.</summary>
public sealed class NewHouse : Component
{
    public Image Picture;
    public Text Name;

    public void Show(int building)
    {
        SystemUIHelper.UpdateSpriteAsync(Picture, IconPath.Building(building));
        Name.Value = MultiStringHelper.BuildingName(building);
    }
}
