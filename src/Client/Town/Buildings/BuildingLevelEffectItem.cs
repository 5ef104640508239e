/*
 * Draws one building level with a lock or a tick, and separately words what a level brings.
 * ShowLocked and ShowUnlocked set the final look at once through Show, while AnimShowUnlocked gets
 * there through two fades, one after the other. Describe builds its text from the lines that
 * CmdDesc makes of the single effects, and neither needs an instance. Levels are counted from 0
 * and worded with 1 added.
 */
using static Morvex.MultiStringHelper;

namespace Morvex;

/// <summary>One level in a building's list of levels. Also describes the effects of levels as text.</summary>
public sealed class BuildingLevelEffectItem : Component
{
    const float FadeSeconds = 0.25f;

    public Text _txtLevel,
        _txtDescription;
    public Image _imgUnlock,
        _imgLock;

    /// <summary>
    /// On a locked row this stays false until both fades of AnimShowUnlocked have ended, 0.5
    /// seconds in all, and is already true when `done` is called.
    /// </summary>
    public bool isUnlocked { get; private set; }

    public void ShowLocked(int level, string text) => Show(level, text, unlocked: false);

    public void ShowUnlocked(int level, string text) => Show(level, text, unlocked: true);

    /// <summary>Plays the unlocking animation: the lock fades, then the tick appears.</summary>
    public void AnimShowUnlocked(Action? done = null)
    {
        (_imgLock.Object.Active, _imgUnlock.Object.Active) = (true, false);
        _imgLock
            .FadeTo(0, FadeSeconds)
            .OnDone(() =>
            {
                (_imgLock.Object.Active, _imgUnlock.Object.Active, _imgUnlock.Alpha) = (false, true, 0);
                _imgUnlock
                    .FadeTo(1, FadeSeconds)
                    .OnDone(() =>
                    {
                        isUnlocked = true;
                        done?.Invoke();
                    });
            });
    }

    void Show(int level, string text, bool unlocked)
    {
        // Show may follow or interrupt the animation, which leaves the lock at alpha 0. Without
        // this reset, a row shown as locked again would have an invisible lock, and a fade still
        // running would go on changing the alpha.
        foreach (var sign in (Image[])[_imgLock, _imgUnlock])
        {
            sign.KillTweens();
            sign.Alpha = 1;
        }
        (isUnlocked, _imgUnlock.Object.Active, _imgLock.Object.Active) = (unlocked, unlocked, !unlocked);
        (_txtLevel.Value, _txtDescription.Value) = (Format("XLevelX", level + 1), text);
    }

    /// <summary>Describes everything that reaching the level brings, one line each.</summary>
    public static string Describe(BuildingSource row, int level) =>
        row.LevelDatas[level].LevelEffect is [{ Type: not GamerCommandType.None }, ..] effects
            ? string.Join('\n', effects.Select(CmdDesc))
            : Format("Building_Over_Level", level + 1);

    public static string CmdDesc(GamerCommand effect)
    {
        // The type decides which of the two holds the ID: unlocks have it in Value, while changes
        // to one person or material have it in Target and the amount in Value. Level limits are
        // counted from 0, so a Value of 9 is worded as 10. A production speed without a matching
        // ResourceBinSource falls through to Unworded.
        var (target, value) = (effect.Target, effect.Value);
        return effect.Type switch
        {
            GamerCommandType.Unlock_Resource => Format("BLE_UnlcokRes", ResourceName((ResourceType)value)),
            GamerCommandType.Set_Resource_ProductSpeed when ResourceBinSource.Of((ResourceType)target) is { } bin => Format(
                "BLE_Product",
                FurnitureName(bin.SourceID, FurnitureType.ResourceBin),
                value
            ),
            GamerCommandType.Add_Resource_Count => Format("BLE_GETRES", ResourceName((ResourceType)target), value),
            GamerCommandType.Unlock_Worker => Format("BLE_UnlockWorker", Occupation(value), WorkerName(value)),
            GamerCommandType.Set_Worker_LevelLimit => Format("BLE_LevelLimit", Occupation(target), value + 1),
            GamerCommandType.Unlock_Hero => Format("BLE_UnlockHero", HeroName(value)),
            GamerCommandType.Set_Hero_LevelLimit => Format("BLE_LevelLimit", HeroName(target), value + 1),
            GamerCommandType.Unlock_Building => Format("BLE_UnlcokBuilding", BuildingName(value)),
            GamerCommandType.Set_StoreOrderGainBonus => Format("BLE_OrderTrade", value),
            GamerCommandType.Unlock_Feature => FeatureText((Feature)value),
            GamerCommandType.Set_ExcitedExtendTime => Format(
                "BLE_FeverTimeAdd",
                Duration(ConfigCache.ExcitedSellConfig.ExcitedSeconds + value)
            ),
            GamerCommandType.Set_ResourceBuildingLevelLimit => Format("BLE_ResBuildingLvLimit", value + 1),
            _ => Unworded(effect.Type),
        };
    }

    static string Occupation(int workerID) => ConfigCache.WorkerSourceArray.GetBySourceID(workerID) is { } row ? Words(row.Occupation) : "";

    static string FeatureText(Feature feature) =>
        feature switch
        {
            Feature.StoreOrder => Words("BLE_storeorder"),
            Feature.Bank => Words("BLE_UnlockBank"),
            Feature.Auctioneer => Words("BLE_UnlockAuctioneer"),
            Feature.UnlockLegionOrder => Words("BLE_UnlockLegionOrder"),
            Feature.UnlockEvilWar => Words("BLE_UnlockEvilWar"),
            _ => Words("BLE_UnlockFeature"),
        };

    /// <summary>
    /// DivRem splits the seconds into minutes and a rest: 45 gives (0, 45) and seconds alone, 120
    /// gives (2, 0) and minutes alone, and 90 gives (1, 30) and the format with both, which takes
    /// the seconds first. A total of 0 matches the first arm and reads as 0 seconds.
    /// </summary>
    static string Duration(int total) =>
        Math.DivRem(total, 60) switch
        {
            (0, var seconds) => Format("TimeFormat1", seconds),
            (var minutes, 0) => Format("TimeFormat5", minutes),
            var (minutes, seconds) => Format("TimeFormat2", seconds, minutes),
        };

    /// <summary>
    /// Gives an effect without wording its enum name as text and logs it, so the list of levels can
    /// still be drawn where a switch without a default arm would throw.
    /// </summary>
    static string Unworded(GamerCommandType type)
    {
        Log.Warning($"尚未语言化的GameCommandType {type}");
        return type.ToString();
    }
}
