/*
 * Registers the sprites of the interactive parts with a KitDrawings. AddAll is the entry point; it
 * runs through the states and kinds and hands each helper a name and its colours. Nothing is
 * painted at that time: the lambdas run when the kit is packed or a sprite is asked for alone, and
 * some look up their colours only then. Sizes are in canvas units, the slices name the borders
 * that must not stretch, and the bleed makes room for shadows and outlines outside of the stated
 * size.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Sprites of what the player presses, drags or reads a value from: buttons, tabs, bars, switches, badges.</summary>
sealed class Controls(KitDrawings kit, Dictionary<string, SKColor> color)
{
    /// <summary>
    /// The member names, in lower case, become the endings of sprite names, so renaming one renames
    /// sprites.
    /// </summary>
    enum State { Normal, Hover, Down, Off }

    public void AddAll()
    {
        foreach (var state in Enum.GetValues<State>())
        {
            Button("leaf", color["leaf"], state);
            Button("honey", color["amber"].Mix(color["gold"], 0.35f), state);
            Button("teal", color["teal"], state);
            Button("red", color["red"], state);
            Button("plum", color["slate"].Mix(color["violet"], 0.45f), state);
            // The round buttons have no Off look; a request for "close.off" would find no sprite.
            if (state != State.Off) RoundButtons(state);
        }
        // The three looks of a tab share one shape and differ only in colour.
        Tab("tab", color["honey"].Shaded(0.3f));
        Tab("tab.hover", color["honey"].Shaded(0.12f));
        Tab("tab.chosen", color["gold"]);
        Bars();
        Switches();
        Badges();
    }

    /// <summary>
    /// For example, "button.leaf" and State.Hover give "button.leaf.hover".
    /// </summary>
    static string Name(string kind, State state) => $"{kind}.{state.ToString().ToLowerInvariant()}";

    /// <summary>
    /// Off returns the paint unchanged, because Button chooses its own grey tone for that state
    /// before it gets here.
    /// </summary>
    static SKColor Tone(SKColor paint, State state) => state == State.Hover ? paint.Lit(0.18f) : state == State.Down ? paint.Shaded(0.14f) : paint;

    /// <summary>A soft toy button: dark lip below, lit face above. When pressed, the face sinks into the lip.</summary>
    void Button(string kind, SKColor paint, State state) => kit.Add(Name("button." + kind, state), 60, 56, brush =>
    {
        // The paint is ignored when Off, so all kinds of button look the same then.
        var tone = state == State.Off ? color["plum"].Mix(color["steel"], 0.18f) : Tone(paint, state);
        // Moves the top down by 4 and takes 4 off the height, so the lower edge stays at 56.
        float sink = state == State.Down ? 4 : 0;
        // The line is centred on the edge and drawn first, so the plate covers its inner half and
        // a glow of 3 units remains around the button.
        if (state == State.Hover) brush.Line(Box(0, 0, 60, 56, 17), color["gold"].Lit(0.5f), 6);
        brush.Raised(0, sink, 60, 56 - sink, 17, tone.Shaded(), tone.Shaded(0.42f));
        // The face ends at 47.5 and the plate's dark edge starts at 53.5, which leaves a lip of 6.
        // Pressed, the face ends at 51.5 and the lip shrinks to 2.
        var face = Box(2.5f, 2.5f + sink, 55, 45, 14.5f);
        brush.Fill(face, tone.Lit(0.22f), tone);
        brush.Rim(face, color["white"].Fade(state == State.Off ? 0.2f : 0.65f), tone.Fade(0), 2);
        brush.Rim(face, tone.Fade(0), tone.Shaded(0.25f), 2);
        if (state != State.Off) brush.Line(Svg($"M10.5 {15 + sink}Q11 {10 + sink} 17 {9.5f + sink}"), color["white"].Fade(0.75f), 2.8f);
    }, slice: [22, 22, 22, 24], bleed: 10);

    /// <summary>The medallions of the main screen, the plus beside a counter and the close button of windows.</summary>
    void RoundButtons(State state)
    {
        kit.Add(Name("medallion", state), 80, 80, brush =>
        {
            brush.Raised(0, 0, 80, 80, 40, Tone(color["gold"], state).Lit(0.2f), Tone(color["amber"], state), shadow: 4);
            // Set 8 units inside the gold, with the radius reduced from 40 to 32 to keep the rim
            // evenly wide.
            brush.Sunken(8, 8, 64, 64, 32, Tone(color["plum"], state).Lit(0.18f), Tone(color["plum"], state), 2);
        }, bleed: 12);
        kit.Add(Name("close", state), 44, 44, brush =>
        {
            brush.Raised(0, 0, 44, 44, 22, Tone(color["red"], state).Lit(0.25f), Tone(color["red"], state));
            Sign(brush, "M15.5 15.5L28.5 28.5M28.5 15.5L15.5 28.5", 5.5f);
        }, bleed: 10);
        kit.Add(Name("plus", state), 28, 28, brush =>
        {
            // With a shadow of 0 nothing falls outside of the plate, so this sprite needs no
            // bleed.
            brush.Raised(0, 0, 28, 28, 9, Tone(color["leaf"], state).Lit(0.2f), Tone(color["leaf"], state), 2, 0);
            Sign(brush, "M14 8.5V19.5M8.5 14H19.5", 4.5f);
        });
    }

    void Sign(Brush brush, string line, float width)
    {
        // The dark line goes first and is 3.5 wider, so 1.75 of it shows on each side of the white
        // one.
        brush.Line(Svg(line), color["ink"], width + 3.5f);
        brush.Line(Svg(line), color["white"], width);
    }

    /// <summary>A tab. Its plate reaches below the sprite, so that the tab seems to stand on the page it opens.</summary>
    void Tab(string name, SKColor paint) => kit.Add(name, 64, 46,
        brush => brush.Raised(0, 0, 64, 60, 16, paint.Lit(0.1f), paint.Shaded(0.25f), shadow: 0), slice: [22, 20, 22, 10]);

    void Bars()
    {
        var (night, honey) = (color["night"], color["honey"]);
        // The trough and its fillings share size and slice, so a filling laid over the trough
        // lines up with it at any length.
        kit.Add("bar", 40, 20, brush => brush.Sunken(0, 0, 40, 20, 10, night.Shaded(0.5f), night, 2), slice: [12, 9, 12, 9]);
        foreach (var kind in new[] { "gold", "leaf", "sky", "red" }) kit.Add("bar." + kind, 40, 20, brush =>
        {
            // Begins 2.5 units in, just inside the trough's edge of 2.
            brush.Fill(Box(2.5f, 2.5f, 35, 15, 7.5f), color[kind].Lit(0.3f), color[kind].Shaded(0.1f));
            // A level line, so stretching the bar only makes it longer.
            brush.Line(Svg("M9 6.5H31"), color["white"].Fade(0.6f), 2.2f);
        }, slice: [12, 9, 12, 9]);
        // An edge of 0 lets the floor cover the whole dark base, so no outline remains.
        kit.Add("scroll", 12, 32, brush => brush.Sunken(0, 0, 12, 32, 6, night.Shaded(0.5f), night.Shaded(), 0), slice: [5, 12, 5, 12]);
        kit.Add("scroll.thumb", 12, 32, brush => brush.Raised(0, 0, 12, 32, 6, honey.Lit(), honey, 1.5f, 0), slice: [5, 12, 5, 12]);
    }

    void Switches()
    {
        var (night, honey, leaf) = (color["night"], color["honey"], color["leaf"]);
        foreach (var (on, state) in new[] { (false, ".off"), (true, ".on") })
        {
            // The radius also tells the two apart below: 9 is the rounded square of a check, 16 is
            // half of 32 and makes the circle of a radio.
            foreach (var (name, radius) in new[] { ("check", 9), ("radio", 16) }) kit.Add(name + state, 32, 32, brush =>
            {
                brush.Raised(0, 0, 32, 32, radius, honey.Lit(0.25f), honey, 2, 0);
                brush.Sunken(5, 5, 22, 22, radius - 4, night.Shaded(), night, 0);
                // Solid fills a shape, so the tick's open line is first turned into an outline
                // with Thick.
                if (on) brush.Solid(radius == 9 ? Thick(Svg("M9 16L15 22L27 6"), 5.5f) : Disc(16, 16, 7), radius == 9 ? leaf : color["gold"], 2, 1.2f);
            }, bleed: 2);
            kit.Add("toggle" + state, 60, 32, brush =>
            {
                var track = on ? leaf : color["slate"];
                brush.Sunken(0, 0, 60, 32, 16, track.Shaded(0.25f), track, 2);
                // The knob's centre is 16 from whichever end it rests at: 16 when off, 60 - 16 =
                // 44 when on.
                brush.Solid(Disc(on ? 44 : 16, 16, 12.5f), color["cream"]);
            });
        }
    }

    void Badges()
    {
        foreach (var kind in new[] { "red", "leaf", "sky", "plum" }) kit.Add("badge." + kind, 26, 26, brush =>
        {
            // Cream above and below makes a plain ring. The disc of 9.8 leaves 13 - 1.5 - 9.8 =
            // 1.7 units of it visible. Borders of 12 leave a strip of 2 that can stretch the badge
            // into a pill.
            brush.Raised(0, 0, 26, 26, 13, color["cream"], color["cream"], 1.5f, 1.5f);
            brush.Fill(Disc(13, 13, 9.8f), color[kind].Lit(0.15f), color[kind]);
        }, slice: [12, 12, 12, 12], bleed: 6);
        kit.Add("level", 44, 44, brush =>
        {
            // The outline is 2.5 wide and centred on a tip at y = 1, so it reaches to -.25; the
            // bleed of 2 keeps it whole.
            brush.Solid(Svg("M22 1L40 11V33L22 43L4 33V11Z"), color["gold"], 2.5f, 2);
            brush.Solid(Svg("M22 7L35 14.5V29.5L22 37L9 29.5V14.5Z"), color["sky"].Shaded(0.2f), 1.5f, 1.5f);
        }, bleed: 2);
    }
}
