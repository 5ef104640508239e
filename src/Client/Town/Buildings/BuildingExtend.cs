namespace Morvex;

/// <summary>One stage of a building's appearance, greyed out until the building reaches `UnlockLevel`.</summary>
public sealed class BuildingExtend : Component
{
    const string levelupeffectpath = "Assets/Prefabs/Effects/fx-unlockbuilding.prefab";

    public int UnlockLevel,
        Stage;
    public Image Picture;
    public SceneObject Locker;
    public Text Caption;

    /// <summary>Whether the stage is shown as locked. Null until first shown.</summary>
    bool? locked;
    SceneObject? BuildEffect;

    public void UpdateShow(BuildingInfo info)
    {
        bool now = info.Level < UnlockLevel;
        SystemUIHelper.UpdateSpriteAsync(Picture, $"Assets/Sprites/UI/Town/BuildingImage/BuildingImg{info.DataID}/stage_{Stage}.png");
        SystemUIHelper.SetGray(Picture, now);
        (Locker.Active, Caption.Value) = (now, MultiStringHelper.Format("XLevelX", UnlockLevel + 1));
        BuildEffect.Live()?.Destroy();
        if (locked == true && !now)
            ScenePlace.Make(levelupeffectpath, Picture.Object, made => BuildEffect = made);
        locked = now;
    }
}
