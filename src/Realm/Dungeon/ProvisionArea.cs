/*
 * Changes the player's food, coins and limits, whether they come from rewards, gems or items.
 * Rewards go through Changes, which updates the food before the change and sends the dungeon after
 * it. Use sends lasting effects to the reward system and the others to UseOnTheWay, which needs a
 * current run.
 */
namespace Morvex.Realm;

/// <summary>Food, the dungeon's items, and the rewards that matter only in the dungeon.</summary>
sealed class ProvisionArea : DungeonArea
{
    public ProvisionArea(GameServer server)
        : base(server)
    {
        On(DungeonMessages.AskSyncSecretMP, player => player.SendDungeon());
        // This portion is fixed, so it can pass the limit: with a portion of 20 and 1 food
        // missing, the player ends 19 above it.
        On(DungeonMessages.AskFillSecretMPWithValue, player =>
            BuyFood(player, _ => (Table.currency2mp.getmp, Table.currency2mp.costcurrency))
        );
        On(DungeonMessages.AskFillSecretMPMax, player => BuyFood(player, state => (state.MissingFood(), state.FillPrice())));
        On(DungeonMessages.UseSecretGameItem, Use);
        Changes(GamerCommandType.Add_SecretCoin, (player, reward) => player.Dungeon.SecretCoin += reward.Value);
        Changes(GamerCommandType.Add_SecretMPValue, (player, reward) => player.ChangeFood(reward.Value));
        Changes(GamerCommandType.Add_SecretMPLimit, (player, reward) => player.Dungeon.SecretEnvironmentMP_MAX += reward.Value);
        // Without a run there is no team to heal, and the reward has no effect.
        Changes(GamerCommandType.Add_SecretHP, (player, reward) => Run.Of(player)?.Heal(reward.Value));
        // Overwrites the strength and the rounds of an earlier buff instead of adding to them.
        // Each fight that the team survives uses up one round.
        Changes(GamerCommandType.Add_TeamAtkScale_Step, (player, reward) =>
            (player.Dungeon.CommandAtkBuffValue, player.Dungeon.CommandAtkBuffStep) = (reward.Value, reward.Target)
        );
    }

    void Changes(GamerCommandType type, Action<Player, GamerCommand> change) => Gives(type, (player, reward, _) =>
        {
            // Growth is settled under the old limit. If the food is full, this also moves
            // LastGetMPDateTime to now; otherwise, after a rise of the limit, the time spent full
            // would count as growth.
            player.GrowFood();
            change(player, reward);
            player.SendDungeon();
        });

    static void BuyFood(Player player, Func<GamerSecretEnvironmentInfo, (int Food, int Gems)> portion)
    {
        Explain(player);
        // Food that has grown meanwhile may already fill the store, which must be known before the
        // check and the price.
        player.GrowFood();
        Refusal.Unless(player.Dungeon.MissingFood() > 0, ErrorType.RepeatOperation);
        var (food, gems) = portion(player.Dungeon);
        player.Pay(GainSource.BuySecretMP, gems: gems);
        player.ChangeFood(food);
        player.SendDungeon();
    }

    /// <summary>Uses an item. If it would have no effect, the request is refused and the player keeps it.</summary>
    void Use(Player player, int item)
    {
        Explain(player);
        if (ConfigCache.ItemSourceArray.GetBySourceID(item) is not { Type: "SecretGame", Command: var effect })
            throw new Refusal(ErrorType.ItemNotExist);
        // Nothing below hands the item back, so keeping it after a refusal depends on the refusal
        // undoing this step.
        player.ChangeItem(item, -1);
        if (effect.Type is GamerCommandType.Add_SecretMPValue or GamerCommandType.Add_SecretMPLimit or GamerCommandType.Add_SecretCoin)
            Server.Rewards.Give(player, effect, GainSource.UsedItem);
        else
            effect = UseOnTheWay(player, Running(player), effect);
        player.Send(DungeonMessages.SendSecretItemUseRsl, effect);
    }

    /// <summary>Uses an item during a run, and returns the effect that it really had.</summary>
    static GamerCommand UseOnTheWay(Player player, Run run, GamerCommand effect)
    {
        switch (effect.Type)
        {
            case GamerCommandType.Add_SecretHP:
                // Heal stops at full health, so the client is told the real gain: 50 points with
                // 30 missing are reported as 30. At full health the gain is 0 and the item is
                // refused.
                int healed = run.Heal(effect.Value);
                Refusal.Unless(healed > 0, ErrorType.RepeatOperation);
                player.SendDungeon();
                return new(effect.Type, effect.Target, healed);
            case GamerCommandType.SecretMap_Move:
                // The value is walked like a single die. From the finish cell Move would take no
                // step, and an unbeaten monster must not be passed this way.
                Refusal.Unless(run.NextMonster == null && !run.Here.isFinishCell, ErrorType.Forbid);
                run.Move([effect.Value]);
                break;
            case GamerCommandType.SecretEscapeBattle:
                Refusal.Unless(run.NextMonster != null && run.Here.AllowsEscape, ErrorType.Forbid);
                // Marking the cell as reached makes NextMonster null, so the team can go on. The
                // battle's reward isn't given, because only Fight does that.
                run.Settle();
                break;
            case GamerCommandType.SecretDoubleMove:
                Refusal.Unless(!player.NextDungeonRoll.TwoDice, ErrorType.RepeatOperation);
                player.Send(DungeonMessages.UpdateSecretDoubleMove, player.NextDungeonRoll.TwoDice = true);
                break;
            default:
                var group = DungeonRules.PotionGroup(effect.Type) ?? throw new Refusal(ErrorType.Forbid);
                Refusal.Unless(run.Includes(group), ErrorType.NotExist);
                var rounds = run.State.ProfessionGroupAtkBufferStep_Tool40;
                // Rounds add up: 2 left and 3 more make 5. A group without an entry starts from 0.
                rounds[group] = rounds.GetValueOrDefault(group) + effect.Value;
                run.TellPotions();
                break;
        }
        return effect;
    }
}
