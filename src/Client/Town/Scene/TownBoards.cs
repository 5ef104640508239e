namespace Morvex;

/// <summary>The name plate at the foot of a building or a group, with the sign of its event above. A tap on it is a tap on the building.</summary>
public abstract class TownSiteBoard : Component, IPointerClick, ITranslated
{
    public Text label;
    public TownEventFloatboard Event;

    TownSite? shown;

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true })
            shown?.OnPointerClick(null);
    }

    public void Translate() => shown.Live()?.UpdateFloatboard();

    protected void Show(TownSite site, string name)
    {
        (shown, label.Value) = (site, name);
        Event.Follow(() => Me.GetTownEventByBuildingID(site.FirstBuildingID), () => site.OnPointerClick(null));
    }
}

public sealed class FloatingBuildingInfo : TownSiteBoard
{
    public const string PrefabFile = "Assets/Prefabs/UI/Town/Obj_TownBuilding.prefab";

    public Text lvlab;

    /// <summary>Shown instead of the level if the player has never visited the building or can upgrade it now.</summary>
    public SceneObject newlab;

    public int ID { get; private set; } = -1;

    public void SetData(TownBuilding building, BuildingInfo? info)
    {
        if (info == null)
            return;
        ID = info.DataID;
        Show(building, MultiStringHelper.BuildingName(ID));
        lvlab.Value = $"{info.Level + 1}";
        newlab.Active = info.LastInvestTime == default || Me.MayLevelUp(info);
        lvlab.Object.Active = !newlab.Active;
    }
}

public sealed class FloatingResBuildingInfo : TownSiteBoard
{
    public const string PrefabFile = "Assets/Prefabs/UI/Town/Obj_TownResourceBuilding.prefab";

    /// <summary>Shown if one of the buildings can be upgraded now.</summary>
    public SceneObject Ready;

    public void SetData(ResourceBuildingInTown group, BuildingGroup buildings)
    {
        Show(group, Words(buildings.name));
        Ready.Active = buildings.Buildings.Select(Me.GetBuildingInfo).Any(static info => info != null && Me.MayLevelUp(info));
    }
}
