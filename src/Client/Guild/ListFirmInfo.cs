/*
 * Shows the guilds found, one row each. ListFirmInfo hands the candidates to the scroll list, and
 * each ListItemFirmInfo reads its own row back from that list's Data by index. A click on a row
 * sends the application through Gamer.
 */
namespace Morvex;

/// <summary>Lists guilds that the player can join.</summary>
public sealed class ListFirmInfo : Component
{
    public Text _txtExplanation;
    public SceneObject _objNobody;
    public ScrollList _list;

    /// <summary>
    /// Null means that the search still runs: only its text shows. An empty list shows another text
    /// and the sign for nobody, and a filled one hides both.
    /// </summary>
    public void UpdateShow(List<FirmProfileForApplicant>? candidates)
    {
        (_txtExplanation.Object.Active, _objNobody.Active) = (candidates is not { Count: > 0 }, candidates is []);
        _txtExplanation.Value = candidates == null ? Words("FirmInFinding") : Words("NoFitFirmFound");
        // The same list object means that only its entries have changed, so the rows are just
        // redrawn.
        if (candidates != null && _list.Data == candidates)
            _list.Refresh(candidates.Count);
        else
            _list.Refill(candidates?.Count ?? 0, candidates);
    }
}

public sealed class ListItemFirmInfo : Component, IListCell
{
    /// <summary>How long a second click is ignored, in seconds. The server would refuse it with an error, right after the welcome.</summary>
    const float ApplyAgainSeconds = 1;

    public FirmBadge _firmBadge;
    public Text _txtLevel,
        _txtName,
        _txtMemberCount,
        _txtFounder;
    public SceneObject _objSent,
        _objApply;

    FirmProfileForApplicant? candidate;
    double mayApply;

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not List<FirmProfileForApplicant> all || all.Get(index) is not { Info: var firm } shown)
            return;
        candidate = shown;
        _firmBadge.Show(firm);
        // Levels count from 0, so level 0 reads as 1.
        _txtLevel.Value = MultiStringHelper.Format("XLevelX", firm.Level + 1);
        (_txtName.Value, _txtFounder.Value) = (firm.Name, firm.FounderName);
        _txtMemberCount.Value = $"{shown.MemberCount} / {firm.Member_Limit}";
        (_objSent.Active, _objApply.Active) = (shown.HaveSentApplication, !shown.HaveSentApplication);
    }

    public void OnClickApply()
    {
        // After a click at 10.0 seconds, the next one counts from 11.0.
        if (candidate == null || World.Time < mayApply)
            return;
        mayApply = World.Time + ApplyAgainSeconds;
        Me.SendingFirmApplication(candidate);
    }
}
