/*
 * Runs a piece's upgrade from StartUpgrade, which sets the times and requests the effect, to
 * UpgradeDone, which raises the level and clears effect and countdown. The countdown board is
 * added only once the effect has been made. Bins are emptied singly through an event or together
 * by resource type; both ways lead to Gather, which changes the player's stock first and then
 * informs the realm.
 */
namespace Morvex;

/// <summary>Upgrades of the piece, and the filling and emptying of resource bins.</summary>
public sealed partial class Furniture
{
    const string levelupeffectpath = "Assets/Prefabs/Effects/item-levelup1.prefab",
        EffectName = "LevelUpEffect";

    /// <summary>Seconds between two messages about when a bin will be full.</summary>
    const int NoteRest = 60;

    SceneObject? LevelUpgradeEffect_Step1;
    /// <summary>
    /// Null while there is no countdown. TryCreateUpgradeFloatboard adds one only then, so
    /// RemoveBoard has to clear it or the next upgrade would show none.
    /// </summary>
    FloatboardElem? UpgradingFloatboard;
    DateTime lastPress;

    void RemoveBoard()
    {
        if (UpgradingFloatboard != null)
            WindowFloatBoard.Remove(UpgradingFloatboard);
        UpgradingFloatboard = null;
    }

    /// <summary>Starts the upgrade, for which the player has already paid.</summary>
    public void StartUpgrade()
    {
        // Levels count from 0, so with three levels a piece at level 2 has nothing to upgrade to.
        if (Source?.FurinitureLevelDatas is not { } levels || LocationInfo.Level + 1 >= levels.Length)
            return;
        var now = SystemClock.UtcNow;
        // The build time stands in the row of the level being reached, not of the current one.
        int seconds = GlobalVar.FurnitureUpgradeTest ? 30 : levels[LocationInfo.Level + 1].BuildSeconds;
        (LocationInfo.Upgrading, LocationInfo.UpgradeBeginTime, LocationInfo.UpgradeDoneTime) = (true, now, now.AddSeconds(seconds));
        UpgradeDone_AddEffectStep1();
    }

    public void UpgradeDone_AddEffectStep1()
    {
        LevelUpgradeEffect_Step1.Live()?.DestroyNow();
        LevelUpgradeEffect_Step1 = null;
        ScenePlace.Make(levelupeffectpath, Object, made =>
        {
            if (made == null)
                return;
            // The upgrade may have ended while the effect was being made, or another call may have
            // supplied one already. This copy is then surplus.
            if (!LocationInfo.Upgrading || LevelUpgradeEffect_Step1.Live() != null)
            {
                made.DestroyNow();
                return;
            }
            LevelUpgradeEffect_Step1 = made;
            made.Name = EffectName;
            Layers.SetLayer(made, Layer.Shop, recursive: true);
            // x counts rows, which run along Z, and y counts columns, along X. A piece of 2 rows
            // and 3 columns gets its effect at (1.5, 0, 1), the middle of its cells.
            var size = LocationInfo.GridSize;
            (made.Transform.LocalRotation, made.Transform.LocalPosition) = (Quaternion.Identity, new(size.y * 0.5f, 0, size.x * 0.5f));
            made.Find("line")?.Transform.LocalScale = new(size.y, size.x, 1);
            TryCreateUpgradeFloatboard();
        });
    }

    public void TryCreateUpgradeFloatboard() =>
        UpgradingFloatboard ??= WindowFloatBoard.Add(
            FloatingFurnitureUpgrade.PrefabFile,
            Transform,
            FloatRelativePositionType.CenterTop,
            made => made?.Get<FloatingFurnitureUpgrade>()?.Init(this),
            FloatboardElemType.Shopmain
        );

    /// <summary>Shows the new level, which the realm has confirmed.</summary>
    public void UpgradeDone()
    {
        LevelUpgradeEffect_Step1.Live()?.DestroyNow();
        LevelUpgradeEffect_Step1 = null;
        // Read before the level changes, so that the model is loaded again only if the new level
        // has a different one.
        string before = ModelPath;
        // Stops at the last level: with three levels, 2 stays 2. Without a source row the level
        // becomes 0.
        LocationInfo.Level = Math.Min(LocationInfo.Level + 1, Math.Max(0, (Source?.FurinitureLevelDatas.Length ?? 1) - 1));
        LocationInfo.Upgrading = false;
        if (ModelPath != before)
            AsyncLoadAppearance();
        else
            UpdateLayer();
        RemoveBoard();
        if (Source?.Type == FurnitureType.Decoration)
            ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        if (!_isEditing)
            return;
        // The piece may cover more cells now.
        if (LocationInfo.Placed && !PlaceOriginalGrid())
            return;
        // Reached only if the piece is still in the scene: PlaceOriginalGrid returns false when it
        // had to go into the store.
        _shop.UpdateOccupyGridAndArrowQuad();
        _shop.UpdateEditingFurniturePosition();
        ClientNotifier.Instance.NotifyAll(
            LocationInfo.Placed ? GameLogType.MaintainingPlacedSceneFurnitureBegin : GameLogType.MaintainingUnplacedSceneFurnitureBegin,
            new(LocationInfo)
        );
    }

    // ---- resource bins

    [Observer(GameLogType.ReapSingleResourceBin)]
    public void OnReapSingleResourceBin(GameEvent e)
    {
        // The event names a bin by its ID, and pieces that don't match ignore it.
        if (e.Get<ResourceBinInfo>(0) is not { } asked || LocationInfo is not ResourceBinInfo bin || bin.ID != asked.ID)
            return;
        var now = SystemClock.UtcNow;
        // Only a count of exactly 0 brings the message about the waiting time; a negative count
        // ends silently.
        if (Gather(bin, now) == 0)
            TellWhenFull(bin, now);
    }

    /// <summary>Empties this bin if it holds the resource. `time` is the same for all bins that are emptied together.</summary>
    public void OnReapSameTypeResourceBins(ResourceType type, DateTime time)
    {
        if (LocationInfo is not ResourceBinInfo { Source: { } row } bin || row.ResourceType != type)
            return;
        int count = Gather(bin, time);
        if (count >= 0)
            Me.TellOfReaping(count > 0);
    }

    int Gather(ResourceBinInfo bin, DateTime time)
    {
        // The realm is later sent this same time, so both sides reckon the contents at one moment.
        int count = Me.GatherResourcebin(bin.ID, time, true);
        if (count <= 0)
            return count;

        FlyToStore(bin.Source!.ResourceType);
        AudioManager.TryPlaySFX(AudioManager.sound_resource);
        Netware.Instance.RequestGatherResourcebin(bin.ID, time);
        return count;
    }

    /// <summary>Lets an icon fly from the bin to the resource's counter on the main screen.</summary>
    void FlyToStore(ResourceType type)
    {
        if (WindowShopMain.GetInstance() is { } screen && ShopCamera.GetInstance is { } camera)
            SystemUIHelper.CreateFlyItem(GameCommandType.AddResource, (int)type, Transform, screen.ResIconPos(type), camera.Camera);
    }

    void TellWhenFull(ResourceBinInfo bin, DateTime now)
    {
        // The first press passes, since lastPress starts at the earliest possible date. A press
        // within the rest period doesn't extend it.
        if ((now - lastPress).TotalSeconds <= NoteRest)
            return;
        lastPress = now;
        // Time to fill from empty, less the time since the last reckoning: 30 seconds per unit,
        // capacity 100 and 600 seconds gone leave 2400. Without level data the capacity is 0 and
        // no message appears.
        int left = bin.SecondsPerUnit * (bin.GetCurLevelInfo()?.RefillCapacity ?? 0) - (int)(now - bin.LastCalcResourceTime).TotalSeconds;
        if (left > 0)
            WindowFloatup.Add(MultiStringHelper.Format("ResourceBinFullTime", TimeHelper.GetRemainTimeStrAuto(left)), clock: true);
    }
}
