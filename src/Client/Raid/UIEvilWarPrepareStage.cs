/*
 * Runs the window for the stage in which the faction gathers supplies. OnWindowOpen binds the
 * event handlers, switches on the cameras for stars and glints, draws everything through Show and
 * starts a timer that asks the server for progress; OnWindowClose stops the timer and the cameras.
 * News about the war redraws the whole window, while progress, inventory and faction events redraw
 * only the supplies. ShowSupplies hands each requirement to the cell at the same position.
 */
namespace Morvex;

/// <summary>The raid's supplies: what the faction asks for, and how many enemies will be left for the battle.</summary>
public sealed class UIEvilWarPrepareStage : RaidStageWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/Panel_EvilWarPrepareStage.prefab";

    /// <summary>The number of pieces shown for a point of strength is never lower than this.</summary>
    const int FewestForAPoint = 5;

    /// <summary>Opacity of the bonus for full supplies while it doesn't count yet.</summary>
    const float NotYetCounted = 0.3f;

    public UIEvilWarPrepareRequireItem[] Requirements = [];
    public Text EnemyForces,
        LegionStrength,
        StrengthRemoval,
        GoalBonus,
        RemainingForces,
        GoodsPrice;
    public SceneObject GoalReached;

    readonly TickSlot progress = new();

    protected override RaidStage Stage => RaidStage.Prepare;

    public static void Open()
    {
        if (Me.EvilWar == null)
            return;
        UIEvilWarMenu.Close();
        // The continue panel is opened under this class's name, and OnWindowClose closes it under
        // the same name, so the two must stay equal.
        UIManager.Instance?.OpenWindow<UIEvilWarPrepareStage>(PrefabFile, _ =>
            PanelContinueProduct.Open(nameof(UIEvilWarPrepareStage), forceopen: true)
        );
    }

    public static void Close() => UIManager.TryCloseWindow<UIEvilWarPrepareStage>();

    public override void OnWindowOpen()
    {
        base.OnWindowOpen();
        ClientNotifier.Instance.Bind(this);
        evilwareffects.EnableProcess(true);
        Show();
        progress.Every(1, AskForProgress);
        Me.DoUIGuideCheck(TeachUIConditions.EvilWarPrepare);
    }

    public override void OnWindowClose()
    {
        base.OnWindowClose();
        evilwareffects.EnableProcess(false);
        progress.Stop();
        PanelContinueProduct.Close(nameof(UIEvilWarPrepareStage));
    }

    /// <summary>
    /// The timer runs in every state of the war, but a request goes out only during preparation.
    /// Without a war the comparison is false, and nothing is sent.
    /// </summary>
    static void AskForProgress()
    {
        if (Me.EvilWar?.State == EvilWarState.Preparing)
            Netware.Instance.RequestPrepareStageProgress();
    }

    void Show()
    {
        ShowWar();
        ShowSupplies();
        GoodsPrice.Value = MultiStringHelper.Format("EW_GoodsPrice", $"{War.PurchaseDiscountPercent}%");
        // States without a caption, such as Battle, hide the time group. For the others the
        // request for fresh war info is handed to the countdown; when news arrives,
        // UpdateEvilWarInfo runs Show again and the caption is chosen anew.
        string? caption = War.State switch
        {
            EvilWarState.Preparing => Words("timetitle_topreparecomplete"),
            EvilWarState.Rest => Words("timetitle_towarstart"),
            EvilWarState.Finished => Words("timetitle_tonextwar"),
            _ => null,
        };
        if (caption == null)
            TimeGroup.Active = false;
        else
            CountDown(caption, War.StateEndTime, urgent: War.State == EvilWarState.Preparing, Netware.Instance.RequestFetchEvilWarInfo);
    }

    void ShowSupplies()
    {
        (EnemyForces.Value, RemainingForces.Value) = ($"{War.EnemyForces:N0}", $"{War.RemainingForces(Strength):N0}");
        (LegionStrength.Value, StrengthRemoval.Value) = (
            MultiStringHelper.Format("EW_ByStrength", Strength),
            $"-{War.RemovedByStrength(Strength):N0}"
        );
        (GoalBonus.Value, GoalReached.Active) = ($"-{UIEvilWarPrepareHelpPanel.GoalPercent}%", War.AchievePrepareGoal);
        // The bonus borrows the colour of the remaining forces, at full opacity once the goal is
        // reached and at 0.3 before.
        GoalBonus.Color = RemainingForces.Color.Fade(War.AchievePrepareGoal ? 1 : NotYetCounted);
        foreach (var (index, cell) in Requirements.Index())
        {
            // Cells beyond the last requirement are hidden and skipped before the list is indexed:
            // with two requirements, a third cell stays dark.
            cell.Object.Active = index < War.PrepareRequirements.Count;
            if (!cell.Object.Active)
                continue;
            var need = War.PrepareRequirements[index];
            if (War.State == EvilWarState.Preparing)
                cell.ShowPreparing(need);
            else
                cell.ShowPrepareOver(need, Own.PrepareSubmittedCounts.Get(index));
            // The first cell uses the A count and all later cells the B count. The lower limit
            // turns a count of 3 into 5 and leaves 8 as it is.
            cell.ShowBonus(Math.Max(index == 0 ? War.OnePtNeedPrepareACount : War.OnePtNeedPrepareBCount, FewestForAPoint));
        }
    }

    // ---- buttons

    public void GotoBattle()
    {
        // Compares by the order of the enum, so the position of Battle among the states decides
        // which ones are turned away.
        if (War.State < EvilWarState.Battle)
        {
            WindowFloatup.Add(Words("EvilwarBattleNotStart"));
            return;
        }
        Close();
        UIEvilWarBattleStep.Open();
    }

    public void OnClickFinalReward()
    {
        if (TakeFinalReward() != null)
            Netware.Instance.RequestGetPrepareFinalReward();
    }

    public void RewardHelperClick() => WindowFloatup.Add(Words("EW_EndInfo6"));

    // ---- events

    [Observer(GameLogType.UpdateEvilWarInfo)]
    public void UpdateEvilWarInfo(GameEvent e) => Show();

    /// <summary>
    /// Leaves out the price and the countdown, which only Show redraws.
    /// </summary>
    [Observer(GameLogType.InventoryUpdate), Observer(GameLogType.UpdateLegionListview), Observer(GameLogType.UpdateLegionInfo)]
    public void InventoryUpdate(GameEvent e) => ShowSupplies();

    [Observer(GameLogType.UpdateEvilWarPreparingProgress)]
    public void UpdateEvilWarPreparingProgress(GameEvent e)
    {
        // GoalReached also serves as the memory of the last drawn state. It must be read before
        // ShowSupplies overwrites it; the rewards are redrawn only if it flipped.
        bool reachedBefore = GoalReached.Active;
        ShowSupplies();
        if (GoalReached.Active != reachedBefore)
            ShowRewards();
    }
}
