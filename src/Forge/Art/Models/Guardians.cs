/*
 * Describes six people as data and draws the things that only they carry or wear. An entry in All
 * gives a Person its colours and clothes, and then hooks: Pose answers with the turn of a joint,
 * while OnBody and OnHead add parts to the sculpture they are handed. The hooks are lambdas, so
 * the props and tiers in them are only reached when a hook is called, not when the table is made.
 * The methods below the table draw props for those hooks.
 */
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.Person;

namespace Morvex.Forge.Art;

/// <summary>The six guardians of the benches, in the order of their ids. They only appear in pictures, where each holds a pose.</summary>
static class Guardians
{
    /// <summary>
    /// Pose gives default for the joints it doesn't name. What a hand holds is turned against its
    /// arm: Sir Clank's arm has -46 about x and his shield 46, which leaves the shield upright.
    /// </summary>
    public static readonly Person[] All =
    [
        // Edda of the Edge, with the sharpest one
        new("guardian_1", 0xffd9a0, 0xffb83a, Hair.Long, Hat.Crown, Face.Lashes, Outfit.Robe, Extra.Wings, 0xfff0c8, Gold, 0xf0b04a, Air: Air.Sly)
        {
            // The 126 on the sword goes with the -112 of the arm and leaves it 14 degrees off
            // upright. Change one and the other has to follow.
            Pose = joint => joint == RightArm ? new(-14, 0, -112) : default,
            OnBody = m => m.InHand(RightArm, () => m.Group(() => Sword(m)).Turn(z: 126)),
        },
        // Willow the Far-Sighted
        new("guardian_2", 0xe8f4f8, 0xdff4ff, Hair.Tail, Hat.Hood, Face.Plain, Outfit.Coat, Extra.Bow, 0x7fc0d0, White, 0x5a8a9a)
        {
            Pose = joint => joint == RightArm ? new(-112, -8, 0) : default,
            OnHead = (m, _) => Spyglass(m),
        },
        // Sir Clank
        new("guardian_3", 0x9fc8f0, 0x4f78c0, Hair.Spiky, Hat.Helmet, Face.Beard, Outfit.Armour, Extra.Cape, new(0x9fc0f0, Finish.Metal), 0x3f5fa8, 0x39466a, Air: Air.Proud)
        {
            Pose = joint => joint == LeftArm ? new(-46, 0, 0) : default,
            OnBody = m => m.InHand(LeftArm, () => m.Group(() => Art.Equipment.Shield(m, Tier.All[3]), .5).Turn(x: 46).At(.04, 0, .12)),
        },
        // Aunt Hem
        new("guardian_4", 0xd8c0f0, 0x7a4fb8, Hair.Bun, Hat.None, Face.Glasses, Outfit.Dress, Extra.None, 0x9860cc, 0x5a3f8a, 0x39324f, Air: Air.Prim)
        {
            Pose = joint => joint switch { LeftArm => new(-70, 0, 40), _ => default },
            OnHead = (m, _) => m.Group(() => { WanderingEyes(m); Needle(m); }),
            OnBody = m => { Tape(m); m.InHand(LeftArm, () => m.Group(() => Provisions.Biscuit(m), .42).Turn(x: 90).At(0, -.06)); },
        },
        // Toe, the Barefoot
        new("guardian_5", 0xb8e0a0, 0x4f8546, Hair.Braids, Hat.Wreath, Face.Lashes, Outfit.Dress, Extra.Wings, Yellow, 0x4f8546, 0xb8e0a0, Air: Air.Merry)
        {
            Barefoot = 1.3f,
            Pose = joint => joint switch { LeftLeg => new(-88, 34, -26), RightLeg => new(-88, -34, 26), _ => default },
        },
        // The Librarian Flame
        new("guardian_6", 0xf0a888, 0xd9402c, Hair.Spiky, Hat.None, Face.Glasses, Outfit.Robe, Extra.None, 0xff8146, 0x7a2c2c, 0x4a2a2a, Air: Air.Stern)
        {
            Pose = joint => joint switch { RightArm => new(-108, 52, 0), LeftArm => new(0, 0, 66), _ => default },
            OnHead = (m, _) => Blaze(m),
            OnBody = m => m.InHand(LeftArm, () => m.Group(() => Art.Books.Journal(m, Tier.All[2]), .3)),
        },
    ];

    /// <summary>
    /// The origin is the middle of the grip, which runs from -.1 to .1, so that is where the hand
    /// takes it. The blade starts at .12, inside the guard, so no gap shows.
    /// </summary>
    static void Sword(Sculpture m) => m
        .Rod(Red, .03, .2).At(0, -.1).Ball(Gold, .045).At(0, -.12)
        .Box(Gold, .28, .05, .08).At(0, .08)
        .Blade(Steel, .085, .62).At(0, .12);

    /// <summary>A spyglass, drawn out to its full length, which is too much of it.</summary>
    static void Spyglass(Sculpture m) => m.Group(() => m
        .Rod(Leather, .06, .2)
        .Rod(Gold, .072, .05).At(0, .17)
        .Rod(0x9a5f3a, .075, .22).At(0, .2)
        .Rod(Gold, .09, .05).At(0, .4)
        .Rod(Leather, .092, .2).At(0, .43)
        .Rod(Gold, .112, .06).At(0, .61)
        .Ball(Aqua, .09, .03, .09).At(0, .67)).Turn(x: 90).Turn(y: -20).At(-.1, -.03, .25);

    /// <summary>Eyes that look two ways: one is kept on the seams, the other on the biscuits.</summary>
    static void WanderingEyes(Sculpture m) => m
        .Dot(White, .078, .078, .02).Turn(y: 18).At(.112, -.03, .262).Mirror()
        .Dot(Ink, .036, .04, .02).Turn(y: 24).At(.148, .0, .27)
        .Dot(Ink, .036, .04, .02).Turn(y: -14).At(-.1, -.066, .288);

    /// <summary>
    /// The thread is given in x, y, z triples and starts .01 above the needle's foot, so the two
    /// look joined.
    /// </summary>
    static void Needle(Sculpture m) => m
        .Rod(Steel, .012, .5).Turn(z: 62).At(.24, .24, -.04)
        .Tube(Red, .01, [.24, .25, -.04, .34, .2, 0, .32, .05, .06, .4, -.1, .06]);

    /// <summary>A measuring tape round the neck, as tailors wear it.</summary>
    static void Tape(Sculpture m) => m
        .Tube(Yellow, .026, [.13, .4, .26, .14, .66, .24, .15, .85, .1, 0, .9, -.12, -.15, .85, .1, -.14, .66, .24, -.13, .36, .27])
        .Repeat(5, i => m.Box(Ink, .03, .01, .02, soft: 0).At(.135, .44 + i * .06, .275).Mirror());

    /// <summary>
    /// The hair is three rings of flames, one inside the other. Further in, they are fewer, higher
    /// and more upright.
    /// </summary>
    static void Blaze(Sculpture m)
    {
        // The paint is the first colour of guardian_6, so the two must be changed together.
        m.Tube(0xf0a888, .026, [.01, -.22, .3, 0, -.07, .315]);     // hush

        // One paint for each ring, from the outside in. The index is the ring, so a fourth ring
        // needs a fourth paint.
        Paint[] heat = [Flame, new(0xffa62e, Finish.Glow), Light];
        // The rings have 9, 7 and 5 flames. The same sum divides the circle below and has to
        // match.
        m.Repeat(3, ring => m.Repeat(9 - ring * 2, i =>
        {
            // Degrees round the head. Each ring starts 20 further on, so its flames don't line up
            // with the last: flame 1 of ring 1 is at 360 / 7 + 20, about 71.
            double turn = i * 360.0 / (9 - ring * 2) + ring * 20;
            // The flame leans first (42, 22 or 2 degrees) and is then turned to its place, so it
            // leans outwards wherever it stands. Every other one is .08 shorter. Sin and Cos need
            // the same turn in radians.
            m.Lathe(heat[ring], [.1, 0, .12, .08, .06, .24, 0, .36 - i % 2 * .08], round: 1).Turn(x: 42 - ring * 20).Turn(y: turn).At(Math.Sin(turn * Math.PI / 180) * (.2 - ring * .07), .14 + ring * .08, Math.Cos(turn * Math.PI / 180) * (.2 - ring * .07) - .04);
        }));
    }
}
