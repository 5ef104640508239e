using System.Collections;

namespace Morvex;

/// <summary>Walks a person to a free cell in the shop, around in it, and out again. A new walk replaces the current one.</summary>
public sealed class ShopSceneNavAgent : Component
{
    const int _CheckLockMovingInterval = 9;

    /// <summary>Seconds before somebody who found no way tries again.</summary>
    const float Pause = 1;

    /// <summary>Index of the entry point at the inn.</summary>
    const int Inn = 2;

    /// <summary>Greatest sideways offset from the points on the way, in metres, so that people don't walk in one line.</summary>
    const float Lane = 0.45f;

    public bool _enableDebug;

    readonly WalkPath way = new();
    Walker _agent;
    IShop _shop;
    IShopSceneNavAgentListener? _stateListener;
    int _leftCheckLockMovingTick = _CheckLockMovingInterval;
    Vector3 _lastCheckLockMovingPoint;

    /// <summary>Points still to be passed, in order.</summary>
    public List<Vector3> FixWayPoint { get; } = [];

    /// <summary>`listener` isn't needed for those who never enter or leave.</summary>
    public void Init(Walker agent, IShop shop, IShopSceneNavAgentListener? listener = null) =>
        (_agent, _shop, _stateListener) = (agent, shop, listener);

    Vector3 Here => _agent.Transform.Position;

    public void EnterShop(IReadOnlyList<Vector3> fixway)
    {
        FixWayPoint.Clear();
        FixWayPoint.AddRange(fixway);
        StopRoutines();
        Run(_EnterShop());
    }

    /// <summary>Leaves for the inn, or for where people come from if `inn` is null.</summary>
    public void LeaveShop(Transform? inn = null)
    {
        FixWayPoint.Clear();
        StopRoutines();
        Run(_ExitShop(inn));
    }

    IEnumerator _EnterShop()
    {
        while (true)
        {
            Debug("_EnterShop");
            yield return FollowWayPoints();
            bool inShop = _shop.IsInShop(Here);
            Debug($"in shop: {inShop}");
            if (Claim(inShop ? _shop.GetAroundGridsPos(Here) : _shop.GetPriorityGridsPos()))
            {
                Debug("Enter Shop");
                _stateListener?.OnBeginEnter();
                yield return Walk();
                if (Arrived)
                {
                    Debug("arrive shop stand position");
                    _stateListener?.OnEndEnter();
                    yield break;
                }
                Debug("interrupt");
                _shop.RemoveCharacterGrid(_agent);
            }
            else if (inShop)
                Debug("stand at current position");
            else
            {
                if (!_shop.IsInWaitArea(Here) && Plan(_shop.GetOutDoorPos(_agent)))
                {
                    Debug("Go Outdoor");
                    yield return Walk();
                }
                Debug("check have valid shop grid to move");
                _stateListener?.OnInterruptEnter();
            }
            yield return Wait.Seconds(Pause);
        }
    }

    IEnumerator _ExitShop(Transform? inn)
    {
        while (true)
        {
            Debug("_ExitShop");
            int index = Inn;
            var exit = inn.Live()?.Position ?? _shop.SceneEnterPos(out index);
            InitWayPoint_Exit(index);
            _stateListener?.OnBeginLeave();
            yield return FollowWayPoints();
            if (Plan(exit))
            {
                yield return Walk();
                if (Arrived)
                {
                    Debug("exit");
                    _stateListener?.OnEndLeave();
                    _shop.RemoveCharacterGrid(_agent);
                    yield break;
                }
                Debug("interrupt");
            }
            else
            {
                Debug("cannt leave");
                _stateListener?.OnInterruptLeave();
            }
            yield return Wait.Seconds(Pause);
        }
    }

    // ---- inside

    /// <summary>Goes to a cell, or to the nearest free one if it is taken in the meantime.</summary>
    public IEnumerator Stroll(Vector3 place)
    {
        bool free = Claim(place);
        if (free)
            yield return Walk();
        if (!free || !Arrived)
            yield return TakePlace();
    }

    /// <summary>Stands on a free cell near by, and tries until there is one.</summary>
    public IEnumerator TakePlace()
    {
        while (true)
        {
            if (Claim(_shop.GetAroundGridsPos(Here)))
            {
                yield return Walk();
                if (Arrived)
                    yield break;
            }
            yield return Wait.Seconds(Pause);
        }
    }

    // ---- paths

    /// <summary>The points to pass between an entry point and the shop's door.</summary>
    public static List<Vector3> InitWayPoint_Enter(int gotoindex)
    {
        var points = WayOut(gotoindex);
        points.Reverse();
        return points;
    }

    void InitWayPoint_Exit(int gotoindex)
    {
        FixWayPoint.Clear();
        FixWayPoint.AddRange(WayOut(gotoindex));
    }

    static List<Vector3> WayOut(int index)
    {
        if (ShopController.Instance?.FixWayPoints is not { Length: >= 4 } points)
            return [];
        bool odd = MathHelper.GetRandom(0, 100) % 2 == 1;
        int[] numbers = index switch
        {
            0 => [0],
            1 => [1],
            2 => [1, 2],
            3 => odd ? [1, 3] : [0],
            4 => odd ? [0, 3] : [1],
            _ => [],
        };
        var lane = new Vector3(MathHelper.GetRandom(-Lane, Lane), 0, MathHelper.GetRandom(-Lane, Lane));
        return [.. numbers.Select(number => points[number].Position + lane)];
    }

    /// <summary>Walks to each point in turn, and skips those that can't be reached.</summary>
    IEnumerator FollowWayPoints()
    {
        while (FixWayPoint.Count > 0)
        {
            if (Plan(FixWayPoint[0]))
                yield return Walk();
            FixWayPoint.RemoveAt(0);
        }
    }

    bool Plan(Vector3 target) => _agent.FindPath(target, way) && way.Status == PathStatus.Complete;

    bool Claim(Vector3 place) => _shop.SetGridCharacter(place, _agent) && Plan(place);

    /// <summary>Claims the first cell that is free and can be reached.</summary>
    bool Claim(List<Vector3> places)
    {
        if (places.Exists(Claim))
            return true;
        _shop.RemoveCharacterGrid(_agent);
        return false;
    }

    /// <summary>Walks along the planned path. Ends when the person has arrived or can't go on.</summary>
    IEnumerator Walk()
    {
        if (!_agent.SetPath(way))
            yield break;
        while (_agent.HasPath)
        {
            yield return null;
            if (CheckLockMoving())
                _agent.ResetPath();
        }
    }

    /// <summary>True if the person stands at the end of the planned path. The ground may have changed, and the walk ended elsewhere.</summary>
    bool Arrived => way.Corners is [.., var end] && ((end - Here) with { Y = 0 }).LengthSquared() < 0.04f;

    /// <summary>True if a walking person is stuck. Call it in every frame; it checks only every few frames.</summary>
    public bool CheckLockMoving()
    {
        if (World.Delta <= 0)
            return false;
        var (before, here) = (_lastCheckLockMovingPoint, Here);
        _lastCheckLockMovingPoint = here;
        if (--_leftCheckLockMovingTick > 0)
            return false;
        _leftCheckLockMovingTick = _CheckLockMovingInterval;
        return before == here && _agent is { HasPath: true, PathPending: false };
    }

    void Debug(string what)
    {
        if (_enableDebug)
            Log.Info($"{Object.Name}: {what}");
    }
}
