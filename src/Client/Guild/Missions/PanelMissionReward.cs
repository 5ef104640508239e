namespace Morvex;

/// <summary>What the player will get, as far as is known now. What the chosen hero would change has another colour.</summary>
public sealed class PanelMissionReward : Component
{
    public Text _txtBaseCredit,
        _txtBaseCreditRewardByRecommendHero,
        _txtMultipleCreditRewardByRecommendHero,
        _txtRewardCoin;
    public Color _colorEffectValueTextNormalColor,
        _colorEffectValueTextEffectColor;

    readonly TickSlot _tickInfo = new();

    protected override void OnDisable() => _tickInfo.Stop();

    public void UpdateShow() => UpdateShow(Me.MissionState);

    public void UpdateShow(FirmMissionState state)
    {
        if (Me.FirmMission is not { Source: { } row } mission)
            return;
        var (sent, now) = (Me.MyMissionHero, SystemClock.UtcNow);
        var chosen = sent == null ? Me.MySelectingHeroForFirmMission : null;
        float outcome = state == FirmMissionState.End ? (float)mission.ResultFactor : 1,
            part = (float)mission.ReinforceParam(sent?.ReinforceDatetime ?? now);
        double coinsAPoint = ConfigCache.FirmMissionConfig.CoinRewardParam;

        _txtBaseCredit.Value = Share(row.RewardCreditBaseVal);
        _txtBaseCreditRewardByRecommendHero.Value = Share(row.EachRecommendHeroRewardCredit);
        bool addsRecommended = chosen != null && state == FirmMissionState.Prepare && mission.IsRecommendHero(chosen.DataID);
        Show(_txtMultipleCreditRewardByRecommendHero, $" × {Me.StartOffRecommendHeroCount + (addsRecommended ? 1 : 0)}", addsRecommended);
        int? force = chosen != null ? Me.GetHeroPower(chosen) : sent?.Force;
        Show(
            _txtRewardCoin,
            force is { } power
                ? Share(power * (float)coinsAPoint)
                : MultiStringHelper.Format("FirmMission_HeroForce", Math.Round(coinsAPoint * part, 2)),
            chosen != null
        );

        _tickInfo.Stop();
        if (mission.GetReinforceEndTime(now) is var change && change != default)
            _tickInfo.At(change, UpdateShow);

        string Share(float whole) => $"{MathF.Floor(outcome * (part * whole)):n0}";
    }

    void Show(Text text, string value, bool changed) =>
        (text.Value, text.Color) = (value, changed ? _colorEffectValueTextEffectColor : _colorEffectValueTextNormalColor);

    public void OpenDesc() =>
        DescInfoPage.Open([
            .. Enumerable
                .Range(1, 3)
                .Select(i => new DescInfoData($"FirmMissionRecommendHeroTitle{i}", $"FirmMissionRecommendHeroDesc{i}")),
        ]);
}
