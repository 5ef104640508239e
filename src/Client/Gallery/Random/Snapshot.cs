using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using ProtoBuf;

namespace Morvex;

/// <summary>
/// All that the client knows about the player, one line per value: "DetailData.HeroInfos[3].Level" is "12". Reads every field of <see cref="Gamer"/>,
/// so that new fields are compared automatically.
/// </summary>
public sealed partial class Snapshot
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    const int EmptyPlace = -1;

    /// <summary>Members that can identify the records of a list. The first one with a different value for each record is used.</summary>
    static readonly string[] keys =
    [
        "ID",
        "Id",
        "SlotIndex",
        "DataID",
        "LegionID",
        "EquipmentDataID",
        "UID",
        "MailID",
        "SourceID",
        "UserID",
        "HeroID",
    ];

    static readonly HashSet<string> unshared =
    [
        // what the client keeps for itself
        "SignInInfosDate",
        "WorkerBriefInfoList",
        "WorkerSkillLastAssigned",
        "customersInDoubt",
        "reswarningrec",
        "reapedAt",
        "foodAsked",
        "NextPublicChatTime",
        "_mySelectingHeroForFirmMission",
        "fresh",
        "locked",
        "CandidateFirms",
        "SelfFirmRankingsUpdatetime",
        // what is counted from the login on
        "NewPublicChatCount",
        "NewFirmChatCount",
        "NewPersonalChatCount",
        // what the realm counts for itself: the client gets it with the login, and never reads it
        "DetailData.LastEquipGenerateID",
        "DetailData.StoreOrderInfos.FullDoneCount",
        "DetailData.StoreOrderInfos.PartDoneCount",
        "QuestSlotsInfo.Teampower",
        "SelfFirmInfo.LastMemberOnlineDatetime",
        "SelfFirmInfo.TotalCoin",
        "SelfFirmInfo.TotalCredit",
        "SelfFirmMemberInfos.ContributeCoins",
        "SelfFirmMemberInfos.ContributeCredits",
        "SelfFirmMemberInfos.ShopValue",
    ];

    readonly SortedDictionary<string, string> lines = new(StringComparer.Ordinal);

    public Snapshot(Gamer gamer)
    {
        foreach (var field in typeof(Gamer).GetFields(Own))
            Enter(Backing.Replace(field.Name, "$1"), field.GetValue(gamer));
    }

    /// <summary>Returns each difference with its kind, which is the same for all records of a list.</summary>
    public IEnumerable<(string Kind, string Words)> Differences(Snapshot realm) =>
        from path in lines.Keys.Union(realm.lines.Keys)
        let ours = lines.GetValueOrDefault(path, "nothing")
        let theirs = realm.lines.GetValueOrDefault(path, "nothing")
        where ours != theirs && !OnlyOneHasItsRecord(path, realm)
        select (KindOf(path), $"{path} is {ours} in the client and {theirs} in the realm.");

    /// <summary>True if one side lacks the whole record. That is reported once, and not for each of its values.</summary>
    bool OnlyOneHasItsRecord(string path, Snapshot other) =>
        path.LastIndexOf('.') is > 0 and var dot && lines.ContainsKey(path[..dot]) != other.lines.ContainsKey(path[..dot]);

    static string KindOf(string path) => Index.Replace(path, "");

    void Enter(string path, object? value)
    {
        if (value is null or "" or TickInfo || unshared.Contains(KindOf(path)) || MeansNothing(value))
            return;
        if (value is DateTime time)
            lines[path] = $"{time:s}";
        else if (value is string or Enum || value.GetType().IsPrimitive)
            lines[path] = $"{value}";
        else if (value is IDictionary map)
            foreach (DictionaryEntry entry in map)
                Enter($"{path}[{entry.Key}]", entry.Value);
        else if (value is IEnumerable list)
            EnterAll(path, [.. list.Cast<object?>().OfType<object>().Where(item => !MeansNothing(item))]);
        else
        {
            lines[path] = "there";
            foreach (var member in Members(value.GetType()))
                if (!IsLeftOver(value, member.Name))
                    Enter($"{path}.{member.Name}", member.GetValue(value));
        }
    }

    /// <summary>
    /// True for records that the client and a fresh login may rightly disagree about: empty slots, expired mail, decided applications, guides
    /// that begin again, packs that are no longer on sale, and customers who are just arriving.
    /// </summary>
    static bool MeansNothing(object value) =>
        value is ProductSlotInfo { EquipmentDataID: <= 0 } or MailInfo { IsExpired: true }
        || value is FirmMemberApplicationWithResult { Result: not FirmMemberApplicationResult.Unprocessed }
        || value is TeachGuideInfo { isGuideDone: false } guide
            && (guide.GetStepData(0) is { HasHighlight: true } || !guide.StepDone.Contains(true))
        || value is PurchaseInfo { ItemType: PurchaseItemType.Cascade } order && order.SourceID != Me.CurCascadePurchaseID
        || value is CustomerInfo customer && customer.CreateTime + Visitors.OnTheWay > SystemClock.UtcNow.AddMilliseconds(-1);

    /// <summary>
    /// True for members without a meaning in the record's current state, such as the position of furniture that isn't placed, and for what only
    /// the realm needs.
    /// </summary>
    static bool IsLeftOver(object record, string member) =>
        (record, member)
            is
                (ISceneFurniture { Placed: false }, "Row" or "Column" or "Rotation")
                or
                (ISceneFurniture { Upgrading: false } or WorkBenchInfo { Upgrading: false }, "UpgradeBeginTime" or "UpgradeDoneTime")
                or
                (QuestOngoingInfo { IsEmpty: true }, "BossFight" or "QuestStep")
                or
                (HeroInfo { isNormal: true }, "State" or "StateBeginTime" or "StateEndTime")
                or
                (ProductSlotInfo { IsJudged: true }, "EquipmentQuality")
                or
                (
                    GamerSecretEnvironmentInfo { InSecretEnvironment: false },
                    "StepCost"
                        or "TeamHp"
                        or "TeamHpMax"
                        or "inSecretEnvironmentHeros"
                        or "SkillAtkBuffStep"
                        or "SkillAtkBuffValue"
                )
        || record is GamerSecretEnvironmentInfo larder && member == "LastGetMPDateTime" && larder.MissingFood() == 0
        || record is HighSaleInfo && member == "LastRec" && Me.DetailData.IsExcitedState()
        || record is FirmMissionHeroInfo hero && member == "HaveReceived" && hero.UserID != Me.UserID;

    void EnterAll(string path, List<object> list)
    {
        if (list.Count == 0)
            return;
        var type = list[0].GetType();
        if (type.IsPrimitive || type.IsEnum)
        {
            lines[path] = string.Join(' ', list.Where(item => item is not EmptyPlace).OrderBy(item => item is bool ? 0 : item));
            return;
        }
        var key = keys.Select(type.GetProperty)
            .OfType<PropertyInfo>()
            .FirstOrDefault(key => list.DistinctBy(key.GetValue).Count() == list.Count);
        foreach (var (index, item) in list.Index())
            Enter($"{path}[{(item is CustomerInfo who ? $"{who.mHumanType} {who.PeopleDataID}" : key?.GetValue(item) ?? index)}]", item);
    }

    /// <summary>
    /// Members to compare: of a protocol record those that are sent, of the client's own classes all that can be set, and of a table's row
    /// none.
    /// </summary>
    static IEnumerable<PropertyInfo> Members(Type type) =>
        type.GetProperties(Own)
            .Where(member =>
                type.IsDefined(typeof(ProtoContractAttribute))
                    ? member.IsDefined(typeof(ProtoMemberAttribute))
                    : type.Assembly == typeof(Gamer).Assembly && member.CanWrite
            );

    [GeneratedRegex(@"<(\w+)>.*")]
    private static partial Regex Backing { get; }

    [GeneratedRegex(@"\[[^\]]*\]")]
    private static partial Regex Index { get; }
}
