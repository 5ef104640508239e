/*
 * Draws a reward box and sends the request to open it. InitView must come first, because it stores
 * the index and mode by which the box is looked up. SelfCheck then reads the box afresh from the
 * player's data and redraws the cell, so it can be called again after each change. A click only
 * sends a request or asks for gems; the box looks open once SelfCheck finds it marked as opened in
 * the data.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>One of the boxes behind the boss.</summary>
public sealed class SecretGameFinalBoxCell : Component
{
    public Image BoxBody;
    public Sprite boxopen,
        boxclose;
    public SceneObject gotflag,
        PriceGroup;
    public Text Pricelab;
    public SecretGameFinalBoxCellItemShow TmpCell;

    internal readonly AwaitedAnswer clicked = new();
    readonly List<SecretGameFinalBoxCellItemShow> RewardImgs = [];
    SecretEnvMode boxmode;
    int boxid;
    bool peeks;

    /// <summary>
    /// Looked up on each use and not kept, so the cell follows the data even if the map is
    /// replaced. Both this and BoxRwd are null when nothing matches.
    /// </summary>
    SecretEnvironmentInfo? Map => Me.GetModeSecretEnvironmentInfo(boxmode);
    SecretEnvironmentFinalReward? BoxRwd => Map?.FinalRewardInfo.Find(box => box.index == boxid);

    /// <summary>Shows a box. With `peek`, a closed one shows what it holds.</summary>
    public void InitView(SecretEnvironmentFinalReward rwd, SecretEnvMode mode, bool peek)
    {
        boxid = rwd.index;
        boxmode = mode;
        peeks = peek;
        // The flag also remembers the last state drawn. Setting it here keeps a box that was
        // opened earlier from springing as if it were new.
        gotflag.Active = rwd.GotReward;
        Pricelab.Value = $"{Table.FinalCostBoxPrice(mode):N0}";
        clicked.End();
    }

    public void SelfCheck()
    {
        if (BoxRwd is not { } box)
            return;
        // This compares the new data with the flag from the last drawing, so it must run before
        // the flag is updated below.
        if (box.GotReward && !gotflag.Active)
            Spring();
        gotflag.Active = box.GotReward;
        BoxBody.Sprite = box.GotReward ? boxopen : boxclose;
        // The price shows only on a closed box when no free opening is left. Map can't be null
        // here, since the box was found through it.
        PriceGroup.Active = !box.GotReward && Map!.FinalBoxFreeCount == 0;
        ShowBoxInfo(box.GotReward || peeks ? box.RewardCMDs : []);
    }

    void Spring()
    {
        // The opening has arrived, so the wait begun in ClickOpen is over.
        clicked.End();
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        // The box starts wide and flat, at 1.25 by 0.7, and swings back to its full size.
        BoxBody.Transform.LocalScale = new Vector3(1.25f, 0.7f, 1);
        BoxBody.Transform.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }

    void ShowBoxInfo(List<GamerCommand> rewards) =>
        Fill(
            RewardImgs,
            TmpCell,
            rewards.Where(reward => reward.Type is GamerCommandType.Add_BlockImg_Part or GamerCommandType.Add_SecretCoin),
            (cell, reward) =>
            {
                // The filter above lets through two types only, so anything that isn't coins is a
                // piece of a picture, with the picture's ID as its target.
                if (reward.Type == GamerCommandType.Add_SecretCoin)
                    cell.InitCell_Coin(reward.Value);
                else
                    cell.InitCell_ImageBlock(ConfigCache.BlockImageSourceArray.GetBySourceID(reward.Target));
            }
        );

    /// <summary>
    /// Opens the box, or asks for gems.
    /// A request doesn't say whether it is meant to be free, so no more are sent at once than there are free boxes.
    /// </summary>
    public void ClickOpen()
    {
        if (BoxRwd is not { GotReward: false } || clicked.Pending)
            return;
        // With 2 free openings and 1 answer awaited, 2 > 1 lets the click through. With 2 awaited,
        // the click does nothing until an answer comes. Without an instance the comparison is with
        // null, which is false, so nothing is sent either.
        int free = Map!.FinalBoxFreeCount;
        if (free == 0)
            SystemUIHelper.CreateCostGemConfirm(Table.FinalCostBoxPrice(boxmode), Words("SecretGame_OpenFinalReward"), null, Ask);
        else if (free > SecretCellEvent_FinalRewards.Instance?.Awaited)
        {
            clicked.Begin();
            Ask();
        }
    }

    void Ask() => Netware.Instance.PlayerOpenFinalBox(boxid, boxmode);
}

/// <summary>A piece of a picture, or dungeon coins, above a box.</summary>
public sealed class SecretGameFinalBoxCellItemShow : Component
{
    public SceneObject blockgroup,
        itemgroup;
    public Image blockimgicon;
    public Text itemcount;

    public void InitCell_ImageBlock(BlockImageSource? src)
    {
        (blockgroup.Active, itemgroup.Active) = (true, false);
        blockimgicon.Load(src?.IconPath ?? "");
    }

    public void InitCell_Coin(int count) => (blockgroup.Active, itemgroup.Active, itemcount.Value) = (false, true, $"×{count:N0}");
}
