using System.Collections;

namespace Morvex;

/// <summary>Somebody who comes into the inn through its door, waits for the player, and leaves the same way.</summary>
public abstract class InnGuest : InnPerson
{
    /// <summary>Walking speed in metres per second, and the distance at which the guest has arrived.</summary>
    const float Pace = 2.2f,
        Near = 0.05f;

    /// <summary>Number of frames between two updates of the animation.</summary>
    const int Rhythm = 5;

    Walker _agent;

    protected Animator? _animator;

    /// <summary>Path of the guest's model.</summary>
    protected abstract string heroPrefab { get; }

    /// <summary>True if the guest was here before and doesn't have to walk in.</summary>
    protected bool WasHere { get; private set; }

    /// <summary>Saves on this device that the guest has come in. `Forget` deletes that.</summary>
    protected abstract void Remember(Vector3 place);
    protected abstract void Forget();

    protected abstract void OnGone();

    /// <summary>Called when the guest has walked in and faces the player.</summary>
    protected virtual void OnArrived() { }

    /// <summary>Called every few frames.</summary>
    protected virtual void OnBeat(bool walking) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        _agent = Object.GetOrAdd<Walker>();
        _agent.Speed = Pace;
    }

    public void Stand(Vector3 place)
    {
        (Transform.Position, Transform.Rotation, WasHere) = (place, Turning.Yaw(180), true);
        Appear(null);
    }

    public void Enter(Vector3 door, Vector3 place)
    {
        (Transform.Position, Transform.Rotation) = (door, Turning.Yaw(180));
        Appear(() => Run(SetStateEnter(place)));
    }

    public void Exit()
    {
        StopRoutines();
        Forget();
        Run(SetStateExit());
    }

    void Appear(Action? then) => ScenePlace.Make(heroPrefab, Object, figure =>
        {
            if (figure == null)
                return;
            figure.Transform.LocalScale *= GlobalVar.InnNPCScaleRate;
            Layers.SetLayer(Object, Layer.Inn, recursive: true);
            _animator = figure.Get<Animator>();
            then?.Invoke();
            AddBoard();
        });

    IEnumerator SetStateEnter(Vector3 place)
    {
        yield return Wait.EndOfFrame;
        yield return WalkTo(place);
        Transform.Position = place;
        Remember(place);
        yield return GradualTurn.ToCamera(Transform);
        OnArrived();
    }

    /// <summary>Walks to the door and disappears, even if there is no way to the door.</summary>
    IEnumerator SetStateExit()
    {
        yield return WalkTo(InnController.Instance.EnterPoint);
        OnGone();
    }

    IEnumerator WalkTo(Vector3 place)
    {
        if (!_agent.SetDestination(place))
        {
            Log.Warning("_agent.SetDestination failed");
            yield break;
        }
        while (_agent.PathPending || _agent.RemainingDistance > Near)
            yield return null;
        _agent.ResetPath();
    }

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % Rhythm != 0 || _animator.Live() is not { } animator)
            return;
        animator.SetFloat("speed", _agent.CurrentSpeed);
        OnBeat(_agent.HasPath);
    }
}
