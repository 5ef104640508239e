namespace Morvex.Forge.Art;

/// <summary>Portraits of speakers who are glad, cross, hurt or sad: each with the face of the mood, caught in the movement that goes with it.</summary>
static class StoryMoods
{
    const string Speakers = "Tables/TalkConfig/speakers.json";

    /// <summary>The movement in which each mood is shown, and how far into it the picture is taken (0 to 1).</summary>
    static readonly (Mood Mood, string Movement, float At)[] Poses =
        [(Mood.Glad, "hi01", .5f), (Mood.Cross, "cross", .5f), (Mood.Hurt, "hurt", 0), (Mood.Sad, "lose", .25f)];

    /// <summary>Renders only the portraits that the speakers' table uses.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Portraits(string content)
    {
        string asked = File.ReadAllText(Path.Combine(content, Speakers));
        return
            from person in People.Heroes.Concat(People.Townsfolk)
            from pose in Poses
            let path = $"CharacterHalf/{person.Name}_h_{pose.Mood.ToString().ToLowerInvariant()}"
            where asked.Contains($"{path}.png")
            let movement = Movements.CloseUp.Single(one => one.Name == pose.Movement)
            select PictureArt.Photo(path, 256, (person with { Mood = pose.Mood, Pose = joint => movement.Turn(joint, pose.At) }).Build,
                frame: PictureArt.Frame(person, .68f, .38f));
    }
}
