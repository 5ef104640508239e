/*
 * Holds a percentage and its period as a protobuf message.
 */
namespace Morvex.Lib;

[ProtoContract]
public class PeriodUpgradeInfo
{
    [ProtoMember(1)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(2)]
    public DateTime EndTime { get; set; }

    [ProtoMember(3)]
    public int PercentVal { get; set; }

    /// <summary>
    /// The end is exclusive: at EndTime itself this is false.
    /// </summary>
    public bool isValid(DateTime time) => EndTime > time;
}
