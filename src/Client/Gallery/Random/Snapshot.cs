using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using ProtoBuf;

namespace Morvex;

/// All that the client knows of the player, a line a value: "DetailData.HeroInfos[3].Level" is "12".
/// It looks into every field of <see cref="Gamer"/>, so a new list is compared without being named here.
public sealed partial class Snapshot
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    const int EmptyPlace = -1;

    /// What tells the records of a list apart; the first that does so counts.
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
        // what counts from the login on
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

    /// Each with the kind of value that differs, which is the same for all records of a list.
    public IEnumerable<(string Kind, string Words)> Differences(Snapshot realm) =>
        from path in lines.Keys.Union(realm.lines.Keys)
        let ours = lines.GetValueOrDefault(path, "nothing")
        let theirs = realm.lines.GetValueOrDefault(path, "nothing")
        where ours != theirs && !OnlyOneHasItsRecord(path, realm)
        select (KindOf(path), $"{path} is {ours} in the client and {theirs} in the realm.");

    /// That is said once, and not for each of the record's values.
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

    /// A login lets new customers in, drops old mail and packs that are no longer on sale, and begins a guide anew that starts by pointing at something.
    /// A decided application stays in the client until the list is looked at again.
    /// An empty slot may remember its last piece, and the realm hears of a guide that follows another with its first step.
    static bool MeansNothing(object value) =>
        value is ProductSlotInfo { EquipmentDataID: <= 0 } or MailInfo { IsExpired: true }
        || value is FirmMemberApplicationWithResult { Result: not FirmMemberApplicationResult.Unprocessed }
        || value is TeachGuideInfo { isGuideDone: false } guide
            && (guide.GetStepData(0) is { HasHighlight: true } || !guide.StepDone.Contains(true))
        || value is PurchaseInfo { ItemType: PurchaseItemType.Cascade } order && order.SourceID != Me.CurCascadePurchaseID
        || value is CustomerInfo customer && customer.CreateTime + Visitors.OnTheWay > SystemClock.UtcNow.AddMilliseconds(-1);

    /// What remains of a state that is over, or counts only when it is: a fever's account, a team that has not set out, what was hoped of a piece that is judged.
    /// Which of the others a mission has paid, only the realm minds.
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

    /// Of a record those that travel; of the client's own holders all that are set; nothing of a table's row.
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
