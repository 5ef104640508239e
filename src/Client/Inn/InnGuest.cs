using System.Collections;

namespace Morvex;

/// Somebody who comes into the inn through its door, waits for the player, and leaves the same way.
public abstract class InnGuest : InnPerson
{
    /// Metres a second, and how near is near enough.
    const float Pace = 2.2f,
        Near = 0.05f;

    /// Frames from one look at his speed to the next.
    const int Rhythm = 5;

    Walker _agent;

    protected Animator? _animator;

    /// The template of his figure.
    protected abstract string heroPrefab { get; }

    /// He has been here before, and does not have to come in.
    protected bool WasHere { get; private set; }

    /// The device remembers that he has come in, or forgets it.
    protected abstract void Remember(Vector3 place);
    protected abstract void Forget();

    protected abstract void OnGone();

    /// He has walked in and looks at the player.
    protected virtual void OnArrived() { }

    /// Every few frames.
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
        yield return Facing.Camera(Transform);
        OnArrived();
    }

    /// Whoever finds no way out is gone all the same.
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
