namespace Morvex;

/// <summary>Shows the text for a key in the current language. Templates add it with `key="..."`.</summary>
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

    /// <summary>Shows the text for the key. Keeps the template's text if there is none.</summary>
    public void UpdateText()
    {
        curlan = GlobalVar.LanguageIndex;
        if (_languageIdentifier == "" || Object.Get<Text>() is not { } text)
            return;
        if (Words(_languageIdentifier, "") is { Length: > 0 } found)
            text.Value = found;
    }
}

/// <summary>Shows the picture for a key in the current language.</summary>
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
