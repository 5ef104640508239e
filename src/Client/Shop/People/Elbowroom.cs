namespace Morvex;

/// <summary>
/// Lets people pass each other: the figure steps aside while its owner stays on the path or in the cell.
/// A crowd fills the middle of the shop first; to loosen it, people stand at the outer edge of their cells.
/// </summary>
public sealed class Elbowroom : Component
{
    /// <summary>Clear is the metres between two people who pass, Ahead the distance at which they start to step aside.</summary>
    const float Clear = 0.8f,
        Ahead = 1.6f;

    /// <summary>Greatest sidestep of a person who walks, and of one who stands, in metres.</summary>
    const float Most = 0.6f,
        MostStanding = 0.35f;

    /// <summary>Distance from the middle of a figure to its shoulder, in metres.</summary>
    const float Shoulder = 0.2f;

    const float Quick = 7;

    /// <summary>Distance from the middle of a cell to where somebody stands in it, along each axis.</summary>
    const float Edge = 0.48f;

    Vector3 aside,
        stance;
    (Vector3 Place, int Changes) stanceFor;

    /// <summary>The shop in which this person stands among others; null for those who never stand in a crowd.</summary>
    [NotCopied]
    public Shop? Crowd { get; set; }

    /// <summary>The figure, a child of the walker.</summary>
    [NotCopied]
    public SceneObject? Figure { get; set; }

    protected override void OnUpdate(float seconds)
    {
        if (Figure.Live() is not { } figure || Object.Get<Walker>() is not { } self)
            return;
        var own = Stance(self);
        var wanted = own + Wanted(self, Transform.Position + own);
        if (wanted == default && aside == default)
            return;
        aside = Vector3.Distance(wanted, aside) < 0.003f ? wanted : Vector3.Lerp(aside, wanted, 1 - MathF.Exp(-Quick * seconds));
        figure.Transform.LocalPosition = Transform.DirectionToLocal(aside) with { Y = figure.Transform.LocalPosition.Y };
    }

    /// <summary>Where in the cell to stand. The offset grows during the last steps, so that nobody slides.</summary>
    Vector3 Stance(Walker self)
    {
        var place = self.HasPath ? self.Destination : Transform.Position;
        if (Crowd is not { } shop)
            return default;
        if (stanceFor != (place, shop.Changes))
        {
            stanceFor = (place, shop.Changes);
            var outwards = Vector3.Clamp(place - shop.GetCenterPosition(), new(-Edge, 0, -Edge), new(Edge, 0, Edge));

            stance = shop.IsInShop(place) ? Fit(self, place, outwards, 2 * Edge) : default;
        }
        return stance * Math.Max(0, 1 - Vector3.Distance(place, Transform.Position) / Ahead);
    }

    Vector3 Wanted(Walker self, Vector3 here)
    {
        Vector3 wanted = default;
        bool older = true;
        var walkers = World.Walking.Walkers;
        for (int i = 0; i < walkers.Count; i++)
        {
            var other = walkers[i];
            older &= other != self;
            if (other == self || !self.HasPath && !other.HasPath)
                continue;
            var way = (here - other.Transform.Position) with { Y = 0 };
            if (way.LengthSquared() >= Ahead * Ahead)
                continue;
            if (!other.HasPath)
                way -= other.Object.Get<Elbowroom>()?.stance ?? default;
            // Both use the direction of the same person, so that they never step to the same side.
            bool leads = self.HasPath && (!other.HasPath || older);
            var leader = (leads ? self : other).Transform;
            float side = Vector3.Dot(way, leader.Right),
                along = MathF.Abs(Vector3.Dot(way, leader.Forward));
            if (MathF.Abs(side) >= Clear)
                continue;
            float sign =
                MathF.Abs(side) > 0.05f ? MathF.Sign(side)
                : leads ? 1
                : -1;
            float share =
                self.HasPath == other.HasPath ? 0.5f
                : self.HasPath ? 0.65f
                : 0.35f;
            wanted += leader.Right * (sign * share * (Clear - MathF.Abs(side)) * Math.Min(1, 2 * (1 - along / Ahead)));
        }
        return Fit(self, here, wanted, self.HasPath ? Most : MostStanding);
    }

    /// <summary>Shortens the step so that it doesn't lead into the furniture.</summary>
    Vector3 Fit(Walker self, Vector3 here, Vector3 wanted, float most)
    {
        float length = wanted.Length();
        if (length < 0.01f)
            return default;

        for (float step = Math.Min(length, most); step > 0; step -= 0.1f)
            if (World.Walking.Nearest(here + wanted / length * (step + Shoulder), 0.15f, self.Areas, out _))
                return wanted / length * step;
        return default;
    }
}
