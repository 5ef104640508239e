namespace Morvex.Forge.Art;

/// <summary>Turns a person into a unique character by adding something to their head or body.</summary>
static class Trappings
{
    /// <summary>Adds models to a person. The origin is the middle of the head for `head`, and between the feet for `body`.</summary>
    public static Creature Wearing(this Person person, Action<Sculpture>? head = null, Action<Sculpture>? body = null) =>
        new(person.Name, person.Skeleton, Movements.Everyone, (person with { OnHead = (m, _) => head?.Invoke(m), OnBody = body }).Build);
}
