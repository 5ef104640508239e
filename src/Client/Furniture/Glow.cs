namespace Morvex;

/// <summary>Lets lanterns and fires light the room: a model with glowing parts gets a lamp in their middle.</summary>
static class Glow
{
    /// <summary>Square metres of glowing surface that are needed for a lamp.</summary>
    const float Least = 0.08f;

    public static void Light(SceneObject thing)
    {
        if (thing.Get<ModelView>()?.Model is not { } model || Find(model) is not { } place)
            return;
        var lamp = new SceneObject("Lamp", thing).Add<Lamp>();
        lamp.Transform.LocalPosition = place;
    }

    static Vector3? Find(Model model)
    {
        float total = 0;
        var sum = Vector3.Zero;
        for (int i = 0; i + 2 < model.Indices.Length; i += 3)
        {
            int a = model.Indices[i],
                b = model.Indices[i + 1],
                c = model.Indices[i + 2];
            float glow = (model.Colors[a] >> 24) / 255f;
            if (glow < 0.5f)
                continue;
            var (p, q, r) = (model.Positions[a], model.Positions[b], model.Positions[c]);
            float area = Vector3.Cross(q - p, r - p).Length() / 2;
            total += area;
            sum += (p + q + r) / 3 * area;
        }
        return total < Least ? null : sum / total;
    }
}
