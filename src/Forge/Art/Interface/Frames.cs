/*
 * Registers the sprites that surround or back other content with a KitDrawings. AddAll reads the
 * shared colours and calls one helper for each family; the helpers store lambdas that paint later,
 * when the kit is packed or a sprite is asked for alone. Within a lambda the order of calls is the
 * order of layers, so shadows and dark edges come before the faces that cover them. Each sprite
 * gets a canvas of its own, but Rays restores the canvas because its callers go on drawing.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Sprites that hold content: windows, cards, wells, ribbons, bubbles, item slots.</summary>
sealed class Frames(KitDrawings kit, Dictionary<string, SKColor> color)
{
    public void AddAll()
    {
        var (plum, night, gold, cream, white) = (color["plum"], color["night"], color["gold"], color["cream"], color["white"]);
        Window();
        Ribbon();
        kit.Add("toast", 96, 56, brush =>
        {
            // The bleed must grow with the shadow, which drops by 6 and is blurred by as much
            // again; what passes the bleed is cut off at the picture's edge.
            brush.Raised(0, 0, 96, 56, 28, gold, color["amber"], 2, 6);
            brush.Sunken(5, 5, 86, 46, 23, plum, night, 0);
        }, slice: [40, 26, 40, 26], bleed: 20);
        kit.Add("pill", 44, 38, brush =>
        {
            brush.Raised(0, 0, 44, 38, 19, color["honey"].Lit(), color["honey"], 1.5f);
            // Three units inside a radius of 19 gives 16, which keeps the metal rim even. The pill
            // below repeats these measures in another colour.
            brush.Sunken(3, 3, 38, 32, 16, night.Shaded(0.3f), night, 0);
        }, slice: [19, 18, 19, 18], bleed: 10);
        kit.Add("pill.leaf", 44, 38, brush =>
        {
            brush.Raised(0, 0, 44, 38, 19, color["honey"].Lit(), color["honey"], 1.5f);
            brush.Sunken(3, 3, 38, 32, 16, color["leaf"].Shaded(0.25f), color["leaf"], 0);
        }, slice: [19, 18, 19, 18], bleed: 10);
        // A hollow casts nothing outwards, so it has no bleed.
        kit.Add("well", 48, 48, brush => brush.Sunken(0, 0, 48, 48, 13, night.Shaded(), night.Shaded(0.2f), 1), slice: [18, 18, 18, 18]);
        Card("card", plum.Mix(color["rose"], 0.1f).Lit(0.1f), plum);
        Card("card.hover", plum.Mix(color["rose"], 0.16f).Lit(0.2f), plum.Lit(0.08f));
        Card("card.paper", cream, color["paper"]);
        // white, to be tinted with any colour, for example that of a quality
        kit.Add("chip", 32, 24, brush => brush.Fill(Box(0, 0, 32, 24, 9), white, white.Shaded(0.12f)), slice: [11, 11, 11, 11]);
        Bubble(cream);
        Slots();
        Decoration(white, gold);
    }

    /// <summary>A wooden frame with brass corners around a dusk-coloured board.</summary>
    void Window() => kit.Add("panel", 128, 128, brush =>
    {
        brush.Raised(0, 0, 128, 128, 24, color["honey"].Lit(0.2f), color["honey"].Shaded(0.2f), shadow: 9);
        // Leaves 12 units of wood visible around the board.
        brush.Sunken(12, 12, 104, 104, 14, color["plum"], color["night"]);
        brush.Line(Box(20, 20, 88, 88, 8), color["gold"].Fade(0.3f), 1.5f);
        // A band from 1 unit outside the frame to 15.5 inside, so the brass wraps over the wood
        // and onto the board. Only its corners are used.
        using var ring = Box(-1, -1, 130, 130, 25).Op(Box(15.5f, 15.5f, 97, 97, 11), SKPathOp.Difference);
        foreach (var (x, y) in new[] { (0, 0), (128, 0), (0, 128), (128, 128) })
        {
            // Cuts the band to within 37 units of the corner. With half of the outline that is
            // 38.25, inside the slice of 46, so the brass never stretches.
            brush.Solid(ring!.Op(Disc(x, y, 37), SKPathOp.Intersect)!, color["gold"], 2.5f, 2);
            // Mirrors the rivet into each corner: 0 gives 11.5 and 128 gives 116.5, both 11.5 from
            // the side.
            brush.Solid(Disc(Math.Abs(x - 11.5f), Math.Abs(y - 11.5f), 3.6f), color["amber"], 1.5f, 1);
        }
    }, slice: [46, 46, 46, 46], bleed: 28);

    /// <summary>A band with two folded tails for the window's title.</summary>
    void Ribbon() => kit.Add("ribbon", 160, 52, brush =>
    {
        // The tails go first so that the band can cover their inner ends.
        foreach (var tail in new[] { "M2 12H44V52H2L12 32Z", "M158 12H116V52H158L148 32Z" }) brush.Solid(Svg(tail), color["red"].Shaded(0.16f), 2.5f, 2);
        // The dark triangles join the band's lower edge to the tails and read as the folded cloth
        // between them.
        brush.Fill(Svg("M28 43.5H44V52ZM132 43.5H116V52Z"), color["ink"]);
        // Solid casts no shadow, so it is drawn here, after the tails it falls on and before the
        // band that hides its middle. Tails and folds end by x = 44, within the slice of 50.
        brush.Shadow(Box(27, 1, 106, 43, 5), 3);
        brush.Solid(Box(27, 1, 106, 43, 5), color["red"], 2.5f);
        brush.Line(Svg("M33 6.5H127M33 38H127"), color["gold"].Fade(0.85f), 1.8f);
    }, slice: [50, 0, 50, 0], bleed: 10);

    void Card(string name, SKColor top, SKColor bottom) =>
        kit.Add(name, 56, 56, brush => brush.Raised(0, 0, 56, 56, 14, top, bottom, 2), slice: [20, 20, 20, 20], bleed: 10);

    void Bubble(SKColor cream)
    {
        kit.Add("bubble", 64, 64, brush => brush.Raised(0, 0, 64, 64, 24, cream.Lit(), cream, 3, 4), slice: [28, 28, 28, 28], bleed: 14);
        // tails lie over the bubble's edge and begin 5 units inside of it
        foreach (var (name, turn) in new[] { ("bubble.tail", 0), ("bubble.tail.left", 90) }) kit.Add(name, 30, 30, brush =>
        {
            // Turns clockwise around the middle of the 30 x 30 sprite, so 90 makes the downward
            // tail point left.
            brush.Canvas.RotateDegrees(turn, 15, 15);
            brush.Fill(Svg("M0.5 2H29.5Q27 16 13 29Q9 30 9 26Q9 14 0.5 2Z"), color["ink"]);
            // The filling starts 2 units above the dark shape, so it has no line across its top
            // and opens into the bubble, hiding the edge beneath.
            brush.Fill(Svg("M4 0H26Q23 13 12.5 24Q12.5 12 4 0Z"), cream);
        });
        // a tail that can be turned and stretched: its outline lies under the bubble, its filling over it
        foreach (var (name, fill) in new[] { ("bubble.point.edge", color["ink"]), ("bubble.point", cream) })
            kit.Add(name, 30, 40, brush => brush.Fill(Svg("M0 0H30L16.5 38.5Q15 41 13.5 38.5Z"), fill), bleed: 2);
        // the plate under an item in a bubble: in the colour of its quality, and dark enough for the palest items
        foreach (string quality in (string[])["common", "good", "great", "epic", "legendary", "mythical"]) kit.Add("bubble.plate." + quality, 58, 58, brush =>
        {
            // The brighter the green part, the stronger the shade: 200 gives 0.4 and 100 gives
            // 0.2. The common plate takes a mixed tone in place of its quality's colour.
            var tone = quality == "common" ? color["plum"].Mix(color["slate"], 0.35f) : color[quality].Shaded(color[quality].Green / 500f);
            var plate = Box(1, 1, 56, 56, 16);
            brush.Fill(plate, tone.Shaded(0.25f), tone.Lit(0.2f));
            brush.Line(plate, tone.Shaded(0.7f), 1.5f);
        }, bleed: 2);
    }

    void Slots()
    {
        // The position in this list is the rank that Slot compares with 3 and 4, so inserting or
        // moving a quality changes the frames of others.
        string[] qualities = ["common", "good", "great", "epic", "legendary", "mythical"];
        // The rank is passed as an argument, so each stored lambda keeps its own value; capturing
        // the loop variable would give all of them the last one.
        for (int rank = 0; rank < qualities.Length; rank++) Slot("slot." + qualities[rank], color[qualities[rank]], rank);
        // Rank 4 gives it the gold frame and three jewels of a legendary slot.
        Slot("slot.bound", color["legendary"].Mix(color["slate"], 0.55f), 4); // legendary, but not for sale
        kit.Add("slot.empty", 88, 88, brush => brush.Sunken(0, 0, 88, 88, 18, color["night"].Shaded(), color["night"]), bleed: 10);
        kit.Add("slot.chosen", 88, 88, brush =>
        {
            // The dark line covers -6.5 to 2.5 and the gold one -4.5 to 0.5, which leaves 2 units
            // of ink on both sides. The middle stays clear, so the ring can lie over a slot.
            brush.Line(Box(-2, -2, 92, 92, 20), color["ink"], 9);
            brush.Line(Box(-2, -2, 92, 92, 20), color["gold"].Lit(), 5);
        }, bleed: 10);
        // the same ring, to go around anything else
        kit.Add("frame", 56, 56, brush =>
        {
            brush.Line(Box(2, 2, 52, 52, 16), color["ink"], 8);
            brush.Line(Box(2, 2, 52, 52, 16), color["gold"].Lit(), 4);
        }, slice: [20, 20, 20, 20], bleed: 6);
    }

    /// <summary>The higher the quality, the richer the frame: rays and a jewel from epic on, gold from legendary on.</summary>
    void Slot(string name, SKColor quality, int rank) => kit.Add(name, 88, 88, brush =>
    {
        // Below rank 4 the metal is a pale form of the quality's own colour.
        var metal = rank >= 4 ? color["gold"] : quality.Lit(0.6f);
        brush.Raised(0, 0, 88, 88, 18, metal, metal.Mix(quality, 0.45f));
        var inside = Box(7, 7, 74, 74, 11.5f);
        // The lower shade follows the green part, as for the bubble plates but milder: 210 gives
        // 0.3.
        brush.Fill(inside, quality.Lit(0.46f), quality.Shaded(quality.Green / 700f));
        if (rank >= 3) Rays(brush, inside, color["white"].Fade(0.12f));
        brush.Line(inside, quality.Shaded(0.6f), 2);
        // One jewel in the middle for rank 3, three for higher ranks, none below.
        float[] jewels = rank switch { 3 => [44], > 3 => [32, 44, 56], _ => [] };
        // A diamond from y = -2 to 10 that straddles the upper edge; the bleed holds the part
        // above 0.
        foreach (var x in jewels) brush.Solid(Svg($"M{x} -2L{x + 6} 4L{x} 10L{x - 6} 4Z"), quality.Lit(0.3f), 1.8f, 1);
    }, bleed: 10);

    static void Rays(Brush brush, SKPath clip, SKColor light)
    {
        brush.Canvas.Save();
        // Clip before moving the origin, because the path is given in the sprite's coordinates.
        brush.Canvas.ClipPath(clip, SKClipOperation.Intersect, true);
        brush.Canvas.Translate(clip.Bounds.MidX, clip.Bounds.MidY);
        // Eight wedges, 45 degrees apart, make a full turn. Their length of 120 passes the clip in
        // both uses, which then trims them.
        for (int i = 0; i < 8; i++, brush.Canvas.RotateDegrees(45)) brush.Fill(Svg("M0 0L-14 -120H14Z"), light);
        brush.Canvas.Restore();
    }

    void Decoration(SKColor white, SKColor gold)
    {
        kit.Add("rays", 200, 200, brush =>
        {
            Rays(brush, Disc(100, 100, 100), white);
            // DstIn keeps what is already drawn in proportion to the alpha of the new paint, so
            // the rays must come first. They fade from full in the centre to nothing at 100.
            using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
            fade.Shader = SKShader.CreateRadialGradient(new(100, 100), 100, [white, white.Fade(0)], SKShaderTileMode.Clamp);
            brush.Canvas.DrawPaint(fade);
        });
        // a soft light behind a slot, which covers the middle three fifths of it
        kit.Add("glow", 100, 100, brush =>
        {
            // The box begins at 18, and a blur of 6 fades out over about three times that, so the
            // light ends near the sprite's edge.
            using var light = new SKPaint { Color = white, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
            brush.Canvas.DrawPath(Box(18, 18, 64, 64, 14), light);
        });
        // a round light, to go behind or below anything
        kit.Add("halo", 100, 100, brush =>
        {
            // The three colours are spread evenly, so the light has fallen to 0.55 at 25 units and
            // is gone at 50.
            using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(50, 50), 50, [white, white.Fade(0.55f), white.Fade(0)], SKShaderTileMode.Clamp) };
            brush.Canvas.DrawCircle(50, 50, 50, light);
        });
        kit.Add("divider", 320, 14, brush =>
        {
            brush.Fill(Svg("M0 7L160 5.5L320 7L160 8.5Z"), gold.Fade(0.75f));
            brush.Solid(Svg("M160 0L167 7L160 14L153 7Z"), gold, 1.5f, 1);
        });
        // a faint pattern that is tiled over large boards
        kit.Add("pattern", 72, 72, brush =>
        {
            // Sparkles 36 apart, half of the tile, continue at the same distance in the next one.
            // They reach 9 units, so none crosses a border.
            foreach (var place in new[] { 18, 54 })
            {
                using var sparkle = Svg("M0 -9Q2 -2 9 0Q2 2 0 9Q-2 2 -9 0Q-2 -2 0 -9Z");
                // Offset changes the path itself, so each pass starts from a new one around the
                // origin.
                sparkle.Offset(place, place);
                brush.Fill(sparkle, white.Fade(0.045f));
            }
        });
    }
}
