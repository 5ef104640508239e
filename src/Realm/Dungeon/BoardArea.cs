/*
 * Answers a team's requests on the board by fetching the player's current run and acting on the
 * cell where the team stands. Rolling moves the team; the cell may then hold a monster, an event
 * or an offer, each with its own request. Quizzes and boxes share Pass, which closes the event
 * before any reward is given. Event and offer handlers end with Settle on the run, also after a
 * wrong answer or a declined offer.
 */
namespace Morvex.Realm;

/// <summary>Handles what a team does on the dungeon's board: rolling the dice, fights, events and offers.</summary>
sealed class BoardArea : DungeonArea
{
    public BoardArea(GameServer server)
        : base(server)
    {
        On(DungeonMessages.PlaySecretGame_Roll, Roll);
        On(DungeonMessages.PlaySecretGame_Battle, player =>
        {
            var run = Running(player);
            // The run itself names the monster, so the client can't choose one; without a monster
            // the request is refused.
            run.Fight(run.NextMonster ?? throw new Refusal(ErrorType.Forbid), Server.Dice);
        });
        On(DungeonMessages.PlaySecretGame_Event, Answer);
        On(DungeonMessages.PlayerOpenEventBox, OpenBox);
        On(DungeonMessages.PlayerGiveupEventBox, player =>
        {
            var run = Running(player);
            // Closes the box without payment or reward, so it can't be opened afterwards.
            Pass(run, CellEvent.Box);
            run.Settle();
        });
        On(DungeonMessages.PlayerSecretGameExchange, Exchange);
        On(DungeonMessages.UpdateSecretNormalInfo, player => player.SendDungeon());
    }

    void Roll(Player player)
    {
        var run = Running(player);
        Refusal.Unless(run.Here.CanRollFrom, ErrorType.Forbid);
        // The price in food depends on the cell being left, so it is taken before Move changes the
        // team's position.
        player.ChangeFood(-run.State.MoveCost(run.Here));
        List<int> dice = [Die()];
        if (player.NextDungeonRoll.TwoDice)
        {
            dice.Add(Die());
            // The assignment clears the flag and its value, false, is what gets sent. The second
            // die thus serves for one roll only.
            player.Send(DungeonMessages.UpdateSecretDoubleMove, player.NextDungeonRoll.TwoDice = false);
        }
        run.Move(dice);
    }

    /// <summary>
    /// Next returns 0 up to one less than its argument, so adding 1 gives 1 to DieFaces: with six
    /// faces, 1 to 6.
    /// </summary>
    int Die() => Server.Dice.Next(DungeonRules.DieFaces) + 1;

    /// <summary>Marks the event on the team's cell as passed. Refuses unless it is still open, and of one of the kinds in `words`.</summary>
    static SecretEventTask Pass(Run run, params string[] words)
    {
        // A cell without an event fails the pattern and is refused too, which is why the task can
        // be used below without a null check.
        Refusal.Unless(run.Here.eventtask is { passed: false } && words.Contains(run.Here.EventWord), ErrorType.Forbid);
        run.Here.eventtask!.passed = true;
        return run.Here.eventtask;
    }

    /// <summary>Checks the answer to a quiz. The player has only one try.</summary>
    static void Answer(Player player, string answer)
    {
        var run = Running(player);
        // Passed before the answer is examined, so a wrong one uses up the try as well.
        var quiz = Pass(run, CellEvent.Quizzes);
        quiz.gotreward = Quizzes.IsRight(quiz.eventdata!, answer);
        if (quiz.gotreward)
            player.Give(quiz.gamerCommands, GainSource.SecretGameCellEvent);
        run.Settle();
    }

    void OpenBox(Player player, bool withGems)
    {
        var run = Running(player);
        var box = Pass(run, CellEvent.Box);
        // A box costs either gems or one key. KeyOf refuses if the player holds no key, before
        // anything is dealt.
        if (withGems)
            player.Pay(GainSource.SecretEventBox, gems: Table.CurrencyOpenEventBox);
        else
            player.ChangeItem(KeyOf(player).SourceID, -1);
        (box.gotreward, box.gamerCommands) = (true, player.Dealer(Server.Dice).Box(box.eventdata!));
        player.Give(box.gamerCommands, GainSource.SecretEventBox, show: true);
        run.Settle();
    }

    /// <summary>
    /// Finds a key by the command its source carries, not by a fixed item ID, and skips entries
    /// with a count of zero.
    /// </summary>
    static ItemInfo KeyOf(Player player) =>
        player.Items.Find(item => item is { Count: > 0, Source.Command.Type: GamerCommandType.Add_SecretBoxKey })
        ?? throw new Refusal(ErrorType.ItemNotExist);

    /// <summary>Accepts or declines the cell's offer. Health isn't sold to a team that doesn't need it.</summary>
    static void Exchange(Player player, bool accepted)
    {
        var run = Running(player);
        // An offer can be answered only while ReachedCell is false and the cell's environment has
        // one.
        if (run.Here is not { ReachedCell: false, Environment.Offer: { } offer })
            throw new Refusal(ErrorType.Forbid);
        if (accepted)
        {
            // Heal returns the health actually gained. At full health an offer without food is
            // refused before payment, but one that also brings food goes through with 0 healed.
            int healed = run.Heal(run.ShareOfHp(offer.HpPercent));
            Refusal.Unless(healed > 0 || offer.Food > 0, ErrorType.RepeatOperation);
            player.Pay(GainSource.SecretGameCellEvent, gems: offer.Gems);
            player.ChangeFood(offer.Food);
        }
        run.Settle();
        player.SendDungeon();
    }
}
