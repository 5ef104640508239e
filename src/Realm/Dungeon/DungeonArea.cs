namespace Morvex.Realm;

/// <summary>Base class of the dungeon's areas, which explain refusals to the player in words.</summary>
abstract class DungeonArea(GameServer server) : Area(server)
{
    protected static SecretEnvironmentConfig Table => DungeonRules.Table;

    /// <summary>Called first by handlers: if the request is then refused, the player is told why and the client gets the true state.</summary>
    protected static void Explain(Player player) =>
        player.IfRefused(why =>
        {
            player.Send(NetMessages.SomethingError, player.Words(TextOf(why)));
            player.SendDungeon();
            Run.Of(player)?.Tell();
        });

    /// <summary>The current run. Refuses the request if there is none.</summary>
    protected static Run Running(Player player)
    {
        Explain(player);
        return Run.Of(player) ?? throw new Refusal(ErrorType.Forbid);
    }

    static string TextOf(ErrorType why) =>
        why switch
        {
            ErrorType.NotSatisfied => "Dungeon_Refused_Food",
            ErrorType.NoEnoughCredit => "PopUpInfo_NoEnoughsecretCoin",
            ErrorType.NoEnoughLevel => "SecretAdventure_NotUnlockMap",
            ErrorType.CountLimit => "SecretGame_RecruitHero",
            ErrorType.HasOwn => "BlockImage_owned",
            ErrorType.NoEnoughCurrency => "Dungeon_Refused_Gems",
            ErrorType.HeroNotReady => "Dungeon_Refused_Busy",
            ErrorType.BadTime => "Dungeon_Refused_Expired",
            ErrorType.NotExist => "Dungeon_Refused_Nobody",
            ErrorType.RepeatOperation => "Dungeon_Refused_Needless",
            _ => "Dungeon_Refused",
        };
}
