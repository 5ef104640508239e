namespace Morvex;

/// <summary>The person who introduces a main task, and what they say.</summary>
public static class TaskStory
{
    const int Answers = 16;

    public static TalkSource? Story(this TaskInfo task) => ConfigCache.TalkConfig.Talks.GetBySourceID(task.Source?.DialogID ?? 0);

    /// <summary>Returns the talk that introduces the task. If the task is done already, the speaker notices that instead of explaining it.</summary>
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

        // Tasks that follow each other get different answers.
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
