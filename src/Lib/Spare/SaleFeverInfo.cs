/*
 * Wraps a ranking of SaleFeverPlayer entries as one protobuf message.
 */
namespace Morvex.Lib;

[ProtoContract]
public class SaleFeverInfo
{
    [ProtoMember(1)]
    public List<SaleFeverPlayer> SaleRankList { get; set; } = [];
}
