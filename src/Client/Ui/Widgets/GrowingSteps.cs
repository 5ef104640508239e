namespace Morvex;

/// <summary>Makes a button count. A short press is one step; while the button is held, the steps grow: 1, 2, 3 and so on.</summary>
sealed class GrowingSteps(Component owner, float firstWait = 1)
{
    const float NextWait = 0.5f;

    Func<int, bool>? step;
    Routine? repeating;
    int speedup;

    public bool Held => step != null;

    /// <summary>Call when the button goes down. `step` is called with the size of each step, and returns false when there is no room for another.</summary>
    public void Press(Func<int, bool> step)
    {
        Cancel();
        (this.step, speedup) = (step, 0);
        repeating = owner.Repeat(Step, firstWait, NextWait);
    }

    void Step()
    {
        if (step?.Invoke(++speedup) != true)
            Cancel();
    }

    public void Release()
    {
        var shortPress = speedup == 0 ? step : null;
        Cancel();
        shortPress?.Invoke(1);
    }

    public void Cancel()
    {
        repeating?.Stop();
        step = null;
    }
}
