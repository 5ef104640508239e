using System.Collections;

namespace Morvex;

/// <summary>The achievements of one kind.</summary>
public sealed class PanelGamerAchieve : Component
{
    public achievementcell _tmpCell;
    public ScrollView Rows;

    /// <summary>Tabs for the kinds of achievements, in the order of `types`.</summary>
    public Toggle[] Kinds = [];

    const int InSight = 6;

    static readonly AchieveType[] types = [AchieveType.business, AchieveType.battle, AchieveType.collection];

    readonly List<achievementcell> CellList = [];
    AchieveType CurrentType;

    protected override void OnEnable()
    {
        Gamer.DelegateOnAchieveInfoChange.Add(UpdateCell);
        // The mark that led the player here promises a reward, so a kind that has one is opened.
        if (!Me.HaveAchievementReward_Type(CurrentType) && Array.FindIndex(types, Me.HaveAchievementReward_Type) is >= 0 and var due)
        {
            CurrentType = types[due];
            Kinds[due].On = true;
        }
        Build();
    }

    protected override void OnDisable() => Gamer.DelegateOnAchieveInfoChange.Remove(UpdateCell);

    public void BusinessToggleChange(bool on) => Show(on, AchieveType.business);

    public void BattleToggleChange(bool on) => Show(on, AchieveType.battle);

    public void CollectToggleChange(bool on) => Show(on, AchieveType.collection);

    void Show(bool on, AchieveType kind)
    {
        if (!on)
            return;
        CurrentType = kind;
        if (Running)
            Build();
    }

    void Build()
    {
        var held = ConfigCache
            .AchieveSourceArray.Where(row => row.Type == CurrentType)
            .Select(row => Me.GetAchievementInfo(row.SourceID))
            .OfType<AchieveInfo>();
        SystemUIHelper.HideOtherObj(0, CellList);
        Rows.Offset = default;
        StopRoutines();
        Run(Fill(held));
    }

    IEnumerator Fill(IEnumerable<AchieveInfo> held)
    {
        var rows = SystemUIHelper.FillSlowly(held, CellList, _tmpCell, static (cell, info) => cell.UpdateView(info));
        // Opens at the first achievement with a reward to take. All rows above it and in sight are filled in one go.
        if (held.Index().FirstOrDefault(static row => row.Item.RewardStep < row.Item.Step) is (> 0 and var due, not null))
        {
            for (int row = 0; row < due + InSight && rows.MoveNext(); row++) { }
            yield return Wait.EndOfFrame; // the list's length isn't known before
            float down = due * (CellList[due].Rect.Size.Y + Rows.Content.Object.Get<LayoutGroup>()!.Spacing.Y);
            Rows.Offset = new(0, Math.Min(down, Rows.Range.Y));
        }
        yield return rows;
    }

    void UpdateCell(AchieveInfo info) => CellList.Find(cell => cell.Running && cell.DataID == info.DataID)?.Pay(info);
}

/// <summary>One achievement, at the first step whose reward is not taken.</summary>
public sealed class achievementcell : Component
{
    public StarGroup _star;
    public Text _achieveName,
        _achieveDesc,
        _achieveRewardCount;
    public CountBar _achieveProgressBar;
    public SceneObject _achieveAllDone,
        _achieveStepReward;

    int paid;

    public int DataID { get; private set; }

    public void UpdateView(AchieveInfo info)
    {
        if (info.Source is not { StepData: { Length: > 0 } steps } row)
            return;
        paid = info.RewardStep;
        (DataID, Object.Name) = (info.DataID, $"Achievement{info.DataID}");
        int shown = Math.Min(Math.Min(info.Step, info.RewardStep), steps.Length - 1);
        _star.UpdateView(shown + 1, steps.Length);
        _achieveName.Value = MultiStringHelper.Pick(row.Name_EN, row.Name_TW, row.Name_CN);
        _achieveDesc.Value = MultiStringHelper.Fill(
            MultiStringHelper.Pick(row.DESC_EN, row.DESC_TW, row.DESC_CN),
            $"{steps[shown].Target:N0}"
        );
        _achieveRewardCount.Value = $"{steps[shown].Exp}";
        (_achieveAllDone.Active, _achieveStepReward.Active) = (info.RewardStep >= steps.Length, info.RewardStep < info.Step);
        _achieveProgressBar.Show(info.CurProgress, steps[shown].Target);
    }

    /// <summary>Shows the badges earned since the cell was filled, and updates the cell.</summary>
    public void Pay(AchieveInfo info)
    {
        var steps = info.Source?.StepData ?? [];
        if (info.RewardStep > paid)
            Object
                .GetAbove<PanelBusinessChallenge>()
                ?.Head.Count(steps[paid..Math.Min(info.RewardStep, steps.Length)].Sum(step => step.Exp), _achieveRewardCount);
        UpdateView(info);
    }

    public void GetAchieveReward() => Netware.Instance.RequestAchieveReward(DataID);
}
