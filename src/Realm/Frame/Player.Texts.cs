namespace Morvex.Realm;

public sealed partial class Player
{
    public string Words(string key, params object[] values) => Texts.In(Card.Language, key, values);

    /// <summary>Updates the player's language from a login or an echo; clients other than ours may not send one. True if it has changed.</summary>
    internal bool HearLanguage(string named)
    {
        if (!int.TryParse(named, out int language) || language is < 0 or >= Texts.Languages || language == Card.Language)
            return false;
        Card.Language = language;
        return true;
    }
}
