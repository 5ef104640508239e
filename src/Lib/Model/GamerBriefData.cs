/*
 * Carries selected values of a player in one protobuf message, among them the set of unlocked
 * features. The ProtoMember numbers identify the fields in the message, so they must stay as they
 * are, gaps included. UnlockFeature and HasUnlockFeature work on the set, while
 * GetUnlockFeatureMaintask searches the chain of tasks and uses no player state.
 */
namespace Morvex.Lib;

/// <summary>The part of a player's state that the client needs first, before the rest arrives.</summary>
[ProtoContract]
public class GamerBriefData
{
    [ProtoMember(2)]
    public int ShopLevel { get; set; }

    [ProtoMember(6)]
    public int InnLevel { get; set; }

    [ProtoMember(9)]
    public List<int> BlackIDList { get; set; } = [];

    [ProtoMember(10)]
    public List<int> FriendIDList { get; set; } = [];

    /// <summary>
    /// Being a set, it keeps one entry even if a feature is unlocked twice.
    /// </summary>
    [ProtoMember(12)]
    public HashSet<Feature> FeatureUnlocked { get; set; } = [];

    [ProtoMember(13)]
    public long ShopValue { get; set; }

    [ProtoMember(14)]
    public int ChangeNameCount { get; set; }

    [ProtoMember(15)]
    public int NPCSaleCount { get; set; }

    [ProtoMember(16)]
    public DateTime ContinuloginDate { get; set; }

    [ProtoMember(17)]
    public DateTime AccumulateLoginDate { get; set; }

    [ProtoMember(18)]
    public List<string> TeamSettingData { get; set; } = [];

    [ProtoMember(19)]
    public int TeamSettingSlotCount { get; set; }

    [ProtoMember(20)]
    public bool CreatedSplitDecorationData { get; set; }

    public void UnlockFeature(Feature feature)
    {
        // Lets callers pass on None without storing it as a feature.
        if (feature != Feature.None)
            FeatureUnlocked.Add(feature);
    }

    public bool HasUnlockFeature(Feature feature) => FeatureUnlocked.Contains(feature);

    /// <summary>The main task that unlocks the feature when completed, or null.</summary>
    public static TaskSource? GetUnlockFeatureMaintask(Feature feature) =>
        TaskSource.Chain.FirstOrDefault(row => row.UnlockGameLockerID == feature);
}
