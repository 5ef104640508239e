namespace Morvex;

/// Who comes with a main task, and what he says.
public static class TaskStory
{
    const int Answers = 16;

    public static TalkSource? Story(this TaskInfo task) => ConfigCache.TalkConfig.Talks.GetBySourceID(task.Source?.DialogID ?? 0);

    /// He who asks for what is done already sees that it is, instead of explaining how it is done.
    public static TalkSource? Introduction(this TaskInfo task)
    {
        if (task.Story() is not { } talk || !task.HaveAchievement)
            return task.Story();
        var (asks, words) = talk.LinesFor(Me).FirstOrDefault();
        if (asks == null)
            return null;
        return new()
        {
            SourceID = talk.SourceID,
            SourceName = talk.SourceName,
            Contents = [Says(words), Says($"Talk_DoneAlready_{Number(task.DataID) % Answers}")],
        };

        // Those who come one after another do not say the same.
        static int Number(int task) => TaskSource.Chain.TakeWhile(row => row.SourceID != task).Count();

        TalkContent Says(string text) =>
            new()
            {
                PeopleLeft = asks.PeopleLeft,
                PeopleRight = asks.PeopleRight,
                Talker = asks.Talker,
                TalkerName = asks.TalkerName,
                Words = text,
            };
    }
}
