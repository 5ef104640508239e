using System.Collections;

namespace Morvex;

/// <summary>Plays a story: characters on the left and right, above a box in which each line is typed out.</summary>
[News("story", Moment = 0)]
public sealed class UITalk : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_Talk.prefab";

    const float _changeSpeakingStatusSeconds = 0.2f,
        _enterSeconds = 0.5f,
        _exitSeconds = 0.5f;

    /// <summary>How much larger than their pictures the characters are shown.</summary>
    const float Large = 1.5f;

    /// <summary>Height of a picture before it is enlarged; its resolution is high enough for that.</summary>
    const float PictureHeight = 256;

    static readonly Color quiet = new(0.5f, 0.5f, 0.5f);

    public RectTransform _leftCharacterParentRectTransform,
        _rightCharacterParentRectTransform,
        _rectTransformNameBar;
    public Text _txtContent;
    public Image _imgTalkBG,
        _imgTalkBGL,
        _imgTalkBGR;
    public SceneObject _ObjNext,
        SkipButton;

    sealed class StagingCharacter
    {
        public bool Talking;
        public required string IdentifierName;
        public required Image ShowImage;
        public required bool IsKeeper;
    }

    readonly List<StagingCharacter> _stagingLeftCharacters = [],
        _stagingRightCharacters = [];
    List<(TalkContent Line, string Words)> lines = [];
    Action? _talkoverCallback;
    int _talkProgress;
    bool _canskip,
        _canNext,
        spoken;
    Sequence? scene;
    Tween? typing;

    /// <summary>Returns false if the request was dropped; `overCallback` is then never called.</summary>
    public static bool Open(TalkSource source, Action? overCallback, bool canskip) =>
        UIManager.Instance?.OpenSecondaryModalWindow<UITalk>(PrefabFile, window =>
            window.Get<UITalk>()!.Show(source, overCallback, canskip)
        )
        ?? false;

    public static void Close() => CloseTalk();

    public static void CloseTalk() => UIManager.TryCloseWindow<UITalk>();

    public void Show(TalkSource source, Action? talkoverCallback, bool canskip)
    {
        WindowChat.CloseChat();
        lines = source.LinesFor(Gamer.Maybe);
        _talkProgress = 0;
        _talkoverCallback = talkoverCallback;
        _canskip = canskip;
        _canNext = false;
        SkipButton.Active = canskip;
        StopRoutines();
        Run(Begin());
    }

    IEnumerator Begin()
    {
        yield return Wait.EndOfFrame;
        UpdateUI();
    }

    public void OnWindowOpen()
    {
        _txtContent.Value = "";
        _rectTransformNameBar.Object.Active = _ObjNext.Active = false;
        _imgTalkBG.Object.GetOrAdd<Opacity>().Alpha = 1;
    }

    /// <summary>Removes all characters, because the window is reused.</summary>
    public void OnWindowClose()
    {
        StopRoutines();
        scene?.Kill();
        typing?.Kill();
        foreach (var one in (StagingCharacter[])[.. _stagingLeftCharacters, .. _stagingRightCharacters])
            one.ShowImage.Object.Destroy();
        _stagingLeftCharacters.Clear();
        _stagingRightCharacters.Clear();
    }

    TalkContent? Line => lines.ElementAtOrDefault(_talkProgress).Line;

    string LineText => MultiStringHelper.TalkText(lines[_talkProgress].Words);

    // ---- taps

    public void OnClickTalkBackgroundImg()
    {
        if (_canNext)
        {
            _talkProgress++;
            UpdateUI();
        }
        else if (Line is { } line)
        {
            if (!spoken)
                TryPlayCurTalkSound(line);
            typing?.Kill();
            (spoken, _txtContent.Value, _txtContent.Shown) = (true, LineText, -1);
            EndLine();
        }
        else if (_canskip)
            CloseTalk();
    }

    public void OnClickSkip()
    {
        if (_canskip)
            CloseTalk();
    }

    // ---- a line

    void UpdateUI()
    {
        if (Line is not { } line)
        {
            Finish();
            return;
        }
        int shown = _talkProgress;
        (_canNext, spoken) = (false, false);
        _ObjNext.Active = false;
        typing?.Kill();
        scene = new Sequence();
        scene.On(this);
        UpdateSide(_stagingLeftCharacters, line.PeopleLeft, line, left: true);
        UpdateSide(_stagingRightCharacters, line.PeopleRight, line, left: false);
        if (shown == 0)
            FadeIn(scene, line);
        scene.Call(() =>
        {
            // a tap may have shown the words already, or another line
            if (shown != _talkProgress || spoken)
                return;
            spoken = true;
            TryPlayCurTalkSound(line);
            _txtContent.Value = "";
            typing = _txtContent.TypeTo(LineText, 1).OnDone(EndLine);
        });
    }

    void FadeIn(Sequence opening, TalkContent? first)
    {
        foreach (var part in (Image[])[_imgTalkBG, _imgTalkBGL, _imgTalkBGR])
        {
            part.Color = Color.White.Fade(0);
            part.FadeTo(1, 0.5f);
        }
        _txtContent.Alpha = 1;
        opening.Call(() => UpdateNameBarTarget(Speaker(first)));
    }

    void EndLine()
    {
        _canNext = true;
        _ObjNext.Active = true;
    }

    /// <summary>Closes the window immediately, because the player is already going on to something else. Only a picture of it fades out slowly.</summary>
    void Finish()
    {
        World.Pointer.Haste.ClickedAway();
        _rectTransformNameBar.Object.Active = _ObjNext.Active = false;
        var over = _canskip ? null : _talkoverCallback;
        var stage = WindowMotion.Leave(Object, _exitSeconds);
        LeaveTo(stage, _leftCharacterParentRectTransform, _stagingLeftCharacters, left: true);
        LeaveTo(stage, _rightCharacterParentRectTransform, _stagingRightCharacters, left: false);
        CloseTalk();
        over?.Invoke();
    }

    /// <summary>Moves the characters themselves into the picture, because the shopkeeper is a model and not an image.</summary>
    void LeaveTo(SceneObject stage, RectTransform side, List<StagingCharacter> standing, bool left)
    {
        var place = stage.Find(side.Object.Name)!;
        SceneNodeHelper.RemoveAllChildrenImmediate(place);
        foreach (var figure in standing.Select(static one => one.ShowImage.Rect))
        {
            figure.Object.SetParent(place);
            figure.MoveXTo(Outside(figure, left), _exitSeconds);
        }
        standing.Clear();
    }

    StagingCharacter? Speaker(TalkContent? line) =>
        line == null
            ? null
            : (line.PeopleLeft.Contains(line.Talker) ? _stagingLeftCharacters : _stagingRightCharacters).Find(one =>
                IsSameCharacter(one.IdentifierName, line.Talker)
            );

    void TryPlayCurTalkSound(TalkContent line)
    {
        string path = SourceCacheHelper.SoundConsiderKeeperMale(line, Gamer.Maybe?.Male ?? false);
        if (path == "" || !LocalPlayer.SFXON || AssetBundleMgr.Instance is not { } assets)
            return;
        assets.SetPermanent(path);
        assets.LoadAsset<AudioClip>(path, clip =>
        {
            if (clip != null && Running)
                Object.GetOrAdd<AudioSource>().PlayOnce(clip);
        });
    }

    // ---- the stage

    /// <summary>True if both identifiers mean the same person, like "merchant(sad)" and "merchant(smile)".</summary>
    public static bool IsSameCharacter(string identifier1, string identifier2) => NameOf(identifier1).SequenceEqual(NameOf(identifier2));

    /// <summary>Returns the index of the character among these people, or -1.</summary>
    public static int GetSameNameCharacterIndexInCurTalkContent(string[] people, string identifier) =>
        Array.FindIndex(people, person => IsSameCharacter(person, identifier));

    static ReadOnlySpan<char> NameOf(string identifier) =>
        identifier.IndexOf('(') is >= 0 and var end ? identifier.AsSpan(0, end) : identifier;

    float ScreenEdge(bool left) => Rect.FromPixels(new(left ? 0 : World.Renderer.Width, 0)).X;

    void UpdateSide(List<StagingCharacter> standing, string[] people, TalkContent line, bool left)
    {
        foreach (var one in standing.ToArray())
        {
            if (GetSameNameCharacterIndexInCurTalkContent(people, one.IdentifierName) < 0)
            {
                Leave(standing, one, left);
                continue;
            }
            bool talks = IsSameCharacter(one.IdentifierName, line.Talker);
            if (talks == one.Talking)
                continue;
            one.Talking = talks;
            if (talks)
                UpdateNameBarTarget(one);
            scene!.Insert(0, one.ShowImage.ColorTo(talks ? Color.White : quiet, _changeSpeakingStatusSeconds));
        }
        foreach (string person in people)
        {
            if (Array.Find(ConfigCache.TalkConfig.Talkers, row => row.Identifier == person) is not { } row)
                continue;
            string picture = SourceCacheHelper.IconConsiderKeeperMale(row, Gamer.Maybe?.Male ?? false);
            bool talks = person == line.Talker;
            if (standing.Find(one => IsSameCharacter(one.IdentifierName, person)) is { } there)
            {
                if (there.IdentifierName == person)
                    continue;
                there.IdentifierName = person;
                SystemUIHelper.UpdateSpriteAsync(there.ShowImage, picture, () => there.ShowImage.Color = talks ? Color.White : quiet);
            }
            else
                Enter(standing, row, picture, talks, left);
        }
    }

    void Leave(List<StagingCharacter> standing, StagingCharacter one, bool left)
    {
        standing.Remove(one);
        var figure = one.ShowImage.Rect;
        scene!.Insert(0, figure.MoveXTo(Outside(figure, left), _exitSeconds).OnEnded(() => figure.Object.Destroy()));
    }

    float Outside(RectTransform figure, bool left) => ScreenEdge(left) + (left ? -figure.Size.X : figure.Size.X) * Large;

    /// <summary>Adds a character, half a figure nearer to the middle than the one before.</summary>
    void Enter(List<StagingCharacter> standing, TalkerIcon row, string picture, bool talks, bool left)
    {
        var image = CreateCharacterImage(row.Identifier, left);
        var one = new StagingCharacter
        {
            Talking = talks,
            IdentifierName = row.Identifier,
            ShowImage = image,
            IsKeeper = row.IsKeeper,
        };
        standing.Add(one);
        SystemUIHelper.UpdateSpriteAsyncWithNativeSize(image, picture, () =>
        {
            var (rect, box, size) = (image.Rect, _imgTalkBG.Rect, _imgTalkBG.Rect.Size);
            rect.SetSize(rect.Size * (PictureHeight / Math.Max(1, rect.Size.Y)));
            float side = left ? -1 : 1,
                slot = box.LocalPosition.X + side * size.X / 3;
            foreach (var before in standing)
                if (before == one)
                    break;
                else
                    slot -= side * before.ShowImage.Rect.Size.X * Large / 2;
            rect.LocalPosition = new(
                ScreenEdge(left) + side * rect.Size.X * Large,
                box.LocalPosition.Y + size.Y * 0.9f - box.Pivot.Y * size.Y,
                0
            );
            image.Color = (one.Talking ? Color.White : quiet).Fade(0);
            image.FadeTo(1, 0.25f);
            if (one.IsKeeper)
                KeeperInTalk.StandFor(image, left);
            rect.MoveXTo(slot, _enterSeconds)
                .Ease(Ease.OutCubic)
                .OnDone(() =>
                {
                    if (one.Talking && standing.Contains(one))
                        UpdateNameBarTarget(one);
                });
        });
    }

    /// <summary>Creates a transparent image that faces the middle.</summary>
    Image CreateCharacterImage(string identifier, bool left)
    {
        var (prefix, side) = left ? ("left_", _leftCharacterParentRectTransform) : ("right_", _rightCharacterParentRectTransform);
        var figure = new SceneObject(prefix + identifier, side.Object, flat: true);
        Layers.SetLayer(figure, Layer.UI);
        figure.Rect.Pivot = new(0.5f, 0);
        figure.Transform.LocalScale = new(left ? Large : -Large, Large, 1);
        var image = figure.Add<Image>();
        (image.Touchable, image.Alpha) = (false, 0);
        return image;
    }

    /// <summary>Moves the name bar to the speaker, who is drawn in front of the others.</summary>
    void UpdateNameBarTarget(StagingCharacter? speaker)
    {
        _rectTransformNameBar.Object.Active = speaker != null && Line != null;
        if (speaker == null || Line is not { } line)
            return;
        speaker.ShowImage.Object.MoveToLast();
        if (_rectTransformNameBar.Object.GetBelow<Text>(inactiveToo: true) is { } name)
        {
            name.Rich = !speaker.IsKeeper; // players choose their names
            name.Value = speaker.IsKeeper && Gamer.Maybe?.Name is { Length: > 0 } own ? own : MultiStringHelper.TalkText(line.TalkerName);
        }
        _rectTransformNameBar.LocalPosition = speaker.ShowImage.Rect.LocalPosition;
    }
}
