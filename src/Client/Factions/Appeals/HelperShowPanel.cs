namespace Morvex;

/// Who has given to an appeal, the most generous first.
public sealed class HelperShowPanel : Component
{
    public HelperCellView CellTMP;
    public SceneObject EmptyList;

    readonly List<HelperCellView> cells = [];

    public void ShowPanel(FirmLegionOrderAppeal appeal)
    {
        var donors = appeal.DonateHistories.GroupBy(gift => gift.DonatorID, (id, gifts) => (Id: id, Pieces: gifts.Sum(gift => gift.DonateCount)));
        (Object.Active, EmptyList.Active) = (true, appeal.DonateHistories.Count == 0);
        SystemUIHelper.FillCells(donors.OrderByDescending(donor => donor.Pieces), cells, CellTMP, (cell, donor) => cell.UpdateCell(donor.Id, donor.Pieces));
    }

    public void ClosePanel() => Object.Active = false;
}

public sealed class HelperCellView : Component
{
    public AppealMember Member;
    public Text Count;

    public void UpdateCell(int userID, int pieces)
    {
        Member.Show(userID);
        Count.Value = $"x{pieces}";
    }
}

/// Portrait, name and level of somebody who asks or gives. His number stands in until his profile has come.
public sealed class AppealMember : Component
{
    const int PlainFrame = 2, PlainPicture = 1;

    public AvatarIcon HeadImg;
    public Text CellMemberName, CellMemberLevel;

    int shown;

    public void Show(int userID)
    {
        shown = userID;
        Show($"ID:{userID}", 0, PlainFrame, PlainPicture);
        OtherGamerInfoMgr.Instance?.Get(userID, profile =>
        {
            if (!Gone && shown == userID && profile != null) Show(profile.Name, profile.Level, profile.AvatarIconBorder, profile.AvatarIconCenter);
        });
    }

    void Show(string name, int level, int frame, int picture)
    {
        (CellMemberName.Value, CellMemberLevel.Value) = (name, MultiStringHelper.Format("XLevelX", level + 1));
        HeadImg.UpdateShow(frame, picture);
    }
}
