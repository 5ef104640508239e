using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    /// The standing with a faction; an id that names none is refused.
    public LegionRelationInfo Relation(int faction)
    {
        var relations = DetailData.LegionRelationInfos;
        if (relations.Find(known => known.LegionID == faction) is { } relation)
            return relation;
        if (ConfigCache.LegionConfig.Legions.GetBySourceID(faction) == null)
            throw new Refusal(ErrorType.InvalidSourceID);
        relations.Add(relation = new() { LegionID = faction });
        return relation;
    }

    public void ChangeBadges(int faction, int count)
    {
        var relation = Relation(faction);
        if (relation.BadgeCount + count < 0)
            throw new Refusal(ErrorType.NotSatisfied);
        relation.BadgeCount += count;
        Send(SocialMessages.UpdateLegionRelation, relation);
    }
}
