namespace Morvex.Forge.Art;

/// <summary>Several pieces, one after the other, with the sounds of the place in between.</summary>
static class Medley
{
    const float Tail = 3, Pause = 15, Fade = 2.5f;

    public static Mix Play(IReadOnlyList<Score> scores, Action<Mix> place)
    {
        var pieces = scores.AsParallel().AsOrdered().Select(score => Arranger.Play(score, Tail)).ToList();
        var room = new Mix(Arranger.Rate, Pause + Fade, loops: false);
        place(room);
        room.Level(-35);
        var all = new Mix(Arranger.Rate, pieces.Sum(piece => piece.Seconds) + pieces.Count * Pause, loops: true);
        float at = 0;
        foreach (var piece in pieces)
        {
            all.Add(piece, at);
            at += piece.Seconds;
            all.Add(room, at - Fade, Fade);
            at += Pause;
        }
        return all;
    }

    /// <summary>Sounds of the shop: the fire, now and then steps in the street, and coins that settle in the till.</summary>
    public static void Shop(Mix m)
    {
        var dice = new Random(5);
        float Somewhere() => dice.NextSingle() * (m.Seconds - 1.5f);
        for (float at = 0; at < m.Seconds - 1; at += .4f) m.Noise(at, 1.2f, .05f, .006f, .05f, -.4f, .5f, (uint)(at * 10) + 1);
        for (int i = 0; i < 70; i++) m.Noise(Somewhere(), .012f + dice.NextSingle() * .02f, .12f + dice.NextSingle() * .3f, .25f, .9f, -.5f, .001f, (uint)i + 20);
        for (int i = 0; i < 5; i++) m.Block(Somewhere(), .12f, -.5f);
        foreach (float walk in new[] { 3f, 10.5f })
            for (int step = 0; step < 6; step++) m.Glide(walk + step * .52f, .09f, 150, 80, .05f + .02f * Math.Min(step, 5 - step), -.2f + step * .18f, .5f);
        foreach (float fall in new[] { 6.2f, 6.3f, 6.46f, 6.52f, 6.75f, 13.1f, 13.22f }) m.Bell(fall, 90 + dice.Next(8), .05f, .5f, .3f);
    }

    /// <summary>Sounds of the town: wind in the trees, birds that answer each other, and the duck.</summary>
    public static void Town(Mix m)
    {
        var dice = new Random(7);
        for (float at = 0; at < m.Seconds - 2; at += .7f) m.Noise(at, 2.4f, .06f + dice.NextSingle() * .05f, .02f, .12f, MathF.Sin(at) * .6f, 1.1f, (uint)(at * 10) + 1);
        foreach (var (song, side) in new[] { (1.6f, -.7f), (3.1f, .6f), (7.4f, -.7f), (8.6f, .6f), (12.8f, -.2f) })
            for (int note = 0; note < 3 + dice.Next(3); note++) m.Glide(song + note * .16f, .1f, 2500 + dice.Next(900), 3300 + dice.Next(900), .07f, side);
        for (int quack = 0; quack < 3; quack++) m.Reed(10.4f + quack * .27f, .1f, 58 - quack, .12f - quack * .03f, .35f);
    }
}
