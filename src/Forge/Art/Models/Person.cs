using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

enum Hair { Bald, Short, Braids, Bun, Long, Curly, Spiky, Tail, Bob, Puffs, Mop }
enum Hat { None, Witch, Cook, Helmet, Crown, Band, Hood, Straw, Feather, Beret, Horns, Wreath, Top, Kerchief, Goggles, Cap }
enum Face { Plain, Beard, Moustache, Glasses, Freckles, LongBeard, Patch, Lashes }
enum Outfit { Tunic, Dress, Robe, Apron, Armour, Vest, Coat, Overalls, Gown }
enum Extra { None, Cape, Pack, Quiver, Scarf, Satchel, Sword, Axe, Mallet, Bow, Lute, Staff, Shield, Wings }

/// <summary>Someone who lives, works or shops here. The same figure walks through the shop and sits for the portrait.</summary>
sealed record Person(string Name, Paint Skin, Paint Locks, Hair Hair, Hat Hat, Face Face, Outfit Outfit, Extra Extra, Paint Top, Paint Trim, Paint Legs, float Size = 1,
    Air Air = Air.Friendly)
{
    internal const byte Body = 1, Head = 2, LeftArm = 3, RightArm = 4, LeftLeg = 5, RightLeg = 6;

    /// <summary>Height of the middle of the head of a person of ordinary size.</summary>
    internal const float HeadHeight = 1.16f;

    const float Neck = .92f;

    static readonly Model.Joint[] Joints =
    [
        new("root", default, -1), new("body", new(0, .42f, 0), 0), new("head", new(0, Neck, 0), Body), new("left arm", new(.2f, .81f, 0), Body),
        new("right arm", new(-.2f, .81f, 0), Body), new("left leg", new(.1f, .42f, 0), 0), new("right leg", new(-.1f, .42f, 0), 0),
    ];

    public Model.Joint[] Skeleton => [.. Joints.Select(j => j with { At = j.At * Size * Bulk })];

    /// <summary>How much wider a giant is than a person who was only scaled up.</summary>
    Vector3 Bulk => new(1 + Tallness * .5f, 1, 1 + Tallness * .5f);
    float Tallness => MathF.Max(0, Size - 1);

    /// <summary>Scale of the head, relative to a person of ordinary size.</summary>
    public float HeadSize => Size * (1 - Tallness * .4f);

    /// <summary>Height of the middle of the head above the ground.</summary>
    public float HeadAt => Neck * Size + (HeadHeight - Neck) * HeadSize;

    Paint Shiny => Locks with { Finish = Finish.Satin };

    /// <summary>The face of a portrait.</summary>
    public Mood Mood { get; init; }

    /// <summary>How a portrait turns each joint, in degrees.</summary>
    public Func<int, Vector3>? Pose { get; init; }

    /// <summary>Details that only this person has. The origin is the middle of the head for OnHead, and between the feet for OnBody.</summary>
    public Action<Sculpture, Person>? OnHead { get; init; }
    public Action<Sculpture>? OnBody { get; init; }

    /// <summary>True if an eyepatch covers the right eye instead of the left.</summary>
    public bool OtherEye { get; init; }

    /// <summary>Size of the bare feet, or 0 for somebody with shoes.</summary>
    public float Barefoot { get; init; }

    public void Build(Sculpture m)
    {
        int first = m.Corners.Count;
        Build(m, () => m.Countenance(Mood, this));
        if (Pose != null) Strike(m, first, Pose);
    }

    void Strike(Sculpture m, int first, Func<int, Vector3> turns)
    {
        var skeleton = Skeleton;
        var placed = new Matrix4x4[skeleton.Length];
        foreach (var (i, joint) in skeleton.Index())
        {
            var turn = turns(i);
            placed[i] = Matrix4x4.CreateTranslation(-joint.At) * Sculpture.Rotation(turn.X, turn.Y, turn.Z) * Matrix4x4.CreateTranslation(joint.At)
                * (i == 0 ? Matrix4x4.Identity : placed[joint.Parent]);
        }
        for (int i = first; i < m.Corners.Count; i++) m.Corners[i] = m.Corners[i] with { At = Vector3.Transform(m.Corners[i].At, placed[m.Corners[i].Joint]) };
    }

    /// <summary>Builds the figure with a face for every mood. The skeleton needs the joints of those faces, too.</summary>
    public void BuildClose(Sculpture m) => Build(m, () => m.AllFaces(this));

    void Build(Sculpture m, Action face) => m
        .Group(() => m.Group(() => { Figure(m); m.On(Body); OnBody?.Invoke(m); }).Scale(Bulk.X, Bulk.Y, Bulk.Z), Size)
        .On(Head).Group(() => { Looks(m, face); Hairdo(m); Headgear(m); OnHead?.Invoke(m, this); }, HeadSize).At(0, HeadAt)
        .Look(-20, 6);

    /// <summary>A hand: a ball from afar, a mitten with a thumb close up. The mitten is made large and shrunk, since small shapes get few sides.</summary>
    Sculpture Hand(Sculpture m, int side) => m
        .Ball(Skin, .06)
        .Fine(() => m.Ball(Skin, .27, .3, .28).Ball(Skin, .11, .17, .11).Turn(x: -30, z: side * -24).At(side * -.16, .02, .2)).Scale(.25, .25, .25);

    /// <summary>A shoe or, for bare feet, a foot with the large toe on its inner side.</summary>
    void Foot(Sculpture m, int side) => _ = Barefoot > 0
        ? m.Group(() => m.Puff(Skin, .15, [side * -.07, -.13, side * .07, -.13, side * .085, .02, side * .13, .16, side * .09, .24, side * -.1, .26, side * -.13, .17, side * -.06, .02])
            .Turn(x: 90).Scale(1, 1, 1.15)
            .Repeat(5, i => m.Ball(Skin, .066 - i * .009, .055, .08 - i * .011).At(side * (i * .061 - .1), 0, .335 - i * i * .008)), Barefoot)
        : m.Ball(Dark, .1, .09, .15, -60);

    /// <summary>Builds everything below the head.</summary>
    public void Figure(Sculpture m)
    {
        var sleeve = Outfit switch { Outfit.Armour => Trim, Outfit.Vest or Outfit.Overalls or Outfit.Apron => Cream, _ => Top };
        foreach (int side in new[] { 1, -1 })
            m.On(side > 0 ? LeftLeg : RightLeg).Rod(Legs, .09, .38, .11).At(side * .105, .08).Group(() => Foot(m, side)).At(side * .105, .08, .035)
                .On(side > 0 ? LeftArm : RightArm).Group(() => m.Lathe(sleeve, [.04, -.32, .085, -.3, .085, -.1, .07, .03, 0, .06], round: 1)
                    .Band(Trim, .095, .09).At(0, -.33).Group(() => Hand(m, side)).At(0, -.37)
                    .If(Outfit == Outfit.Armour, () => m.Ball(Top, .13, .11, .13, -15).At(0, -.02))).Turn(z: side * 16).At(side * .2, .81);
        m.On(Body);
        _ = Outfit switch
        {
            Outfit.Dress => m.Lathe(Top, [.3, .2, .33, .22, .28, .38, .2, .55, .2, .7, .12, .86, .05, .87], round: 1).Scale(1, 1, .88)
                .Band(Trim, .335, .05).Scale(1, 1, .88).At(0, .2).Band(Trim, .215, .07).Scale(1, 1, .9).At(0, .52),
            Outfit.Robe => m.Lathe(Top, [.28, .06, .3, .08, .26, .3, .22, .55, .2, .74, .12, .86, .05, .87], round: 1).Scale(1, 1, .9)
                .Band(Trim, .31, .06).Scale(1, 1, .9).At(0, .07).Band(Trim, .235, .07).Scale(1, 1, .88).At(0, .5)
                .Box(Trim, .07, .42, .04).Turn(x: -7).At(0, .12, .235),
            Outfit.Apron => Torso(m, Cream).Puff(Top, .1, [-.17, -.24, .17, -.24, .2, 0, .13, .28, -.13, .28, -.2, 0], 1).At(0, .53, .185)
                .Box(Trim, .16, .07, .03).At(0, .4, .235),
            Outfit.Armour => Torso(m, Top).Puff(Top, .16, [-.15, -.1, 0, -.16, .15, -.1, .17, .1, .1, .16, -.1, .16, -.17, .1], 1).At(0, .69, .12)
                .Band(Leather, .255, .08).Scale(1, 1, .86).At(0, .5),
            Outfit.Vest => Torso(m, Cream).Lathe(Top, [.262, .37, .25, .55, .212, .74, .15, .85], gap: 46).Scale(1, 1, .86)
                .Band(Trim, .26, .07).Scale(1, 1, .86).At(0, .46),
            Outfit.Coat => Torso(m, Top).Lathe(Top, [.33, .22, .33, .25, .265, .5], gap: 50).Scale(1, 1, .9).Band(Trim, .255, .07).Scale(1, 1, .86).At(0, .5)
                .Fine(() => m.Repeat(3, i => m.Ball(Gold, .018).At(.05, .6 + i * .07, .2 - i * .02).Mirror())),
            Outfit.Overalls => Torso(m, Cream).Lathe(Top, [.2, .33, .262, .36, .25, .54, .235, .58]).Scale(1, 1, .86).Box(Top, .22, .18, .05).Turn(x: -9).At(0, .56, .19)
                .Tube(Top, .025, [.09, .72, .165, .12, .85, .08, .13, .72, -.16]).Mirror(),
            Outfit.Gown => m.BallGown(Top, Trim),
            _ => Torso(m, Top).Band(Trim, .25, .08).Scale(1, 1, .86).At(0, .5).Box(Gold, .1, .09, .04).At(0, .495, .205),
        };
        m.Band(Trim, .15, .08).At(0, .82);
        Carry(m);
    }

    static Sculpture Torso(Sculpture m, Paint paint) => m.Lathe(paint, [.2, .34, .25, .36, .235, .55, .2, .75, .12, .86, .05, .87], round: 1).Scale(1, 1, .84);

    /// <summary>Adds the person's extra, such as a cape, a pack or a weapon on the back.</summary>
    void Carry(Sculpture m) => _ = Extra switch
    {
        Extra.Cape => m.Plate(Trim, .05, [-.15, 0, .15, 0, .27, -.62, 0, -.66, -.27, -.62]).Turn(x: 12).At(0, .86, -.13),
        Extra.Pack => m.Box(Leather, .34, .32, .18, soft: .05).At(0, .46, -.27).Rod(Trim, .07, .4).Turn(z: 90).At(.2, .85, -.27)
            .Tube(Dark, .022, [.13, .84, -.12, .15, .84, .1, .17, .62, .17, .17, .5, -.1]).Mirror(),
        Extra.Quiver => m.Group(() => m.Rod(Leather, .075, .42)
            .Repeat(3, i => m.Box(i == 1 ? Red : Cream, .05, .14, .02, soft: .005).At(i * .04 - .04, .42))).Turn(z: -28).At(-.1, .5, -.24)
            .Strap(Dark, -1),
        Extra.Scarf => m.Band(Red, .19, .1).At(0, .8).Plate(Red, .05, [-.05, 0, .05, 0, .06, -.26, -.06, -.26]).Turn(z: 10).At(.09, .85, .18),
        Extra.Satchel => m.Strap(Leather, 1).Box(Leather, .1, .17, .22, soft: .03).At(.3, .32, .02)
            .Box(Gold, .02, .05, .05).At(.36, .38, .02),
        Extra.Sword => m.Group(() => Equipment.Sword(m, Tier.All[3]), .5).Turn(z: 145).At(.16, .88, -.24),
        Extra.Axe => m.Group(() => Equipment.Axe(m, Tier.All[4]), .46).Turn(z: -30).At(-.08, .55, -.25),
        Extra.Mallet => m.Group(() => Equipment.Hammer(m, Tier.All[0]), .44).Turn(z: -52).At(-.05, .62, -.26),
        Extra.Bow => m.Group(() => m.Tube(Wood, .05, [0, .3, 0, .3, .27, 0, .62, .06, 0, .84, -.1, 0], .03).Mirror(), .5).Turn(z: 60).At(0, .68, -.24),
        Extra.Lute => m.Group(() => Equipment.Lute(m, Tier.All[2]), .48).Turn(y: 180, z: 34).At(.04, .62, -.28),
        Extra.Staff => m.Group(() => m.Rod(Oak, .05, 1.7).At(0, -.8).Ball(Aqua, .16).At(0, .98).Band(Gold, .1, .1).At(0, .78), .5).Turn(z: -24).At(-.1, .72, -.25),
        Extra.Shield => m.Group(() => Equipment.Shield(m, Tier.All[4]), .42).Turn(y: 180).At(0, .62, -.26),
        Extra.Wings => m.Puff(new(0xdff4ff, Finish.Glass), .05, [0, 0, .16, .22, .42, .34, .5, .16, .36, -.02, .44, -.2, .26, -.3, .08, -.16]).Turn(y: 24)
            .At(.04, .68, -.2).Mirror(),
        _ => m,
    };

    public void Looks(Sculpture m) => Looks(m, () => m.Countenance(Mood, this));

    void Looks(Sculpture m, Action face) => m
        .Ball(Skin, .3, .275, .275)
        .Ball(Skin, .045, .06, .04).At(.295, -.03).Mirror()                             // ears
        .Ball(Skin, .022, .017, .02).At(0, -.07, .272)                                  // nose
        .Ball(0xf2705e, .045, .028, .012).Turn(y: 40).At(.185, -.1, .187).Mirror()      // cheeks
        .Group(face)
        .Fine(() => m.If(Face == Face.Freckles, () => m.Repeat(3, i => m.Ball(0xc06a40, .009).At(.15 + i * .035, -.06 - i % 2 * .02, .235 - i * .027).Mirror())))
        .If(Face == Face.Glasses, () => m.Ring(Gold, .085, .011).Turn(y: 18).At(.112, -.03, .275).Mirror())
        .If(Face == Face.Patch, () => Eyepatch(m, OtherEye ? -1 : 1))
        .If(Face == Face.Beard, () => m.Ball(Shiny, .27, .22, .2, -90, 0).At(0, -.12, .06))
        .If(Face == Face.LongBeard, () => m.Lathe(Shiny, [0, -.52, .1, -.4, .2, -.2, .27, -.1, .2, -.06], round: 1).Scale(1, 1, .72).At(0, 0, .09))
        .If(Face is Face.Beard or Face.LongBeard or Face.Moustache, () => m
            .Puff(Shiny, .07, [0, 0, .06, .02, .15, -.03, .18, .01, .14, -.06, .05, -.05, 0, -.03]).At(0, -.1, .266).Mirror());

    static void Eyepatch(Sculpture m, int side) => m
        .Ball(Coal, .085, .085, .035).Turn(y: side * 20).At(side * .112, -.025, .268)
        .Tube(Coal, .012, [side * -.25, .18, .05, side * -.2, .16, .19, side * .02, .1, .283, side * .2, 0, .222, side * .295, -.05, .06]);

    bool Covered => Hat is Hat.Witch or Hat.Cook or Hat.Helmet or Hat.Horns or Hat.Hood or Hat.Top or Hat.Straw or Hat.Kerchief or Hat.Cap or Hat.Feather;

    public void Hairdo(Sculpture m)
    {
        if (Hair == Hair.Bald) return;
        m.Ball(Shiny, .308, .292, .292, -14).Turn(x: -38).At(0, 0, -.01);
        if (Covered) m.Ball(Shiny, .05, .13, .08).At(.265, .03, .05).Mirror().If(Hat is Hat.Cap or Hat.Straw or Hat.Feather, () => Fringe(m, 5, .1));
        else if (Hair is Hair.Bob or Hair.Mop or Hair.Curly) Fringe(m, 7, .15);
        else Sweep(m);
        _ = Hair switch
        {
            Hair.Braids => m.Repeat(4, i => m.Ball(Shiny, .075 - .008 * i, .07, .07 - .006 * i).At(.3 + .015 * i, -.12 - .09 * i, .02 * i - .02).Mirror())
                .Ball(Red, .045, .03, .045).At(.345, -.44, .04).Mirror(),
            Hair.Bun => m.If(!Covered, () => m.Ball(Shiny, .14, .13, .13).At(0, .33, -.1).Band(Trim, .1, .04).At(0, .25, -.08)),
            Hair.Long => m.Lathe(Shiny, [.1, -.42, .25, -.36, .3, -.1, .28, .1], round: 1).Scale(1, 1, .62).At(0, 0, -.1),
            Hair.Curly => m.Repeat(9, i => m.Ball(Shiny, .1).At(Math.Cos(i * .785) * .29, i % 2 * .06 - .13, -Math.Abs(Math.Sin(i * .785)) * .22 - .02)),
            Hair.Spiky => m.If(!Covered, () => m.Repeat(9, i => m.Lathe(Shiny, [.1, .2, 0, .44]).Turn(x: 12 - i / 3 * 36, z: i % 3 * 38 - 38))),
            Hair.Tail => m.Tube(Shiny, .11, [0, .2, -.26, 0, .16, -.46, .06, -.1, -.5, .1, -.36, -.42], .03).Ball(Trim, .07, .05, .07).At(0, .2, -.31),
            Hair.Bob => m.Lathe(Shiny, [.2, -.24, .3, -.22, .325, -.05, .3, .1], round: 1).Scale(1, 1, .72).At(0, 0, -.09),
            Hair.Puffs => m.Ball(Shiny, .15).At(.27, .24, -.06).Mirror().Band(Trim, .075, .05).Turn(z: -45).At(.17, .15, -.04).Mirror(),
            Hair.Mop => m.If(!Covered, () => m.Repeat(8, i => m.Ball(Shiny, .13, .11, .13)
                .At(Math.Sin(i * .785) * .18, .2 + i % 2 * .03, Math.Cos(i * .785) * .17 - .03))),
            _ => m,
        };
    }

    /// <summary>Soft strands across the forehead.</summary>
    void Fringe(Sculpture m, int count, double height) => m.Repeat(count, i =>
    {
        double a = (i - (count - 1) / 2.0) * .34;
        m.Ball(Shiny, .068, .1, .05).Turn(x: -24, z: a * 22).Turn(y: a * 57).At(Math.Sin(a) * .255, height + Math.Cos(a) * .03, Math.Cos(a) * .235);
    }).If(!Covered, () => m.Ball(Shiny, .312, .2, .3, 0).At(0, .13, -.015));

    /// <summary>Strands that part above one brow and are combed to either side.</summary>
    void Sweep(Sculpture m) => m.Repeat(7, i =>
    {
        double a = (i - 2.5) * .295;
        m.Ball(Shiny, .072, .135, .046).Turn(x: -28, z: i < 3 ? -34 : 46 - i * 2).Turn(y: a * 57).At(Math.Sin(a) * .262, .165 + Math.Cos(a) * .03, Math.Cos(a) * .232);
    }).Ball(Shiny, .316, .205, .304, 0).At(0, .13, -.015);

    public void Headgear(Sculpture m) => _ = Hat switch
    {
        Hat.Witch => m.Group(() => m.Lathe(Trim, [.28, -.02, .43, -.03, .45, 0, .34, .04, .3, .14, .18, .3, .07, .4, 0, .42], round: 1)
            .Bend(p => p with { X = p.X + .9f * p.Y * p.Y, Y = p.Y - .12f * MathF.Abs(p.X) }).Band(Gold, .34, .08).At(0, .03)).Turn(x: -17).At(0, .16, -.03),
        // lower on giants, whose hats would hit the ceiling
        Hat.Cook => m.Band(White, .335, .14).At(0, .12)
            .Group(() => m.Ball(White, .24, .2, .24).At(0, .17).Ball(White, .17, .15, .17).At(0, .14, .2).Around(7)).Scale(1, 1 - Tallness * 1.4f, 1).At(0, .19),
        Hat.Helmet => m.Ball(Steel, .345, .32, .335, 0).At(0, .06, -.01).Band(Iron, .365, .07).At(0, .05).Ball(Red, .05, .09, .05).At(0, .44),
        Hat.Horns => m.Ball(Iron, .345, .31, .335, 0).At(0, .06, -.01).Band(Gold, .362, .08).At(0, .04)
            .Tube(Cream, .075, [.3, .16, 0, .46, .2, 0, .52, .42, 0], .01).Mirror(),
        Hat.Crown => m.Group(() => m.Band(Gold, .21, .1).Lathe(Gold, [.05, .08, 0, .2], 6).At(0, 0, .19).Around(6).Ball(Ruby, .025).At(0, .05, .21).Around(6))
            .Turn(x: -8).At(0, .27),
        Hat.Band => m.Band(Trim, .34, .07).Turn(x: -12).At(0, .1),
        Hat.Hood => m.Lathe(Top, [.2, -.28, .36, -.22, .37, 0, .33, .2, .2, .34, 0, .42], round: 1, gap: 96).Scale(1, 1, .96).At(0, 0, -.04)
            .Ball(Top, .36, .34, .34, 24).Turn(x: -16).At(0, .01, -.02),
        Hat.Straw => m.Group(() => m.Lathe(Yellow, [.26, -.02, .42, -.04, .44, -.01, .3, .03, .27, .17, .15, .22, 0, .23], round: 1)
            .Band(Red, .305, .07).At(0, .02)).Turn(x: -20).At(0, .15, -.04),
        Hat.Feather => m.Group(() => m.Lathe(Trim, [.28, -.02, .42, 0, .43, .03, .3, .05, .27, .18, .12, .26, 0, .25], round: 1)
            .Puff(Red, .05, [0, 0, .08, .12, .06, .32, 0, .4, -.05, .2]).Turn(y: 60, z: -25).At(.27, .06, -.05)).Turn(x: -7, z: -5).At(0, .13),
        Hat.Beret => m.Ball(Trim, .3, .11, .3).Turn(z: -12).At(.04, .27).Ball(Trim, .03).At(.07, .38),
        Hat.Wreath => m.Repeat(9, i => m.Ball(i % 3 == 0 ? Pink : i % 3 == 1 ? Yellow : Leaf, .055)
            .At(Math.Sin(i * .698) * .31, .2 + Math.Cos(i * .698) * -.05, Math.Cos(i * .698) * .29)),
        Hat.Top => m.Group(() => m.Lathe(Trim, [.25, -.02, .42, 0, .42, .03, .26, .04, .25, .3, .27, .34, 0, .34])
            .Band(Red, .272, .07).At(0, .04)).Turn(x: -6, z: -4).At(0, .18),
        Hat.Kerchief => m.Ball(Trim, .335, .315, .325, 8).Turn(x: -14).At(0, .02).Ball(Trim, .06, .05, .05).At(0, -.04, -.33)
            .Fine(() => m.Ball(White, .03, .03, .012).At(0, .21, .24)
            .Ball(White, .03, .03, .012).Turn(y: 30).At(.13, .2, .21).Mirror()),
        Hat.Goggles => m.Band(Leather, .335, .06).Turn(x: -14).At(0, .12).Rod(Gold, .085, .06).Turn(x: 66).At(.1, .2, .255).Mirror()
            .Ball(Aqua, .06, .06, .03).Turn(x: -24).At(.1, .215, .31).Mirror(),
        Hat.Cap => m.Ball(Trim, .335, .3, .325, 2).At(0, .08, -.01).Puff(Trim, .06, [-.2, 0, .2, 0, .15, .16, 0, .2, -.15, .16]).Turn(x: 80).At(0, .13, .27)
            .Ball(Gold, .03).At(0, .39),
        _ => m,
    };
}

/// <summary>Straps, and things that people hold in their hands.</summary>
static class Straps
{
    /// <summary>A strap from one shoulder across the chest to the other hip. It lies on whatever is worn, even the widest vest.</summary>
    public static Sculpture Strap(this Sculpture m, Paint paint, int side) => m.Tube(paint, .02,
        [-.17 * side, .84, .02, -.12 * side, .79, .155, .01 * side, .65, .236, .14 * side, .53, .218, .28 * side, .42, .05]);

    /// <summary>Puts what `build` makes into the hand of this arm. Its origin is in the palm, and the arm comes from above.</summary>
    public static Sculpture InHand(this Sculpture m, byte arm, Action build)
    {
        int side = arm == Person.LeftArm ? 1 : -1;
        return m.On(arm).Group(() => m.Group(build).At(0, -.4)).Turn(z: side * 16).At(side * .2, .81);
    }
}
