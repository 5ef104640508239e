using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Decorations that the guild's store sells, and the guild's box.</summary>
static class GuildThings
{
    static Sculpture Standard(this Sculpture m) => m
        .Lathe(Oak, [.3, 0, .3, .06, .1, .14, .06, .3])                                  // foot
        .Rod(Oak, .035, 1.9)                                                             // pole
        .Star(Gold, .14).At(0, 2)
        .Box(Gold, .76, .05, .05).At(0, 1.74, .05)                                       // crossbar
        .Plate(Red, .03, [-.33, 1.74, -.33, .9, 0, .68, .33, .9, .33, 1.74], .01).At(0, 0, .07)
        .Plate(Gold, .03, [-.19, 1.5, -.19, 1.16, 0, .98, .19, 1.16, .19, 1.5], .01).At(0, 0, .09)
        .Ball(Teal, .09, .09, .03).At(0, 1.29, .11)                                      // boss of the shield
        .Ball(Gold, .05).At(.39, 1.76, .05).Mirror();

    static Sculpture Mascot(this Sculpture m) => m
        .Rod(Oak, .36, .12)                                                              // plinth
        .Box(Iron, .14, .22, .2).At(.12, .12).Mirror()                                   // legs
        .Box(Teal, .46, .42, .34, soft: .07).At(0, .32)                                  // body
        .Dot(Gold, .09, .09, .03).At(0, .54, .17)                                        // dial
        .Box(Steel, .52, .38, .38, soft: .09).At(0, .77)                                 // head
        .Box(Ink, .38, .15, .04).At(0, .92, .18)                                         // visor
        .Dot(Light, .045, .045, .02).At(.09, .995, .2).Mirror()                          // eyes
        .Ball(Red, .06).At(0, 1.21)
        .Tube(Steel, .05, [.22, .64, 0, .38, .7, 0, .43, .92, 0])                        // waving arm
        .Tube(Steel, .05, [-.22, .64, 0, -.33, .54, 0, -.33, .38, .04])
        .Rod(Gold, .03, .2).Turn(x: -90).At(0, .56, -.15)                                // key
        .Ring(Gold, .09, .03).Turn(x: 90).At(.1, .56, -.37).Mirror();

    static Sculpture RoundTable(this Sculpture m) => m
        .Lathe(Oak, [.32, 0, .32, .05, .1, .15, .1, .55, .2, .6], round: 1)              // leg
        .Rod(Pale, .62, .08).At(0, .58)                                                  // top
        .Rod(Red, .5, .015).At(0, .66)                                                   // cloth
        .Rod(Cream, .2, .13).At(0, .67)                                                  // cake
        .Rod(Pink, .13, .11).At(0, .8)
        .Ball(Red, .04).At(0, .94)
        .Lathe(Gold, [.04, 0, .015, .04, .05, .13, .04, .13]).At(.38, .67).Around(4)     // goblets
        .Repeat(4, i => m.Group(() => m.Seat(i % 2 == 0 ? Teal : Blue)).At(0, 0, -.84).Turn(y: 45 + i * 90));

    static Sculpture Seat(this Sculpture m, Paint shield) => m
        .Box(Oak, .32, .32, .3)
        .Box(shield, .3, .06, .28).At(0, .32)                                            // cushion
        .Plate(shield, .05, [-.18, .85, -.18, .5, 0, .32, .18, .5, .18, .85]).At(0, 0, -.16);

    static Furnishing[] Pieces =>
    [
        new("deco_guild_standard", 1, 1, 1, (m, _) => m.Standard()),
        new("deco_guild_mascot", 1, 1, 1, (m, _) => m.Mascot()),
        new("deco_guild_table", 2, 2, 1, (m, _) => m.RoundTable()),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Furniture() =>
        Pieces.SelectMany(piece => FurnitureIcons.Of(piece).Concat(ModelArt.Furniture(piece, 1, $"{piece.Name}_1")));

    static Sculpture Box(this Sculpture m) => m
        .Box(Teal, 1, .7, .8, soft: .05)
        .Box(Teal, 1.1, .2, .9, soft: .05).At(0, .68)                                    // lid
        .Box(Gold, .18, .9, .93)                                                         // bands
        .Box(Gold, 1.13, .9, .18)
        .Ring(Gold, .17, .06).Turn(x: 90).At(.19, 1.05).Mirror()                         // bow
        .Plate(Red, .05, [-.17, .58, -.17, .32, 0, .16, .17, .32, .17, .58]).At(0, 0, .48)   // seal
        .Star(Gold, .1).At(0, .41, .52)
        .Look(-24, 18);

    [Recipes]
    static IEnumerable<ArtItem> Photos() =>
    [
        PictureArt.Photo("UI/Firm/box", 320, m => m.Box(), sparkle: true),
        PictureArt.Photo("UI/Firm/empty_table", 256, m => m.RoundTable().Look(-24, 26)),      // where nobody has come
    ];
}
