/*
 * Runs the quizzes that are answered by ticking a name. A subclass's Ask shows a figure and calls
 * ShowNames, which splits the question's parameters into Choices and labels the toggles. A tick is
 * passed to Choose by its index, and Reveal leaves only the right name standing.
 */
namespace Morvex;

/// <summary>A quiz whose choices are names.</summary>
public abstract class NameQuiz : QuizWindow
{
    public List<Toggle> answers = [];

    protected void ShowNames(Func<string, string> nameOf)
    {
        Choices = Quiz.questparams.Split('_');
        // Parameters of "3_7_12" give three choices, so a fourth toggle is hidden.
        for (int i = 0; i < answers.Count; i++)
        {
            (answers[i].On, answers[i].Object.Active) = (false, i < Choices.Length);
            if (i < Choices.Length)
                answers[i].Object.GetBelow<Text>()!.Value = nameOf(Choices[i]);
        }
    }

    /// <summary>
    /// Unticking a name passes null, which takes the choice back.
    /// </summary>
    public void OnToggleChange(int index) => Choose(answers[index].On ? index : null);

    protected override void Reveal()
    {
        for (int i = 0; i < answers.Count; i++)
            answers[i].Object.Active = IsRight(i);
    }
}

/// <summary>Which hero or worker casts this shadow?</summary>
public sealed class SecretCellEvent_EventModel : NameQuiz
{
    public Material questmaterial;

    bool OfHero => Quiz.eventtype == CellEvent.WhichHero;

    string modelpath => OfHero ? HeroModel(int.Parse(Quiz.answer)) : WorkerModel(int.Parse(Quiz.answer));

    string NameOf(string id) => OfHero ? MultiStringHelper.HeroName(int.Parse(id)) : MultiStringHelper.WorkerName(int.Parse(id));

    protected override void Ask()
    {
        ShowFigure(modelpath, "?", questmaterial);
        ShowNames(NameOf);
    }

    protected override void Reveal()
    {
        base.Reveal();
        // The same figure again, now without the quiz material and with its name in place of the
        // question mark.
        ShowFigure(modelpath, NameOf(Quiz.answer));
    }
}

/// <summary>What is this skin called, or which skin is not this hero's?</summary>
public sealed class SecretCellEvent_EventNickName : NameQuiz
{
    /// <summary>Returns the name of the skin in an entry "hero,skin".</summary>
    public static string SkinName(string entry) => Numbers(entry) is [var hero, var skin] ? MultiStringHelper.HeroNickName(hero, skin) : "";

    protected override void Ask()
    {
        // This fills Choices, which the lookup below reads, so it must come first.
        ShowNames(SkinName);
        bool named = Quiz.eventtype == CellEvent.WhichSkin;
        // When the odd skin is asked for, any wrong choice belongs to the hero in question. With
        // choices "3,1_5,2_3,4" and the answer "5,2", the first other entry is "3,1", so hero 3 is
        // shown, with skin 0 so as not to favour a choice.
        int[] shown = Numbers(named ? Quiz.answer : Choices.First(entry => entry != Quiz.answer));
        ShowFigure(HeroModel(shown[0], named ? shown[1] : 0), MultiStringHelper.HeroName(shown[0]));
    }
}
