namespace Morvex;

/// <summary>The general dialog for messages and questions, with one or two buttons.</summary>
public sealed class WindowWarning : Component, IBackKey
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_Warning.prefab";

    /// <summary>Seconds during which the dialog ignores input if it has opened without a click of the player.</summary>
    const float FirstMoment = 0.5f;

    public Text Title,
        LongText,
        MainInfo,
        SubInfo,
        Tp1_Button_Info,
        Tp2_Button1_Info,
        Tp2_Button2_Info,
        BufferText,
        NeedSize,
        MySize;
    public SceneObject ShortText,
        AltImg,
        Type1,
        Type2,
        bufferroot,
        Msize,
        sizeD,
        sizeO;
    public Button Hidebtn,
        Tp1_Button,
        Tp2_Button1,
        Tp2_Button2;

    /// <summary>Changes with each message. The window is reused, so check this before closing it later.</summary>
    public int Ticket { get; private set; }

    /// <summary>Shows a message with one button, labelled "OK" unless `textinfo` is given.</summary>
    public static void Open(
        string info,
        string? subinfo,
        bool shortinfo,
        Action? CloseAct = null,
        string? textinfo = null,
        Action<WindowWarning>? onloaded = null
    ) =>
        Show(window =>
        {
            window.Object.Name = "CurrentWarningCloseOnly";
            window.Fill(info, subinfo, shortinfo, two: false);
            window.Answer(window.Tp1_Button, window.Tp1_Button_Info, textinfo, "CommonUI_Button_OK", CloseAct);
            onloaded?.Invoke(window);
        });

    /// <summary>Asks a question with two buttons, labelled "Cancel" and "OK" unless `Left` and `Right` are given.</summary>
    public static void Open(
        string maininfo,
        string? subinfo,
        bool shortinfo,
        Action? LeftAct,
        Action? RightAct,
        string? Left,
        string? Right,
        Action<WindowWarning>? onloaded
    ) =>
        Show(window =>
        {
            window.Object.Name = nameof(WindowWarning);
            window.Fill(maininfo, subinfo, shortinfo, two: true);
            window.Answer(window.Tp2_Button1, window.Tp2_Button1_Info, Left, "CommonUI_Button_Cancel", LeftAct);
            window.Answer(window.Tp2_Button2, window.Tp2_Button2_Info, Right, "CommonUI_Button_OK", RightAct);
            onloaded?.Invoke(window);
        });

    static void Show(Action<WindowWarning> fill) =>
        UIManager.Instance?.OpenModalWindow<WindowWarning>(PrefabFile, window => fill(window.Get<WindowWarning>()!));

    void Fill(string info, string? subinfo, bool shortinfo, bool two)
    {
        Ticket++;
        Object.Get<Unasked>()!.Moment = UIManager.Instance!.HandActs ? 0 : FirstMoment;
        foreach (var part in (SceneObject[])[Msize, BufferText.Object, Hidebtn.Object, AltImg, bufferroot])
            part.Active = false;
        SceneNodeHelper.RemoveAllChildren(bufferroot);
        Title.Value = two ? Words("PopUp_Choice") : Words("PopUp_Notice");
        (ShortText.Active, LongText.Object.Active) = (shortinfo, !shortinfo);
        (shortinfo ? MainInfo : LongText).Value = info;
        SubInfo.Value = subinfo ?? "";
        SubInfo.Object.Active = shortinfo && !string.IsNullOrEmpty(subinfo);
        (Type1.Active, Type2.Active) = (!two, two);
        Tp2_Button1.Style = "button";
        Tp2_Button2.Style = "button.primary";
    }

    void Answer(Button button, Text label, string? text, string key, Action? act)
    {
        label.Value = string.IsNullOrEmpty(text) ? Words(key) : text;
        button.Answers(CloseWarning, act);
    }

    // ---- what the opener may add

    public static void AboutConnection(WindowWarning window)
    {
        window.Title.Value = Words("PopUp_NoConnection");
        window.SetAltImgOn(true);
    }

    /// <summary>Styles the right button as one that discards something. Pass this method as `onloaded`.</summary>
    public static void AboutLoss(WindowWarning window) => window.Tp2_Button2.Style = "button.danger";

    /// <summary>For the question whether to quit. Highlights the button that stays in the game, as the player may have pressed a key too often.</summary>
    public static void AboutLeaving(WindowWarning window)
    {
        window.Object.Get<Unasked>()!.Moment = FirstMoment; // also in the middle of a burst of clicks
        window.Tp2_Button1.Style = "button.primary";
        window.Tp2_Button2.Style = "button.leave";
    }

    /// <summary>Shows how much of the shop's space would be used, and the limit.</summary>
    public void ShowSize(bool d, int needsize, int cap, int have)
    {
        Msize.Active = true;
        (sizeD.Active, sizeO.Active) = (d, !d);
        (NeedSize.Value, MySize.Value) = ($"{cap}", $"{needsize + have}");
        MySize.Color = needsize + have > cap ? SystemUIHelper.ColorRed : NeedSize.Color;
    }

    public void SetAltImgOn(bool seton) => AltImg.Active = seton;

    public void ShowBuffer(SceneObject thing)
    {
        bufferroot.Active = true;
        thing.SetParent(bufferroot);
    }

    public void ShowBuffer(string text)
    {
        BufferText.Object.Active = true;
        BufferText.Value = text;
    }

    /// <summary>Presses the only button, or the left one of two.</summary>
    public void Back() => Pointer.Click((Type1.Active ? Tp1_Button : Tp2_Button1).Object);

    public void CloseWarning()
    {
        AltImg.Active = false;
        UIManager.TryCloseWindow<WindowWarning>();
    }
}
