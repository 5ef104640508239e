namespace Morvex;

/// <summary>A component whose text is composed in code and has to be rebuilt when the language changes.</summary>
public interface ITranslated
{
    void Translate();
}

/// <summary>One button per language; the current language's button is disabled.</summary>
public sealed class LanguageSelector : Component
{
    static readonly string[] names = ["language_en", "language_tw", "language_cn"];

    /// <summary>The buttons, in the order of the languages' indices.</summary>
    public Button[] Languagebuttons;

    protected override void OnEnable() => ShowChoice();

    void ShowChoice()
    {
        for (int i = 0; i < Languagebuttons.Length; i++)
        {
            bool chosen = i == GlobalVar.LanguageIndex;
            (Languagebuttons[i].Interactable, Languagebuttons[i].Style) = (!chosen, chosen ? "choice.held" : "choice");
        }
    }

    /// <summary>Asks for confirmation in both languages, as the player may read only the new one. The OK button is in the new language.</summary>
    public void ButtonPress(int index)
    {
        WindowWarning.Open(
            $"{Question(GlobalVar.LanguageIndex)}\n{Question(index)}",
            "",
            false,
            null,
            () => Change(index),
            null,
            MultiStringHelper.GetLanguageString("CommonUI_Button_OK", language: index),
            null
        );

        string Question(int language) =>
            MultiStringHelper.Fill(
                MultiStringHelper.GetLanguageString("LanguageChange", language: language),
                MultiStringHelper.GetLanguageString(names.Get(index) ?? names[2], language: language)
            );
    }

    void Change(int index)
    {
        LocalPlayer.LocalLanguageIndex = index;
        Use(index);
        if (!Gone)
            ShowChoice();
    }

    /// <summary>Switches everything in open windows to the language. Texts elsewhere change when they are enabled again.</summary>
    public static void Use(int index)
    {
        GlobalVar.LanguageIndex = index;
        Netware.Instance.TellLanguage();
        UIManager.Instance?.ClearCachedWindowInst(); // cached windows keep texts in the old language
        foreach (var window in UIManager.Instance?.GetOpenedWindow() ?? [])
        {
            if (window.Live() == null)
                continue;
            foreach (var image in window!.GetAllBelow<MultiLanguageImage>(inactiveToo: true))
                image.UpdateImage();
            foreach (var text in window.GetAllBelow<MultiLanguageText>(inactiveToo: true))
                text.UpdateText();
            foreach (var other in window.GetAllBelow<ITranslated>(inactiveToo: true))
                Log.Guard(other.Translate);
        }
    }
}
