/*
 * Sets up team and quest screens with made-up data, one per method marked as a sample. Team and
 * Result hold the steps that several samples share: call Play, change the player's data, then open
 * the window. That order matters, because the windows are given or look up this data when they
 * open. Results are built here by hand, so no quest has to be played.
 */
using static Morvex.SampleHeroes;

namespace Morvex;

static class TeamSamples
{
    /// <summary>
    /// The DataID of the quest that the team and result samples use, and the last one that
    /// QuestChoice keeps.
    /// </summary>
    const int Swamp = 5;

    /// <summary>
    /// Opens the team window for the quest after `wins` completions, and returns it so that a
    /// sample can go on to press something in it.
    /// </summary>
    static WindowSubQuest Team(int wins, params int[] heroes)
    {
        Play();
        Me.GetQuestInfo(Swamp)!.CompletionCount = wins;
        // The window opens from the backdrop's callback, so the backdrop is there first.
        return Opened<WindowSubQuest>(() => TeamOutBG.Open(() => WindowSubQuest.Open(0, Me.GetQuestInfo(Swamp)!, [.. heroes])));
    }

    [Sample]
    static void QuestTeam() => Team(wins: 1, Bram, Wanda);

    [Sample]
    static void QuestTeamAtBoss() => Team(wins: 2, Gorm, Kofi, Bram, Wanda).Cells[2].Button!.openSubmenu();

    [Sample]
    static void QuestTeamPicker() => Team(wins: 1, Bram).Cells[1].ChangeHero();

    [Sample(Idle = ["Position", "PowerTip", "Presets", "TmpPreset", "Start", "Close", "Senior"])]
    static void QuestTeamPowerTip() => Team(wins: 1, Bram).Board.OpenTeamPowerTip();

    [Sample]
    static void QuestHurry()
    {
        Play();
        // The callback is empty, so accepting requests nothing. The -1 stands for no hero: the
        // panel keeps only ids above 0 and shows three heads.
        TeamQuickDone.Open(_ => { }, SystemClock.UtcNow.AddMinutes(21), HeroState.Questing, [Felix, -1, Isolde, Gorm]);
    }

    [Sample]
    static void QuestWon() => Result(won: true);

    [Sample]
    static void QuestLost() => Result(won: false);

    [Sample]
    static void BossBeaten() => Result(won: true, boss: true);

    /// <summary>The neighbour explains what it means that heroes are hurt.</summary>
    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToHurtHeroes()
    {
        ShopSamples.Enter(() => Veteran.WithShop(9)); // the neighbour lives there
        Result(won: false, guide: 211);
        SampleWorld.Settle(World.Instance, 0);
        SampleWorld.Settle(World.Instance, 2);
    }

    /// <summary>
    /// Puts a quest into slot 0, makes up its outcome and opens the result window on both.
    /// </summary>
    static void Result(bool won, int guide = 0, bool boss = false)
    {
        Play();
        Me.ResetGuide(guide);
        List<int> team = [Bram, Wanda, Kofi, Gorm];
        Me.AddQuest(team, SystemClock.UtcNow.AddHours(-1), 900, 0, Me.GetQuestInfo(Swamp)!, 600);
        Me.GetQuestSlot(0)!.BossFight = boss;
        // The heroes are cloned, so the states and experience set below don't change the player's
        // own heroes.
        var result = new QuestRewardInfo
        {
            QuestState = won ? QuestRewardInfo.Won : QuestRewardInfo.Lost,
            TeamState = Me.GetHeros(team).ConvertAll(SerializationHelper.DeepClone),
        };
        foreach (var hero in result.TeamState)
            (hero.State, hero.StateEndTime, hero.Exp) = (HeroState.Rest, SystemClock.UtcNow.AddSeconds(225), hero.Exp + (won ? 131 : 39));
        if (won)
            foreach (
                var reward in (GamerCommand[])
                    [
                        new(GamerCommandType.Add_SpecResource_Count, 51, 4),
                        new(GamerCommandType.Add_Coin, 499),
                        new(GamerCommandType.Add_GreatEquipment_Count, 64, 1),
                    ]
            )
                result.QuestRewardList[reward] = $"{reward.Value}";
        else
        {
            // Has to follow the loop above, which sets each hero to Rest. The end time from there
            // stays.
            result.TeamState[1].State = result.TeamState[2].State = HeroState.HurtRest;
            // The sample heroes must wear gear in these places, or a null ends up in the list.
            result.BrokenEquip = [Me.GetEquippingEquipment(Kofi, 0)!, Me.GetEquippingEquipment(Gorm, 1)!];
            Me.CountResult(result);
        }
        WindowQuestAccount.Open(HeroUsage.Quest, 0, result);
    }

    [Sample]
    static void BrokenGear()
    {
        Play();
        Me.CountResult(
            new()
            {
                BrokenEquip = [Me.GetEquippingEquipment(Kofi, 0)!, Me.GetEquippingEquipment(Gorm, 1)!, Me.GetEquippingEquipment(Wanda, 5)!],
            }
        );
        // Takes no list, so CountResult has to record the broken pieces first.
        PanelFix.CheckBrokenEquips();
    }

    [Sample]
    static void TeamPresets()
    {
        Play();
        PanelTeamSetting.Open(forUse: true);
    }

    [Sample]
    static void TeamPresetEditor()
    {
        Play();
        (LocalPlayer.TeamSettingFilter1, LocalPlayer.TeamSettingFilter2, LocalPlayer.TeamSettingDoFliter) = (0, 0, true);
        // Presets count from 1, so this is the second. The filters are set before the editor
        // opens.
        PanelMemberSelect.Open(2);
    }

    [Sample]
    static void TeamGear()
    {
        Play();
        ChangeEquipUI.Open(Bram, HeroUsage.Quest);
    }

    [Sample]
    static void QuestChoice()
    {
        Play();
        // Cuts the player's progress off after the swamp, so that no later quest is left in it.
        Me.DetailData.QuestProgressInfos.RemoveAll(quest => quest.DataID > Swamp);
        (Me.GetQuestInfo(4)!.QuestStep, Me.GetQuestInfo(4)!.CompletionCount) = (2, 6);
        // Open takes no group, so the group is chosen through this shared field beforehand.
        SystemUIHelper.LastGroupIndexIn_WindowQuestList = 1;
        WindowQuestSelect.Open(0);
    }

    [Sample]
    static void QuestOpened() => NewQuestZone.Open(7);

    [Sample]
    static void SeniorQuestSlot()
    {
        Play();
        QuestSlotUpgradeWarning.Open(0);
    }
}
