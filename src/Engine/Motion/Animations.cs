namespace Morvex.Engine;

/// <summary>Advances all playing clips and particles, once a frame.</summary>
public sealed class Animations
{
    readonly List<IAnimated> running = [];

    internal void Add(IAnimated one) => running.Add(one);

    internal void Remove(IAnimated one)
    {
        int at = running.IndexOf(one);
        if (at >= 0)
            running[at] = Ended.Instance; // not removed here, because Step may be going through the list
    }

    internal void Step(float seconds)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            try
            {
                running[i].Step(seconds);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
        running.RemoveAll(static one => one == Ended.Instance);
    }

    sealed class Ended : IAnimated
    {
        public static readonly Ended Instance = new();

        public void Step(float seconds) { }
    }
}

interface IAnimated
{
    void Step(float seconds);
}
