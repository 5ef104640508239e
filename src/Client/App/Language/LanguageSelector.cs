namespace Morvex;

/// What shows texts that code has put together: it does so anew when the language changes.
public interface ITranslated
{
    void Translate();
}

/// A button a language; the one in use is off.
public sealed class LanguageSelector : Component
{
    static readonly string[] names = ["language_en", "language_tw", "language_cn"];

    /// By language index.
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

    /// Asks first, in both languages: the player may read only the new one. Each answer is in that of whoever gives it.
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

    /// Everything on the screen changes at once; what is hidden does when it is shown again.
    public static void Use(int index)
    {
        GlobalVar.LanguageIndex = index;
        Netware.Instance.TellLanguage();
        UIManager.Instance?.ClearCachedWindowInst(); // what they wrote when they were made would stay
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
