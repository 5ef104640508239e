/*
 * Models twelve raid bosses and photographs each one for the game's pictures. Portraits runs the
 * builders in the order of its array, and each builder chains pieces onto the Sculpture it is
 * given. All but Tentacle begin with Beast, which puts in a ready-made monster, and then add
 * props. Turns and positions follow the piece or group they belong to, so the order within a chain
 * matters. The builders share no state with each other.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The raids' bosses, in the order of the table: old acquaintances of the quests, each with a grievance and a prop.</summary>
static class RaidBosses
{
    /// <summary>
    /// Fetches the monster's builder by name and runs it on the same sculpture, as one group to
    /// which props can be chained. The string is a key for Monsters, not the name of the method
    /// here: Toadstool asks for "mushroom".
    /// </summary>
    static Sculpture Beast(this Sculpture m, string monster) => m.Group(() => Monsters.Get(monster)(m));

    /// <summary>Lines of writing on a sheet that faces the viewer.</summary>
    static Sculpture Writing(this Sculpture m, int lines, double width) =>
        m.Repeat(lines, i => m.Box(i == lines - 1 ? Red : Coal, width * (i % 2 == 0 ? 1 : .7), .035, .02, soft: 0).At(0, -i * .09));

    /// <summary>
    /// The pan's profile is pairs of radius and height. It climbs outside to .64 at height .46,
    /// then turns inwards and down to .52 at .1, which leaves the pan hollow.
    /// </summary>
    static void Goose(Sculpture m) => m.Beast("goose")
        .Lathe(Iron, [.4, 0, .56, .04, .6, .42, .64, .46, .56, .46, .52, .1]).At(0, -.04, -.05)          // saucepan
        .Rod(Dark, .055, .55).Turn(z: -72).At(.58, .34)                                                 // its handle
        .Group(() => m.Ball(Iron, .24, .08, .24, 0).Ball(Red, .045).At(0, .1)).Turn(z: 14).At(-.02, 1.42, .38); // the lid, as a helmet

    /// <summary>
    /// Depth keeps the sign readable: the chair lies at .03, the ring at .04 and the bar at .05,
    /// each in front of the last.
    /// </summary>
    static void Treant(Sculpture m) => m.Beast("treant")
        .Group(() => m.Rod(Pale, .03, .8).Box(Paper, .7, .56, .04).At(0, .62)                           // placard
            .Box(Oak, .26, .04, .02).At(0, .84, .03).Box(Oak, .04, .16, .02).At(.11, .7, .03).Box(Oak, .04, .38, .02).At(-.11, .7, .03) // a chair
            .Ring(Red, .24, .025).At(0, .9, .04).Box(Red, .46, .045, .03).Turn(z: 40).At(0, .88, .05))  // struck out
        .Turn(z: -10).At(.78, .6, .42);

    static void Goblin(Sculpture m) => m.Beast("goblin")
        .Group(() => m.Lathe(Yellow, [.04, 0, .07, .16, .2, .42, .17, .42, 0, .2]).Band(Red, .21, .05).At(0, .39)) // megaphone
        .Turn(x: 30, z: 72).At(-.2, .52, .3);

    /// <summary>
    /// The flag's outline is pairs of x and y beside a pole .9 long. The point .3, .74 lies between
    /// two at .4 and makes the notch.
    /// </summary>
    static void Toadstool(Sculpture m) => m.Beast("mushroom")
        .Group(() => m.Ball(Coal, .42, .13, .42).Rod(Coal, .025, .2)).Turn(z: -18).At(.14, 1.2)         // beret
        .Band(Red, .31, .07).At(0, .05)                                                                 // neckerchief
        .Group(() => m.Rod(Oak, .02, .9).Plate(Red, .02, [0, .58, .4, .62, .3, .74, .4, .88, 0, .9])).Turn(z: -30).At(.36, .05, .42); // flag

    /// <summary>
    /// The body is a tube through points given as x, y, z. The suckers follow its bend from .06,
    /// 1.06 to .32, 1.3 while they shrink from .05 to .034, so they must move if the curve does.
    /// </summary>
    static void Tentacle(Sculpture m) => m
        .Rod(Aqua, .82, .05).Scale(1, 1, .7)                                                            // moat
        .Tube(Plum, .38, [0, 0, 0, -.04, .5, 0, .02, 1, 0, .3, 1.42, 0, .62, 1.36, 0, .62, 1.12, 0], .06)
        .Repeat(3, i => m.Ring(Pink, .05 - i * .008, .02).At(.06 + i * .13, 1.06 + i * .12, .24 - i * .035)) // suckers
        .Gaze(.14, .78, .27, .1).Grin(.56, .31, .12)
        .Ring(White, .46, .14).Turn(x: 90).At(0, .2)                                                    // rubber ring
        .Ring(Red, .14, .035).Scale(1, 1, 3).At(.46, .2).Around(6)
        .Tube(Plum, .09, [-.68, 0, .1, -.74, .4, .1, -.58, .62, .1], .02);

    static void Griffin(Sculpture m) => m.Beast("griffin")
        .Ball(Red, .38, .3, .3, -10).At(0, .66, -.22)                                                   // blanket
        .Ball(Leather, .2, .1, .24).At(0, .98, -.26)                                                    // saddle
        .Ring(Gold, .07, .018).At(.4, .44, -.1).Mirror()                                                // stirrups
        .Band(Red, .29, .07).At(0, .92, .27).Star(Gold, .1).At(0, .8, .54)                              // collar and order
        .Ball(Steel, .24, .2, .24, 10).At(0, 1.25, .33).Tube(Red, .06, [0, 1.44, .33, 0, 1.62, .28, 0, 1.58, .06], .02); // helmet

    /// <summary>
    /// The scarf's five pieces step down from .26 to -.1 and forward from .62 to .74, teal on even
    /// steps and yellow on odd ones.
    /// </summary>
    static void Spider(Sculpture m) => m.Beast("spider")
        .Rod(Steel, .018, .7).Turn(z: 62).At(.36, .2, .62).Mirror()                                     // needles
        .Repeat(5, i => m.Box(i % 2 == 0 ? Teal : Yellow, .3, .09, .04).At(0, .26 - i * .09, .62 + i * .03)) // scarf
        .Ball(Teal, .16).At(.5, .05, .7).Tube(Teal, .014, [.4, .05, .76, .28, -.06, .74, .1, .2, .64])  // wool
        .Ring(Gold, .1, .012).At(.12, .6, .48).Mirror();                                                // spectacles

    static void Golem(Sculpture m) => m.Beast("golem")
        .Group(() => m.Box(Paper, .5, .95, .02).Rod(Paper, .06, .5).Turn(z: 90).At(.25, 0, .05)         // invoice
            .Group(() => m.Writing(8, .36)).At(0, .82, .02)).Turn(z: 6).At(.78, -.1, .4);

    static void Ghost(Sculpture m) => m.Beast("ghost")
        .Ball(White, .075, .08, .2).At(0, .4, .46).Around(18).Band(Plum, .45, .06).At(0, .28)           // ruff
        .Ball(Plum, .3, .1, .3).Turn(z: 14).At(-.06, 1.1)                                               // cap
        .Tube(Yellow, .05, [.1, 1.16, 0, .3, 1.4, 0, .52, 1.36, 0], .015);                              // feather

    /// <summary>
    /// The sleeve ends at -.42, .7, .36, right where the mug stands, so move the two together.
    /// </summary>
    static void Lich(Sculpture m) => m.Beast("lich")
        .Lathe(Pink, [.53, .04, .49, .14, .3, .7, .23, .9], round: 1, gap: 24)                          // dressing gown
        .Band(White, .39, .08).At(0, .44).Tube(White, .03, [.06, .46, .39, .12, .3, .45, .1, .18, .5])  // its belt
        .Tube(Pink, .09, [-.2, .82, .05, -.42, .62, .2, -.42, .7, .36])
        .Rod(Teal, .09, .16).At(-.42, .72, .42).Ring(Teal, .05, .016).At(-.53, .8, .42);                // mug

    static void Phoenix(Sculpture m) => m.Beast("phoenix")
        .Ball(Coal, .09, .07, .04).At(.1, .62, .29).Ball(Coal, .06, .05, .04).At(-.12, .78, .27)        // soot
        .Box(Cream, .2, .06, .02).Turn(z: 35).At(-.1, .56, .3).Box(Cream, .2, .06, .02).Turn(z: -35).At(-.12, .56, .31) // plaster
        .Repeat(3, i => m.Ball(Stone, .06 + i * .025).At(.22 + i * .1, 1.42 + i * .13))                 // smoke
        .Ball(Stone, .42, .14, .36, 0).At(0, .04);                                                      // last time's ashes

    static void Dragon(Sculpture m) => m.Beast("dragon")
        .Ball(Blue, .2, .14, .3).At(.27, .08, .32).Mirror()                                             // slippers
        .Ball(White, .08).At(.27, .22, .52).Mirror()
        .Tube(Blue, .18, [0, 1.56, .36, -.04, 1.82, .32, -.3, 1.86, .3], .03).Ball(White, .07).At(-.33, 1.84, .3); // nightcap

    /// <summary>
    /// The place in the array gives the file number: Goose at index 0 becomes boss_01, Dragon at 11
    /// boss_12. An insertion renumbers all that follow. The group around each builder lets Look
    /// turn the whole figure and not just its last piece.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Portraits() =>
        new[] { Goose, Treant, Goblin, Toadstool, Tentacle, Griffin, Spider, Golem, Ghost, Lich, Phoenix, Dragon }.Select((build, i) =>
            PictureArt.Photo($"UI/EvilWar/boss_{i + 1:d2}", 448, m => m.Group(() => build(m)).Look(-22, 8)));
}
