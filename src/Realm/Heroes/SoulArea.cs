/*
 * Handles requests about soul equipment, of which a hero has at most one record in the player's
 * SoulEquips. Wake creates that record with empty skill slots. The other requests go through
 * Change, which finds the record, runs the step it is given and sends the result. A skill id below
 * 1 marks a slot that hasn't been opened. OpenSlot and Reroll draw their skill through NewSkill,
 * while Teach derives it from the item's id.
 */
namespace Morvex.Realm;

/// <summary>Handles soul equipment: unlocking it, feeding it, and changing its skills.</summary>
sealed class SoulArea : Area
{
    public SoulArea(GameServer server)
        : base(server)
    {
        // Wake is registered without Change, because Change refuses when there is no record yet.
        On(HeroMessages.ActiveSoulEquip, Wake);
        On(HeroMessages.AddSoulEquipExp, (player, hero, food) => Change(player, hero, soul => Feed(player, soul, food)));
        On(HeroMessages.UnlockSoulSkillSlot, (player, hero) => Change(player, hero, soul => OpenSlot(player, soul)));
        On(HeroMessages.ChangeSoulSkill, (player, hero, slot, withGems) =>
            Change(player, hero, soul => Reroll(player, soul, slot, withGems))
        );
        On(HeroMessages.UseItemChangeSoulSkill, (player, hero, slot, item) =>
            Change(player, hero, soul => Teach(player, soul, slot, item))
        );
    }

    static SoulEquipConfig Rules => ConfigCache.SoulEquipConfig;

    /// <summary>
    /// Null until the hero's soul equipment has been woken.
    /// </summary>
    static SoulEquipInfo? SoulOf(Player player, int hero) => player.SoulEquips.Find(soul => soul.HeroID == hero);

    static void Wake(Player player, int id)
    {
        var hero = player.Hero(id);
        // SoulOf returns the first match only, so a second record for the same hero would never be
        // found.
        Refusal.Unless(SoulOf(player, id) == null, ErrorType.HasOwn);
        Refusal.Unless(hero.CanWakeSoul, ErrorType.NoEnoughLevel);
        var design = Rules.GetSource(hero.Source!.SoulEquipID)!;
        player.Pay(GainSource.UnlockSoulEquip, gems: design.UnlockCostGem);
        // The list gets its full length at once, filled with zeros, because OpenSlot looks for an
        // entry below 1 and overwrites it in place.
        player.SoulEquips.Add(
            new()
            {
                HeroID = id,
                SoulSourceID = design.SourceID,
                SkillIDs = [.. new int[SoulEquipInfo.SkillSlots]],
            }
        );
        player.Send(HeroMessages.UpdateSoulEquip, player.SoulEquips[^1]);
    }

    /// <summary>
    /// Applies a change, then sends the soul equipment's record. A refusal sends it, too, because the client waits for it and has already deducted its items.
    /// </summary>
    static void Change(Player player, int hero, Action<SoulEquipInfo> change)
    {
        // Set up before the first check, so that a missing record or a hero in the wrong state is
        // answered as well. Without a record, only the item list goes out.
        player.IfRefusedCorrect(() =>
        {
            player.Send(NetMessages.SetItemList, player.Items);
            if (SoulOf(player, hero) is { } unchanged)
                player.Send(HeroMessages.UpdateSoulEquip, unchanged);
        });
        var soul = SoulOf(player, hero) ?? throw new Refusal(ErrorType.NotExist);
        Refusal.Unless(player.Hero(hero).State != HeroState.SecretEnvironment, ErrorType.HeroNotReady);
        change(soul);
        player.Send(HeroMessages.UpdateSoulEquip, soul);
    }

    /// <summary>Feeds pieces to the soul equipment. The one that reaches the next level must be the last.</summary>
    static void Feed(Player player, SoulEquipInfo soul, List<EquipmentKey> food)
    {
        var hero = player.Hero(soul.HeroID).Source!;
        // Read once, before anything is fed, so every piece is measured against the same target.
        // If experience simply adds up from 0 with a target of 100, pieces worth 60, 60 and 10
        // fail at the third, because 120 is already past the target.
        int target = soul.CurrentExpTarget;
        Refusal.Unless(food.Count > 0, ErrorType.NoEnoughEquipment);
        foreach (var kind in food)
        {
            // Looked up again in each round, after the previous piece was removed, so a kind that
            // is listed twice needs two pieces.
            var piece = player.Spare(kind.DataID, kind.eQuality).FirstOrDefault();
            Refusal.Unless(piece != null && soul.Eats(piece, hero), ErrorType.NoEnoughEquipment);
            Refusal.Unless(soul.Exp < target, ErrorType.CountLimit);
            soul.AddExp(piece.SoulExp(hero));
            player.RemoveEquipment(piece, GainSource.SoulEquipUpgrade);
        }
    }

    void OpenSlot(Player player, SoulEquipInfo soul)
    {
        // Opens the lowest empty slot. FindIndex gives -1 when all are filled, which is refused
        // before the item is used.
        int slot = soul.SkillIDs.FindIndex(skill => skill < 1);
        Refusal.Unless(slot >= 0, ErrorType.NoPlaces);
        player.ChangeItem(SoulItems.Slot, -1);
        soul.SkillIDs[slot] = NewSkill(soul);
    }

    void Reroll(Player player, SoulEquipInfo soul, int slot, bool withGems)
    {
        // Only a slot that already has a skill can be rerolled, so this can't replace OpenSlot.
        Refusal.Unless(soul.SkillAt(slot) != null, ErrorType.InvalidIndex);
        if (withGems)
            player.Pay(GainSource.NewSoulSkill, gems: Rules.randomskillcost_curency);
        else
            player.ChangeItem(SoulItems.Reroll, -Rules.randomskillcost_coin);
        soul.SkillIDs[slot] = NewSkill(soul);
    }

    static void Teach(Player player, SoulEquipInfo soul, int slot, int item)
    {
        // The item's id encodes the skill: an item whose id is FirstSkill + 7 looks up skill 7.
        var skill = Rules.GetSkill(item - SoulItems.FirstSkill);
        // Also refuses the skill that the slot already has, which would use up the item for
        // nothing.
        Refusal.Unless(skill != null && soul.SkillAt(slot) is { } old && old != skill, ErrorType.InvalidIndex);
        player.ChangeItem(item, -1);
        soul.SkillIDs[slot] = skill.SkillID;
    }

    /// <summary>Draws a skill that the soul equipment doesn't have yet.</summary>
    int NewSkill(SoulEquipInfo soul)
    {
        // During a reroll the old skill is still in its slot, so it is excluded too and the result
        // always differs. The drawn index belongs to this filtered array, not to SkillDatas.
        var others = Array.FindAll(Rules.SkillDatas, skill => !soul.SkillIDs.Contains(skill.SkillID));
        return others[Server.Dice.DrawIndex(others, skill => skill.WeightRandom)].SkillID;
    }
}
