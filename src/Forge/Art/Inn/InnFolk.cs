using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Keeper, banker, commander and hen.</summary>
static class InnFolk
{
    const byte Body = 1, Head = 2;

    static readonly Person Keeper = new("innkeeper", 0xdc915c, 0xc8582f, Hair.Bun, Hat.None, Face.Freckles, Outfit.Apron, Extra.None, 0xb23c4c, Yellow, 0x5b4636);
    static readonly Person Banker = new("banker", 0xfaae86, White, Hair.Short, Hat.None, Face.Glasses, Outfit.Robe, Extra.None, 0x6a86c8, White, 0x39466a);
    static readonly Person Commander = new("commander", 0x8c563a, 0xc4c4d0, Hair.Short, Hat.Band, Face.Moustache, Outfit.Armour, Extra.Cape, Steel, Red, 0x4a3a33);

    static readonly Model.Joint[] HenJoints = [new("root", default, -1), new("body", new(0, .2f, 0), 0), new("head", new(0, .48f, .1f), Body)];

    static readonly Movement[] HenMovements =
    [
        new("idle", 3.2f, (joint, t) => joint switch
        {
            Body => new(22 * Peck(t), 0, 0),
            Head => new(30 * Peck(t), t < .7f ? 30 * MathF.Sin(t / .7f * MathF.Tau) : 0, 0),
            _ => default,
        }),
    ];

    static float Peck(float t) => t < .75f ? 0 : MathF.Abs(MathF.Sin((t - .75f) * 4 * MathF.Tau));

    public static readonly Creature[] All =
    [
        Keeper.Wearing(head: Spoon),
        Banker.Wearing(head: Nightcap),
        Commander.Wearing(head: AlarmClock),
        new("hen", HenJoints, HenMovements, m => Hen(m, pecking: false)),
    ];

    /// <summary>The spoon that is stuck through the keeper's bun.</summary>
    static void Spoon(Sculpture m) => m.Group(() => m
        .Rod(Pale, .018, .5).At(0, -.25)
        .Ball(Pale, .06, .08, .025).At(0, .29)).Turn(z: -62).At(0, .36, -.08);

    static void Nightcap(Sculpture m) => m
        .Band(White, .335, .1).Turn(x: -10).At(0, .12)
        .Tube(0x4f6ec0, .3, [0, .15, -.02, 0, .42, -.04, .24, .52, -.04, .46, .26, 0], .03)
        .Ball(White, .08).At(.47, .2);

    static void AlarmClock(Sculpture m) => m.Group(() => m
        .Rod(Red, .2, .16).Turn(x: 90).At(0, 0, -.08)
        .Dot(White, .16, .16, .02).At(0, 0, .08)
        .Box(Ink, .022, .12, .02, soft: 0).At(0, 0, .1)
        .Box(Ink, .022, .09, .02, soft: 0).Turn(z: -110).At(0, 0, .1)
        .Ball(Gold, .09, from: 0).Turn(z: -35).At(.12, .16).Mirror()).At(0, .47);

    public static void Hen(Sculpture m, bool pecking)
    {
        m.Rod(Orange, .022, .16).At(.09, 0).Mirror();
        m.Ball(Orange, .06, .02, .08).At(.09, .01, .04).Mirror();
        m.On(Body).Ball(White, .26, .24, .3).At(0, .36);
        m.Ball(Cream, .06, .14, .2).Turn(x: 18).At(.24, .37, -.03).Mirror();
        m.Repeat(3, i => m.Ball(i == 1 ? White : Cream, .05, .18, .08).Turn(x: -35, z: i * 24 - 24).At(.07 - i * .07, .55, -.28));
        m.On(Head).Group(() => HenHead(m)).Turn(x: pecking ? 24 : 0).At(0, pecking ? .6 : .66, pecking ? .22 : .14);
        m.Look(-40, 8);
    }

    static void HenHead(Sculpture m) => m
        .Ball(White, .16)
        .Dot(Ink, .026, .034, .015).Turn(y: 30).At(.08, .01, .135).Mirror()
        .Lathe(Orange, [.05, 0, 0, .12], 6).Turn(x: 95).At(0, -.03, .14)
        .Ball(Red, .03, .055, .03).At(0, -.11, .14)
        .Ball(Yellow, .175, .16, .175, 0).At(0, .07)          // the builder's hat
        .Rod(Yellow, .21, .025).At(0, .06, .03)
        .Ball(Orange, .035, .175, .18, 0).At(0, .07);
}
