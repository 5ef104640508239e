namespace Morvex;

/// <summary>A level of the pass on its badge, which is golden once the pass is bought.</summary>
public sealed class PassBadge : Component
{
    public SceneObject NormalImg,
        InvestedImg;
    public Text _businessLvLab;

    /// <summary>Shows a level of the pass. `level` counts from 1, as the player sees it.</summary>
    public void Show(int level)
    {
        (NormalImg.Active, InvestedImg.Active, _businessLvLab.Value) = (!Me.HaveBusinessInvested, Me.HaveBusinessInvested, $"{level}");
        BusinessGroup.CheckLabEffect(_businessLvLab);
    }
}

/// <summary>The head of the pass's windows: the level, and how near the next one is.</summary>
public sealed class PassHead : Component
{
    public PassBadge _businessLvIcon;
    public Text _businessLevelupBadgeLab;
    public ProgressBar _businessLevelupBar;
    public SceneObject? CostLevelupBtn;

    public void UpdateView()
    {
        var pass = Me.Pass;
        _businessLvIcon.Show(pass.Level + 1);
        _businessLevelupBadgeLab.Value = pass.IsAtTop ? "MAX" : $"{pass.BadgesInStep}/{pass.StepNeeds}";
        _businessLevelupBar.Value = pass.IsAtTop ? 1 : (float)pass.BadgesInStep / pass.StepNeeds;
        CostLevelupBtn?.Active = !pass.IsAtTop;
    }

    /// <summary>Lets new badges fly to their bar.</summary>
    public void Count(int badges, Component from) =>
        SystemUIHelper.FlyReward(new(GamerCommandType.Add_BusinessBadge, badges), from, _businessLevelupBar);

    public void OpenBuyBusinessLevel() => BuyBusinessLevel.Open();
}
