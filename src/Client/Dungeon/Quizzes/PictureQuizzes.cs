/*
 * Runs the quizzes that are answered by clicking a picture. Each Ask prepares the choices and then
 * calls ShowCells with a function that fills one cell, so Choices must be complete by then. A
 * click marks its cell and passes the index to Choose. Reveal normally hides the wrong cells, but
 * the quiz about prices and power keeps them and shows their numbers instead. Where the right
 * choice is a piece of equipment, Ask also stores it in RightPiece.
 */
namespace Morvex;

/// <summary>A quiz whose choices are pictures.</summary>
public abstract class PictureQuiz : QuizWindow
{
    public List<SecretCellEvent_EventEquipAnswerCell> Cells = [];

    protected void ShowCells(Action<SecretCellEvent_EventEquipAnswerCell, int> fill)
    {
        // Cells and choices share their index; cells beyond the last choice are hidden and not
        // filled.
        for (int i = 0; i < Cells.Count; i++)
        {
            Cells[i].Object.Active = i < Choices.Length;
            if (i < Choices.Length)
                fill(Cells[i], i);
        }
    }

    public void ClickAnswer(int index)
    {
        // Goes through all cells, so that the mark leaves the one clicked before.
        for (int i = 0; i < Cells.Count; i++)
            Cells[i].Selectit(i == index);
        Choose(index);
    }

    protected override void Reveal()
    {
        for (int i = 0; i < Cells.Count; i++)
            Cells[i].Object.Active = IsRight(i);
    }
}

/// <summary>Which kind of equipment does this hero love? A random piece stands for each kind.</summary>
public sealed class SecretCellEvent_EventEquipLike : PictureQuiz
{
    protected override void Ask()
    {
        int hero = ReadSubject();
        ShowFigure(HeroModel(hero), MultiStringHelper.HeroName(hero));
        ShowCells(
            (cell, i) =>
            {
                var ofKind = Array.FindAll(ConfigCache.EquipmentConfig.Equipments, row => (int)row.Type == int.Parse(Choices[i]));
                // A kind without any equipment has no piece to stand for it, so the quiz stops
                // here before picking from an empty array.
                if (ofKind.Length == 0)
                    throw new InvalidOperationException();
                int equipid = ofKind[MathHelper.GetRandom(0, ofKind.Length - 1)].SourceID;
                var equipq = (Quality)MathHelper.GetRandom(0, (int)Quality.Mythical);
                cell.UpdateView(equipid, equipq);
                // The piece and its quality are random and can't be worked out again later, so the
                // ones shown in the right cell are kept now.
                if (IsRight(i))
                    RightPiece = new(equipid, equipq);
            }
        );
    }
}

/// <summary>Which craft does this worker master, or not master?</summary>
public sealed class SecretCellEvent_EventWorkCraft : PictureQuiz
{
    protected override void Ask()
    {
        int worker = ReadSubject();
        ShowFigure(WorkerModel(worker), MultiStringHelper.WorkerName(worker));
        ShowCells((cell, i) => cell.UpdateView_Craft((CraftType)int.Parse(Choices[i])));
    }
}

/// <summary>Which piece is dearest or strongest, or which pile is worth more? The numbers show after the answer.</summary>
public sealed class SecretCellEvent_EventEquipPricePower : PictureQuiz
{
    bool OfPower => Quiz.eventtype == CellEvent.Strongest;

    protected override void Ask()
    {
        // An entry is either an ID alone or four numbers: ID, quality, count and price of the
        // pile. For example, "12,3,5,900_14,2,8,750" gives two piles.
        var goods = Array.ConvertAll(Quiz.questparams.Split('_'), Numbers);
        // Choices are cut down to their IDs, here "12" and "14", while goods keeps the other
        // numbers under the same index.
        Choices = Array.ConvertAll(goods, good => $"{good[0]}");
        // The answer may hold several parts joined by "_"; the first names the right piece.
        int right = int.Parse(Quiz.answer.Split('_')[0]);
        // The quality comes from the last entry with that ID. If it has only an ID, or none
        // matches, the quality is Common.
        RightPiece = new(
            right,
            Array.FindLast(goods, good => good[0] == right) is [_, var quality, _, _] ? (Quality)quality : Quality.Common
        );
        ShowCells((cell, i) => Show(cell, goods[i]));
    }

    void Show(SecretCellEvent_EventEquipAnswerCell cell, int[] good)
    {
        int id = good[0];
        if (good is [_, var quality, var count, var groupprice])
        {
            cell.UpdateView(id, (Quality)quality);
            cell.UpdateCount(count);
            cell.UpdateGroupPrice(groupprice);
        }
        else
        {
            // A single piece brings no quality of its own, so it is shown in the base quality of
            // its blueprints. An ID without a row makes First throw.
            cell.UpdateView(id, ConfigCache.EquipmentConfig.Equipments.First(row => row.SourceID == id).Blueprints.BaseQuality);
            cell.UpdatePrice(id);
            cell.UpdatePower(id);
        }
        cell.UpdateName(id);
    }

    /// <summary>
    /// The base method isn't called, so the wrong cells stay and can be compared. Only the number
    /// that the question was about appears.
    /// </summary>
    protected override void Reveal() => Cells.ForEach(OfPower ? cell => cell.ShowPower() : cell => cell.ShowPrice());
}
