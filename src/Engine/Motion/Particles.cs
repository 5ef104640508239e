namespace Morvex.Engine;

/// <summary>Small pictures that fly off and fade: sparks, coins, smoke. Works in space, facing the camera, and in the interface in canvas units.</summary>
public sealed class Particles : Graphic, IAnimated
{
    /// <summary>The picture of each particle; null means a soft round spot.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>`Rate` is the number of new particles per second, `Burst` how many appear at once at the start.</summary>
    public float Rate { get; set; } = 10;
    public int Burst { get; set; }

    /// <summary>How long new particles appear, in seconds; 0 means until <see cref="Stop"/> is called.</summary>
    public float Duration { get; set; }
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>
    /// Of each particle: `Life` is how long it exists, in seconds, `Size` and `EndSize` its size at the start and the end, `Speed` its initial speed.
    /// </summary>
    public float Life { get; set; } = 1;
    public float Size { get; set; } = 0.1f;
    public float EndSize { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Largest angle between a particle's initial direction and the object's up direction, in degrees.</summary>
    public float Spread { get; set; } = 30;

    /// <summary>Radius of the disc on which new particles appear.</summary>
    public float Radius { get; set; }

    /// <summary>Acceleration of the particles, such as gravity: their velocity changes by this much per second.</summary>
    public Vector3 Pull { get; set; }

    public Color EndColor { get; set; } = new(1, 1, 1, 0);

    /// <summary>In 3D scenes, adds the particles' light to what is behind them instead of covering it.</summary>
    public bool Additive { get; set; }

    public int Most { get; set; } = 100;

    /// <summary>If true, existing particles stay behind when the object moves, which leaves a trail.</summary>
    public bool Stays { get; set; }

    Vector3 lastPlace;

    struct Particle
    {
        public Vector3 At,
            Way;
        public float Age,
            Life,
            Size;
    }

    Particle[] all = [];
    int count;
    float due,
        played;
    uint dice = 0x9E3779B9;

    public Particles() => Touchable = false;

    /// <summary>True while new particles appear or existing ones are still visible.</summary>
    public bool Playing => Emitting || count > 0;

    public bool Emitting { get; private set; }

    /// <summary>True for interface elements, which are drawn with the interface.</summary>
    internal bool Flat => Transform is RectTransform;

    /// <summary>Restarts the particles of this object and of all active objects below it.</summary>
    public void Play()
    {
        foreach (var one in Object.GetAllBelow<Particles>())
            one.Start();
    }

    /// <summary>Stops creating particles, here and on all objects below this one. `atOnce` also removes the existing ones.</summary>
    public void Stop(bool atOnce = false)
    {
        foreach (var one in Object.GetAllBelow<Particles>(inactiveToo: true))
        {
            one.Emitting = false;
            if (atOnce)
                one.count = 0;
        }
    }

    new void Start()
    {
        (Emitting, due, played, count) = (true, 0, 0, 0);
        for (int i = 0; i < Burst; i++)
            Add(0);
    }

    protected override void OnEnable()
    {
        World.Animations.Add(this);
        SpaceObjects.Instance.Particles.Add(this);
        if (PlayOnEnable)
            Start();
    }

    protected override void OnDisable()
    {
        World.Animations.Remove(this);
        SpaceObjects.Instance.Particles.Remove(this);
        (Emitting, count) = (false, 0);
    }

    void IAnimated.Step(float seconds)
    {
        if (Stays)
        {
            var left = Transform.PointToLocal(lastPlace);
            for (int i = 0; i < count; i++)
                all[i].At += left;
            lastPlace = Transform.Position;
        }
        for (int i = count - 1; i >= 0; i--)
        {
            ref var one = ref all[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                one = all[--count];
                continue;
            }
            one.Way += Pull * seconds;
            one.At += one.Way * seconds;
        }
        if (!Emitting)
            return;
        float time = Duration > 0 ? MathF.Min(seconds, Duration - played) : seconds;
        played += time;
        for (due += time * Rate; due >= 1; due--)
            Add((due - 1) / MathF.Max(Rate, 0.001f));
        if (Duration > 0 && played >= Duration)
            Emitting = false;
    }

    void Add(float age)
    {
        if (count >= Most || age >= Life)
            return;
        if (count == all.Length)
            Array.Resize(ref all, Math.Min(Most, Math.Max(16, count * 2)));
        float tilt = Spread * MathF.PI / 180 * Next(),
            around = Next() * MathF.Tau,
            place = Next() * MathF.Tau,
            off = Radius * MathF.Sqrt(Next());
        var way = Flat
            ? new Vector3(MathF.Sin(tilt * (around < MathF.PI ? 1 : -1)), MathF.Cos(tilt), 0)
            : new Vector3(MathF.Sin(tilt) * MathF.Cos(around), MathF.Cos(tilt), MathF.Sin(tilt) * MathF.Sin(around));
        way *= Speed * (0.75f + 0.5f * Next());
        var at = Flat ? new Vector3(MathF.Cos(place), MathF.Sin(place), 0) * off : new Vector3(MathF.Cos(place), 0, MathF.Sin(place)) * off;
        all[count++] = new()
        {
            At = at + way * age,
            Way = way,
            Age = age,
            Life = Life * (0.8f + 0.4f * Next()),
            Size = 0.8f + 0.4f * Next(),
        };
    }

    /// <summary>Returns a random number from 0 to 1. The seed is fixed, so that pictures and tests can be repeated.</summary>
    float Next()
    {
        dice ^= dice << 13;
        dice ^= dice >> 17;
        dice ^= dice << 5;
        return (dice >> 8) / 16777216f;
    }

    (float Size, Color Color) Looks(in Particle one)
    {
        float part = one.Age / one.Life;
        return (float.Lerp(Size, EndSize, part) * one.Size, Color.Lerp(Color, EndColor, part));
    }

    internal void DrawInSpace(SpaceDevice device, Vector3 right, Vector3 up)
    {
        if (count == 0 || !SpaceDevice.CanShow(Sprite?.Texture))
            return;
        var matrix = Transform.Matrix;
        float scale = Transform.WorldScale.X;
        var sheet = SpaceDevice.SheetOf(Sprite?.Texture);
        uint texture = Sprite == null ? device.Spot : sheet.Texture;
        Vector2 low = default,
            high = Vector2.One;
        if (Sprite != null)
        {
            var size = new Vector2(Sprite.Texture.Width, Sprite.Texture.Height);
            low = sheet.Origin + Sprite.Source.Min / size * sheet.Size;
            high = sheet.Origin + Sprite.Source.Max / size * sheet.Size;
        }
        for (int i = 0; i < count; i++)
        {
            var (size, color) = Looks(all[i]);
            var at = Vector3.Transform(all[i].At, matrix);
            Vector3 x = right * (size * scale / 2),
                y = up * (size * scale / 2);
            device.Quad(
                texture,
                at - x - y,
                at + x - y,
                at + x + y,
                at - x + y,
                new(color.R * color.A, color.G * color.A, color.B * color.A, Additive ? 0 : color.A),
                new(low.X, high.Y, high.X, low.Y)
            );
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (count == 0)
            return;
        var sprite = Sprite ?? Host.Get<RoundSpot>().Of(World.Renderer);
        for (int i = 0; i < count; i++)
        {
            var (size, color) = Looks(all[i]);
            painter.Sprite(sprite, new(new Vector2(all[i].At.X, all[i].At.Y) - new Vector2(size / 2), new(size)), color, Material);
        }
    }

    /// <summary>The soft round spot for particles in the interface that have no sprite.</summary>
    sealed class RoundSpot
    {
        const int Size = 32;

        Sprite? sprite;

        public Sprite Of(IRenderer renderer)
        {
            if (sprite != null)
                return sprite;
            var pixels = new byte[Size * Size * 4];
            for (int i = 0; i < Size * Size; i++)
            {
                float light = MathF.Max(0, 1 - (new Vector2(i % Size, i / Size) + new Vector2(0.5f - Size / 2f)).Length() * 2 / Size);
                pixels.AsSpan(i * 4, 4).Fill((byte)(255 * light * light * (3 - 2 * light)));
            }
            return sprite = new(renderer.Upload(new(Size, Size, pixels)));
        }
    }
}
