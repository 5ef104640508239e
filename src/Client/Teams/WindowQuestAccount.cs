/*
 * Presents the result of a quest or raid battle and applies it on closing. Open has UpdateShow
 * store the result and then fill in title, rewards, team, repairs and rest price. The heroes get
 * their new state at once but keep their old experience, so that the bars have a start to rise
 * from. Leaving goes through the question about broken gear, and OnWindowClose then updates the
 * player's record. Battle_Again takes the same way out before it opens the quest again.
 */
namespace Morvex;

/// <summary>What a quest or a raid battle brought, and how the team came home. The result takes effect when the window closes.</summary>
public sealed partial class WindowQuestAccount : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Window_QuestAccount.prefab";

    public TeamSlotCell TmpCell;
    public Text QuestName,
        Praise;
    public SceneObject SuccessItem,
        FailItem,
        RewardGroup,
        BtnBattleAgain;

    /// <summary>Icons for finds, coins, enemies beaten, contribution and lottery coins, in this order.</summary>
    public List<Image> RewarditemIcon = [];
    /// <summary>
    /// Runs parallel to RewarditemIcon: the same index means the same kind of reward.
    /// </summary>
    public List<Text> RewarditemCount = [];
    public EquipmentTile RewardEquipment;

    /// <summary>
    /// A kind's index here is its index in RewarditemIcon and RewarditemCount, so the three must
    /// keep one order.
    /// </summary>
    static readonly GamerCommandType[] rewardKinds =
    [
        GamerCommandType.Add_SpecResource_Count,
        GamerCommandType.Add_Coin,
        GamerCommandType.Reduce_EvilEnemy,
        GamerCommandType.Add_EvilWarBattleContribution,
        GamerCommandType.Add_FurnitureCoin,
    ];

    readonly List<TeamSlotCell> TeamMemberList = [];
    QuestRewardInfo MyRewardInfo = new();
    HeroUsage _usage;
    /// <summary>
    /// Filled by NameQuest for quests only, and kept so that Battle_Again can still use them after
    /// the window has closed.
    /// </summary>
    int SavedQuestID,
        SavedQuestSlot;
    List<int> SavedQuestHeroID = [];

    /// <summary>The player whose result this is. If somebody else has signed in since, closing the window must not change their record.</summary>
    Gamer? player;

    bool QuestSuccess => MyRewardInfo.QuestState == QuestRewardInfo.Won;

    public static WindowQuestAccount? GetInstance() => UIManager.TryGetWindow<WindowQuestAccount>();

    /// <summary>
    /// `act` runs after UpdateShow, so it finds the window already filled.
    /// </summary>
    public static void Open(HeroUsage usage, int slotIndex, QuestRewardInfo result, Action? act = null) =>
        TeamBackBG.Open(() => UIManager.Instance?.OpenSecondaryModalWindow<WindowQuestAccount>(PrefabFile, root =>
            {
                root.Get<WindowQuestAccount>()!.UpdateShow(usage, slotIndex, result);
                act?.Invoke();
            }));

    /// <summary>Closes the window. Results that haven't been shown take effect all the same.</summary>
    public static void Close()
    {
        // An open window leaves as if its button were pressed, with the question about broken
        // gear, and OnWindowClose applies the result.
        if (GetInstance() is { } window)
        {
            window.Close_BtnOnClick();
            return;
        }
        UIManager.TryCloseWindow<WindowQuestAccount>();
        TeamBackBG.Close();
        Gamer.Maybe?.ApplyQuestResults();
    }

    /// <summary>
    /// Binding lets the method marked as Observer hear of the healing. OnWindowClose undoes it.
    /// </summary>
    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    void UpdateShow(HeroUsage usage, int slotIndex, QuestRewardInfo result)
    {
        // Until this is set, OnWindowClose applies nothing.
        player = Me;
        _usage = usage;
        SavedQuestSlot = slotIndex;
        MyRewardInfo = result;
        (SuccessItem.Active, RewardGroup.Active, FailItem.Active) = (QuestSuccess, QuestSuccess, !QuestSuccess);
        AudioManager.TryPlaySFX(QuestSuccess ? AudioManager.sound_complete : AudioManager.sound_fail);
        // Stays 0 for a raid battle, an ordinary quest or a missing slot. Only a boss quest gives
        // its id, which selects the praise and goes to the cheer.
        int bossOf = usage == HeroUsage.Quest && Me.GetQuestSlot(slotIndex) is { BossFight: true } slot ? slot.QuestID : 0;
        Praise.Value = Words(bossOf > 0 ? "Quest_BossWon" : "Quest_Won");
        if (QuestSuccess)
            TeamBackBG.Cheer(bossOf);
        if (usage == HeroUsage.Quest)
            NameQuest();
        else
            NameBattle();
        ShowRewards();
        // Has to come before WatchRest, whose first look already goes through the cells made here.
        InitTeam();
        InitFixButtonGroup();
        WatchRest();
        StartGuide();
    }

    void NameQuest()
    {
        Gamer.SeeQuestResult();
        // An empty slot stands in for a missing one, so that the title can still be built. The
        // hero list is copied below, which keeps the line-up whatever later happens to the slot's
        // own list.
        var slot = Me.GetQuestSlot(SavedQuestSlot) ?? new();
        (WindowQuestSelect.SaveSlot, SavedQuestID, SavedQuestHeroID) = (SavedQuestSlot, slot.QuestID, [.. slot.QuestHeroList]);
        QuestName.Value = MultiStringHelper.QuestStepName(slot.QuestID, slot.QuestStep);
    }

    void NameBattle()
    {
        Me.CountResult(MyRewardInfo);
        QuestName.Value = MyRewardInfo.ewblevel switch
        {
            EvilWarBattleLevel.Normal => Words("EW_Normal"),
            EvilWarBattleLevel.Hard => Words("EW_Hard"),
            _ => Words("EW_Easy"),
        };
    }

    void ShowRewards()
    {
        // Everything is hidden first, and only what the result contains is shown again. Rewards of
        // other kinds are passed over.
        RewardEquipment.Object.Active = false;
        RewarditemIcon.ForEach(icon => icon.Object.Parent!.Active = false);
        foreach (var (reward, amount) in MyRewardInfo.QuestRewardList)
            if (Array.IndexOf(rewardKinds, reward.Type) is >= 0 and var place)
            {
                RewarditemIcon[place].Object.Parent!.Active = true;
                RewarditemCount[place].Value =
                    reward.Type == GamerCommandType.Reduce_EvilEnemy ? $"-{amount}" : Digits.Short(long.Parse(amount));
                // Only the first kind has an icon that depends on its target.
                if (place == 0)
                    SystemUIHelper.UpdateSpriteAsync(RewarditemIcon[place], IconPath.SpecResource(reward.Target));
            }
            else if (reward.Type is >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count)
            {
                RewardEquipment.Object.Active = true;
                // The quality is the distance from the common kind, so common gives 0 and the next
                // kind 1. This relies on the equipment kinds following each other in the order of
                // Quality.
                RewardEquipment.Show(new(reward.Target, (Quality)(reward.Type - GamerCommandType.Add_CommonEquipment_Count)));
            }
    }

    /// <summary>Gives the heroes their new state, but leaves them their old level and experience, from which the bars start.</summary>
    void InitTeam()
    {
        var team = Me.GetHeros(MyRewardInfo.TeamState.Select(hero => hero.DataID));
        SystemUIHelper.FillCells(team, TeamMemberList, TmpCell, (cell, hero) =>
        {
            // Matched by id, so the order of TeamState doesn't matter.
            var after = MyRewardInfo.TeamState.Find(other => other.DataID == hero.DataID)!;
            (hero.State, hero.StateBeginTime, hero.StateEndTime) = (after.State, after.StateBeginTime, after.StateEndTime);
            cell.SlotIndex = team.IndexOf(hero);
            // The gain is the difference of the totals: 1,200 before and 1,350 after give 150. A
            // lower total counts as 0.
            cell.UpdateShow(MyRewardInfo, hero, Math.Max(0, after.TotalExp() - hero.TotalExp()));
            // Must follow UpdateShow, because ExplainGain wraps the gain text that UpdateShow has
            // just written.
            if (after.QuestHurtCount > hero.QuestHurtCount)
                cell.ExplainGain();
        });
        ShowPower();
    }

    /// <summary>Updates the heroes' power, which grows with the levels that the bars reach.</summary>
    internal void ShowPower()
    {
        var team = Me.GetHeros(MyRewardInfo.TeamState.Select(hero => hero.DataID));
        // Cells and shares are paired by order, so the team must be built as in InitTeam. The
        // experience to share is 0, since only the power is used.
        foreach (var (cell, share) in TeamMemberList.Zip(Me.Shares(team, 0)))
            cell.UpdateData_Power(share.Power);
    }

    void StartGuide()
    {
        // Starts one guide at most. A lost quest comes first, then broken gear, then a hurt hero,
        // and a check that returns false lets the next one try.
        if (!QuestSuccess && Me.DoOtherGuideCheck(TeachOtherConditions.QuestFailed))
            return;
        if (MyRewardInfo.BrokenEquip.Count > 0 && Me.DoOtherGuideCheck(TeachOtherConditions.QuestEquipmentBroken))
            return;
        if (MyRewardInfo.TeamState.Exists(hero => hero.State == HeroState.HurtRest))
            Me.DoOtherGuideCheck(TeachOtherConditions.QuestHeroHurted);
    }

    // ---- leaving

    public void Close_BtnOnClick() => AskAboutBrokenGear(Close_BtnOnClick_Nofix);

    void Close_BtnOnClick_Nofix()
    {
        // Repaired pieces have left the list by now, so whatever remains is given up.
        if (MyRewardInfo.BrokenEquip.Count > 0)
            Repairs.GiveUp(MyRewardInfo.BrokenEquip);
        UIManager.TryCloseWindow<WindowQuestAccount>();
        if (_usage == HeroUsage.Battle)
            SystemUIHelper.HideEvilBattleMenu(false);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopRoutines();
        TeamBackBG.Close();
        if (player == null || player != Gamer.Maybe)
            return;
        // Cleared before the result is applied, so that a second call returns above and nothing is
        // applied twice.
        player = null;
        if (_usage == HeroUsage.Quest)
        {
            Me.ApplyQuestResult(SavedQuestSlot);
            SystemUIHelper.HideInn(false);
            return;
        }
        // A raid battle has no quest slot to apply, so the heroes are updated straight from
        // TeamState before the fight is ended.
        MyRewardInfo.TeamState.ForEach(Me.UpdateHeroInfo);
        Me.EndRaidFight(QuestSuccess);
    }

    public void Battle_Again()
    {
        // Also refuses when another slot is fighting the boss of the same quest. The own slot is
        // left out of that search, as it may still hold the quest just finished.
        if (_usage != HeroUsage.Quest)
            WindowFloatup.Add(Words("DoneTeamHealth"));
        else if (Me.QuestSlotsInfo.Exists(slot => slot.SlotIndex != SavedQuestSlot && slot.QuestID == SavedQuestID && slot.BossFight))
            WindowFloatup.Add(Words("QuestBossFightingWarning"));
        else
            AskAboutBrokenGear(Battle_Again_Nofix);
    }

    void Battle_Again_Nofix()
    {
        // Closes the window first and looks up the progress afterwards. If there is none, the
        // player has simply left. Otherwise the same slot opens with the former line-up.
        Close_BtnOnClick_Nofix();
        if (Me.GetQuestInfo(SavedQuestID) is not { } progress)
            return;
        TeamOutBG.Open(() =>
        {
            SystemUIHelper.HideInn(true);
            WindowSubQuest.Open(SavedQuestSlot, progress, SavedQuestHeroID);
        });
    }
}
