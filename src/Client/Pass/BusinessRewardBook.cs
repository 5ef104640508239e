using System.Collections;

namespace Morvex;

/// <summary>The levels of the pass, each with a free reward and one for those who have bought it.</summary>
public sealed class BusinessRewardBook : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/GamerBoard/BusinessRewardBook.prefab";
    const float RowStep = 132;

    /// <summary>Rows filled per frame: enough for the list to settle quickly, even for players at a high level.</summary>
    const int RowsAFrame = 4;

    public PassHead Head;
    public RewardDetails Details;
    public SceneObject EmptyRewardWarning,
        InvestBtn;

    /// <summary>Arrow up the list, shown while a reward is waiting in a row that has scrolled out of sight.</summary>
    public SceneObject WaitsAbove;
    public Text InvestBtnCostLab;
    public BusinessRewardCell _tmpRwdCell;
    public ScrollView RewardListContainerViewWindow;

    readonly List<BusinessRewardCell> Celllist = [];

    public static void Open() =>
        UIManager.Instance?.OpenWindow<BusinessRewardBook>(PrefabFile, made => made.Get<BusinessRewardBook>()!.UpdateView());

    public static void Close() => UIManager.TryCloseWindow<BusinessRewardBook>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        Gamer.DelegateOnBusinessChange.Add(UpdateView);
        Gamer.DelegateOnGetBusinessLvReward.Add(UpdateCellAfterGetReward);
    }

    public void OnWindowClose()
    {
        Details.DoClean();
        Gamer.DelegateOnBusinessChange.Remove(UpdateView);
        Gamer.DelegateOnGetBusinessLvReward.Remove(UpdateCellAfterGetReward);
        if (Gamer.Maybe != null)
            PanelGamerBoard.GetInstance()?.UpdateShow();
    }

    public void UpdateView()
    {
        HideAllReward();
        InvestBtnCostLab.Value = PurchaseManager.Money(ConfigCache.BusinessInvestSource?.CostPrice ?? 0);
        Head.UpdateView();
        StopRoutines();
        Run(CreateRewardList());
    }

    protected override void OnUpdate(float seconds) =>
        WaitsAbove.Active =
            Gamer.Maybe?.HaveBusinessLvRewardUpTo((int)Math.Max(0, Math.Round(RewardListContainerViewWindow.Offset.Y / RowStep))) == true;

    public void HideAllReward()
    {
        Details.Hide();
        (InvestBtn.Active, EmptyRewardWarning.Active) = (false, true);
    }

    /// <summary>Fills the list, and scrolls along until the player's level is at the top.</summary>
    IEnumerator CreateRewardList()
    {
        Log.Info($"Goto: {Me.BusinessLevel}");
        var rows = SystemUIHelper.FillSlowly(ConfigCache.BusinessConfig.LevelData, Celllist, _tmpRwdCell, (cell, row) =>
            cell.UpdateView(row, this)
        );
        for (bool there = false, more = true; more; )
        {
            for (int row = 0; more && row < RowsAFrame; row++)
                more = rows.MoveNext();
            yield return null;
            there = there || GotoCell(Me.BusinessLevel);
        }
    }

    public void GoToWaiting()
    {
        for (int level = 1; level <= Me.BusinessLevel; level++)
            if (Me.HaveBusinessLvRewardUpTo(level))
            {
                GotoCell(level - 1);
                return;
            }
    }

    /// <summary>Scrolls to a row. Returns false while the list is too short for that.</summary>
    public bool GotoCell(int index)
    {
        RewardListContainerViewWindow.Offset = new(0, Math.Min(RewardListContainerViewWindow.Range.Y, index * RowStep));
        return RewardListContainerViewWindow.Range.Y >= index * RowStep;
    }

    public void UpdateCellAfterGetReward(int level, bool normal) => Celllist.Find(cell => cell.Level == level)?.Take(normal);

    public void DoSelectCellReward(BusinessRewardCell row, bool normal)
    {
        Celllist.ForEach(static cell => cell.UnSelectAll());
        row.DoSelect(normal);
        UpdateCellRewardView(row, normal);
    }

    public void UpdateCellRewardView(BusinessRewardCell row, bool normal)
    {
        (EmptyRewardWarning.Active, InvestBtn.Active) = (false, !normal && !Me.HaveBusinessInvested);
        Details.Show(row.Reward(normal)!);
    }

    public void OpenBusinessTaskPanel() => PanelBusinessChallenge.Open();

    public void DoBusinessInvest()
    {
        if (!Me.HaveBusinessInvested)
            PurchaseManager.DoBusinessInvest();
    }
}
