/*
 * Keeps the reward mark on the board button up to date. While enabled, the button listens to the
 * player's delegates and to ClientNotifier, and nearly all of these lead to CheckFlag, which
 * clears the mark and works it out anew. CheckReward can only add the mark, so hiding it takes a
 * full CheckFlag.
 */
namespace Morvex;

/// <summary>The button to the player board, with a mark while there is a reward to take.</summary>
public sealed class BoardEntry : Component
{
    public SceneObject Flag;

    readonly TickSlot VipWeekTick = new();

    /// <summary>
    /// OnDisable leaves the entry registered with Host, so a disabled one is ruled out here by
    /// Running.
    /// </summary>
    static BoardEntry? _instance => Host.Find<BoardEntry>().Live() is { Running: true } entry ? entry : null;

    protected override void OnEnable()
    {
        Host.Set(this);
        Gamer.DelegateOnChallengeInfoChange.Add(CheckFlag_task);
        Gamer.DelegateOnAchieveInfoChange.Add(CheckFlag_achieve);
        Gamer.DelegateOnWeekChallengeRewardGet.Add(CheckFlag);
        Gamer.DelegateOnBusinessChange.Add(CheckFlag);
        Gamer.DelegateOnGetBusinessLvReward.Add(CheckFlag_pass);
        ClientNotifier.Instance.Bind(this);
        CheckFlag();
    }

    protected override void OnDisable()
    {
        VipWeekTick.Stop();
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnChallengeInfoChange.Remove(CheckFlag_task);
        Gamer.DelegateOnAchieveInfoChange.Remove(CheckFlag_achieve);
        Gamer.DelegateOnWeekChallengeRewardGet.Remove(CheckFlag);
        Gamer.DelegateOnBusinessChange.Remove(CheckFlag);
        Gamer.DelegateOnGetBusinessLvReward.Remove(CheckFlag_pass);
    }

    public void OpenBoard() => PanelGamerBoard.Open();

    /// <summary>
    /// This and the next two adapt CheckFlag to the delegates' parameters. As named methods they
    /// can be removed again in OnDisable.
    /// </summary>
    void CheckFlag_task(TaskInfo task) => CheckFlag();

    void CheckFlag_achieve(AchieveInfo achievement) => CheckFlag();

    void CheckFlag_pass(int level, bool free) => CheckFlag();

    [Observer(GameLogType.BuyVipCardResult), Observer(GameLogType.GetVipDailyRewardResult)]
    public void CheckFlag_vip(GameEvent e) => CheckFlag();

    public static void CheckFlagShow() => _instance?.CheckReward();

    public void CheckFlag()
    {
        VipWeekTick.Stop();
        Flag.Active = false;
        if (Gamer.Maybe == null)
            return;
        if (Me.IsVip)
        {
            Flag.Active = Me.GetNextTimeGainVipDailyReward(out var next);
            // Plans the next check for when the answer can change: at the end of VIP if the daily
            // reward can be taken now, otherwise when the next one is due.
            VipWeekTick.At(Flag.Active ? Me.VipEndTime : next, CheckFlag);
        }
        CheckReward();
    }

    /// <summary>Shows the mark if there is a reward to take, but never hides it.</summary>
    public void CheckReward() =>
        Flag.Active |= Me.HaveChallengeReward || Me.HaveAchievementReward || Me.CanGetChallengeLastReward || Me.HaveBusinessLvReward;
}
