/*
 * Draws one pass level with a free and a paid slot, and handles taps on them. UpdateView must run
 * first, as it supplies the level and the book that the other methods use. A tap selects the
 * reward through the book and, if it can be taken, sends a request; the flags change only when
 * Take is called afterwards.
 */
namespace Morvex;

/// <summary>One level of the pass. A tap on a reward shows it, and takes it when it can be taken.</summary>
public sealed class BusinessRewardCell : Component
{
    public Text LevelLab;
    public SceneObject CurlvObj;
    public TotalGray lvgroup;
    public PassSlot Normal,
        Additional;

    BusinessRewardBook? pNode;
    BusinessLevelSource CurSrc = new();

    public int Level => CurSrc.SourceID;

    /// <summary>Returns the reward or, for a look that the player already owns, what they get instead.</summary>
    public GamerCommand? Reward(bool normal) =>
        CurSrc.Reward(normal) is { } reward && !Me.HaveGetBusinessLvReward(Level, normal) ? Me.Due(reward) : CurSrc.Reward(normal);

    PassSlot Slot(bool normal) => normal ? Normal : Additional;

    public void UpdateView(BusinessLevelSource row, BusinessRewardBook book)
    {
        (CurSrc, pNode, Object.Name) = (row, book, $"Level{row.SourceID}");
        // The row after the reached level counts as current. With a BusinessLevel of 4, row 5
        // carries the marker and is open, and rows from 6 on are gray and locked.
        int current = Me.BusinessLevel + 1;
        (LevelLab.Value, CurlvObj.Active) = ($"{Level}", Level == current);
        lvgroup.TotalSetGray(Level > current);
        bool blocknormalrwd = Level > current,
            blockadditionalrwd = blocknormalrwd || !Me.HaveBusinessInvested;
        Normal.Show(Reward(true), blocknormalrwd);
        Additional.Show(Reward(false), blockadditionalrwd);
        UpdateRewardFlag(true);
        UpdateRewardFlag(false);
        UnSelectAll();
    }

    public void UpdateRewardFlag(bool normal)
    {
        Slot(normal).Cell.SetGotFlagShow(Me.HaveGetBusinessLvReward(Level, normal));
        Slot(normal).Waiting.Active = Me.CanGetBusinessLvReward(Level, normal);
    }

    public void Take(bool normal)
    {
        UpdateRewardFlag(normal);
        // The reward is read from the cell, not from Reward, which after taking returns the
        // level's plain reward and no longer what Me.Due made of it.
        if (Slot(normal).Cell.MyCurrentCmd is { } reward && reward.IsSmall())
            SystemUIHelper.FlyReward(reward, Slot(normal).Cell);
    }

    public void UnSelectAll() => Normal.Selected.Active = Additional.Selected.Active = false;

    public void DoSelect(bool normal) => Slot(normal).Selected.Active = true;

    public void SelectNormal() => Select(true);

    public void SelectAdditional() => Select(false);

    void Select(bool normal)
    {
        // The book passes the reward on to its details without a null test, so an empty slot must
        // stop here.
        if (Reward(normal) == null)
            return;
        pNode?.DoSelectCellReward(this, normal);
        if (Me.CanGetBusinessLvReward(Level, normal))
            Netware.Instance.RequestBusinessLevelReward(Level, normal);
    }
}

/// <summary>A level's slot on one of the two tracks.</summary>
public sealed class PassSlot : Component
{
    public CellGameCommand Cell;
    public Text Name;
    public SceneObject Selected,
        Waiting,
        Lock;

    public void Show(GamerCommand? reward, bool locked)
    {
        // A level may have nothing on one track. Picture, name and lock are then hidden together,
        // so that no lock hangs over an empty slot.
        Cell.Object.Active = Name.Object.Active = reward != null;
        Lock.Active = locked && reward != null;
        if (reward == null)
            return;
        Cell.UpdateShowHeaped(reward);
        SystemUIHelper.SetGray(Cell._imgIcon, locked);
        Name.Value = RewardDetails.Title(reward);
    }
}
