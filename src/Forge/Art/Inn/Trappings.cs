namespace Morvex.Forge.Art;

/// Makes a character of a person, by something that nobody else has.
static class Trappings
{
    /// What is on the head is measured from the head's middle, what is on the body from the feet.
    public static Creature Wearing(this Person person, Action<Sculpture>? head = null, Action<Sculpture>? body = null) =>
        new(person.Name, person.Skeleton, Movements.Everyone, (person with { OnHead = (m, _) => head?.Invoke(m), OnBody = body }).Build);
}
