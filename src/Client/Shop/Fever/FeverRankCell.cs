namespace Morvex;

/// <summary>One row in the ranking of a sale fever or a raid. Places start at 1; 0 means unranked.</summary>
public sealed class FeverRankCell : Component, IListCell
{
    const int Medals = 3;

    /// <summary>Backgrounds for the place: the three medals, and the plate of all other places.</summary>
    public SceneObject[] rankflag = [];
    public Text vrank,
        level,
        username,
        gain;
    public SceneObject? Line;

    /// <summary>Frame around the player's own row in the list.</summary>
    public SceneObject Own;

    /// <summary>Id of the user whose level is being fetched; an answer for anybody else comes too late for this row.</summary>
    int askedFor;

    public void updatedata(SaleFeverPlayer player, int place, bool total)
    {
        Show(place, player.Name, player.Level, Takings(player.Info, total));
        Own.Active = player.UserID == Me.UserID;
    }

    /// <summary>Fills the player's own row in a fever ranking.</summary>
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

    /// <summary>Fills the player's own row in a raid's ranking.</summary>
    public void updateContributiondata(int place, long value) => Show(place, Me.Name, Me.Level, value);

    /// <summary>Fills the row from the list's data: the contributors to a raid, or either fever ranking.</summary>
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
