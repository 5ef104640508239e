namespace Morvex;

/// Stands over a resource bin that has stopped working because it is full. A click empties it.
public sealed class FloatingFullBin : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Obj_FloatingFullBin.prefab";

    public Image Icon;

    Furniture? bin;

    public void Init(Furniture furniture, ResourceType type)
    {
        bin = furniture;
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.Resource(type));
    }

    public void OnClick() => bin.Live()?.Reap();
}
