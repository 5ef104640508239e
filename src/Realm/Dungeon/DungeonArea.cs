namespace Morvex.Realm;

/// What the areas of the dungeon share: their way of saying no.
abstract class DungeonArea(GameServer server) : Area(server)
{
    protected static SecretEnvironmentConfig Table => DungeonRules.Table;

    /// From here on a refusal says why, and then how things really stand.
    protected static void Explain(Player player) =>
        player.IfRefused(why =>
        {
            player.Send(NetMessages.SomethingError, player.Words(TextOf(why)));
            player.SendDungeon();
            Run.Of(player)?.Tell();
        });

    /// The run under way, or a refusal.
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
