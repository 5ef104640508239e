/*
 * Supplies the dungeon's sound effects, each layered from short notes, and its background tune as
 * art items from methods marked Recipes.
 */
namespace Morvex.Forge.Art;

static class DungeonSounds
{
    /// <summary>
    /// In the blow, drum, glide, snare and bell all start at .12, after the opening noise, and must
    /// move together to stay one hit.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Short() =>
    [
        SoundArt.Effect("sound_die.wav", .5f, -18, m => { m.Block(0, .6f, 0); m.Block(.09f, .35f, 0); m.Block(.15f, .2f, 0); m.Marimba(.15f, 79, .4f); }),
        SoundArt.Effect("sound_blow.wav", .5f, -16, m => { m.Noise(0, .12f, .4f, .2f, .7f, 0, .08f); m.Drum(.12f, .35f); m.Glide(.12f, .14f, 620, 260, .5f); m.Snare(.12f, .5f); m.Bell(.12f, 88, .2f, ring: .25f); }),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Tunes(string content) => [SoundArt.Tune(content, "bgm_dungeon.mp3", "dungeon")];
}
