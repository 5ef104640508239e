using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The shop's mailbox, whose flag is a model of its own, and the letters in it.</summary>
static class MailArt
{
    static Sculpture Mailbox(this Sculpture m) => m
        .Box(Oak, .12, .8, .12)                                                   // post
        .Box(Oak, .36, .05, .5).At(0, .78)                                        // shelf
        .Box(Red, .44, .24, .62, soft: .04).At(0, .82)                            // body
        .Rod(Red, .22, .62).Turn(x: 90).At(0, 1.06, -.31)                         // roof
        .Rod(Gold, .235, .05).Turn(x: 90).At(0, 1.06, .27)                        // rim of the door
        .Box(Gold, .47, .24, .05).At(0, .82, .295)
        .Box(Dark, .28, .05, .03).At(0, 1.06, .32)                                // slot
        .Ball(Red, .04).At(0, .93, .34);                                          // knob

    /// <summary>The mailbox's flag, which turns about its lower end.</summary>
    static Sculpture Flag(this Sculpture m) => m
        .Ball(Gold, .045)
        .Box(Iron, .03, .62, .04)
        .Box(Yellow, .035, .22, .3).At(0, .4, -.16);

    static Sculpture Letter(this Sculpture m) => m
        .Box(White, .3, .02, .2, soft: .005)
        .Box(Gold, .18, .026, .012).Turn(y: -35).At(-.072, 0, -.04)               // flap
        .Box(Gold, .18, .026, .012).Turn(y: 35).At(.072, 0, -.04)
        .Rod(Red, .036, .035).At(0, 0, .015);                                        // seal

    [Recipes]
    static IEnumerable<ArtItem> Models() =>
    [
        ModelArt.Still("Assets/Models/Mail/mailbox", m => m.Mailbox()),
        ModelArt.Still("Assets/Models/Mail/flag", m => m.Flag()),
        ModelArt.Still("Assets/Models/Mail/letter", m => m.Letter()),
        PictureArt.Photo("UI/Mail/mailbox", 256, m => m.Mailbox().Group(() => m.Flag()).Turn(x: -90).At(.24, .95, .1).Look(-35, 12)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Letters(string content) =>
    [
        PictureArt.Drawing(content, "UI/Mail/letter_closed", kit => kit.Draw(64, 64, b =>
        {
            b.Solid(Brush.Box(5, 14, 54, 38, 5), kit.Color["cream"], 2.5f);
            b.Line(Svg("M7 17L32 37L57 17"), kit.Ink, 2.2f);                      // flap
            b.Solid(Disc(32, 36, 7.5f), kit.Color["red"], 2, 1.5f);               // seal
        })),
        PictureArt.Drawing(content, "UI/Mail/letter_open", kit => kit.Draw(64, 64, b =>
        {
            var paper = kit.Color["paper"].Shaded(.15f);
            b.Solid(Svg("M6 27L32 5L58 27V50H6Z"), paper.Shaded(.2f), 2.5f);      // flap
            b.Solid(Brush.Box(14, 15, 36, 32, 3), kit.Color["cream"], 2, 1);      // sheet
            b.Line(Svg("M21 23H43M21 30H38"), kit.Color["slate"], 2);
            b.Solid(Svg("M6 27L32 44L58 27V53Q58 58 53 58H11Q6 58 6 53Z"), paper, 2.5f);
        })),
    ];
}
