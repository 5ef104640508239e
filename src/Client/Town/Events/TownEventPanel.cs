/*
 * Carries a town event's window from opening to the last words of thanks. Open creates the window
 * and calls Begin, which stores the event and lets the subclass draw it through UpdateShow;
 * progress news for the same event draws it again. GetReward sends the subclass's request, and the
 * realm's answer arrives as TownEventDone. From there Celebrate, Present and CloseAndSpeak follow
 * one another through callbacks, with the event's row passed along so that the later steps don't
 * depend on the window.
 */
namespace Morvex;

/// <summary>What the windows of all town events share: the request, its reward, and the thanks when it is done.</summary>
public abstract class TownEventPanel : Component, IWindow
{
    const float InPlace = 32,
        Away = 760,
        SlideSeconds = 0.25f;

    public RectTransform MainFrame;
    public Text EventDesc,
        RewardCount;
    public Image RewardIcon;
    public Button GetRewardBtn;
    public SceneObject ReplayBtn;
    public Vector2 RewardSetSize = new(64);

    /// <summary>
    /// Set by Begin and unset before that. The event handlers compare it with the event in the
    /// message, so news about other events is ignored.
    /// </summary>
    protected TownEventInfo _townEventInfo;

    protected TownEventSource Row => _townEventInfo.Source!;

    /// <summary>
    /// Built anew at each use, which lets CloseAll close windows while it goes through the list.
    /// Windows that are gone or belong to something else drop out, and without a UIManager the list
    /// is empty.
    /// </summary>
    static List<TownEventPanel> All =>
        [
            .. UIManager
                .Instance?.OpenedWindows.Select(static window => window.WindowInst.Live()?.Get<TownEventPanel>())
                .OfType<TownEventPanel>()
                ?? [],
        ];

    public static bool AnyOpen => All.Count > 0;

    public static void CloseAll() => All.ForEach(static panel => panel.ClosePanel());

    /// <summary>
    /// Must draw the whole state from _townEventInfo, because it runs at the start and after each
    /// change. It also has to enable the reward button again, which GetReward disables.
    /// </summary>
    protected abstract void UpdateShow();

    protected abstract void RequestReward(int eventID);

    /// <summary>
    /// Returns false if there is no UIManager.
    /// </summary>
    protected static bool Open<T>(string template, TownEventInfo info)
        where T : TownEventPanel => UIManager.Instance?.OpenWindow<T>(template, root => root.Get<T>()!.Begin(info)) == true;

    protected virtual void Begin(TownEventInfo info)
    {
        _townEventInfo = info;
        EventDesc.Value = MultiStringHelper.TownEventDesc(info.TownEventSourceID);
        // The icon shows the first reward that isn't hero experience. If there is none, icon and
        // count keep what they had.
        if (Array.Find(Row.Rewards, static reward => reward.Type != GamerCommandType.Add_Hero_Exp) is { } first)
            SystemUIHelper.ProcessEventReward(first, RewardIcon, RewardCount, RewardSetSize);
        UpdateShow();
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        // Stops a slide that is still running, which would otherwise pull the frame away from the
        // new start position.
        MainFrame.KillTweens();
        MainFrame.AnchoredPosition = MainFrame.AnchoredPosition with { X = Away };
        MainFrame.SlideXTo(InPlace, SlideSeconds).Ease(Ease.OutCubic);
    }

    public virtual void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        TownController.Instance?.OnCloseUIBuilding();
    }

    public void ClosePanel()
    {
        // Closing twice does no harm, since a closed window is no longer in the list. Being in it
        // also proves that UIManager exists.
        if (All.Contains(this))
            UIManager.Instance!.CloseWindow(Object);
    }

    [Observer(GameLogType.UnlockResBinAndCloseTownEventPanel)]
    public void UnlockResBinAndCloseTownEventPanel(GameEvent e) => ClosePanel();

    [Observer(GameLogType.UpdateTownEventProcess)]
    public void UpdateTownEventProcess(GameEvent e)
    {
        if (e.Get<TownEventInfo>(0) == _townEventInfo)
            UpdateShow();
    }

    public void ReplayEventDiaglog()
    {
        if (Row.TalkData is not { } talk)
            return;
        ClosePanel();
        SystemUIHelper.ShowTalkWindow(talk, null, canskip: true);
    }

    // ---- the end

    public void GetReward()
    {
        // Keeps a second click from requesting the reward again while the answer is under way.
        GetRewardBtn.Interactable = false;
        RequestReward(_townEventInfo.TownEventSourceID);
    }

    [Observer(GameLogType.TownEventDone)]
    public void TownEventDone(GameEvent e)
    {
        if (e.Get<TownEventInfo>(0) != _townEventInfo)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Celebrate(() => Present(Row, 0));
    }

    /// <summary>Plays what the window shows before the rewards, then calls `then`.</summary>
    protected virtual void Celebrate(Action then) => then();

    /// <summary>Shows the rewards one after another, except those with windows of their own, such as people and buildings.</summary>
    void Present(TownEventSource row, int index)
    {
        // Works through the rewards by calling itself with the next index. For hero experience, an
        // item and equipment, it skips the first, waits until the item's window calls back, opens
        // the equipment's window without waiting and then ends here.
        if (index == row.Rewards.Length)
        {
            CloseAndSpeak(row);
            return;
        }
        var reward = row.Rewards[index];
        if (GamerCommandHelper.IsAddEquipment(reward.Type))
            GainRewardEquip.Open(reward.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
        else if (!PresentsItself(reward.Type))
        {
            // The callback continues with the next reward, so this branch has to return, or the
            // rest would be shown twice.
            GetItem.Open(reward, () => Present(row, index + 1));
            return;
        }
        Present(row, index + 1);
    }

    static bool PresentsItself(GamerCommandType type) =>
        GamerCommandHelper.IsAddFurniture(type)
        || type
            is GamerCommandType.Add_Hero_Exp
                or GamerCommandType.Unlock_Resource
                or GamerCommandType.Unlock_Worker
                or GamerCommandType.Unlock_Hero
                or GamerCommandType.Unlock_Building
                or GamerCommandType.Unlock_Feature
                or GamerCommandType.Unlock_Blueprints
                or GamerCommandType.Add_Avatar
                or GamerCommandType.Add_AvatarIcon;

    /// <summary>Closes the window and says thanks, even if a newly unlocked material has already closed it.</summary>
    void CloseAndSpeak(TownEventSource row)
    {
        // The window may have been closed, and opened again for another event.
        bool Shows() => All.Contains(this) && Row == row;
        // Slides out just if the window still shows this event. The talk below follows in either
        // case.
        if (Shows())
            MainFrame.SlideXTo(Away, SlideSeconds).Ease(Ease.InCubic);
        GameController.Instance.Run(Later());

        System.Collections.IEnumerator Later()
        {
            yield return Wait.Seconds(SlideSeconds);
            Gamer.Tell(row.OverTalkData, () =>
            {
                // Tested again, because the window may have changed during the talk.
                if (Shows())
                    ClosePanel();
            });
        }
    }
}
