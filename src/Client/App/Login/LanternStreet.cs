/*
 * Builds the street scene behind the login from a fixed list of models and a few loops, then adds
 * the sun and the camera. Put creates each object at once and requests its model, which fills in
 * later, so scales and lamp lights can be set without waiting. The loops derive positions, turns
 * and sizes from their counters, not from random numbers, so the street looks the same every time.
 * All objects are children of this component's object.
 */
namespace Morvex;

/// <summary>The login's background: the street where the shop stands, at dusk. Its models appear behind the form as they load.</summary>
public sealed class LanternStreet : Component
{
    /// <summary>Evening light for the whole street, with haze behind the houses.</summary>
    static readonly Outdoors evening = new(
        new(-20, 14, 20, 14),
        new(8),
        new(0.27f, 0.23f, 0.42f, 0),
        new(0.5f, 0.26f, 0.26f, 0),
        new(0.1f, 0.055f, 0.13f, 1 / 42f)
    );

    /// <summary>Model, position and yaw in degrees. Houses face the street, which runs along x.</summary>
    static readonly (string Name, float X, float Z, float Yaw)[] pieces =
    [
        ("Models/Street/house_blue", -9, 1.2f, 6),
        ("Models/Street/inn", -4.2f, 1.4f, 0),
        ("Models/Street/house_blue", 0.6f, 0.4f, 0),
        ("Models/Street/house_rose", 5, 1.2f, 0),
        ("Models/Street/house_teal", 9.6f, 1, -6),
        ("Models/Street/tree_oak", -11.6f, 2.2f, 0),
        ("Models/Street/tree_cherry", 7.6f, 2.9f, 40),
        ("Models/Street/tree_birch", 11.8f, 1.2f, 0),
        ("Models/Street/tree_cherry", -1.4f, -2.8f, 0),
        ("Models/Street/lamp", -1.5f, 2.8f, 0),
        ("Models/Street/lamp", 2.8f, 2.8f, 0),
        ("Models/Street/lamp", -7.2f, 2.8f, 0),
        ("Models/Street/lamp", 9.8f, 2.8f, 0),
        ("Models/Street/bench", 0.4f, 2.3f, 0),
        ("Models/Street/cart", 5.4f, 2.9f, 24),
        ("Models/Street/flowerbed", -9.8f, 2.4f, 0),
        ("Models/Street/mailbox", 3.5f, 2.2f, 0),
        ("Models/Street/flowerbed", -5, 8.4f, 0),
        ("Models/Street/flowerbed", -4, 8.4f, 0),
        ("Models/Street/bush", -6.1f, 8.6f, 0),
        ("Models/Street/rocks", 5.2f, 8.8f, 20),
        ("Models/Street/flowerbed", 6.4f, 8.5f, 0),
        ("Models/Street/bush", 7.6f, 8.6f, 90),
        ("Prefabs/Cat/cat_ginger", -5.2f, 3.2f, 30),
    ];

    protected override void OnStart()
    {
        foreach (var (name, x, z, yaw) in pieces)
        {
            var piece = Put(name, new(x, 0, z), yaw);
            // Lamps are recognised by the end of their path, so a lamp model with another name
            // would stay dark.
            if (name.EndsWith("/lamp"))
                Light(piece);
        }
        // Lies lower than the tufts at -0.04 and the paving at -0.02, so that the ground doesn't
        // cover them.
        Put("Models/Street/meadow", new(0, -0.05f, 2), 0).LocalScale = new(36, 1, 22);
        // A row of 13 trees behind the houses, with x from -14.4 to 14.4. Tree 2, for example, is
        // a pine at x -9.6 and z -5.5, turned by 100 degrees and scaled by 1.6.
        for (int i = 0; i < 13; i++)
            Put(
                $"Models/Street/tree_{(i % 3 == 1 ? "oak" : "pine")}",
                new(i * 2.4f - 14.4f, 0, i * i % 5 * 0.5f - 7.5f),
                i * 50
            ).LocalScale = new(1.3f + i % 4 * 0.15f);
        for (int x = -15; x < 15; x++)
        {
            // `& 3` keeps the remainder within 0 to 3 for negative x too, where `%` could go below
            // 0. At x 0, z 4 gives 12 & 3 = 0 and the first stone, z 5 gives 15 & 3 = 3 and the
            // second.
            for (int z = 4; z < 7; z++)
                Put((x * 7 + z * 3 & 3) < 2 ? "Models/Street/paving_1" : "Models/Street/paving_2", new(x + 0.5f, -0.02f, z), 0);
            Put("Models/Street/kerb", new(x + 0.5f, 0, 6.6f), 0);
            // Squaring x keeps both offsets from going negative. For x 4 the tuft moves to x 4.3
            // and z 8.3.
            if (x % 2 == 0)
                Put("Models/Street/tufts", new(x + x * x % 5 * 0.3f, -0.04f, 7.6f + x * x % 7 * 0.35f), x * 40);
        }
        var sun = new SceneObject("sun", Object).Add<Daylight>();
        (sun.Outdoors, sun.Transform.LocalRotation) = (evening, Turning.Towards(new(0.5f, -0.62f, -0.6f)));
        var camera = new SceneObject("camera", Object).Add<Camera>();
        // Stands at z 32 and looks back along z. The nearest models are about 23 away and the last
        // trees about 40, well within the near and far limits of 5 and 90; moving the camera means
        // checking these.
        camera.Transform.LocalPosition = new(0, 5.2f, 32);
        camera.Transform.LocalRotation = Turning.FromAngles(new(5.5f, 180, 0));
        (camera.FieldOfView, camera.Near, camera.Far) = (FillScreen.BetweenBars(17), 5, 90);
        (camera.Background, camera.Horizon, camera.Halo) = (Color.Bytes(58, 44, 74), Color.Bytes(150, 92, 92), Color.Bytes(120, 72, 48));
        GameController.SceneCamera = camera;
    }

    /// <summary>
    /// The flame is a child of the post, so it moves and turns with it. Its height of 2.25 must fit
    /// the lamp model.
    /// </summary>
    static void Light(Transform post)
    {
        var flame = new SceneObject("flame", post.Object);
        flame.Transform.LocalPosition = new(0, 2.25f, 0.2f);
        flame.Add<Lamp>().Strength = 2.2f;
    }

    /// <summary>
    /// Returns the object's transform before the model has arrived. `name` is also the asset path
    /// without "Assets/" and ".prefab".
    /// </summary>
    Transform Put(string name, Vector3 place, float yaw)
    {
        var view = new SceneObject(name, Object).Add<ModelView>();
        view.Transform.LocalPosition = place;
        view.Transform.LocalRotation = Turning.Yaw(yaw);
        AssetBundleMgr.Instance?.LoadAsset<Model>($"Assets/{name}.prefab", model =>
        {
            // Loading may end after the player has left the login, so the view is checked before
            // it gets its model.
            if (view.Live() is { } here)
                here.Model = model;
        });
        return view.Transform;
    }

    /// <summary>
    /// Shows the street in a scene of its own, without the login's windows.
    /// </summary>
    [Sample]
    static void LoginStreet() => new SceneObject("street", World.Instance.AddScene("street")).Add<LanternStreet>();
}
