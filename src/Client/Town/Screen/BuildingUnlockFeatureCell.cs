namespace Morvex;

/// <summary>The button of a feature that the hall or the market unlocks. While locked, it names the building level that is needed.</summary>
public sealed class BuildingUnlockFeatureCell : Component
{
    public Feature _feature;

    /// <summary>The feature's icon, and the text key of its name.</summary>
    public Sprite sign;
    public string caption = "";

    public SceneObject _objLock,
        _objUnLock;
    public Text Name,
        _txtUnlockLevel;
    public Image Icon;

    bool Unlocked => _feature == Feature.StoreOrder ? Me.GetMallBuilding() != null : Me.BriefData.HasUnlockFeature(_feature);

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        UpdateShow(new());
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.UnlockFeature)]
    public void UpdateShow(GameEvent e)
    {
        Icon.Sprite = sign;
        Name.Value = Words(caption);
        _objUnLock.Active = Unlocked;
        _objLock.Active = !Unlocked;
        SystemUIHelper.SetGray(Icon, !Unlocked);
        (_txtUnlockLevel.Object.Active, _txtUnlockLevel.Value) = (!Unlocked, Unlocked ? "" : Requirement());
    }

    /// <summary>Names the building level that unlocks the feature or, if the player lacks that building, the level that unlocks it.</summary>
    string Requirement()
    {
        var (row, level) = Bringer(GamerCommandType.Unlock_Feature, (int)_feature);
        if (row != null && Me.GetBuildingInfo(row.SourceID) == null)
            (row, level) = Bringer(GamerCommandType.Unlock_Building, row.SourceID);
        return row == null ? MultiStringHelper.Format("UnlockAtLevelB", "??") : BuildingInfoHelper.NameAndLevel(row.SourceID, level);

        static (BuildingSource Row, int Level) Bringer(GamerCommandType type, int value) =>
            ConfigCache
                .BuildingSourceArray.Select(row => (row, Level: row.LevelThatBrings(type, value)))
                .FirstOrDefault(found => found.Level >= 0);
    }

    public void Enter()
    {
        if (!Unlocked)
        {
            WindowFloatup.Add(MultiStringHelper.Format("Town_OpensWith", Requirement()));
            return;
        }
        TownMap.Close();
        TownDoors.Open(_feature);
    }
}
