namespace Morvex.Realm;

public sealed partial class Player
{
    public string Words(string key, params object[] values) => Texts.In(Card.Language, key, values);

    /// <summary>Reads the language that our client adds to its login and to each echo; other clients send none. False if nothing changes.</summary>
    internal bool HearLanguage(string named)
    {
        if (!int.TryParse(named, out int language) || language is < 0 or >= Texts.Languages || language == Card.Language)
            return false;
        Card.Language = language;
        return true;
    }
}
