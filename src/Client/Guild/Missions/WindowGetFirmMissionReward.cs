namespace Morvex;

/// <summary>Shows the returned hero and what they have earned.</summary>
public sealed class WindowGetFirmMissionReward : Component
{
    const string PrefabFile = WindowFirm.Folder + "WindowGetFirmMissionReward.prefab";

    public PredictionExpBar _expBar;
    public Text _txtCredit,
        _txtCoin,
        _txtMissionResultMultiple,
        _txtEarlyRewardDesc;
    public Countdown _txtMissionHeroRestTime;
    public MissionResultTitle _title;
    public SceneObject _groupEarlyReward;
    public MissionHeroModel _npcNode;

    /// <summary>Copies the hero and keeps the mission now, because newer data may arrive before the window has loaded.</summary>
    public static void Open(int credit, int coins, int level, int exp, int heroID)
    {
        if (Me.FirmMission is not { } mission || Me.GetHero(heroID != 0 ? heroID : Me.MyMissionHero?.HeroID ?? 0) is not { } now)
            return;
        var (hero, early) = (
            SerializationHelper.DeepClone(now),
            GameFormula.CalcFirmMissionEarlyCompleteReward(mission, Me.MissionHerosInfo)
        );
        UIManager.Instance?.OpenWindow<WindowGetFirmMissionReward>(PrefabFile, root =>
        {
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            var window = root.Get<WindowGetFirmMissionReward>()!;
            window.ShowEarnings(mission, credit, coins, early);
            window.ShowHero(hero, level, exp, Me.IsAutoHealHero(out _) ? SystemClock.UtcNow : mission.RestEnd);
        });
    }

    public static void Close() => UIManager.TryCloseWindow<WindowGetFirmMissionReward>();

    public void CloseMe() => Close();

    void ShowEarnings(FirmMissionInfo mission, int credit, int coins, int early)
    {
        _title.Show(mission.Result);
        (_txtCredit.Value, _txtCoin.Value, _txtMissionResultMultiple.Value) = ($"{credit}", $"{coins:N0}", $"{mission.ResultFactor:P0}");
        (_groupEarlyReward.Active, _txtEarlyRewardDesc.Value) = (early != 0, $"+{early}");
    }

    void ShowHero(HeroInfo before, int level, int exp, DateTime restEnd)
    {
        _expBar.UpdateShow(before.CurrentLevel, level, before.Exp, exp, before.LevelupExp);
        _npcNode.Show(before.DataID, before.AvatarID, "win", true);
        if (restEnd > SystemClock.UtcNow)
            _txtMissionHeroRestTime.CountTo(restEnd, Rested, TimeHelper.GetRemainTimeStr3);
        else
            Rested();

        void Rested() => _txtMissionHeroRestTime.Stop(Words("Hero_isNormal"));
    }
}
