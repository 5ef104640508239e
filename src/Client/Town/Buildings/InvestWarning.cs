namespace Morvex;

/// <summary>Warns that an investment can't raise the level, and shows why and what it still grants.</summary>
public sealed class InvestWarning : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Town/InvestWarning.prefab";

    /// <summary>
    /// `LimitByHall` means that the hall itself needs a higher keeper level.
    /// `LimitByKeeper` means that another building needs a higher hall.
    /// </summary>
    public const int LimitByHall = 0,
        LimitByKeeper = 1,
        LimitByTop = 2;

    public Text Reason;
    public InvestGain Gain;

    Action? confirmed;

    public static void Open(int type, BuildingSource source, BuildingInfo info, Action? act, Action<InvestWarning>? onloaded = null) =>
        UIManager.Instance?.OpenWindow<InvestWarning>(PrefabFile, root =>
        {
            var warning = root.Get<InvestWarning>()!;
            warning.confirmed = act;
            warning.Reason.Value = type switch
            {
                LimitByHall => MultiStringHelper.Format(
                    "Invest_WaitsForKeeper",
                    source.LevelDatas.GetByIndex(info.Level + 1).NeedKeeperLevel + 1
                ),
                LimitByKeeper => Words("Invest_WaitsForHall"),
                _ => Words("Invest_AtTheTop"),
            };
            warning.Gain.Show(info, 1);
            onloaded?.Invoke(warning);
        });

    public static void Close() => UIManager.TryCloseWindow<InvestWarning>();

    public void CloseMe() => Close();

    public void Confirm()
    {
        Close();
        confirmed?.Invoke();
    }
}
