using System.Globalization;

namespace Morvex.Lib;

public enum TownEventObjectiveType
{
    None,
    Coin_Count,
    Resource_Type_Count,
    SpecResource_Type_Count,
    Equipment_ID_Quality_Count,
    HeroQuest_Number_Power_Duration,
}

public enum TownEventType
{
    Story,
    Random,
}

/// <summary>A town event that the player has received.</summary>
[ProtoContract]
public sealed partial class TownEventInfo
{
    [ProtoMember(2)]
    public int TownEventSourceID { get; set; }

    /// <summary>One entry per objective of the row, in the same order.</summary>
    [ProtoMember(3)]
    public List<TownEventObjectiveProgress> Progresses { get; set; } = [];

    [ProtoMember(4)]
    public bool IsCompleted { get; set; }
}

/// <summary>The progress of one objective. The lists only exist for the protocol: use the named properties.</summary>
[ProtoContract]
public sealed partial class TownEventObjectiveProgress
{
    const string DateForm = "MM/dd/yyyy HH:mm:ss";

    [ProtoMember(1)]
    public List<int> _Params { get; set; } = [];

    [ProtoMember(2)]
    public List<string> _strParams { get; set; } = [];

    /// <summary>Coins, resources or pieces delivered so far.</summary>
    public int InvestCount
    {
        get => _Params.Count > 0 ? _Params[0] : 0;
        set => Put(_Params, 0, value, 0);
    }

    public List<int> QuestHerosID
    {
        get
        {
            var ids = new List<int>();
            foreach (var part in Text(0).Split(','))
                if (int.TryParse(part, CultureInfo.InvariantCulture, out int id))
                    ids.Add(id);
            return ids;
        }
        set => Put(_strParams, 0, string.Concat(value.Select(id => id.ToString(CultureInfo.InvariantCulture) + ",")), "");
    }

    /// <summary>In UTC. DateTime.MaxValue while no hero quest is running.</summary>
    public DateTime HeroQuestEndDateTime
    {
        get => DateTime.TryParse(Text(1), CultureInfo.InvariantCulture, out var end) ? end : DateTime.MaxValue;
        set => Put(_strParams, 1, value.ToString(DateForm, CultureInfo.InvariantCulture), "");
    }

    public bool IsDefault => _Params.All(number => number == 0) && _strParams.All(string.IsNullOrEmpty);

    string Text(int index) => index < _strParams.Count ? _strParams[index] : "";

    static void Put<T>(List<T> list, int index, T value, T filler)
    {
        while (list.Count <= index)
            list.Add(filler);
        list[index] = value;
    }
}
