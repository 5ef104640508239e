/*
 * Describes emotions as combinations of skin colour, eyes, mouth and an extra mark, and draws them
 * as cartoon faces. Two tables list the combinations for customer reactions and for chat. Draw
 * paints from back to front: head, blush, both eyes, mouth, then the mark. Its local functions
 * share the brush, the ink and white colours and the colour table, and each picks its shapes by
 * switching on one part of the record.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>
/// Dots, Angry and Sad share one pupil shape and differ only in the brow. Wink has no shape of its
/// own: Draw turns it into a different look for each side.
/// </summary>
enum Eyes { Dots, Happy, Closed, Hearts, Stars, Shades, Wide, Cross, Angry, Sad, Wink }
enum Mouth { Smile, Grin, Laugh, Flat, Frown, Open, Kiss, Tongue, Wave, Dots }
/// <summary>
/// None and Blush have no case in Signal. Blush is painted earlier, beneath the eyes and mouth,
/// while the other marks go on top of everything.
/// </summary>
enum Mark { None, Tear, Sweat, Anger, Blush, Sleep, Note, Sparkle, Steam }

/// <summary>What people feel, as a round face on a grid of 64 x 64.</summary>
sealed record Feeling(string Skin, Eyes Eyes, Mouth Mouth, Mark Mark = Mark.None)
{
    /// <summary>Customers' reactions, in the order of the numbers that the game gives them.</summary>
    public static readonly Feeling[] Reactions =
    [
        new("red", Eyes.Angry, Mouth.Frown, Mark.Anger), new("gold", Eyes.Sad, Mouth.Flat, Mark.Sweat), new("gold", Eyes.Happy, Mouth.Grin),
        new("gold", Eyes.Dots, Mouth.Dots),
        new("gold", Eyes.Hearts, Mouth.Smile), new("gold", Eyes.Closed, Mouth.Laugh, Mark.Blush), new("amber", Eyes.Angry, Mouth.Flat),
        new("red", Eyes.Angry, Mouth.Open, Mark.Steam),
        new("red", Eyes.Cross, Mouth.Wave, Mark.Anger), new("amber", Eyes.Sad, Mouth.Wave, Mark.Sweat), new("gold", Eyes.Stars, Mouth.Grin, Mark.Sparkle),
        new("gold", Eyes.Wink, Mouth.Smile, Mark.Note),
        new("red", Eyes.Angry, Mouth.Wave, Mark.Steam), new("sky", Eyes.Sad, Mouth.Frown, Mark.Tear), new("gold", Eyes.Wide, Mouth.Open),
    ];

    /// <summary>Faces for the chat.</summary>
    public static readonly Feeling[] Emoji =
    [
        new("gold", Eyes.Dots, Mouth.Smile, Mark.Blush), new("gold", Eyes.Happy, Mouth.Grin), new("gold", Eyes.Closed, Mouth.Laugh, Mark.Tear),
        new("gold", Eyes.Hearts, Mouth.Grin), new("gold", Eyes.Wink, Mouth.Tongue), new("gold", Eyes.Shades, Mouth.Smile),
        new("gold", Eyes.Happy, Mouth.Kiss, Mark.Blush), new("gold", Eyes.Stars, Mouth.Laugh, Mark.Sparkle), new("gold", Eyes.Wide, Mouth.Open),
        new("gold", Eyes.Dots, Mouth.Flat), new("gold", Eyes.Closed, Mouth.Open, Mark.Sleep), new("gold", Eyes.Dots, Mouth.Wave, Mark.Sweat),
        new("sky", Eyes.Sad, Mouth.Frown, Mark.Tear), new("sky", Eyes.Closed, Mouth.Open, Mark.Tear), new("amber", Eyes.Angry, Mouth.Frown),
        new("red", Eyes.Angry, Mouth.Open, Mark.Steam), new("leaf", Eyes.Cross, Mouth.Wave, Mark.Sweat), new("violet", Eyes.Angry, Mouth.Grin, Mark.Sparkle),
        new("rose", Eyes.Hearts, Mouth.Kiss), new("gold", Eyes.Happy, Mouth.Smile, Mark.Note), new("gold", Eyes.Sad, Mouth.Smile, Mark.Blush),
        new("gold", Eyes.Cross, Mouth.Tongue), new("teal", Eyes.Shades, Mouth.Grin, Mark.Note), new("gold", Eyes.Wide, Mouth.Flat, Mark.Sweat),
    ];

    /// <summary>
    /// The table must hold "ink", "white" and the skin's name, or the lookup throws. Names such as
    /// "rose", "sky" or "cream" are looked up only when a chosen part needs them.
    /// </summary>
    public void Draw(Brush b, Dictionary<string, SKColor> color)
    {
        var (ink, white) = (color["ink"], color["white"]);
        b.Solid(Disc(32, 33, 26), color[Skin], 3, 3.5f);
        // The cheeks lie 18 to either side of the centre line at x 32. They come before the
        // features so that a wide mouth stays crisp over them.
        if (Mark == Mark.Blush) foreach (int x in new[] { 14, 50 }) b.Fill(Disc(x, 39, 5), color["rose"].Fade(0.75f));
        foreach (int side in new[] { -1, 1 }) Eye(side);
        Speak();
        Signal();

        void Eye(int side)
        {
            // Side is -1 for the left of the picture and 1 for the right, giving eye centres at x
            // 22 and 42. The shapes below are written relative to x.
            float x = 32 + side * 10;
            // For a wink the left eye stays open as Dots and the right one becomes Happy; other
            // values apply to both sides. The switch and the brows must therefore test look, not
            // Eyes.
            var look = Eyes == Eyes.Wink ? side < 0 ? Eyes.Dots : Eyes.Happy : Eyes;
            switch (look)
            {
                case Eyes.Happy: b.Line(Svg($"M{x - 5} 29Q{x} 21 {x + 5} 29"), ink, 4); break;
                case Eyes.Closed: b.Line(Svg($"M{x - 5} {27 + side * side}Q{x} 32 {x + 5} 27"), ink, 4); break;
                case Eyes.Hearts: b.Solid(Svg($"M{x} 35Q{x - 10} 28 {x - 7} 21Q{x - 3} 18 {x} 23Q{x + 3} 18 {x + 7} 21Q{x + 10} 28 {x} 35Z"), color["red"], 1.5f, 1); break;
                case Eyes.Stars: b.Solid(Svg($"M{x} 17L{x + 2.6f} 23.5L{x + 9} 26L{x + 2.6f} 28.5L{x} 35L{x - 2.6f} 28.5L{x - 9} 26L{x - 2.6f} 23.5Z"), color["cream"], 1.5f, 1); break;
                // Each lens reaches 10 to both sides of its eye, so the two cover 12 to 32 and 32
                // to 52 and meet in the middle as one pair of glasses.
                case Eyes.Shades: b.Fill(Svg($"M{x - 10} 21H{x + 10}Q{x + 10} 33 {x} 33Q{x - 10} 33 {x - 10} 21Z"), ink); b.Line(Svg($"M{x - 5} 25L{x} 24"), white.Fade(0.7f), 2.5f); break;
                // White, outline and pupil have to come in this order, since the white disc would
                // cover the pupil.
                case Eyes.Wide: b.Fill(Disc(x, 26, 7), white); b.Line(Disc(x, 26, 7), ink, 1.8f); b.Fill(Disc(x, 26, 3), ink); break;
                case Eyes.Cross: b.Line(Svg($"M{x - 4} 22L{x + 4} 30M{x + 4} 22L{x - 4} 30"), ink, 4); break;
                default:
                    b.Fill(Svg($"M{x - 4} 28Q{x - 4} 21 {x} 21Q{x + 4} 21 {x + 4} 28Q{x + 4} 34 {x} 34Q{x - 4} 34 {x - 4} 28Z"), ink);
                    b.Fill(Disc(x - 1, 25, 1.6f), white);
                    // Multiplying by side mirrors the brow. For the right eye it runs from (37,
                    // 21) to (48, 15), low near the nose, which reads as a scowl.
                    if (look == Eyes.Angry) b.Line(Svg($"M{x - side * 5} 21L{x + side * 6} 15"), ink, 4);
                    // The opposite slope: the inner end is high at 15 and the outer end low at 19,
                    // which gives a worried look.
                    if (look == Eyes.Sad) b.Line(Svg($"M{x - side * 5} 15L{x + side * 6} 19"), ink, 3.5f);
                    break;
            }
        }

        void Speak()
        {
            switch (Mouth)
            {
                case Mouth.Smile: b.Line(Svg("M23 41Q32 50 41 41"), ink, 4); break;
                case Mouth.Flat: b.Line(Svg("M24 45H40"), ink, 4); break;
                case Mouth.Frown: b.Line(Svg("M23 48Q32 38 41 48"), ink, 4); break;
                case Mouth.Wave: b.Line(Svg("M21 45Q24.5 40 28 45Q32 50 36 45Q39.5 40 43 45"), ink, 3.5f); break;
                case Mouth.Kiss: b.Line(Svg("M30 39Q37 41 31 44Q38 46 31 50"), ink, 3.5f); break;
                case Mouth.Dots: foreach (int x in new[] { 23, 32, 41 }) b.Fill(Disc(x, 45, 3), ink); break;
                case Mouth.Open: b.Fill(Svg("M32 38Q40 38 40 46Q40 54 32 54Q24 54 24 46Q24 38 32 38Z"), ink); b.Fill(Disc(32, 50, 4.5f), color["rose"]); break;
                // The tongue follows the line because its top edge, at 44, lies over the middle of
                // the smile, at about 43.5.
                case Mouth.Tongue: b.Line(Svg("M22 41Q32 46 42 41"), ink, 4); b.Solid(Svg("M30 44H41V50Q41 55 35.5 55Q30 55 30 50Z"), color["rose"], 2, 1); break;
                // Grin and Laugh share the dark mouth and the row of teeth, drawn over it in that
                // order. Laugh adds a tongue at the bottom, clear of the teeth, which end at y 44.
                default:
                    b.Fill(Svg("M19 38H45Q45 54 32 54Q19 54 19 38Z"), ink);
                    b.Fill(Svg("M22.500 40H41.500V44H22.500Z"), white);
                    if (Mouth == Mouth.Laugh) b.Fill(Svg("M25 50Q32 44 39 50Q36 53 32 53Q28 53 25 50Z"), color["rose"]);
                    break;
            }
        }

        void Signal()
        {
            // Marks sit near the rim of the head or outside it, so they can be combined with any
            // eyes and mouth.
            switch (Mark)
            {
                case Mark.Tear: foreach (int x in new[] { 13, 51 }) b.Solid(Svg($"M{x} 32Q{x + 7} 43 {x} 46Q{x - 7} 43 {x} 32Z"), color["sky"].Lit(), 1.8f, 1); break;
                case Mark.Sweat: b.Solid(Svg("M52 8Q60 19 52 23Q44 19 52 8Z"), color["sky"].Lit(), 1.8f, 1); break;
                // The same path is stroked twice, 6 wide in ink and then 3 wide in red, which
                // leaves a dark border of 1.5 on each side. Keep both strings identical; Sleep
                // uses the same method.
                case Mark.Anger: b.Line(Svg("M46 4Q47 11 40 12M54 4Q53 11 60 12M46 24Q47 17 40 16M54 24Q53 17 60 16"), ink, 6); b.Line(Svg("M46 4Q47 11 40 12M54 4Q53 11 60 12M46 24Q47 17 40 16M54 24Q53 17 60 16"), color["red"], 3); break;
                case Mark.Sleep: foreach (var z in new[] { "M42 12H51L42 22H51",
                    "M53 3H59L53 10H59" }) { b.Line(Svg(z), ink, 6); b.Line(Svg(z), color["cream"], 3); } break;
                case Mark.Note: b.Solid(Svg("M48 5L60 3V15Q60 19 56 19Q52 19 53 15L56 13V8L52 9V18Q52 22 48 22Q44 22 45 18L48 16Z"), color["violet"], 1.8f, 1); break;
                case Mark.Sparkle: b.Solid(Svg("M54 2L56.500 9.500L63 12L56.500 14.500L54 22L51.500 14.500L45 12L51.500 9.500Z"), color["cream"], 1.8f, 1); break;
                // Two puffs on each side move outwards and up while shrinking. On the right they
                // are at (57, 10) with radius 5 and at (61, 5) with radius 3.5.
                case Mark.Steam: foreach (int side in new[] { -1, 1 }) foreach (int i in new[] { 0, 1 }) b.Solid(Disc(32 + side * (25 + i * 4), 10 - i * 5, 5 - i * 1.5f), color["cream"], 1.8f, 1); break;
            }
        }
    }
}
