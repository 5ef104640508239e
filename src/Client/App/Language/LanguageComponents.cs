namespace Morvex;

/// Shows the text of a key, in the language of the moment. Templates add it with `key="..."`.
public sealed class MultiLanguageText : Component
{
    public string _languageIdentifier = "";

    int curlan;

    protected override void OnCreate() => UpdateText();

    protected override void OnEnable()
    {
        if (curlan != GlobalVar.LanguageIndex)
            UpdateText();
    }

    /// A key without a text leaves what the template says.
    public void UpdateText()
    {
        curlan = GlobalVar.LanguageIndex;
        if (_languageIdentifier == "" || Object.Get<Text>() is not { } text)
            return;
        if (Words(_languageIdentifier, "") is { Length: > 0 } found)
            text.Value = found;
    }
}

/// Shows the picture that a key has in the language of the moment.
public sealed class MultiLanguageImage : Component
{
    public string _languageIdentifier = "";

    int curlan;

    protected override void OnCreate() => UpdateImage();

    protected override void OnEnable()
    {
        if (curlan != GlobalVar.LanguageIndex)
            UpdateImage();
    }

    public void UpdateImage()
    {
        curlan = GlobalVar.LanguageIndex;
        if (_languageIdentifier != "" && Object.Get<Image>() is { } image)
            SystemUIHelper.UpdateSpriteAsync(image, MultiStringHelper.getPath(_languageIdentifier));
    }
}
