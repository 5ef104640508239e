/*
 * Shows one building of the town with its model, name plate and bonus effect, all derived from the
 * player's data for _dataID. UpdateShow redraws everything, while buffer changes and the end of a
 * bonus refresh only the effect. A building the player doesn't have yet shows its unlock model and
 * has no plate.
 */
namespace Morvex;

/// <summary>The hall, the market, or a house of workers or heroes. It sparkles while its bonus runs.</summary>
public sealed class TownBuilding : TownSite
{
    public int _dataID;
    public SceneObject EffectShine;

    public int DataID => _dataID;
    public override int FirstBuildingID => _dataID;

    BuildingInfo? Info => Gamer.Maybe?.GetBuildingInfo(_dataID);
    protected override string BoardFile => FloatingBuildingInfo.PrefabFile;
    protected override bool HasBoard => Info != null;

    protected override void OnCreate()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnBufferChanged.Add(BufferChanged);
    }

    /// <summary>
    /// The buffer delegate is static and outlives the scene, so a building left in it would still
    /// be called after its destruction.
    /// </summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnBufferChanged.Remove(BufferChanged);
    }

    public void UpdateShow()
    {
        if (ConfigCache.BuildingSourceArray.GetBySourceID(_dataID) is not { } row)
            return;
        SetBuildAppearance(Info?.LevelData?.Prefab ?? row.UnlockPrefab);
        UpdateFloatboard();
        updateshine();
    }

    protected override void Fill(SceneObject board) => board.Get<FloatingBuildingInfo>()!.SetData(this, Info);

    /// <summary>
    /// A building the player doesn't have gives null, which needs its own case: the last one would
    /// match it too and look for a buffer.
    /// </summary>
    public void updateshine() =>
        EffectShine.Active = Info?.Source?.Type switch
        {
            null => false,
            BuildingType.Mall => Me.HaveTradeBonus(),
            BuildingType.Hall => Me.IsAutoHealHero(out _),
            _ => Me.GetBuildingTriggerBuffer(_dataID) != null,
        };

    void BufferChanged(BufferType type, bool added) => updateshine();

    [
        Observer(GameLogType.BuildingTradeBufferStateEnd),
        Observer(GameLogType.CraftBufferStateEnd),
        Observer(GameLogType.HeroPowerBufferStateEnd)
    ]
    public void BufferEnded(GameEvent e) => updateshine();

    public override void OnPointerClick(PointerEvent? e)
    {
        if (Info?.Source?.Type == BuildingType.Hall)
            Me.DoGuideClick("EnterTownhall");
        base.OnPointerClick(e);
    }

    /// <summary>
    /// Without the building, a tap only shows a message with its name, and no page opens.
    /// </summary>
    public override void EnterBuilding()
    {
        if (Info == null)
            WindowFloatup.Add(MultiStringHelper.Format("BCW_HallForOther", MultiStringHelper.BuildingName(_dataID)));
        else
            Enter(() => OtherBuilding.Open(_dataID));
    }
}
