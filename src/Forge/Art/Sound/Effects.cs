/*
 * Lists the short sounds as data: an entry pairs a file with its length, its level and a function
 * that fills a mix. Nothing sounds until a caller passes a Mix to Make, which then adds voices
 * from Instruments at times in seconds from the start. Notes must fit within Seconds together with
 * their ringing. Where an entry uses reverb, it is the last call, after all its notes.
 */
namespace Morvex.Forge.Art;

/// <summary>The short sounds, all in G major like the shop's tune, so that they never quarrel with it.</summary>
static class Effects
{
    /// <summary>File name with the extension that the game loads it by, length, loudness, and how it is made.</summary>
    public static readonly (string File, float Seconds, float Level, Action<Mix> Make)[] All =
    [
        ("sound_click.aif", .16f, -18, m => { m.Marimba(0, 86, .5f); m.Block(0, .35f, 0); m.Noise(0, .012f, .2f, .2f, .9f); }),
        ("sound_cancel.wav", .26f, -19, m => { m.Marimba(0, 74, .5f); m.Marimba(.07f, 67, .5f); }),
        ("sound_page.wav", .3f, -22, m => { m.Noise(0, .2f, .5f, .18f, .45f, 0, .06f); m.Noise(.08f, .16f, .5f, .35f, .8f, 0, .03f, 7); m.Marimba(.12f, 79, .07f); }),
        ("sound_set.aif", .32f, -17, m => { m.Glide(0, .11f, 520, 240, .55f, 0, .4f); m.Marimba(0, 67, .4f); m.Block(.004f, .6f, 0); m.Noise(0, .05f, .3f, .2f, .6f); }),
        ("sound_resource.aif", .42f, -18, m => { m.Glide(0, .09f, 380, 900, .5f); m.Glide(.08f, .09f, 480, 1150, .5f); m.Kalimba(.15f, 83, .5f); }),
        ("sound_coin.wav", .6f, -18, m => { m.Bell(0, 90, .4f, ring: .35f); m.Bell(.055f, 95, .4f, ring: .5f); m.Bell(.1f, 93, .16f, ring: .3f); m.Noise(0, .02f, .16f, .5f, .95f); }),
        ("sound_diamond.aif", .9f, -19,
            m => { m.Bell(0, 91, .4f, ring: .55f); m.Bell(.06f, 95, .34f, ring: .6f); m.Bell(.12f, 98, .34f, ring: .8f); m.Bell(.19f, 103, .14f, ring: .7f); m.Reverb(.5f); }),
        ("sound_new.aif", .8f, -18, m => { m.Kalimba(0, 79, .5f); m.Kalimba(.1f, 86, .5f); m.Bell(.2f, 91, .16f, ring: .7f); m.Reverb(.4f); }),
        ("sound_ready.wav", 1.2f, -18, m => { m.Bell(0, 83, .45f); m.Bell(.2f, 79, .45f, ring: 1.2f); m.Reverb(.35f); }),
        ("sound_complete.aif", 1.2f, -17,
            m => { foreach (var (key, i) in new[] { 74, 79, 83, 86 }.Select((k, i) => (k, i))) { m.Kalimba(i * .085f, key, .5f); m.Harp(i * .085f, key - 12, .2f); } m.Bell(.27f, 91, .14f); m.Reverb(.4f); }),
        ("sound_levelup.wav", 1.8f, -16, m =>
        {
            // Six harp notes .07 apart, moving from -.25 on the left to .25 on the right. The last
            // starts at .35, just before the horns come in at .44.
            foreach (var (key, i) in new[] { 67, 71, 74, 79, 83, 86 }.Select((k, i) => (k, i))) m.Harp(i * .07f, key, .36f, i * .1f - .25f);
            foreach (int key in new[] { 67, 74, 79, 83 }) m.Horn(.44f, .55f, key, .11f);
            m.Bell(.44f, 91, .2f); m.Bell(.58f, 95, .12f); m.Reverb(.5f);
        }),
        ("sound_ownerlevelup.wav", 2.8f, -15, m =>
        {
            // Each row is a start, a length and the three keys of a chord. The final chord starts
            // at 1.14 and lasts .95; with the horn's release of .16 it is over by 2.25, well
            // inside the 2.8 seconds.
            var fanfare = new (float At, float Seconds, int[] Chord)[]
                { (0, .13f, [74, 71, 62]), (.16f, .13f, [74, 71, 62]), (.32f, .13f, [74, 71, 62]), (.48f, .4f, [79, 74, 67]), (.9f, .22f, [76, 72, 64]),
                    (1.14f, .95f, [83, 79, 71]) };
            foreach (var (at, seconds, chord) in fanfare) foreach (int key in chord) m.Horn(at, seconds, key, .14f);
            // A run up the G major chord beneath the final horns. The numbers are distances from
            // key 67, so the last note is 110, and it starts at 1.635.
            for (int i = 0; i < 12; i++) m.Harp(1.14f + i * .045f, 67 + new[] { 0, 4, 7, 12, 16, 19, 24, 28, 31, 36, 40, 43 }[i], .16f, i * .08f - .45f);
            // The drum falls on the chords at 0, .48 and 1.14 and grows with them, so these times
            // must change along with the table above.
            m.Drum(0, .3f); m.Drum(.48f, .4f); m.Drum(1.14f, .5f); m.Noise(1.14f, .7f, .1f, .5f, .95f); m.Reverb(.55f);
        }),
        ("sound_fail.wav", .9f, -18, m => { m.Reed(0, .16f, 67, .3f); m.Reed(.2f, .16f, 64, .3f); m.Reed(.4f, .34f, 59, .34f); m.Bass(.4f, 47, .3f); m.Reverb(.25f); }),
        ("sound_puton.wav", .42f, -19, m => { m.Noise(0, .14f, .5f, .1f, .4f, 0, .04f); m.Bell(.12f, 88, .2f, ring: .2f); m.Marimba(.12f, 79, .4f); }),
        ("sound_takeoff.wav", .42f, -19, m => { m.Marimba(0, 79, .36f); m.Marimba(.05f, 74, .36f); m.Noise(.07f, .2f, .5f, .1f, .4f, 0, .05f, 9); }),
        ("sound_build.wav", 1.1f, -17, m =>
        {
            // Three hammer blows, each a bell, a block, a falling thump and a little noise. Only
            // the blow at .48 passes the test for .4 and rings higher, at 86, the key that the
            // kalimba then repeats.
            foreach (float at in new[] { 0, .24f, .48f }) { m.Bell(at, at > .4f ? 86 : 83, .22f, ring: .22f); m.Block(at, .5f, 0); m.Glide(at, .1f, 240, 100, .6f, 0, .4f); m.Noise(at, .03f, .3f, .2f, .7f); }
            m.Kalimba(.66f, 86, .22f); m.Reverb(.25f);
        }),
    ];
}
