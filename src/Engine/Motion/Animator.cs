namespace Morvex.Engine;

/// <summary>
/// Plays clips by name: those of the model on or below its object, and those of the Motion components on its object.
/// - A trigger named like a clip plays it once; a flag named like a clip repeats it while it is set.
/// - Without either it plays "idle", or "walk" while the parameter "speed" is above 0.
/// - When it is enabled, a clip named "enter" plays once.
/// Names without a clip are ignored, so code needn't check what a model can show.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    /// <summary>Duration of the cross-fade between clips, in seconds; at most a third of the next clip's length.</summary>
    public float Fade { get; set; } = 0.2f;

    /// <summary>The speed, in metres per second, at which "walk" plays at its original pace.</summary>
    public float WalkSpeed { get; set; } = 1.4f;

    readonly List<string> flags = []; // the latest one set wins
    readonly Dictionary<string, float> numbers = [];
    ModelView? view;
    double lookAgain;
    Motion[] motions = [];
    Playing now,
        before;
    float faded = 1,
        fadeTime;

    record struct Playing(string Name, float Time, float Length, bool Loops);

    /// <summary>The name of the clip being played, or null.</summary>
    public string? Current => now.Name is { Length: > 0 } name ? name : null;

    /// <summary>Duration of the first clip with this name, in seconds; 0 if there is none.</summary>
    public float Length(string clip) => Find(clip)?.Length ?? 0;

    public void SetTrigger(string clip)
    {
        if (Running && Find(clip) is { } found)
            Begin(found with { Loops = false });
    }

    public void SetBool(string name, bool value)
    {
        flags.Remove(name);
        if (value)
            flags.Add(name);
    }

    public void SetFloat(string name, float value) => numbers[name] = value;

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    protected override void OnEnable()
    {
        motions = [.. Object.Components.OfType<Motion>()];
        (now, before, faded, lookAgain) = (default, default, 1, 0);
        World.Animations.Add(this);
        SetTrigger("enter");
        if (Current == null)
            Step(0);
    }

    protected override void OnDisable() => World.Animations.Remove(this);

    /// <summary>
    /// Returns the model whose clips are played; parts worn on the same skeleton follow it. It may still be loading,
    /// so it is only looked for every 0.2 seconds, unless `atOnce` is set.
    /// </summary>
    Model? Body(bool atOnce)
    {
        if (view is { Gone: false, Model.Clips.Length: > 0 })
            return view.Model;
        if (!atOnce && World.Time < lookAgain)
            return null;
        lookAgain = World.Time + 0.2;
        view = Look(Object);
        return view?.Model;
    }

    static ModelView? Look(SceneObject at)
    {
        if (at.Get<ModelView>() is { Model.Clips.Length: > 0 } own)
            return own;
        for (int i = 0; i < at.Children.Count; i++)
            if (Look(at.Children[i]) is { } found)
                return found;
        return null;
    }

    Playing? Find(string name, bool atOnce = true)
    {
        foreach (var motion in motions)
            if (motion.Clip == name)
                return new(name, 0, motion.Seconds, motion.Loops);
        foreach (var clip in Body(atOnce)?.Clips ?? [])
            if (clip.Name == name)
                return new(name, 0, clip.Seconds, clip.Loops);
        return null;
    }

    void Begin(Playing next)
    {
        if (now.Name != null)
            before = now;
        now = next;
        fadeTime = before.Name == null ? 0 : MathF.Min(Fade, next.Length / 3);
        faded = 0;
        foreach (var motion in motions)
            if (motion.Clip == next.Name)
                motion.Begin();
    }

    /// <summary>Returns the clip to play while no trigger is active.</summary>
    Playing? Resting()
    {
        for (int i = flags.Count - 1; i >= 0; i--)
            if (Find(flags[i], atOnce: false) is { } flagged)
                return flagged with { Loops = true };
        return GetFloat("speed") > 0.01f && Find("walk", atOnce: false) is { } walk
            ? walk with
            {
                Loops = true,
            }
            : Find("idle", atOnce: false);
    }

    void IAnimated.Step(float seconds) => Step(seconds);

    void Step(float seconds)
    {
        float pace = now.Name == "walk" && GetFloat("speed") is > 0.01f and var speed ? Math.Clamp(speed / WalkSpeed, 0.6f, 2.5f) : 1;
        float from = now.Time,
            to = from + seconds * pace;
        if (now.Name != null)
        {
            now.Time = to;
            string playing = now.Name;
            foreach (var motion in motions)
                if (motion.Clip == playing)
                    motion.Play(from, to, now.Loops);
            if (!Running || now.Name != playing)
                return; // a method called by the clip has started another one
        }
        before.Time += seconds;
        faded = fadeTime <= 0 ? 1 : MathF.Min(1, faded + seconds / fadeTime);
        if (now.Name != null && !now.Loops && now.Time < now.Length)
            return;
        if (Resting() is { } rest && (rest.Name != now.Name || !now.Loops && rest.Loops))
            Begin(rest);
    }

    /// <summary>Fills in the current rotation of each joint of a model, and returns how far the figure is lifted.</summary>
    public float Turn(Model model, Span<Quaternion> turns)
    {
        turns.Fill(Quaternion.Identity);
        if (model.Clips.Length == 0 && Body(atOnce: false) is { } body && body.Skeleton.Length == model.Skeleton.Length)
            model = body;
        float lift = 0;
        if (faded < 1)
            Blend(model, before, turns, 1, ref lift);
        Blend(model, now, turns, faded, ref lift);
        return lift;
    }

    static void Blend(Model model, Playing playing, Span<Quaternion> turns, float share, ref float lift)
    {
        Model.Clip? clip = null;
        foreach (var one in model.Clips)
            if (one.Name == playing.Name)
            {
                clip = one;
                break;
            }
        int joints = model.Skeleton.Length;
        if (clip == null || clip.Steps == 0 || clip.Turns.Length < clip.Steps * joints)
        {
            for (int i = 0; i < turns.Length; i++)
                turns[i] = Quaternion.Slerp(turns[i], Quaternion.Identity, share);
            lift *= 1 - share;
            return;
        }
        // loops blend from the last step back into the first; other clips stop at the last step
        float at = playing.Time / MathF.Max(clip.Seconds, 0.001f);
        at = playing.Loops ? (at - MathF.Floor(at)) * clip.Steps : MathF.Min(at, 1) * (clip.Loops ? clip.Steps : clip.Steps - 1);
        int from = (int)at,
            to = clip.Loops ? (from + 1) % clip.Steps : Math.Min(from + 1, clip.Steps - 1);
        float part = at - from;
        from = clip.Loops ? from % clip.Steps : Math.Min(from, clip.Steps - 1);
        for (int i = 0; i < turns.Length; i++)
        {
            var turn = Quaternion.Slerp(clip.Turns[from * joints + i], clip.Turns[to * joints + i], part);
            turns[i] = share >= 1 ? turn : Quaternion.Slerp(turns[i], turn, share);
        }
        lift = float.Lerp(lift, float.Lerp(clip.Lifts[from], clip.Lifts[to], part), share);
    }
}
