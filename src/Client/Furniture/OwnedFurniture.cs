namespace Morvex;

/// <summary>The lower part of an entry that the player owns: what can be done with it.</summary>
public sealed class OwnedFurniture : Component
{
    public SceneObject PlaceBtn,
        HideGroup,
        SplitGroup,
        CurrentShopAvatar;
    public Text HideLab;

    internal void Show(FurnitureEntry entry)
    {
        Object.Active = entry.Owned;
        PlaceBtn.Active = !entry.InUse;
        CurrentShopAvatar.Active = entry.InUse;
        SplitGroup.Active = entry.CanSplit;
        var decoration = entry.nextplaceInfo as DecorationInfo;
        HideGroup.Active = decoration != null;
        HideLab.Value = Words(decoration?.dislikeit == true ? "setting_workeron" : "setting_workeroff");
    }
}
