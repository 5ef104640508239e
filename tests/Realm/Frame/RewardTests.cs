using Morvex.Forge.Art;

namespace Morvex.Tests.Realm;

public sealed class RewardTests
{
    /// <summary>Rewards that the client doesn't show in a reward cell, but in the level bar, in toasts or in the puzzle's own window.</summary>
    static readonly GamerCommandType[] toldElsewhere =
    [
        GamerCommandType.Add_Exp,
        GamerCommandType.Add_SecretHP,
        GamerCommandType.Add_SecretMPValue,
        GamerCommandType.Add_TeamAtkScale_Step,
        GamerCommandType.Add_BlockImg_Part,
    ];

    /// <summary>False for what an item does when it's used, and for the temporary bonuses of investing in a building.</summary>
    static bool IsReward(CommandUse use) =>
        !use.Place.File.Contains(nameof(ItemSource)) && use.Member != nameof(BuildingLevelEntity.InvestEffect);

    /// <summary>The credit for guild missions, which isn't in any table.</summary>
    static readonly CommandUse credit = new(new(GamerCommandType.Add_FirmCredit, 147), "", new("missions", 0, ""));

    /// <summary>A new kind of reward needs code in the realm and in the client. If something is missing, the message says what to add.</summary>
    [Fact]
    public void EveryRewardOfTheTablesIsGivenAndShown()
    {
        using var house = new RealmHouse();
        var realm = house.Server.Game.Rewards;
        using var host = TestHost.Make();
        using var entered = host.Enter();
        ConfigCache.Use(RealTables.All);

        var pictures = ArtCatalog.All(Repository.Content).Select(item => item.Path).ToHashSet();
        var faults =
            from use in new TablesFolder(Repository.Tables).Check().Rewards.Append(credit)
            where IsReward(use)
            from fault in Faults(use)
            group use.Place by fault into places
            select $"{places.First()}: {places.Key}";
        Assert.True(!faults.Any(), string.Join('\n', faults));

        IEnumerable<string> Faults(CommandUse use)
        {
            var (command, type) = (use.Command, use.Command.Type);
            if (!realm.Knows(type))
                yield return $"the realm cannot give {type}. Say in an area's constructor what it does: Gives(GamerCommandType.{type}, ...)";
            if (use.Member == nameof(BuildingLevelEntity.LevelEffect) || toldElsewhere.Contains(type))
                yield break;
            bool shown = RegularResourcePath.GetCMDRewardIconAndCount(command, out string icon, out string words);
            if (!shown || icon == "")
                yield return $"no picture shows {type}. Name it in RewardIcon.Path";
            else if (!pictures.Contains(icon))
                yield return $"nobody draws {icon}, the picture of {type}. Add it to a recipe in src/Forge/Art";
            if (words == "")
                yield return $"no words show {type}. Name it in RewardIcon.IsCounted, or its name in RegularResourcePath.Name";
            if (RewardIcon.IsCounted(type) && RewardFacts.Name(command) == "")
                yield return $"{type} has no name. Give it one in MultiStringHelper.GetGameCommandRewardName";
        }
    }
}
