/*
 * Holds a reward as a kind and a list of integers, and moves it between protobuf messages,
 * comma-separated text and the present GamerCommand. ToString writes kind, source and parameters
 * in that order, and TryParser reads them back; Deserialize does the same for an existing object.
 * AmountAt knows where each kind keeps its amount, and CommonCount and AddCommand depend on it to
 * count and merge rewards. ToGamerCommand translates kind and parameters but drops the source.
 */
using Brevatis.Framework;
using ProtoBuf;

namespace Morvex.Lib;

/// The older form of a reward: a kind of the older numbering, and parameters whose meaning depends on it.
[ProtoContract]
public class GameCommand : ISourceEntity
{
    [ProtoMember(1)]
    public GameCommandType Type { get; set; }

    [ProtoMember(2)]
    public int[] Params { get; set; } = [];

    [ProtoMember(4)]
    public GainSource GainSource { get; set; }

    /// <summary>
    /// Missing parameters read as 0, so short arrays do no harm when reading. Negative indexes
    /// aren't caught, which is why users of AmountAt rule out -1 first.
    /// </summary>
    int this[int index] => index < Params.Length ? Params[index] : 0;

    /// <summary>
    /// An AddCoin of 50 from the source numbered 0 is written as "23,0,50".
    /// </summary>
    public override string ToString() => string.Join(',', [(int)Type, (int)GainSource, .. Params]);

    public string Serialize() => ToString();

    /// A text that is no command leaves this one as it was.
    public void Deserialize(string data)
    {
        if (!TryParser(data, out var command))
            return;
        Type = command.Type;
        Params = command.Params;
        GainSource = command.GainSource;
    }

    public static bool TryParser(string text, out GameCommand command)
    {
        // On failure the caller gets a blank command rather than null.
        command = new();
        var numbers = new List<int>();
        foreach (var part in text.Split(','))
            if (int.TryParse(part, out int number))
                numbers.Add(number);
            else
                return false;
        // Kind and source are required, parameters are not: "23" fails, while "23,0" is a command.
        if (numbers is not [var type, var reason, .. var parameters])
            return false;
        // An unknown kind keeps its number, whereas an unknown source becomes UnCategory. Without
        // parameters, three zeros are filled in, so AddCommand finds a place for the amount.
        command = new()
        {
            Type = (GameCommandType)type,
            GainSource = GainSourceHelper.Parse(reason),
            Params = parameters.Count > 0 ? [.. parameters] : new int[3],
        };
        return true;
    }

    /// Where the amount of a reward stands; -1 for kinds without one.
    int AmountAt =>
        Type switch
        {
            GameCommandType.AddResource
            or GameCommandType.LegionBadge
            or GameCommandType.AddSpecResource
            or GameCommandType.AddSpecUpgradeItem
            or GameCommandType.FestivalToken => 1,
            GameCommandType.AddFurnitureCoin or GameCommandType.AddCoin or GameCommandType.AddCurrency or GameCommandType.AddKey => 0,
            GameCommandType.AddEquipment => 2,
            _ => -1,
        };

    /// <summary>
    /// A decoration has no amount among its parameters and counts as one, as in ToGamerCommand.
    /// Other kinds without an amount give 0.
    /// </summary>
    public int CommonCount =>
        Type == GameCommandType.AddDecoration ? 1
        : AmountAt < 0 ? 0
        : this[AmountAt];

    /// Takes in another command that gives more of the same. False: it gives something else.
    public bool AddCommand(GameCommand other)
    {
        // The check against Params.Length is needed for the addition at the end, which writes to
        // the array itself and not through the lenient indexer. GainSource isn't compared; this
        // command keeps its own.
        if (other.Type != Type || AmountAt < 0 || AmountAt >= Params.Length)
            return false;
        // What stands before the amount names the thing; only festivals are not told apart.
        if (Type != GameCommandType.FestivalToken)
            for (int i = 0; i < AmountAt; i++)
                if (this[i] != other[i])
                    return false;
        // Changes this command in place: AddResource [3, 10] takes in [3, 5] and becomes [3, 15],
        // but refuses [4, 5]. For equipment both the item and the quality must match. A
        // FestivalToken [1, 10] takes in [2, 5] and becomes [1, 15].
        Params[AmountAt] += other[AmountAt];
        return true;
    }

    /// <summary>
    /// Params are the hero, the state and a 0 that ToGamerCommand doesn't read for this kind.
    /// </summary>
    public static GameCommand ChangeHeroState(int heroID, HeroState state, GainSource source) =>
        new()
        {
            Type = GameCommandType.ChangeHeroState,
            Params = [heroID, (int)state, 0],
            GainSource = source,
        };

    /// The same reward in the present form; none for kinds that it lacks.
    public GamerCommand? ToGamerCommand()
    {
        // Read through the indexer, so absent parameters count as 0. Below, the constructor with
        // two arguments fills only Value and leaves Target at 0; the one with three takes the
        // target before the value.
        int first = this[0],
            second = this[1];
        // Not every kind keeps its parameters in order: AddHeroExp swaps them, and
        // UpgradeStoreOrderTrade and AddExcitedTime use only the second. For equipment the quality
        // moves into the type: [7, 2, 3] becomes the type two after Add_CommonEquipment_Count with
        // target 7 and value 3, and a quality out of range gives null. The last case goes by name,
        // so a named kind that GamerCommandType lacks throws an ArgumentException; a number
        // without a name is carried over as that number.
        return Type switch
        {
            GameCommandType.UnlockResource => new(GamerCommandType.Unlock_Resource, first),
            GameCommandType.UpgradeResourceProduction => new(GamerCommandType.Set_Resource_ProductSpeed, first, second),
            GameCommandType.AddResource => new(GamerCommandType.Add_Resource_Count, first, second),
            GameCommandType.UnlockWorker => new(GamerCommandType.Unlock_Worker, first),
            GameCommandType.SetWorkerLevelLimit => new(GamerCommandType.Set_Worker_LevelLimit, first, second),
            GameCommandType.UnlockHero => new(GamerCommandType.Unlock_Hero, first),
            GameCommandType.SetHeroLevelLimit => new(GamerCommandType.Set_Hero_LevelLimit, first, second),
            GameCommandType.UnlockBuilding => new(GamerCommandType.Unlock_Building, first),
            GameCommandType.UnlockStoreOrder => new(GamerCommandType.Unlock_Feature, (int)Feature.StoreOrder),
            GameCommandType.UpgradeStoreOrderTrade => new(GamerCommandType.Set_StoreOrderGainBonus, second),
            GameCommandType.UnlockAuctioneer => new(GamerCommandType.Unlock_Feature, (int)Feature.Auctioneer),
            GameCommandType.LegionBadge => new(GamerCommandType.Add_Legion_Badge, first, second),
            GameCommandType.UnlockLegionOrder => new(GamerCommandType.Unlock_Feature, (int)Feature.UnlockLegionOrder),
            GameCommandType.UnlockEvilWar => new(GamerCommandType.Unlock_Feature, (int)Feature.UnlockEvilWar),
            GameCommandType.AddExcitedTime => new(GamerCommandType.Set_ExcitedExtendTime, second),
            GameCommandType.ResourceBuildingLevelLimit => new(GamerCommandType.Set_ResourceBuildingLevelLimit, first),
            GameCommandType.AddFurnitureCoin => new(GamerCommandType.Add_FurnitureCoin, first),
            GameCommandType.AddSpecResource => new(GamerCommandType.Add_SpecResource_Count, first, second),
            GameCommandType.AddHeroExp => new(GamerCommandType.Add_Hero_Exp, second, first),
            GameCommandType.AddCoin => new(GamerCommandType.Add_Coin, first),
            GameCommandType.AddCurrency => new(GamerCommandType.Add_Currency, first),
            GameCommandType.AddExcitedTicket => new(GamerCommandType.Add_ExcitedTicket, first),
            GameCommandType.AddKey => new(GamerCommandType.Add_Key, first),
            GameCommandType.AddExp => new(GamerCommandType.Add_Exp, first),
            GameCommandType.AddSpecUpgradeItem => new(GamerCommandType.Add_SpecUpgradeItem_Count, first, second),
            GameCommandType.AddEquipment => second is >= 0 and < (int)Quality.Count
                ? new(GamerCommandType.Add_CommonEquipment_Count + second, first, this[2])
                : null,
            GameCommandType.LegionForce => new(GamerCommandType.Add_Legion_Force, first, second),
            GameCommandType.AddDecoration => new(GamerCommandType.Add_Decoration_Count, first, 1),
            GameCommandType.UnlockBlueprints => new(GamerCommandType.Unlock_Blueprints, first),
            GameCommandType.ChangeHeroState => new(GamerCommandType.Set_Hero_State, first, second),
            GameCommandType.UnlockFirmMissionReinforceLimit => new(GamerCommandType.Add_FirmMissionReinforceLimit, 1),
            GameCommandType.UnlockFeature => new(GamerCommandType.Unlock_Feature, first),
            GameCommandType.AddFirmCredit => new(GamerCommandType.Add_FirmCredit, first),
            GameCommandType.AddAvatar => new(GamerCommandType.Add_Avatar, first),
            GameCommandType.AddAvatarIcon => new(GamerCommandType.Add_AvatarIcon, first),
            GameCommandType.ResetStoreOrderCD => new(GamerCommandType.ResetCD_StoreOrder, first),
            GameCommandType.AddShopAvatar => new(GamerCommandType.Add_ShopAvatar, first),
            GameCommandType.AddHeroAvatar => new(GamerCommandType.Add_Hero_Avatar, first, second),
            GameCommandType.AddHeroPower => new(GamerCommandType.Add_Hero_Power, first, second),
            GameCommandType.FestivalToken => new(GamerCommandType.Add_FestivalToken_Count, first, second),
            GameCommandType.PeriodUpgradeCraft
            or GameCommandType.PeriodUpgradeHeroPower
            or GameCommandType.AutoHealHero
            or GameCommandType.PeriodUpgradeHeroOrderAndTrade
            or GameCommandType.AddContributionInEvilWar
            or GameCommandType.EvilEnemyReduce => null,
            // The youngest kinds carry the present names, or numbers that both forms share.
            _ => new(Enum.Parse<GamerCommandType>(Type.ToString()), first, second),
        };
    }
}
