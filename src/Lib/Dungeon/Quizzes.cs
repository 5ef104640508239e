/*
 * Builds a random multiple-choice question and its right answer from the configuration tables, as
 * the word given to Pose demands. Pose draws heroes, workers or goods and passes them to a helper
 * that puts the right choice first; FirstIsRight notes that first entry as the answer and only
 * then shuffles the offer. Piles builds its own text, because its choices also carry quality,
 * count and price. The draws share one Random, so their order affects the result of a seeded run.
 */
namespace Morvex.Lib;

/// <summary>Creates the dungeon's quiz questions about heroes, workers and goods. Choices and right answers are joined with "_".</summary>
public sealed class Quizzes(IPlayerState player, Random dice)
{
    const int Choices = 4,
        Goods = 3,
        LargestPile = 9;

    /// <summary>
    /// Compares whole parts, so "12" does not match "123_4". Where several answers are joined, one
    /// of them is enough.
    /// </summary>
    public static bool IsRight(SecretEventData quiz, string answer) => quiz.answer.Split('_').Contains(answer);

    /// <summary>
    /// An unknown word gives two empty strings, not an exception, so callers have to recognise that
    /// result.
    /// </summary>
    public (string Question, string Answer) Pose(string word) =>
        word switch
        {
            CellEvent.WhichHero => FirstIsRight(Heroes().Select(hero => hero.SourceID)),
            CellEvent.WhichWorker => FirstIsRight(Workers().Select(worker => worker.SourceID)),
            CellEvent.WhichSkin => FirstIsRight(Heroes().Select(AnySkin)),
            CellEvent.WhichNotSkin => StrangeSkin(Heroes()),
            CellEvent.Liked => Liked(Heroes()[0]),
            CellEvent.Dearest => Highest(GameFormula.getEquipmentSourceBasePrice),
            CellEvent.Strongest => Highest(GameCalculator.getSourceEquipBasePower),
            CellEvent.DearestPile => Piles(),
            CellEvent.Craft => Craft(Workers()[0], mastered: true),
            CellEvent.NotCraft => Craft(Workers()[0], mastered: false),
            _ => ("", ""),
        };

    // Heroes whom the player has met come first, because the question is about the first one.
    HeroSource[] Heroes() =>
        [.. Mixed(ConfigCache.HeroSourceArray).OrderBy(row => !player.DetailData.HeroInfos.Exists(hero => hero.DataID == row.SourceID))];

    /// <summary>
    /// False sorts before true and OrderBy is stable, so workers whom the player has come first,
    /// and both groups stay shuffled.
    /// </summary>
    WorkerSource[] Workers() =>
        [
            .. Mixed(ConfigCache.WorkerSourceArray)
                .OrderBy(row => !player.DetailData.WorkerInfos.Exists(worker => worker.DataID == row.SourceID)),
        ];

    IEnumerable<int> AnyGoods() => Mixed(ConfigCache.EquipmentConfig.Equipments.Where(row => !row.isNotOpen)).Select(row => row.SourceID);

    (string, string) FirstIsRight<T>(IEnumerable<T> choices)
    {
        // Cutting before the shuffle keeps the right choice in the offer. Mixed shuffles a copy,
        // so offered[0] is still right afterwards; an empty input throws there.
        T[] offered = [.. choices.Take(Choices)];
        return (string.Join('_', Mixed(offered)), $"{offered[0]}");
    }

    (string, string) About(int somebody, IEnumerable<int> choices)
    {
        // Hero 5 with the choices 2 and 7 may give "5,7_2": the comma ends the subject.
        var (question, answer) = FirstIsRight(choices);
        return ($"{somebody},{question}", answer);
    }

    string AnySkin(HeroSource hero) => $"{hero.SourceID},{dice.Next(hero.Avatars.Length)}";

    (string, string) StrangeSkin(HeroSource[] heroes) =>
        FirstIsRight(heroes[0].Avatars.Select((_, skin) => $"{heroes[0].SourceID},{skin}").Prepend(AnySkin(heroes[1])));

    /// <summary>Asks which type of equipment the hero likes. The wrong choices are types that the hero can't use.</summary>
    (string, string) Liked(HeroSource hero)
    {
        // The hero needs at least one liked type, or index 0 throws.
        var loved = Mixed(hero.Hobbies.Where(hobby => hobby.Hobby == EquipmentHobbyType.Like))[0].Equipment;
        // Except also removes duplicates, so no type is offered twice.
        var strange = ConfigCache.EquipmentConfig.Equipments.Select(row => row.Type).Except(hero.Hobbies.Select(hobby => hobby.Equipment));
        return About(hero.SourceID, Mixed(strange).Prepend(loved).Select(kind => (int)kind));
    }

    (string, string) Craft(WorkerSource worker, bool mastered)
    {
        var own = Mixed(worker.Crafts.Select(craft => (int)craft.Type));
        var others = Mixed(Enumerable.Range(0, GlobalVar.CraftTypeCount).Except(own));
        // One entry of the right set goes before the whole wrong set. The right set must not be
        // empty.
        return About(worker.SourceID, mastered ? others.Prepend(own[0]) : own.Prepend(others[0]));
    }

    (string, string) Highest(Func<int, int> worth) => FirstIsRight(Apart(AnyGoods(), worth).Take(Goods).OrderByDescending(worth));

    (string, string) Piles()
    {
        // Next excludes its upper bound, so Epic is not drawn and counts run from 2 to 9.
        var any = AnyGoods()
            .Select(id => (Id: id, Quality: (Quality)dice.Next((int)Quality.Epic), Count: dice.Next(2, LargestPile + 1)))
            .Select(pile =>
                (pile.Id, pile.Quality, pile.Count, Price: pile.Count * GameFormula.getEquipmentBasePrice(pile.Id, pile.Quality))
            );
        // ToList fixes the piles; enumerating again would draw new qualities and counts, and the
        // answer could contradict the question.
        var piles = Apart(any, pile => pile.Price).Take(2).ToList();
        return (
            string.Join('_', piles.Select(pile => $"{pile.Id},{(int)pile.Quality},{pile.Count},{pile.Price}")),
            $"{piles.MaxBy(pile => pile.Price).Id}"
        );
    }

    /// <summary>Leaves out items whose value is too close to that of an earlier one, so that players can tell which is worth more.</summary>
    static IEnumerable<T> Apart<T>(IEnumerable<T> things, Func<T, int> worth)
    {
        const float Step = 1.5f;
        var seen = new List<int>();
        foreach (var thing in things)
        {
            int own = worth(thing);
            // After 100, a value of 140 is skipped (at most 150), while 160 and 60 are kept.
            if (seen.Exists(other => own <= other * Step && other <= own * Step))
                continue;
            seen.Add(own);
            yield return thing;
        }
    }

    T[] Mixed<T>(IEnumerable<T> things)
    {
        // Shuffle works in place, so without this copy it would reorder the shared tables.
        T[] mixed = [.. things];
        dice.Shuffle(mixed);
        return mixed;
    }
}
