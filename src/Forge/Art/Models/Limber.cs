using static Morvex.Forge.Art.Movements;

namespace Morvex.Forge.Art;

/// <summary>Lets a one-piece model bend. It gets a spine, and two arms that move everything further to the side than `arms`.</summary>
static class Limber
{
    const int Spine = 6, LeftArm = Spine + 1, RightArm = Spine + 2;

    /// <summary>Delays a movement a little more for each joint up the spine.</summary>
    static float Later(int joint, float t) => t - joint * .05f;

    static int Side(int arm) => arm == LeftArm ? 1 : -1;

    /// <summary>`beat` is how far wings flap while resting, in degrees. It is 0 for arms that just hang.</summary>
    static Movement[] Acts(float beat) =>
    [
        new("idle", 2.2f, (joint, t) => joint switch
        {
            0 => default,
            >= LeftArm => new(0, 0, Side(joint) * (beat == 0 ? 5 * Swing(t) : beat * Swing(t, 4))),
            _ => new(1.2f * Swing(Later(joint, t), 2), 1.5f * Swing(Later(joint, t)), 1.6f * Swing(Later(joint, t))),
        }, t => beat == 0 ? .006f * (1 + Swing(t, 2)) : .03f * (1 - Swing(t, 4))),
        new("skill", .9f, (joint, t) => joint switch        // rears up, then comes down on somebody
        {
            0 => default,
            >= LeftArm => new(0, 0, Side(joint) * 55 * Hold(t)),
            _ => new(7 * Hump(Math.Clamp(t * 1.6f - .6f, 0, 1)) - 5 * Hump(Math.Clamp(t * 3, 0, 1)), 0, 0),
        }, t => .14f * Hump(Math.Clamp(t * 2 - .4f, 0, 1)), Loops: false),
        new("hurt", .7f, (joint, t) => joint switch         // shakes itself
        {
            0 => default,
            >= LeftArm => new(0, 0, Side(joint) * 30 * Hump(t)),
            _ => new(-2 * Hump(t), 0, 4 * Swing(Later(joint, t), 2) * Hump(t)),
        }, Loops: false),
    ];

    public static byte[] Cast(Sculpture sculpture, string name, float arms = float.MaxValue, float beat = 0)
    {
        float height = sculpture.Corners.Max(corner => corner.At.Y);
        int Vertebra(float y) => 1 + Math.Clamp((int)(y / height * Spine), 0, Spine - 1);
        for (int i = 0; i < sculpture.Corners.Count; i++)
        {
            var at = sculpture.Corners[i].At;
            sculpture.Corners[i] = sculpture.Corners[i] with { Joint = (byte)(at.X > arms ? LeftArm : at.X < -arms ? RightArm : Vertebra(at.Y)) };
        }
        var reach = sculpture.Corners.Where(corner => corner.Joint == LeftArm).Select(corner => corner.At).DefaultIfEmpty().ToList();
        var shoulder = new Vector3(reach.Min(at => at.X), reach.Average(at => at.Y), 0);
        return Figure.Cast(sculpture, name,
        [
            new("root", default, -1), .. Enumerable.Range(0, Spine).Select(i => new Model.Joint($"spine {i + 1}", new(0, height * i / Spine, 0), i)),
            new("left arm", shoulder, Vertebra(shoulder.Y)), new("right arm", shoulder with { X = -shoulder.X }, Vertebra(shoulder.Y)),
        ], Acts(beat));
    }
}
