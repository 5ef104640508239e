namespace Morvex.Realm;

public sealed partial class Player
{
    public string Words(string key, params object[] values) => Texts.In(Card.Language, key, values);

    /// Our client names its language behind the arguments of its login and of each echo; others name none. False: nothing changes.
    internal bool HearLanguage(string named)
    {
        if (!int.TryParse(named, out int language) || language is < 0 or >= Texts.Languages || language == Card.Language)
            return false;
        Card.Language = language;
        return true;
    }
}
