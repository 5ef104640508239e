namespace Morvex;

/// One row of a ranking, of the sale fever or of a raid. Places count from 1; 0 is none.
public sealed class FeverRankCell : Component, IListCell
{
    const int Medals = 3;

    /// The three medals, and the plate of all other places.
    public SceneObject[] rankflag = [];
    public Text vrank,
        level,
        username,
        gain;
    public SceneObject? Line;

    /// Around the player's own row of the list.
    public SceneObject Own;

    /// Whose level the row waits for.
    int askedFor;

    public void updatedata(SaleFeverPlayer player, int place, bool total)
    {
        Show(place, player.Name, player.Level, Takings(player.Info, total));
        Own.Active = player.UserID == Me.UserID;
    }

    /// The player's own row.
    public void updatedata(int place, bool total) => Show(place, Me.Name, Me.Level, Takings(Me.DetailData.MyHighSaleInfo, total));

    public void updateContributiondata(ContributionPlayer player, int place)
    {
        Show(place, player.Name, null, player.Contribution);
        int id = askedFor = player.UserID;
        Own.Active = id == Me.UserID;
        OtherGamerInfoMgr.Instance?.Get(id, other =>
        {
            if (!Gone && askedFor == id)
                ShowLevel(other == null ? 0 : GamerLevelHelper.ExpToLevel(other.Exp));
        });
    }

    /// The player's own row.
    public void updateContributiondata(int place, long value) => Show(place, Me.Name, Me.Level, value);

    /// In a list whose data are the contributors, or either ranking of the fever.
    public void ScrollCellIndex(int index)
    {
        switch (Object.GetAbove<ScrollList>()?.Data)
        {
            case IReadOnlyList<ContributionPlayer> players:
                updateContributiondata(players[index], index + 1);
                break;
            case (List<SaleFeverPlayer> players, bool total):
                updatedata(players[index], index + 1, total);
                SetLine(index == players.Count - 1);
                break;
        }
    }

    public void SetLine(bool show) => Line?.Active = show;

    static long Takings(HighSaleInfo? info, bool total) => (total ? info?.SaleGainCount : info?.SaleGainMaxOnce) ?? 0;

    void Show(int place, string name, int? keeperLevel, long value)
    {
        (askedFor, Own.Active) = (0, false);
        int flag = place is >= 1 and <= Medals ? place - 1 : Medals;
        for (int i = 0; i < rankflag.Length; i++)
            rankflag[i].Active = i == flag;
        vrank.Value = place < 1 ? "999+" : $"{place}";
        (username.Value, gain.Value) = (name, Digits.Short(value));
        ShowLevel(keeperLevel);
    }

    void ShowLevel(int? keeperLevel) => level.Value = keeperLevel is { } known ? MultiStringHelper.Format("XLevelX", known + 1) : "";
}
