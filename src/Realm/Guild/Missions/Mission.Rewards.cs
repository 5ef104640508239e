namespace Morvex.Realm;

/// <summary>Calculates a mission's rewards, and pays those who took part.</summary>
public sealed partial class Mission
{
    int EarlyCredit => GameFormula.CalcFirmMissionEarlyCompleteReward(Current, Heroes);

    TextSource Name => Array.Find(ConfigCache.FirmMissionDescInfoSource, text => text.SourceName == $"MissionName_{Current.SourceID}")!;

    void Settle()
    {
        record.Settled = true;
        int recommended = Heroes.Count(hero => !hero.IsReinForce && Current.IsRecommendHero(hero.HeroID));
        foreach (var hero in Heroes)
        {
            GameFormula.CalcFirmMissionReward(Current, recommended, hero, out int coin, out int credit);
            (hero.RewardCoin, hero.RewardCredit) = (coin, credit);
            if (record.Leavers.Contains(hero.UserID))
                SendAfter(server.Find(hero.UserID)!, hero);
            if (!guild.NeighbourIds.Contains(hero.UserID))
                continue;
            hero.HaveReceived = true;
            server.Find(hero.UserID)!.Contribute(coin, credit + EarlyCredit);
        }
        Members.Send(GuildMessages.FirmMissionComplete, Current.EndTime, Heroes);
        server.AddGuildExp(guild, GameFormula.FirmMissionExp(Current, Heroes.Count));
        Tell($"Neighbour_Mission{Current.Result}");
        TellWhoWasNotThere();
    }

    /// <summary>
    /// Pays the player's reward, only once. The answer is sent before the hero, because the client fills the experience bar from its old value.
    /// </summary>
    public void Collect(Player player)
    {
        if (IsRunning && Area.Due(Current.EndTime))
            Settle();
        if (!record.Settled || Current.Source == null)
            throw new Refusal(ErrorType.BadTime);
        if (HeroOf(player.Id) is not { HaveReceived: false } sent)
            throw new Refusal(ErrorType.RepeatOperation);
        var hero = Train(player, sent);
        player.Send(GuildMessages.GetFirmMissionRewardsResult, true, sent.RewardCredit, sent.RewardCoin, hero.CurrentLevel, hero.Exp);
        player.EarnCredit(sent.RewardCredit + EarlyCredit, GainSource.FirmMission);
        player.Earn(GainSource.FirmMission, coins: sent.RewardCoin);
        BringHome(player, sent);
    }

    /// <summary>Brings home the hero of a player who leaves the guild or hasn't collected the reward. What they have earned is mailed.</summary>
    public void Dismiss(Player player)
    {
        record.TeamChanged = Now;
        if (HeroOf(player.Id) is not { HaveReceived: false } sent)
            return;
        if (IsPreparing)
            Withdraw(player);
        else if (record.Settled && Current.Source != null)
        {
            Train(player, sent);
            MailReward(player, sent);
            BringHome(player, sent);
        }
        else
        {
            // The hero stays in the list, because the outcome was drawn with them.
            sent.HaveReceived = true;
            Release(player, sent.HeroID, TimeSpan.Zero);
            if (!player.IsNeighbour && Current.Source != null && record.Leavers.Add(player.Id))
                player.Card.OwingGuilds.Add(guild.Id);
        }
    }

    /// <summary>Ends the mission of a guild that no longer exists, and pays those who took part.</summary>
    public void Close()
    {
        if (IsRunning && Current.Source != null)
            Settle();
    }

    /// <summary>Pays a player who left the guild during the mission. Their hero is already home, or busy elsewhere.</summary>
    void SendAfter(Player leaver, FirmMissionHeroInfo sent)
    {
        leaver.Card.OwingGuilds.Remove(guild.Id);
        leaver.Train(leaver.Hero(sent.HeroID), Row.RewardHeroExpBaseVal, tell: true);
        MailReward(leaver, sent);
        leaver.Did(new MissionEnded(Current.IsRecommendHero(sent.HeroID)));
    }

    void MailReward(Player player, FirmMissionHeroInfo sent) =>
        player.Mail(
            "Mail_Mission",
            [new(GamerCommandType.Add_FirmCredit, sent.RewardCredit + EarlyCredit), new(GamerCommandType.Add_Coin, sent.RewardCoin)],
            Name
        );

    HeroInfo Train(Player player, FirmMissionHeroInfo sent)
    {
        var hero = player.Hero(sent.HeroID);
        player.Train(hero, Row.RewardHeroExpBaseVal, tell: false);
        return hero;
    }

    /// <summary>Brings the hero home. They rest for as long as the mission took, counted from its end.</summary>
    void BringHome(Player player, FirmMissionHeroInfo sent)
    {
        sent.HaveReceived = true;
        player.Contribute(coins: sent.RewardCoin);
        Release(player, sent.HeroID, Current.RestEnd - Now);
        player.Did(new MissionEnded(Current.IsRecommendHero(sent.HeroID)));
    }
}
