using System.Collections;

namespace Morvex;

/// <summary>A hired worker in the scene. They stroll between the garden and their workspaces, and go to their bench when a crafting job starts.</summary>
public sealed class CraftWorker : Component
{
    const float Stroll = 1.2f,
        Hurry = 2.8f,
        Reach = 20;
    const int Rhythm = 5;

    /// <summary>
    /// `ShortestRest` to `LongestRest` is the rest between two strolls, `LooksRoundEvery` how long a worker stands before looking around; in seconds.
    /// </summary>
    const float ShortestRest = 10,
        LongestRest = 20,
        LooksRoundEvery = 15.5f;

    /// <summary>Chance that a worker says something when starting or finishing a piece.</summary>
    const float Talkative = 0.4f;

    Workbench? _workbench;
    Animator? _animator;
    Routine? _curState;
    FloatboardElem? _LevelUpFloatBoardElem,
        bubble;
    double standsSince;

    public WorkerInfo Info { get; private set; }

    /// <summary>Moves the worker's model; null until the model has loaded.</summary>
    public Walker? Agent { get; private set; }

    /// <summary>The production slot that the worker works on or is walking to, or null.</summary>
    public ProductSlotInfo? ProductingInfo { get; private set; }

    public bool Working => ProductingInfo != null;

    public bool Leaving { get; private set; }

    /// <summary>The worker's speech bubble, or null until it has loaded and while the boards in the scene are hidden.</summary>
    public WorkerTalking? Talk => bubble?.RectTransform_.Live()?.Object.Get<WorkerTalking>() is { Running: true } talk ? talk : null;

    /// <summary>Decides at random whether the worker makes a remark. False while another worker talks, because the bubbles would overlap.</summary>
    static bool InTheMood =>
        MathHelper.GetRandom(0f, 1f) < Talkative
        && NPCController.GetInstance()?.GetWorkers().Any(other => other.Talk is { MainItem.Object.Active: true }) == false;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        ReleaseBench();
        RemoveBoard();
        if (bubble != null)
            WindowFloatBoard.Remove(bubble);
    }

    /// <summary>If `standAtGarden` is true, the worker starts in a workspace or the garden, otherwise at the entrance.</summary>
    public void Init(WorkerInfo worker, bool standAtGarden)
    {
        Info = worker;
        if (worker.Source is not { LevelInfo: [var first, ..] })
            return;
        ScenePlace.Make(first.Prefab, Object, model =>
        {
            if (model != null)
                Appear(model, standAtGarden);
        });
    }

    void Appear(SceneObject model, bool standAtGarden)
    {
        if (Entrance() is not { } place)
        {
            model.Destroy();
            return;
        }
        if (standAtGarden && !InWorkspace(ref place))
            InGarden(ref place);
        Layers.SetLayer(model, Layer.ShopSceneNPC, recursive: true);
        model.Transform.Position = _workbench.Live()?.GetWorkerPoint() ?? place;
        model.Add<CraftWorkerTrigger>();
        (_animator, Agent) = (model.Get<Animator>(), model.GetOrAdd<Walker>());
        Agent.Areas = ~World.Walking.Mask(Areas.Shop);
        if (_workbench.Live() is { } bench && ProductingInfo is { } slot)
            Begin(Work(bench, slot));
        else
            FreeTime();
        TryCreateLevelUpFloatboard();
        bubble = WindowFloatBoard.Add(
            WorkerTalking.PrefabFile,
            model.Transform,
            FloatRelativePositionType.CenterTop,
            board => board?.Get<WorkerTalking>()?.Init(Info),
            FloatboardElemType.Shopmain
        );
    }

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % Rhythm != 0 || Agent == null)
            return;
        _animator?.SetFloat("speed", Agent.CurrentSpeed);
        if (Agent.HasPath || Working)
            standsSince = World.Time;
        if (World.Time < standsSince + LooksRoundEvery)
            return;
        standsSince = World.Time;
        _animator?.SetTrigger("idle02");
    }

    // ---- commands

    public void GotoProduct(Workbench bench, ProductSlotInfo slot)
    {
        (_workbench, ProductingInfo, bench.Using) = (bench, slot, true);
        Begin(Work(bench, slot));
        if (InTheMood)
            Talk?.Gowork();
    }

    public void FreeTime()
    {
        ReleaseBench();
        Begin(Wander());
    }

    public void GoAway()
    {
        Leaving = true;
        ReleaseBench();
        RemoveBoard();
        if (Agent == null)
            Vanish();
        else
            Begin(Leave());
    }

    /// <summary>Does nothing, because workers stop by themselves when their piece is done.</summary>
    public void OffWorker() { }

    void ReleaseBench()
    {
        _workbench.Live()?.Using = false;
        (_workbench, ProductingInfo) = (null, null);
        _animator.Live()?.SetBool("working", false);
    }

    void Begin(IEnumerator state)
    {
        _curState?.Stop();
        if (Agent == null)
            return;
        Agent.ResetPath();
        _curState = Run(state);
    }

    // ---- behaviour

    /// <summary>Walks to the bench and works there until the piece is done. Free workers then take up pieces that nobody works on.</summary>
    IEnumerator Work(Workbench bench, ProductSlotInfo slot)
    {
        var done = slot.CompletionTime;
        yield return WalkTo(bench.GetWorkerPoint(), Hurry);
        bool arrived = Agent!.PathStatus == PathStatus.Complete && !bench.Gone;
        if (arrived)
        {
            yield return GradualTurn.To(Agent.Transform, bench.GetWorkerOrientation());
            _animator?.SetBool("working", true);
            yield return Wait.Until(() => SystemClock.UtcNow >= done);
            if (InTheMood)
                Talk?.OffWork();
        }
        FreeTime();
        if (arrived)
            ShopController.Instance?.ResumeWork();
    }

    IEnumerator Wander()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Vector3 place = default;
            if (MathHelper.GetRandom(0f, 1f) > 0.5f ? InGarden(ref place) : InWorkspace(ref place))
            {
                yield return WalkTo(place, Stroll);
                yield return GradualTurn.ToCamera(Agent!.Transform);
            }
            yield return Wait.Seconds(MathHelper.GetRandom(ShortestRest, LongestRest));
        }
    }

    IEnumerator Leave()
    {
        if (Entrance() is { } exit)
            yield return WalkTo(exit, Stroll);
        Vanish();
    }

    void Vanish()
    {
        NPCController.GetInstance()?.Remove(this);
        Object.Destroy();
    }

    IEnumerator WalkTo(Vector3 place, float speed)
    {
        Agent!.Speed = speed;
        if (World.Walking.Nearest(place, Reach, Agent.Areas, out var ground))
            Agent.SetDestination(ground);
        do yield return null;
        while (Agent.HasPath);
    }

    Vector3? Entrance() =>
        ShopController.Instance?.GetNPCEntryPoint(out _) is { } entry
        && World.Walking.Nearest(entry.Position, Reach, Walking.AllAreas, out var place)
            ? place
            : null;

    bool InGarden(ref Vector3 place) => ShopController.Instance?.RandomWorldPointInGarden(Agent, ref place) == true;

    /// <summary>Picks a random point in the workspace of one of the worker's crafts. Returns false if there is none.</summary>
    bool InWorkspace(ref Vector3 place) =>
        Info.Source is { Crafts: [_, ..] crafts }
        && ShopController.Instance?.GetWorkspace(crafts[MathHelper.GetRandom(0, crafts.Length - 1)].Type) is { } room
        && room.RandomWorldPointOnNavMesh(Agent, ref place);

    // ---- the board above the worker

    /// <summary>Shows the board while the worker has points to assign or is held at the level limit, and removes it otherwise.</summary>
    public void TryCreateLevelUpFloatboard()
    {
        if (Agent == null || Leaving)
            return;
        Info = Me.GetWorker(Info.DataID) ?? Info;
        if (!Info.AwaitsPoints)
        {
            RemoveArrow();
            LocalPlayer.ThisRun<Told>().Remove(Info.DataID);
        }
        if (!Info.AwaitsPoints && !Info.HeldAtLimit)
            RemoveBoard();
        else if (_LevelUpFloatBoardElem != null)
            _LevelUpFloatBoardElem.RectTransform_.Live()?.Object.Get<FloatingWorkerLevelUp>()?.Init(Info);
        else
            AddBoard(Agent.Object);
    }

    /// <summary>IDs of workers whose unassigned points have been announced, so that the message appears only once.</summary>
    sealed class Told : HashSet<int>;

    void AddBoard(SceneObject figure)
    {
        _LevelUpFloatBoardElem = WindowFloatBoard.Add(
            FloatingWorkerLevelUp.PrefabFile,
            figure.Transform,
            FloatRelativePositionType.CenterTop,
            board =>
            {
                board?.Get<FloatingWorkerLevelUp>()?.Init(Info);
                if (Info.AwaitsPoints)
                    Me.DoOtherGuideCheck(TeachOtherConditions.WorkerLevelup);
            },
            FloatboardElemType.Shopmain
        );
        if (!Info.AwaitsPoints)
            return;
        SystemUIHelper.CreateTowardsGuide(figure, Words("GuideIconName_WorkLvUp"), Info);
        if (UIManager.TryGetWindow<NewWindowWorkerList>() == null && LocalPlayer.ThisRun<Told>().Add(Info.DataID)) // that list shows the points anyway
            PanelAlart.CreateAlart(Words("AlartMsg_WorkerLevelup"), static () =>
                Me.DetailData.WorkerInfos.Exists(static worker => worker is { Hired: true, AwaitsPoints: true })
            );
    }

    void RemoveBoard()
    {
        if (_LevelUpFloatBoardElem != null)
            WindowFloatBoard.Remove(_LevelUpFloatBoardElem);
        _LevelUpFloatBoardElem = null;
        RemoveArrow();
    }

    void RemoveArrow() => ClientNotifier.Instance.Notify<TowardsGuide>(GameLogType.UpgradeDoneArrowGuideClicked, new(Info));

    [Observer(GameLogType.WorkerCraftPointUsed)]
    public void RemoveLevelUpItem(GameEvent e)
    {
        if (e.Get<int>(0) != Info.DataID)
            return;
        RemoveArrow();
        TryCreateLevelUpFloatboard();
    }

    [Observer(GameLogType.WorkerGetNewCraftPoint)]
    public void AddLevelUpItem(GameEvent e)
    {
        if (e.Get<int>(0) == Info.DataID)
            TryCreateLevelUpFloatboard();
    }

    /// <summary>Replaces the worker's board, because their building has raised the level limit and they have gained a level.</summary>
    [Observer(GameLogType.WorkerNewlevelNewLimit)]
    public void WorkerNewlevelNewLimit(GameEvent e)
    {
        if (e.Get<int>(0) != Info.DataID)
            return;
        RemoveBoard();
        TryCreateLevelUpFloatboard();
    }
}

/// <summary>On a worker's model: a click opens the page where the worker's new points are assigned.</summary>
public sealed class CraftWorkerTrigger : Component, IPointerDown, IPointerClick
{
    public void OnPointerDown(PointerEvent? e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && Object.GetAbove<CraftWorker>() is { Leaving: false, Info: { AwaitsPoints: true } worker })
            FloatingWorkerLevelUp.OpenWorkerPtAssign(worker);
    }
}
