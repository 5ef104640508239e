using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    public List<MailInfo> Mails => Record<List<MailInfo>>("mails");
}
