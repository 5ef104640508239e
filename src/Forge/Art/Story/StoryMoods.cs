using System.Numerics;

namespace Morvex.Forge.Art;

/// The people of the talks when they are glad, cross, hurt or sad: the face of the mood, caught in the movement that goes with it.
static class StoryMoods
{
    const string Speakers = "Tables/TalkConfig/speakers.json";

    /// The movement, and how far into it the picture is taken.
    static readonly (Mood Mood, string Movement, float At)[] Poses =
        [(Mood.Glad, "hi01", .5f), (Mood.Cross, "cross", .5f), (Mood.Hurt, "hurt", 0), (Mood.Sad, "lose", .25f)];

    /// Only those that a speaker's row asks for.
    [Recipes]
    static IEnumerable<ArtItem> Portraits(string content)
    {
        string asked = File.ReadAllText(Path.Combine(content, Speakers));
        return
            from person in People.Heroes.Concat(People.Townsfolk)
            from pose in Poses
            let path = $"CharacterHalf/{person.Name}_h_{pose.Mood.ToString().ToLowerInvariant()}"
            where asked.Contains($"{path}.png")
            select PictureArt.Photo(path, 256, m => Strike(m, person with { Mood = pose.Mood }, pose.Movement, pose.At),
                frame: PictureArt.Frame(person, .68f, .38f));
    }

    static void Strike(Sculpture m, Person person, string name, float at)
    {
        person.Build(m);
        var (movement, skeleton) = (Movements.CloseUp.Single(one => one.Name == name), person.Skeleton);
        var placed = new Matrix4x4[skeleton.Length];
        foreach (var (i, joint) in skeleton.Index())
        {
            var turn = movement.Turn(i, at);
            placed[i] = Matrix4x4.CreateTranslation(-joint.At) * Sculpture.Rotation(turn.X, turn.Y, turn.Z) * Matrix4x4.CreateTranslation(joint.At)
                * (i == 0 ? Matrix4x4.Identity : placed[joint.Parent]);
        }
        for (int i = 0; i < m.Corners.Count; i++)
            m.Corners[i] = m.Corners[i] with { At = Vector3.Transform(m.Corners[i].At, placed[m.Corners[i].Joint]) };
    }
}
