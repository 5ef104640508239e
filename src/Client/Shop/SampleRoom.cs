/*
 * Builds a complete shop scene in code: Make lays floor, walls, furniture, lanterns and people
 * under one shop object, then adds sun and camera to the scene beside it. Put creates each object
 * at once and asks the given loader for its model, which may arrive later, so lamps, beams and
 * people are attached without waiting. Positions below the shop are local, with x counting columns
 * and z counting rows. From then on Stroll moves each person along the shared loop of corners,
 * frame by frame.
 */
namespace Morvex;

/// <summary>
/// A furnished shop with people who walk about, for the gallery and the frame-time bench. It needs no account and no realm.
/// Like the real one it has row 0 and column 0 at the back, and is seen from afar through a long lens.
/// </summary>
public static class SampleRoom
{
    const int Columns = 12,
        Rows = 10;

    public delegate void LoadModel(string path, Action<Model?> loaded);

    /// <summary>Turned pieces face away from the wall of column 0.</summary>
    static readonly (string Name, int Column, int Row, bool Turned)[] pieces =
    [
        ("Prefabs/Furniture/rack_potions_2", 1, 0, false),
        ("Prefabs/Furniture/rack_books_1", 3, 0, false),
        ("Prefabs/Furniture/rack_swords_2", 6, 0, false),
        ("Prefabs/Furniture/deco_fireplace_1", 9, 0, false),
        ("Prefabs/Furniture/rack_helmets_1", 0, 1, true),
        ("Prefabs/Furniture/rack_scrolls_2", 0, 4, true),
        ("Prefabs/Furniture/rack_shields_2", 0, 7, true),
        ("Prefabs/Furniture/rack_armour_2", 5, 0, false),
        ("Prefabs/Furniture/desk_oak_1", 4, 3, false),
        ("Prefabs/Furniture/carpet_red_1", 4, 5, false),
        ("Prefabs/Furniture/carpet_teal_1", 7, 6, false),
        ("Prefabs/Furniture/deco_tea_table_1", 8, 6, false),
        ("Prefabs/Furniture/deco_plant_1", 0, 0, false),
        ("Prefabs/Furniture/deco_plant_1", 0, 9, false),
        ("Prefabs/Furniture/deco_plant_1", 11, 0, false),
        ("Prefabs/Furniture/bench_alchemy_1", 10, 2, false),
        ("Prefabs/Furniture/storage_chest_2", 3, 8, false),
        ("Prefabs/Furniture/storage_barrels_1", 10, 9, false),
        ("Prefabs/Furniture/bin_Tie_1", 7, 9, false),
        ("Prefabs/Furniture/deco_armchair_1", 1, 6, true),
    ];

    static readonly (float X, float Z)[] lanterns = [(2, 2), (8, 3), (2, 9), (6, 7), (11, 5)];

    static readonly string[] folk =
    [
        "hero_bram",
        "hero_wanda",
        "hero_kofi",
        "hero_linn",
        "town_sefa",
        "town_hal",
        "town_greta",
        "town_pia",
        "town_nell",
        "town_ines",
    ];

    /// <summary>Corners of the loop that people walk, clear of furniture.</summary>
    static readonly Vector2[] way =
    [
        new(3, 2.5f),
        new(8.5f, 2.3f),
        new(9.4f, 4.8f),
        new(6.6f, 5.6f),
        new(6.4f, 8.6f),
        new(2.6f, 7.4f),
        new(2.5f, 5),
    ];

    [Sample]
    static void ShopRoom() => Make(World.Instance, AssetBundleMgr.Instance!.LoadAsset);

    public static SceneObject Make(World world, LoadModel load, int people = 20)
    {
        var scene = world.AddScene("sample room");
        var shop = new SceneObject("Shop", scene);
        // With the turn of 270 degrees, columns run towards greater world z and rows towards
        // lesser world x, so the middle of the room, local (6, 0.4, 5), lies at (88.5, 0.4,
        // 127.5).
        shop.Transform.LocalPosition = new(93.5f, 0, 121.5f);
        shop.Transform.LocalRotation = Turning.Yaw(270);

        ModelView Put(string name, float x, float z, float yaw = 0)
        {
            var view = new SceneObject(name, shop) { Layer = Layer.Shop }.Add<ModelView>();
            view.Transform.LocalPosition = new(x, 0, z);
            view.Transform.LocalRotation = Turning.Yaw(yaw);
            load($"Assets/{name}.prefab", model =>
            {
                // The view can be destroyed while its model loads, so it is checked again before
                // the model is set.
                if (view.Live() is { } here)
                    here.Model = model;
            });
            return view;
        }

        // The variant shifts by 3 modulo 4 with each step in x or z, so direct neighbours differ:
        // x = 0, 1, 2, 3 at z = 0 give 0, 3, 2, 1.
        for (int x = 0; x < Columns; x++)
        for (int z = 0; z < Rows; z++)
            Put($"ShopAvatar/floor_oak/grid_{(x * 7 + z * 3) % 4}", x, z);
        for (int x = 0; x < Columns; x++)
        {
            bool window = x is 5 or 8 or 11;
            var wall = Put(window ? "ShopAvatar/wall_plaster/wall_x_window" : "ShopAvatar/wall_plaster/wall_x", x, 0);
            if (window)
            {
                var beam = new SceneObject("beam", wall.Object);
                beam.Transform.LocalPosition = new(0.5f, 1.65f, 0.12f);
                beam.Add<SunBeam>();
            }
            Put("ShopAvatar/floor_oak/border_x", x, Rows);
        }
        for (int z = 0; z < Rows; z++)
        {
            Put(z is 3 or 6 ? "ShopAvatar/wall_plaster/wall_z_window" : "ShopAvatar/wall_plaster/wall_z", 0, z);
            Put("ShopAvatar/floor_oak/border_z", Columns, z);
        }
        Put("ShopAvatar/floor_oak/borderPillar", Columns, Rows);
        Put("ShopAvatar/wall_plaster/wallPillar", 0, 0);
        Put("ShopAvatar/wall_plaster/wallPillar_x", Columns, 0);
        Put("ShopAvatar/wall_plaster/wallPillar_z", 0, Rows);
        // A turn of 90 degrees swings a piece's x axis towards lesser z. The origin therefore
        // moves two rows on, and the piece reaches back from there: row 4 becomes z = 6.
        foreach (var (name, column, row, turned) in pieces)
            Put(name, column, row + (turned ? 2 : 0), turned ? 90 : 0);
        foreach (var (x, z) in lanterns)
        {
            var lamp = new SceneObject("lamp", Put("Prefabs/Furniture/deco_lantern_1", x, z).Object);
            lamp.Transform.LocalPosition = new(0.18f, 1.4f, 0.5f);
            lamp.Add<Lamp>();
        }

        // People start evenly spaced along the loop: of 20, person 1 starts at 0.35 and person 19
        // at 6.65, below the 7 corners. Lanes lie between -0.66 and 0.66. With no people the
        // division is never reached.
        for (int i = 0; i < people; i++)
        {
            var person = Put($"Prefabs/NPC/{folk[i % folk.Length]}", 0, 0).Object;
            person.Add<Animator>();
            var stroll = person.Add<Stroll>();
            (stroll.Place, stroll.Lane, stroll.Friendly) = (i * way.Length / (float)people, (i * 5 % 7 - 3) * 0.22f, i % 4 == 0);
        }

        // The sun hangs under the scene, not the shop, so its direction is in world axes and the
        // shop's turn doesn't affect it.
        new SceneObject("sun", scene).Add<Daylight>().Transform.LocalRotation = Turning.Towards(new(-0.42f, -0.80f, -0.50f));
        var camera = new SceneObject("camera", scene).Add<Camera>();
        // The rotation comes first, because the position is found by stepping back along Forward.
        // At 70 units, 11.2 degrees span about 13.7 units.
        camera.Transform.LocalRotation = Turning.FromAngles(new(42, 135, 0));
        camera.Transform.LocalPosition = shop.Transform.PointToWorld(new(Columns / 2f, 0.4f, Rows / 2f)) - camera.Transform.Forward * 70;
        (camera.FieldOfView, camera.Near, camera.Far) = (11.2f, 5, 120);
        (camera.Background, camera.Horizon, camera.Halo) = (Color.Bytes(58, 44, 74), Color.Bytes(150, 92, 92), Color.Bytes(120, 72, 48));
        return scene;
    }

    /// <summary>Makes a person walk round the loop, and greet now and then.</summary>
    sealed class Stroll : Component
    {
        /// <summary>Position on the loop, counted in its corners.</summary>
        public float Place;

        /// <summary>Distance from the middle of the path, in metres.</summary>
        public float Lane;
        public bool Friendly;

        /// <summary>
        /// Seconds left to stand still. It keeps sinking below zero while the person walks, so only
        /// its sign matters then.
        /// </summary>
        float pause;

        protected override void OnUpdate(float seconds)
        {
            var animator = Object.Get<Animator>()!;
            int from = (int)Place % way.Length,
                to = (from + 1) % way.Length;
            pause -= seconds;
            animator.SetFloat("speed", pause > 0 ? 0 : 1.2f);
            if (pause <= 0)
            {
                // Dividing by the edge's length gives the same pace on short and long edges: the
                // first is about 5.5 metres long and takes 4.6 seconds at 1.2 metres a second.
                float step = seconds * 1.2f / Vector2.Distance(way[from], way[to]);
                // The sum is compared before it wraps, so coming round to the first corner counts
                // too: 6.95 + 0.1 gives 7, not 6.
                if ((int)(Place + step) != (int)Place && Friendly)
                {
                    pause = 2;
                    animator.SetTrigger("hianim");
                }
                Place = (Place + step) % way.Length;
            }
            var at = Vector2.Lerp(way[from], way[to], Place - MathF.Floor(Place));
            var ahead = Vector2.Normalize(way[to] - way[from]);
            var aside = Vector2.Lerp(Side(from), Side(to), Place - MathF.Floor(Place)) * Lane;
            Transform.LocalPosition = new(at.X + aside.X, 0, at.Y + aside.Y);
            Transform.LocalRotation = Turning.Towards(
                Transform.LocalRotation,
                Turning.Yaw(MathF.Atan2(ahead.X, ahead.Y) * 180 / MathF.PI),
                360 * seconds
            );
        }

        /// <summary>Direction perpendicular to the path at a corner, so that lanes bend without a jump.</summary>
        static Vector2 Side(int point)
        {
            // Runs from the previous corner to the next one. Adding the length keeps the index
            // from going negative: for corner 0 it is (0 + 7 - 1) % 7 = 6.
            var along = Vector2.Normalize(way[(point + 1) % way.Length] - way[(point + way.Length - 1) % way.Length]);
            // A path along +z gets the side +x, where positive lanes lie.
            return new(along.Y, -along.X);
        }
    }
}
