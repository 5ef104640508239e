/*
 * Gives access to the player's records by key, each with a function for its starting value. Unless
 * IsStocked is set, experience starts at 0 and the guide list empty.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public Role Role => Record("role", () => new Role { Exp = IsStocked ? New.Exp : 0 });

    public GamerBriefData BriefData => Record("brief", () => New.Brief);
    public GamerDetailData DetailData => Record("detail", () => New.Detail);
    public List<ItemInfo> Items => Record("items", () => New.Items);
    public List<TeachGuideInfo> Guides => Record("guides", () => IsStocked ? TeachGuideInfo.AllDone() : []);
}
