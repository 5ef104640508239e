/*
 * Lists the donors of one appeal, a row for each. ShowPanel adds up the gifts by donor, sorts the
 * sums and fills HelperCellView rows, which leave name, level and portrait to AppealMember.
 */
namespace Morvex;

/// <summary>Who has given to an appeal, the most generous first.</summary>
public sealed class HelperShowPanel : Component
{
    public HelperCellView CellTMP;
    public SceneObject EmptyList;

    readonly List<HelperCellView> cells = [];

    public void ShowPanel(FirmLegionOrderAppeal appeal)
    {
        // Gifts of 2 and 3 from donor 7 and of 4 from donor 9 give (7, 5) and (9, 4), so donor 7
        // comes first.
        var donors = appeal.DonateHistories.GroupBy(
            gift => gift.DonatorID,
            (id, gifts) => (Id: id, Pieces: gifts.Sum(gift => gift.DonateCount))
        );
        (Object.Active, EmptyList.Active) = (true, appeal.DonateHistories.Count == 0);
        SystemUIHelper.FillCells(donors.OrderByDescending(donor => donor.Pieces), cells, CellTMP, (cell, donor) =>
            cell.UpdateCell(donor.Id, donor.Pieces)
        );
    }

    /// <summary>
    /// Only hides the panel. The rows stay in cells for the next ShowPanel.
    /// </summary>
    public void ClosePanel() => Object.Active = false;
}

public sealed class HelperCellView : Component
{
    public AppealMember Member;
    public Text Count;

    public void UpdateCell(int userID, int pieces)
    {
        Member.Show(userID);
        Count.Value = $"×{pieces}";
    }
}

/// <summary>Portrait, name and level of a guild member who asks for help or has given some.</summary>
public sealed class AppealMember : Component
{
    public AvatarIcon HeadImg;
    public Text CellMemberName,
        CellMemberLevel;

    readonly ProfileWait profile = new();

    public void Show(int userID) => profile.Ask(userID, CellMemberName, CellMemberLevel, member => member.ShowPortrait(HeadImg));
}
