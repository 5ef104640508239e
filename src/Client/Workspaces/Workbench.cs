namespace Morvex;

/// <summary>Marks a bench in the scene, or the place where it will stand.</summary>
public sealed class WorkBenchController : Component
{
    public int id;
    public bool existone;
}

/// <summary>A bench in a workspace, hidden until it is built. Its model changes with its level, even while it is in use.</summary>
public sealed class Workbench : Component
{
    const string effectpath = "Assets/Prefabs/Effects/item-levelup1.prefab";

    /// <summary>Scale of a bench's model (made two metres wide) at the first level, and what each further level adds.</summary>
    const float FirstSize = 0.76f,
        Growth = 0.012f;

    /// <summary>`Beat` is the seconds between two blows on the bench, `Dent` the share of its height by which a blow dents it.</summary>
    const float Beat = 0.6f,
        Dent = 0.07f;

    public SceneObject Body;
    public Particles Sparks;
    public Transform _workerPoint;

    ProductSlotInfo? _productingEquipmentInfo;
    SceneObject? LevelUpgradeEffect_Step1;
    FloatboardElem? UpgradingFloatboard;
    string shownPrefab = "";
    bool shaken;

    [NotCopied]
    public WorkbenchSource Source { get; private set; }

    /// <summary>Shown where the bench will be built.</summary>
    [NotCopied]
    public SceneObject Placeholder { get; private set; }

    /// <summary>The bench's record, or null until it is built.</summary>
    public WorkBenchInfo? Info => Me.GetWorkbenchInfo(Source.SourceID);

    /// <summary>True while a worker uses the bench or is on the way to it.</summary>
    [NotCopied]
    public bool Using { get; set; }

    public bool IsWorking => _productingEquipmentInfo != null;

    float Size => FirstSize + Growth * (Info?.Level ?? 0);

    public string Name => MultiStringHelper.FurnitureName(Source.SourceID, FurnitureType.WorkBench);

    public Vector3 GetWorkerPoint() => _workerPoint.Position;

    public Quaternion GetWorkerOrientation() => Turning.Towards((Transform.Position - _workerPoint.Position) with { Y = 0 });

    public void Init(WorkbenchSource row, WorkBenchController placeholder, bool mirrored)
    {
        (Source, Placeholder) = (row, placeholder.Object);
        placeholder.id = Object.Get<WorkBenchController>()!.id = row.SourceID;
        if (mirrored)
            _workerPoint.LocalPosition *= new Vector3(-1, 1, 1);
    }

    protected override void OnDestroy() => ShowUpgradeTotalComplete();

    /// <summary>Updates position and model from the player's record.</summary>
    public void Refresh()
    {
        var record = Info;
        var level = Source.LevelDatas.GetByIndex(record?.Level ?? 0);
        Transform.LocalPosition = Placeholder.Transform.LocalPosition = new(level.XInLocal, level.YInLocal, level.ZInLocal);
        Transform.LocalAngles = new(level.RotXInLocal, level.RotYInLocal, level.RotZInLocal);
        Object.Active = record != null;
        if (record == null)
            return;
        Body.Transform.LocalScale = new(Size);
        ShowModel(level.Prefab);
        if (record.Upgrading)
            UpgradeDone_AddEffectStep1();
        else
            ShowUpgradeTotalComplete();
    }

    void ShowModel(string prefab)
    {
        if (prefab == shownPrefab)
            return;
        shownPrefab = prefab;
        SceneNodeHelper.RemoveAllChildren(Body);
        ScenePlace.Make(
            prefab,
            Body,
            model =>
            {
                if (model == null)
                    return;
                model.Layer = Layer.Workspace;
                model.Transform.LocalPosition = new(-1, 0, -1); // the origin of furniture models is a corner
                foreach (var view in model.GetAllBelow<ModelView>())
                    view.Shadow = false; // no shadow indoors: it would appear only while the bench shakes
            },
            () => prefab == shownPrefab
        );
    }

    // ---- work

    public void BeginWork(ProductSlotInfo slot)
    {
        _productingEquipmentInfo = slot;
        Sparks.Play();
    }

    public void EndWork(ProductSlotInfo slot)
    {
        if (_productingEquipmentInfo?.SlotIndex != slot.SlotIndex)
            return;
        _productingEquipmentInfo = null;
        Sparks.Stop();
    }

    /// <summary>Dents the bench with each blow, but only while the player looks into the room: static objects are drawn much faster.</summary>
    protected override void OnUpdate(float seconds)
    {
        bool struck = IsWorking && Object.GetAbove<Workspace>() is { _beViewing: true };
        if (!struck && !shaken)
            return;
        shaken = struck;
        float dent = struck ? Dent * MathF.Pow(1 - (float)(World.Time / Beat % 1), 3) : 0;
        Body.Transform.LocalScale = Size * new Vector3(1 + dent / 2, 1 - dent, 1 + dent / 2);
    }

    // ---- an upgrade

    public void UpgradeDone_AddEffectStep1()
    {
        if (UpgradingFloatboard != null)
            return;
        UpgradingFloatboard = WindowFloatBoard.Add(
            FloatingFurnitureUpgrade.PrefabFile,
            Transform,
            FloatRelativePositionType.CenterTop,
            board => board?.Get<FloatingFurnitureUpgrade>()?.Init(this),
            FloatboardElemType.Shopmain
        );
        ScenePlace.Make(
            effectpath,
            Object,
            effect =>
            {
                if (effect == null)
                    return;
                (LevelUpgradeEffect_Step1, effect.Name) = (effect, "LevelUpEffect");
                Layers.SetLayer(effect, Layer.Workspace, recursive: true);
                var size = Object.Get<BoxCollider>()!.Size;
                effect.Find("line")?.Transform.LocalScale = new(size.X, size.Z, 1);
            },
            () => UpgradingFloatboard != null && LevelUpgradeEffect_Step1 == null
        );
    }

    public void ShowUpgradeTotalComplete()
    {
        LevelUpgradeEffect_Step1.Live()?.Destroy();
        if (UpgradingFloatboard != null)
            WindowFloatBoard.Remove(UpgradingFloatboard);
        (LevelUpgradeEffect_Step1, UpgradingFloatboard) = (null, null);
        CloseGuideArrow();
    }

    public void CloseGuideArrow() => ClientNotifier.Instance.Notify<TowardsGuide>(GameLogType.UpgradeDoneArrowGuideClicked, new(Transform));

    /// <summary>Tells the player that the upgrade's time is over. Called by the board that counts it down.</summary>
    public void AnnounceUpgrade()
    {
        if (Info is not { } record)
            return;
        Me.WorkbenchUpgradeTimeover(record);
        WindowFloatup.Add(MultiStringHelper.Format("UpgradeComplete", Name));
        SystemUIHelper.CreateTowardsGuide(Object, Words("BenchUpgradeCompleteAlart"));
    }
}
