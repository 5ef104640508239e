using static Morvex.Forge.Art.Air;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

enum Mood { Plain, Glad, Cross, Hurt, Sad }

/// <summary>How somebody looks when nothing is the matter.</summary>
enum Air { Friendly, Merry, Broad, Prim, Shy, Sly, Proud, Stern, Dreamy }

/// <summary>
/// Eyes, brows and mouth for each mood.
/// A close figure has all its faces at once, each on its own joint. All but one are sunk just below the skin. The joints are far
/// below the head, so that turning one by a hair's breadth slides its face in or out.
/// </summary>
static class Moods
{
    /// <summary>How deep a hidden face is below the skin, and how far its joint is below the head, in metres.</summary>
    const float Depth = .04f, Lever = 20;

    const byte FirstJoint = Person.RightLeg + 1;

    static readonly Paint Lips = 0xa8483f, Throat = 0x7a2630, Tongue = 0xf2707e, Tear = new(0x8fd8ff, Finish.Glass);

    public static Sculpture Countenance(this Sculpture m, Mood mood, Person who) => mood switch
    {
        Mood.Glad => m
            .Tube(Ink, .014, [.068, -.045, .264, .09, -.008, .264, .13, -.008, .25, .152, -.045, .234]).Mirror()        // eyes, laughing
            .Brows(who, inner: .075, middle: .1, outer: .082)
            .Ball(Throat, .062, .06, .02, -90, 0).Turn(x: 24).At(0, -.112, .252)                                        // mouth
            .Ball(Tongue, .032, .017, .012).Turn(x: 24).At(0, -.15, .243),
        Mood.Cross => m
            .Eyes(height: .042)
            .Brows(who, inner: .012, middle: .04, outer: .072, thick: .016)
            .Tube(Lips, .01, [-.04, -.142, .238, -.018, -.124, .25, .018, -.124, .25, .04, -.142, .238]),               // mouth
        Mood.Hurt => m
            .Tube(Ink, .013, [.152, .008, .238, .076, -.03, .266]).Mirror()                                             // eyes, screwed shut
            .Tube(Ink, .013, [.076, -.03, .266, .152, -.062, .232]).Mirror()
            .Brows(who, inner: .088, middle: .07, outer: .05)
            .Tube(Lips, .009, [-.055, -.135, .238, -.028, -.118, .25, 0, -.138, .244, .028, -.118, .25, .055, -.135, .238]),   // mouth
        Mood.Sad => m
            .Eyes(height: .052)
            .Brows(who, inner: .09, middle: .066, outer: .044)
            .Ball(Tear, .014, .024, .012).At(.135, -.105, .226)                                                         // one tear
            .Tube(Lips, .009, [-.035, -.145, .236, -.015, -.128, .248, .015, -.128, .248, .035, -.145, .236]),          // mouth
        _ => m
            .Eyes(height: who.Air switch { Dreamy => .044, Stern => .05, Broad or Shy => .064, _ => .058 })
            .Fine(() => m
                .AtEase(who)
                .If(who.Face == Art.Face.Lashes, () => m.Tube(Ink, .009, [.12, .03, .262, .15, .012, .255, .178, .03, .244], .004).Mirror())),
    };

    /// <summary>Adds a person's usual brows and mouth.</summary>
    static Sculpture AtEase(this Sculpture m, Person who) => who.Air switch
    {
        Merry => m.Brows(who, inner: .072, middle: .094, outer: .074).Smile(.058, -.1, -.148),
        Broad => m
            .Brows(who, inner: .078, middle: .098, outer: .08)
            .Ball(Throat, .05, .042, .018, -90, 0).Turn(x: 24).At(0, -.112, .253)
            .Ball(White, .036, .009, .01).At(0, -.117, .264),                                                           // teeth
        Prim => m.Brows(who, inner: .074, middle: .094, outer: .07, thick: .009).Smile(.024, -.124, -.138),
        Shy => m.Brows(who, inner: .082, middle: .08, outer: .06).Smile(.03, -.122, -.14),
        Sly => m
            .Tube(who.Locks, .012, [.065, .05, .264, .11, .06, .256, .155, .05, .238], .008)
            .Tube(who.Locks, .012, [-.065, .074, .264, -.11, .108, .254, -.155, .086, .236], .008)                       // one brow is raised
            .Tube(Lips, .009, [-.034, -.13, .25, -.004, -.136, .254, .03, -.126, .252, .056, -.1, .244]),
        Proud => m.Brows(who, inner: .05, middle: .078, outer: .076, thick: .017).Smile(.036, -.116, -.134),
        Stern => m.Brows(who, inner: .044, middle: .058, outer: .062, thick: .014).Smile(.034, -.128, -.132),
        Dreamy => m.Brows(who, inner: .084, middle: .1, outer: .07).Smile(.04, -.118, -.138),
        _ => m.Brows(who, inner: .062, middle: .08, outer: .062).Smile(.045, -.115, -.14),
    };

    static Sculpture Smile(this Sculpture m, double wide, double corners, double middle) =>
        m.Tube(Lips, .009, [-wide, corners, .25, -wide * .45, middle, .25, wide * .45, middle, .25, wide, corners, .25]);

    static Sculpture Eyes(this Sculpture m, double height) => m
        .Dot(Ink, .039, height, .02).At(.11, -.03, .256).Mirror()
        .Fine(() => m.Repeat(2, eye => m
            .Ball(Shine, .014, .018, .01).At(eye * .22 - .098, height - .063, .274)
            .Ball(Shine, .008).At(eye * .22 - .122, -.05, .273)));

    /// <summary>`inner`, `middle` and `outer` are heights, from the nose outwards.</summary>
    static Sculpture Brows(this Sculpture m, Person who, double inner, double middle, double outer, double thick = .012) =>
        m.Tube(who.Locks, thick, [.065, inner, .264, .11, middle, .256, .155, outer, .238], .008).Mirror();

    public static Sculpture AllFaces(this Sculpture m, Person who)
    {
        foreach (var mood in Enum.GetValues<Mood>())
            m.On((byte)(FirstJoint + mood)).Group(() => m.Countenance(mood, who)).At(0, 0, mood == Mood.Plain ? 0 : -Depth);
        return m.On(Person.Head);
    }

    public static IEnumerable<Model.Joint> Joints(Person who) =>
        Enum.GetValues<Mood>().Select(mood => new Model.Joint($"{mood} face", new Vector3(0, who.HeadAt - Lever * who.HeadSize, 0), Person.Head));

    /// <summary>Returns the same movement with the face of this mood.</summary>
    public static Movement Wearing(this Movement movement, Mood mood) => mood == Mood.Plain ? movement : movement with
    {
        Turn = (joint, t) => joint < FirstJoint ? movement.Turn(joint, t) : new(float.RadiansToDegrees(Slide((Mood)(joint - FirstJoint), mood) / Lever), 0, 0),
    };

    static float Slide(Mood face, Mood shown) => face == shown ? Depth : face == Mood.Plain ? -Depth : 0;
}
