using System.Numerics;

namespace Morvex;

/// Lets people pass each other: the figure steps aside for whoever is near, while its owner keeps to his way.
public sealed class Elbowroom : Component
{
    const float Near = 1, Most = 0.42f, Quick = 7;

    float aside;

    /// The figure, a child of the walker.
    [NotCopied] public SceneObject? Figure { get; set; }

    protected override void OnUpdate(float seconds)
    {
        if (Figure.Live() is not { } figure || Object.Get<Walker>() is not { } self) return;
        float wanted = self.HasPath ? Wanted(self) : 0;
        if (wanted == aside) return;
        aside = MathF.Abs(wanted - aside) < 0.003f ? wanted : float.Lerp(aside, wanted, 1 - MathF.Exp(-Quick * seconds));
        figure.Transform.LocalPosition = figure.Transform.LocalPosition with { X = aside };
    }

    /// Metres to the right.
    float Wanted(Walker self)
    {
        var (here, right, ahead) = (Transform.Position, Transform.Right, Transform.Forward);
        float wanted = 0;
        bool passed = false;
        var walkers = World.Walking.Walkers;
        for (int i = 0; i < walkers.Count; i++)
        {
            var other = walkers[i];
            if (other == self)
            {
                passed = true;
                continue;
            }
            var way = here - other.Transform.Position;
            float distance = way.Length();
            if (distance >= Near || Vector3.Dot(way, ahead) > 0.4f) continue;       // far off, or behind
            float side = Vector3.Dot(way, right);
            // Whoever comes straight on gives way to his right, as I do. Of two who walk together one takes the left.
            if (MathF.Abs(side) < 0.05f) side = passed && Vector3.Dot(other.Transform.Forward, ahead) > 0 ? -1 : 1;
            wanted += MathF.Sign(side) * (Near - distance);
        }
        return Math.Clamp(wanted, -Most, Most);
    }
}
