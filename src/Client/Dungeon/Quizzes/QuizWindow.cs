using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>A question on the team's cell. The cell knows its answer, so right or wrong is shown at once; the server decides on the reward.</summary>
public abstract class QuizWindow : Component, IWindow, IBackKey
{
    public static readonly Type[] Kinds =
    [
        typeof(SecretCellEvent_EventModel),
        typeof(SecretCellEvent_EventNickName),
        typeof(SecretCellEvent_EventEquipLike),
        typeof(SecretCellEvent_EventEquipPricePower),
        typeof(SecretCellEvent_EventWorkCraft),
    ];

    public Text title;
    public SceneObject CloseBtn;
    public Button SubmitBtn;

    /// <summary>The person that the question is about, if there is one.</summary>
    public NPCModelNode? modelnode;
    public Text? subject;

    SecretEventTask task;
    string? playeranswer;

    protected SecretEventData Quiz => task.eventdata!;

    /// <summary>The answer to send for each choice.</summary>
    protected string[] Choices { get; set; } = [];

    /// <summary>The item shown as the right answer after a wrong one.</summary>
    protected EquipmentKey RightPiece { get; set; }

    public static void OpenFor(string word) =>
        _ = word switch
        {
            CellEvent.WhichHero or CellEvent.WhichWorker => Open<SecretCellEvent_EventModel>("Model"),
            CellEvent.WhichSkin or CellEvent.WhichNotSkin => Open<SecretCellEvent_EventNickName>("NickName"),
            CellEvent.Liked => Open<SecretCellEvent_EventEquipLike>("EquipLike"),
            CellEvent.Dearest or CellEvent.Strongest or CellEvent.DearestPile => Open<SecretCellEvent_EventEquipPricePower>(
                "EquipPowerPrice"
            ),
            CellEvent.Craft or CellEvent.NotCraft => Open<SecretCellEvent_EventWorkCraft>("WorkCraft"),
            _ => false,
        };

    static bool Open<T>(string kind)
        where T : QuizWindow => OpenWindow<T>($"PanelSecretGame_Event{kind}", window => window.UpdateView(Me.CurSecretGameCell));

    /// <summary>Reads the question, and shows its figure and choices.</summary>
    protected abstract void Ask();

    /// <summary>Shows the right answer.</summary>
    protected abstract void Reveal();

    /// <summary>Closes the window if the question can't be read, so that the player isn't stuck.</summary>
    void UpdateView(SecretCellData? celldata)
    {
        if (celldata?.eventtask is not { eventdata: { } quiz } asked)
        {
            Close();
            return;
        }
        (task, CloseBtn.Active, SubmitBtn.Object.Active) = (asked, false, true);
        title.Value = MultiStringHelper.GetTheName($"mj_event{Array.IndexOf(CellEvent.Quizzes, quiz.eventtype) + 1}");
        try
        {
            Ask();
            Choose(null);
        }
        catch (Exception unreadable) when (unreadable is FormatException or IndexOutOfRangeException or InvalidOperationException)
        {
            Log.Warning($"The quiz '{quiz.eventtype}' cannot be asked with '{quiz.questparams}'.");
            Close();
        }
    }

    protected void Choose(int? index) =>
        SubmitBtn.Interactable = (playeranswer = index is { } chosen ? Choices.ElementAtOrDefault(chosen) : null) != null;

    protected bool IsRight(int index) => index < Choices.Length && Quizzes.IsRight(Quiz, Choices[index]);

    public void SubmitAnswer()
    {
        if (playeranswer == null || !SubmitBtn.Object.Active)
            return;
        (SubmitBtn.Object.Active, CloseBtn.Active) = (false, true);
        Netware.Instance.PlaySecretGame_Event(playeranswer);
        Reveal();
        SecretCellEvent_EventAnswer.Open(task, Quizzes.IsRight(Quiz, playeranswer), RightPiece);
    }

    public void Close() => UIManager.Instance?.CloseWindow(Object);

    /// <summary>Closes the window. A question without an answer stays on its cell.</summary>
    public void Back() => Close();

    public void OnWindowClose() => modelnode?.Cleaner();

    // ---- reading questions

    protected void ShowFigure(string path, string name, Material? material = null)
    {
        modelnode?.Stand(path, 100, material);
        subject?.Value = name;
    }

    protected static string HeroModel(int id, int skin = 0) =>
        ConfigCache.HeroSourceArray.First(hero => hero.SourceID == id).Avatars[skin].Prefab;

    protected static string WorkerModel(int id) => ConfigCache.WorkerSourceArray.First(worker => worker.SourceID == id).LevelInfo[0].Prefab;

    internal static int[] Numbers(string joined) => Array.ConvertAll(joined.Split(','), int.Parse);

    /// <summary>Reads the choices of a question that begins with a person's id. Returns the id.</summary>
    protected int ReadSubject()
    {
        string[] parts = Quiz.questparams.Split(',');
        Choices = parts[1].Split('_');
        return int.Parse(parts[0]);
    }
}
