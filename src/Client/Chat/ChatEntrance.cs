/*
 * Keeps the chat button in step with the player's state: grey while the feature is locked, marked
 * while messages are unread. OnEnable binds it to the notifier and reads the current state,
 * because events that came while it was disabled didn't reach it. From then on the two observers
 * update it until OnDisable.
 */
namespace Morvex;

/// <summary>The button that opens the chat, with a mark for unread messages.</summary>
public sealed class ChatEntrance : Component
{
    public Image _icon;
    public SceneObject _inComingFlag;

    SceneObject? NewUnlock;

    static bool Unlocked => Gamer.Maybe?.BriefData.HasUnlockFeature(Feature.UnlockGameChat) == true;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        SystemUIHelper.SetGray(_icon, !Unlocked);
        _inComingFlag.Active = Unlocked && Me.HasUnreadChats;
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent e)
    {
        if (e.Get<Feature>(0) != Feature.UnlockGameChat)
            return;
        SystemUIHelper.AddGuideFrameFlag(Object, frame => NewUnlock = frame);
        SystemUIHelper.SetGray(_icon, !Unlocked);
    }

    [Observer(GameLogType.CheckedChat)]
    public void CheckedChat(GameEvent e)
    {
        // Gamer.SetUnreadChats notifies before it stores the new counts, so the flags are taken
        // from the event, one per channel in enum order, and not from HasUnreadChats.
        if (Unlocked && WindowChat.Instance == null)
            _inComingFlag.Active = Enumerable.Range(0, (int)ChatChannel.Count).Any(channel => e.Get<bool>(channel));
    }

    public void OpenChat()
    {
        if (!Unlocked)
        {
            FirmEntrance.TellLevelOf(Feature.UnlockGameChat);
            return;
        }
        NewUnlock.Live()?.Destroy();
        Me.DoGuideClick("ChatIconClick");
        if (WindowChat.Instance == null)
        {
            _inComingFlag.Active = false;
            ClientNotifier.Instance.Notify<TabTownBuilding>(GameLogType.ChatUIOpen);
        }
        WindowChat.Close();
        WindowChat.Open();
    }
}
