namespace Morvex;

/// <summary>One ranking of guilds, masked while it is loading.</summary>
public sealed class SectionFirmToplist : Component
{
    public SceneObject _objRefreshingMask;
    public ScrollList MainLSR;

    [NotCopied]
    public FirmToplistType ShowingType { get; private set; }

    /// <summary>Masks the list until this ranking arrives. The previous ranking stays visible below the mask.</summary>
    public void UpdateShow(FirmToplistType type) => (ShowingType, _objRefreshingMask.Active) = (type, true);

    public void UpdateShow(FirmToplistType type, int[] ranking)
    {
        CloseRefreshToplistWaiting(type);
        MainLSR.Refill(ranking.Length, (ranking, type));
    }

    public void CloseRefreshToplistWaiting(FirmToplistType type)
    {
        if (type == ShowingType)
            _objRefreshingMask.Active = false;
    }
}

public sealed class ListItemFirmToplist : Component, IListCell
{
    const int LastNumbered = 999;

    /// <summary>Badges for ranks 1 to 3, and one for all other ranks.</summary>
    public List<SceneObject> _imgRanking = [];
    public Text _RankingValue,
        _txtFirmName,
        _txtFirmLevel,
        _txtFirmMemberCount,
        _txtShopValue,
        _txtCoin,
        _txtCredit;
    public SceneObject _currentCellIsMine,
        _objBtLine,
        _objShopValue,
        _objCoin,
        _objCredit,
        _objProfile;
    public FirmBadge _firmBadge;

    int FirmID;
    FirmToplistType type = FirmToplistType.Count;

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not (int[] ranking, FirmToplistType shown))
            return;
        (FirmID, type) = (ranking[index], shown);
        ResetRankItem(index);
        ThisCellIsMine(Me.SelfFirmInfo?.ID == FirmID);
        ShowBtLine(index == ranking.Length - 1);
        _objProfile.Active = false;
        OtherFirmInfoMgr.Instance?.Get(FirmID, profile =>
        {
            if (!Gone && profile?.Info.ID == FirmID)
                UpdateShow(profile);
        });
    }

    public void UpdateShow(FirmProfile profile)
    {
        var firm = profile.Info;
        _objProfile.Active = true;
        _firmBadge.Show(firm);
        (_txtFirmName.Value, _txtFirmLevel.Value) = (firm.Name, MultiStringHelper.Format("XLevelX", firm.Level + 1));
        _txtFirmMemberCount.Value = $"{profile.MemberCount}/{firm.Member_Limit}";
        Show(FirmToplistType.MemberShopValue, _objShopValue, _txtShopValue, profile.FirmShopValue);
        Show(FirmToplistType.MemberGainCoin, _objCoin, _txtCoin, profile.FirmCoin);
        Show(FirmToplistType.MemberGainCredit, _objCredit, _txtCredit, profile.FirmCredit);
    }

    void Show(FirmToplistType list, SceneObject group, Text text, long value) =>
        (group.Active, text.Value) = (list == type, Digits.Short(value));

    public void ThisCellIsMine(bool mine) => _currentCellIsMine.Active = mine;

    /// <summary>Shows the line that closes the list below its last row.</summary>
    public void ShowBtLine(bool show) => _objBtLine.Active = show;

    public void ResetRankItem(int index)
    {
        for (int i = 0; i < _imgRanking.Count; i++)
            _imgRanking[i].Active = i == Math.Min(index, _imgRanking.Count - 1);
        _RankingValue.Value = index < LastNumbered ? $"{index + 1}" : $"{LastNumbered}+";
    }
}
