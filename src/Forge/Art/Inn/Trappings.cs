namespace Morvex.Forge.Art;

/// Makes a character of a person, by something that nobody else has.
static class Trappings
{
    const double HeadHeight = 1.16;

    /// What is on the head is measured from the head's middle, what is on the body from the feet.
    public static Creature Wearing(this Person person, Action<Sculpture>? head = null, Action<Sculpture>? body = null) =>
        new(person.Name, person.Skeleton, Movements.Everyone, m =>
        {
            person.Build(m);
            if (head != null) m.On(Person.Head).Group(() => m.Group(() => head(m)).At(0, HeadHeight), person.Size);
            if (body != null) m.On(Person.Body).Group(() => body(m), person.Size);
        });
}
