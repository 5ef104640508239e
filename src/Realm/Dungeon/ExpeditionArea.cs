/*
 * Turns the client's requests about maps, teams and boxes into changes of the player's dungeon
 * records. SendLists deals a map for modes that have none and sends the whole dungeon. Choose
 * stores a team, which Start then checks and sends out through Run.Begin; later requests find that
 * run again with Run.Of, which rebuilds it from the saved state. Deal keeps one map per mode, and
 * both MapOf and Run.Of rely on this, because they look maps up by mode alone.
 */
namespace Morvex.Realm;

/// <summary>Handles what comes before and after a run: maps, choosing the team, starting and ending the run, and the final boxes.</summary>
sealed class ExpeditionArea : DungeonArea
{
    public ExpeditionArea(GameServer server)
        : base(server)
    {
        On(DungeonMessages.AskRenewSecretGame, Renew);
        On(DungeonMessages.AskSyncSecretTeam, (player, heroes) => Choose(player, heroes.Values));
        On(DungeonMessages.AskStartSecretGame, Start);
        On(DungeonMessages.AskEndSecretGame, player =>
        {
            if (Run.Of(player) is { } run)
                run.End(Due(run.Map.EndTime) ? EndSecretGameReason.GameOvertime : EndSecretGameReason.PlayerQuit);
        });
        // Fight ends the run itself when health reaches 0, and Run.Of then gives null. This
        // therefore acts only on a run that is still open with no health left, and ignores the
        // message otherwise.
        On(DungeonMessages.TestSecretGameDie, player =>
        {
            if (Run.Of(player) is { State.TeamHp: 0 } beaten)
                beaten.End(EndSecretGameReason.PlayerDead);
        });
        On(DungeonMessages.PlayerOpenFinalBox, OpenBox);
    }

    /// <summary>Sets up two heroes who can't lose an easy map, and one who can't win a normal one. The dungeon's tutorials haven't been shown yet.</summary>
    [Prepares("dungeon")]
    static void WithSouls(Player player)
    {
        player.SoulEquips.Clear();
        player.SoulEquips.AddRange(SampleTeam.Souls(3));
        player.Equipments.RemoveAll(piece => piece.HaveEquipped);
        foreach (var hero in ConfigCache.HeroSourceArray.Take(2))
            player.Equipments.AddRange(SampleTeam.Gear(hero, tier: 5, player.DetailData));
        foreach (var soul in player.SoulEquips)
            player.KnownHero(soul.HeroID)!.State = HeroState.Normal;
        player.Guides.RemoveAll(guide => guide.MyGuideSource!.TeachStepDataList[0].CopyItemName.StartsWith("Dungeon"));
        player.Dungeon.SecretEnvironmentMP = 95;
        player.DetailData.Currency += 200;
    }

    public override void SendLists(Player player)
    {
        // ConvertAll copies the modes into a new list before the loop starts, so Deal can change
        // DungeonMaps meanwhile. Expired maps count as held here; only Renew replaces them.
        foreach (var mode in Enum.GetValues<SecretEnvMode>().Except(player.DungeonMaps.ConvertAll(map => map.Difficulty)))
            Deal(player, mode, after: 0);
        DungeonShopArea.Restock(player);
        player.GrowFood();
        // The maps and shops are stored as records of their own. Filling them into a clone gives
        // the client one complete message without saving them a second time inside the dungeon
        // record.
        var whole = SerializationHelper.DeepClone(player.Dungeon);
        whole.playingSecretEnvironmentInfos = player.DungeonMaps;
        (whole.SecretShopItems_Currency, whole.SecretShopItems_Coin) = (player.DungeonShop(gems: true), player.DungeonShop(gems: false));
        player.Send(DungeonMessages.SyncAllSecretEnvs, whole);
        player.Send(DungeonMessages.UpdateSecretDoubleMove, player.NextDungeonRoll.TwoDice);
    }

    /// <summary>
    /// Replaces the map of one mode. If the table has no design to offer, it returns null before
    /// touching the list, so the old map stays.
    /// </summary>
    SecretEnvironmentInfo? Deal(Player player, SecretEnvMode mode, int after)
    {
        if (Table.GetRandomMap(mode, after) is not { } design)
            return null;
        var map = player.Dealer(Server.DiceFor($"{mode} map of {player.Id}", Now.Ticks)).Map(design);
        player.DungeonMaps.RemoveAll(held => held.Difficulty == mode);
        player.DungeonMaps.Add(map);
        return map;
    }

    /// <summary>Replaces expired maps. A team can stay on an expired map until the player asks for the next one.</summary>
    void Renew(Player player)
    {
        // The run must end before its map is replaced: Run.Of finds the map by mode, so it would
        // otherwise put the old team on the new map.
        if (Run.Of(player) is { } run && Due(run.Map.EndTime))
            run.End(EndSecretGameReason.GameOvertime);
        // FindAll returns a separate list, which lets Deal remove and add maps during the loop.
        foreach (var old in player.DungeonMaps.FindAll(map => Due(map.EndTime)))
        {
            OpenTheRest(player, old);
            if (Deal(player, old.Difficulty, old.MapID) is { } next)
                player.Send(DungeonMessages.SyncSecretMap, next);
        }
    }

    /// <summary>Gives the player the free boxes of a map that they have won, if they didn't open them in time.</summary>
    static void OpenTheRest(Player player, SecretEnvironmentInfo map)
    {
        // The count falls even when no closed box is left, so the loop ends: with 2 free openings
        // and 1 closed box, the first pass gives the box and the second only lowers the count to
        // 0. A repeated call for the same map then gives nothing.
        for (; map.IsWon && map.FinalBoxFreeCount > 0; map.FinalBoxFreeCount--)
            if (map.FinalRewardInfo.Find(box => !box.GotReward) is { } box)
            {
                box.GotReward = true;
                player.Give(box.RewardCMDs, GainSource.SecretEventBox, show: true);
            }
    }

    /// <summary>
    /// Stores the heroes that can go and drops the others without a refusal. During a run the team
    /// stays as it is, and the client is sent the saved one again. Filtering comes before the
    /// limit, so unfit heroes take no place: 4, 4, 7, 9 with 7 busy and a limit of 2 gives 4 and 9.
    /// </summary>
    static void Choose(Player player, IEnumerable<int> heroes)
    {
        var state = player.Dungeon;
        if (!state.InSecretEnvironment)
            state.inSecretEnvironmentHeros = [.. heroes.Distinct().Where(id => CanGo(player, id)).Take(player.TeamLimit)];
        player.Send(DungeonMessages.SyncSecretTeam, state.inSecretEnvironmentHeros);
    }

    static bool CanGo(Player player, int id) =>
        player.KnownHero(id) is { } hero && Player.IsFree(hero) && player.SoulEquips.Exists(soul => soul.HeroID == id);

    static void Start(Player player, SecretEnvMode mode)
    {
        Explain(player);
        var map = MapOf(player, mode);
        Refusal.Unless(!player.Dungeon.InSecretEnvironment && !map.IsWon, ErrorType.Forbid);
        Refusal.Unless(player.SoulEquips.Count >= mode.SoulsNeeded(), ErrorType.NoEnoughLevel);
        Refusal.Unless(!map.HasExpired, ErrorType.BadTime);
        player.Team(player.Dungeon.inSecretEnvironmentHeros, player.TeamLimit);
        // Food is taken after the checks above. ChangeFood throws if there is too little, so Begin
        // isn't reached and no hero becomes occupied.
        player.ChangeFood(-mode.StartCost());
        new Run(player, map).Begin();
    }

    static void OpenBox(Player player, int index, SecretEnvMode mode)
    {
        Explain(player);
        var map = MapOf(player, mode);
        // The index is the box's own number, not its position in the list.
        var box = map.FinalRewardInfo.Find(box => box.index == index) ?? throw new Refusal(ErrorType.InvalidIndex);
        Refusal.Unless(map.IsWon && !box.GotReward, ErrorType.Forbid);
        // Free openings are used up before gems are asked for. The box is marked only afterwards,
        // so a payment that throws leaves it closed.
        if (map.FinalBoxFreeCount > 0)
            map.FinalBoxFreeCount--;
        else
            player.Pay(GainSource.SecretEventBox, gems: Table.FinalCostBoxPrice(mode));
        box.GotReward = true;
        // Dungeon coins need no popup, because the box itself shows them.
        foreach (var reward in box.RewardCMDs)
            player.Give(reward, GainSource.SecretEventBox, show: reward.Type != GamerCommandType.Add_SecretCoin);
        player.Send(DungeonMessages.UpdateSecretGameFinalRewardBox, map.FinalBoxFreeCount, index, mode);
    }

    static SecretEnvironmentInfo MapOf(Player player, SecretEnvMode mode) =>
        player.DungeonMaps.Find(map => map.Difficulty == mode) ?? throw new Refusal(ErrorType.InvalidEnumType);
}
