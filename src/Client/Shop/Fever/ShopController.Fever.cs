namespace Morvex;

// The sale fever in the scene: its music, its crowd, and the timers for its end and for the next ticket.
public sealed partial class ShopController
{
    TickInfo? _excitedStateTicket,
        _nextExcitedStateTicket;

    /// <summary>Resumes a running fever when the scene starts, or ends one that ran out in the meantime.</summary>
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

    /// <summary>Applies the fever state that the server has sent.</summary>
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
        // Set the timer even if the end has just passed, because it also asks the server for the result.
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

    /// <summary>Asks the server to end the fever; its music and speed continue until the answer.</summary>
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

    /// <summary>Schedules one request for the next ticket; the answer schedules the one after.</summary>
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
