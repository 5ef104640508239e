/*
 * Leads a new player from a scrolling story to the choice of gender and name. OnWindowOpen loads
 * the word lists and starts the story; when the text has scrolled through, CloseStoryLayer may
 * reveal the name layer. EnterGame checks the name and sends it to the server, whose answer
 * arrives in OnGetCreateRoleResult. Success closes the window and runs the callback given to Open,
 * while a refusal leaves the window open for another try.
 */
namespace Morvex;

/// <summary>The first window for a new player: tells the story, and asks for a gender and a name.</summary>
public sealed partial class PanelName : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_Name.prefab";
    const string MaleModel = "Assets/Prefabs/NPC/NameInputItem_M.prefab",
        FemaleModel = "Assets/Prefabs/NPC/NameInputItem_W.prefab";

    /// <summary>Scroll speed of the story, in units per second.</summary>
    const float ScrollSpeed = 70;

    /// <summary>Limits the tries for a random name, because the forbidden words might rule out all of them.</summary>
    const int MostDraws = 100;

    public TextInput nameField;
    public NPCModelNode KPosMan,
        KPosWoman;
    public SceneObject TouchBlocker,
        NameLayer,
        StoryLayer,
        ContinueItem;
    public RectTransform TextLayer,
        ScrollRect;
    public Button ToMan,
        ToWoman;

    /// <summary>
    /// Null until the file has been read, and empty if it was missing or unreadable. RandomName
    /// does nothing in either case.
    /// </summary>
    RandomFirstName? rfnames_male,
        rfnames_female;
    RandomLastName? rlnames;
    Action? _confirmCallback;

    /// <summary>
    /// Becomes true when the story has scrolled to its end. Until then CloseStoryLayer ignores its
    /// call.
    /// </summary>
    public bool CanCloseStory { get; private set; }
    public bool isMale { get; private set; }

    /// <summary>Opens the window. `confirmCallback` is called once the player has a name.</summary>
    public static void Open(Action confirmCallback, Action<PanelName>? onloaded = null) =>
        UIManager.Instance?.OpenModalWindow<PanelName>(PrefabFile, made =>
        {
            var window = made.Get<PanelName>()!;
            window.Init(confirmCallback);
            onloaded?.Invoke(window);
        });

    public void OnWindowOpen()
    {
        // The forbidden words are needed by Refusal, which judges both typed and random names.
        InitDic();
        ReadFNameFromFile(MultiStringHelper.NameF_Man, list => rfnames_male = list);
        ReadFNameFromFile(MultiStringHelper.NameF_Woman, list => rfnames_female = list);
        ReadLNameFromFile(MultiStringHelper.NameLast, list => rlnames = list);
        StoryLayer.Active = true;
        NameLayer.Active = false;
        TouchBlocker.Active = true;
        ContinueItem.Active = CanCloseStory = false;
        Run(BeginStory());
    }

    public void OnWindowClose()
    {
        KPosMan.Cleaner();
        KPosWoman.Cleaner();
    }

    public void Init(Action confirmCallback)
    {
        Show(KPosMan, MaleModel);
        Show(KPosWoman, FemaleModel);
        _confirmCallback = confirmCallback;
        // Starts with the woman, so that one model is visible and `isMale` agrees with the buttons
        // from the start.
        ToWomanShow();
    }

    static void Show(NPCModelNode node, string path) => SystemUIHelper.AddModelPath(node.Object, path, 155, new(0, 0, -256), node.Hold);

    public void ToManShow() => Choose(male: true);

    public void ToWomanShow() => Choose(male: false);

    void Choose(bool male)
    {
        isMale = male;
        (KPosMan.Object.Active, KPosWoman.Object.Active) = (male, !male);
        var (chosen, other) = male ? (ToMan, ToWoman) : (ToWoman, ToMan);
        // The chosen button can't be pressed again, and the other one is enabled, so exactly one
        // choice is open.
        chosen.Interactable = false;
        chosen.Style = "choice.held";
        other.Interactable = true;
        other.Style = "choice";
        // While the story still covers the name layer, the field gets no focus. CloseStoryLayer
        // gives it later.
        if (NameLayer.Active)
            nameField.Focus();
    }

    // ---- the story

    System.Collections.IEnumerator BeginStory()
    {
        yield return Wait.EndOfFrame; // the text's height isn't known before
        AutoMoveTextLayer();
    }

    public void AutoMoveTextLayer()
    {
        // The distance is what doesn't fit the frame: a text of 900 in a frame of 550 moves 350
        // units, which takes 5 seconds at a speed of 70. A text that fits gives zero instead of a
        // negative distance.
        float way = Math.Max(0, TextLayer.Size.Y - ScrollRect.Size.Y);
        // Stops an earlier scroll and returns to the top, so that a second call starts afresh and
        // two movements don't compete.
        TextLayer.KillTweens();
        TextLayer.AnchoredPosition = default;
        TextLayer.SlideYTo(way, way / ScrollSpeed).Ease(Ease.Linear).OnDone(ShowContinueItem);
    }

    void ShowContinueItem()
    {
        TouchBlocker.Active = false;
        CanCloseStory = true;
        ContinueItem.Active = true;
    }

    public void CloseStoryLayer()
    {
        if (!CanCloseStory)
            return;
        (ContinueItem.Active, StoryLayer.Active, NameLayer.Active) = (false, false, true);
        WindowMotion.Open(NameLayer);
        nameField.Focus();
    }

    // ---- the name

    public void CheckWord()
    {
        // Measures width and not the number of characters, because CtrCut counts in the same unit.
        // The text is only assigned if it is too wide.
        if (RoleName.Width(nameField.Value) > RoleName.MaxWidth)
            nameField.Value = CtrCut(nameField.Value, RoleName.MaxWidth);
    }

    /// <summary>Does nothing at the end of typing, because the field keeps the name until it is confirmed.</summary>
    public void SaveWord() { }

    public void RandomName()
    {
        // Needs a non-empty list for the chosen gender and one of family names. Otherwise the
        // field keeps what it has.
        if (
            (isMale ? rfnames_male : rfnames_female) is not { thefirstnames: { Count: > 0 } given }
            || rlnames is not { thelastnames: { Count: > 0 } families }
        )
            return;
        // Counts refused draws, so at most 100 names are tried. If all are refused, the last one
        // stays in the field, and EnterGame checks it like a typed name.
        int draws = 0;
        do
        {
            string name = given[MathHelper.GetRandom(0, given.Count - 1)],
                family = families[MathHelper.GetRandom(0, families.Count - 1)];
            // Joins family name, first name, a dot and a capital letter, where 0 gives A and 25
            // gives Z. The result is tested in the field itself.
            nameField.Value = $"{family}{name}.{(char)('A' + MathHelper.GetRandom(0, 25))}";
        } while (Refusal(nameField.Value) != null && ++draws < MostDraws);
    }

    public void EnterGame()
    {
        // Only sends the request. The window stays open until the answer comes, because the name
        // may still be refused.
        if (Accepts(nameField))
            Netware.Instance.RequestCreateRole(nameField.Value, isMale);
    }

    public void OnGetCreateRoleResult(bool rsl, string roleName, bool isMale)
    {
        // The name is cleared before the message appears, and the callback isn't run, so the
        // player has to choose another.
        if (!rsl)
        {
            nameField.Value = "";
            TypedText.Refuse(Words("panelname_nameused", "角色名已被占用"), nameField);
            return;
        }
        (Me.Name, Me.Male) = (roleName, isMale);
        // The name and gender are stored and the window is closed before the callback runs, so the
        // callback can use both and open windows of its own.
        UIManager.TryCloseWindow<PanelName>();
        _confirmCallback?.Invoke();
    }
}
