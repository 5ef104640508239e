namespace Morvex;

// The sale fever in the scene: its music, its crowd, and the timers for its end and for the next ticket.
public sealed partial class ShopController
{
    TickInfo? _excitedStateTicket,
        _nextExcitedStateTicket;

    /// At the scene's start. A fever that has ended meanwhile is closed now.
    void CheckExcited()
    {
        if (Me.IsExcitedState)
        {
            BeginExcitedState();
            return;
        }
        if (Me.InExcitedState)
        {
            EndExcitedState();
            Netware.Instance.RequestOverExcitedSell();
        }
        PrepareNextExicted();
        AudioManager.TryPlayBGM(BGMType.Normal);
    }

    /// The server has told how the fever stands.
    public void FollowFever(bool running)
    {
        PrepareNextExicted();
        if (running)
            BeginExcitedState();
        else
            EndExcitedState();
    }

    void BeginExcitedState()
    {
        // Also for an end that has just passed, or nobody would ask for the account.
        Ticks.Instance.Remove(_excitedStateTicket);
        _excitedStateTicket = Ticks.Instance.Add(Me.DetailData.ExcitedEndTime, OnFeverOver);
        if (Me.IsExcitedState)
        {
            ClientNotifier.Instance.NotifyAll(GameLogType.NewExictState);
            if (InnController.InnCamera == null)
                AudioManager.TryPlayBGM(BGMType.Excited);
            NPCController.GetInstance()?.SetExcitedState(true);
        }
        Gamer.DelegateOnExciteStatusChange.Raise(call => call());
    }

    /// Music and hurry go on until the server has answered.
    static void OnFeverOver()
    {
        Me.DetailData.InExcitMode = 0;
        Netware.Instance.RequestOverExcitedSell();
        ClientNotifier.Instance.NotifyAll(GameLogType.ExictStateEnd);
    }

    void EndExcitedState()
    {
        Ticks.Instance.Remove(_excitedStateTicket);
        if (AudioManager.GetInstance()?.CurBGMType == BGMType.Excited)
            AudioManager.TryPlayBGM(BGMType.Normal);
        NPCController.GetInstance()?.SetExcitedState(false);
        Gamer.DelegateOnExciteStatusChange.Raise(call => call());
    }

    /// Asks once; the answer plans the next.
    void PrepareNextExicted()
    {
        Ticks.Instance.Remove(_nextExcitedStateTicket);
        if (Me.DetailData.MyHighSaleInfo is not { isSetActive: true } record)
            return;
        _nextExcitedStateTicket = Ticks.Instance.Add(record.NextTicketTime, () =>
        {
            Netware.Instance.RequestAddExcitedTicket();
            ClientNotifier.Instance.NotifyAll(GameLogType.NewExictState);
        });
    }

    void StopFever()
    {
        Ticks.Instance.Remove(_excitedStateTicket);
        Ticks.Instance.Remove(_nextExcitedStateTicket);
    }
}
