namespace Morvex;

/// <summary>The main task on the board: what is asked, how far it is, and the reward to take.</summary>
public sealed class MainTaskBoardCell : Component
{
    public Text _taskDesc,
        Practice,
        _taskprocesstext,
        TaskUnlockDesc;
    public ProgressBar _taskprocessimg;

    /// <summary>Pictures of the person who gives the task: a small one beside its text, and a large one while the task is locked.</summary>
    public Image Asker,
        Waiter;
    public TaskRewardCell Reward;
    public SceneObject TaskprocessGroup,
        GetRewardGroup,
        RewardItemGroup,
        TaskLockedGroup,
        WaitingRoom,
        ReviewButton;

    readonly List<TaskRewardCell> rewards = [];
    TaskInfo _taskinfo;

    public void UpdateCell(TaskInfo task)
    {
        _taskinfo = task;
        bool locked = task.isLocked(Me.Level, out int level);
        (TaskLockedGroup.Active, RewardItemGroup.Active, _taskDesc.Object.Active) = (locked, !locked, !locked);
        TaskUnlockDesc.Value = PanelTaskBoard.NeedsLevel(level);
        ShowAsker(task, locked);
        _taskDesc.Value = locked ? "" : task.GetTaskName();
        Practice.Value = locked ? "" : WayToRecipe(task);
        Practice.Object.Active = Practice.Value != "";
        Reward.Object.Active = false;
        int shown = 0;
        foreach (var reward in task.GetRewardItem() ?? [])
            if (RewardIcon.Path(reward, GlobalVar.LanguageIndex) is { Length: > 0 } && !Learnt(reward))
                SystemUIHelper.GetObj(shown++, rewards, Reward).UpdateShow(reward);
        SystemUIHelper.HideOtherObj(shown, rewards);
        if (locked)
            TaskprocessGroup.Active = GetRewardGroup.Active = ReviewButton.Active = false;
        else
            UpdateProcess();
    }

    /// <summary>Says how to get a missing recipe, because players who skipped the story don't know. Empty if nothing is missing.</summary>
    static string WayToRecipe(TaskInfo task)
    {
        int wanted = task.GetTaskParam1();
        if (task.GetTaskType() != TaskType.ProductEquipment || Me.OwnBlueprint(wanted))
            return "";
        foreach (var teacher in Me.UnlockedOwnBlueprints)
            if (Array.Find(teacher.Source?.Stages ?? [], stage => stage.Teaches(wanted)) is { } stage)
                return MultiStringHelper.Format(
                    "TaskBoard_Practice",
                    MultiStringHelper.EquipName(teacher.EquipmentDataID),
                    teacher.ProduceCount,
                    stage.LevelupProductCount
                );
        return "";
    }

    /// <summary>Shows the person who gives the task. They look glad once it is done.</summary>
    void ShowAsker(TaskInfo task, bool locked)
    {
        var people = ConfigCache.TalkConfig.Talkers;
        string? name = task.Story()?.Contents.Select(line => line.Talker.Split('(')[0]).FirstOrDefault(IsGuest);
        string? picture = Picture(task.HaveAchievement ? $"{name}(glad)" : name) ?? Picture(name);
        (Asker.Object.Active, WaitingRoom.Active) = (picture != null && !locked, picture != null && locked);
        if (picture != null)
            SystemUIHelper.UpdateSpriteAsync(locked ? Waiter : Asker, picture);

        bool IsGuest(string person) => Array.Find(people, row => row.Identifier == person) is { IsKeeper: false };
        string? Picture(string? person) => Array.Find(people, row => row.Identifier == person)?.IconPath;
    }

    /// <summary>True for a recipe that the player has learnt by now, which isn't shown as a reward.</summary>
    static bool Learnt(GamerCommand reward) =>
        reward.Type == GamerCommandType.Unlock_Blueprints && Me.GetUnlockedBlueprintInfo(reward.Value) != null;

    public void UpdateProcess()
    {
        bool done = _taskinfo.HaveAchievement;
        (TaskprocessGroup.Active, ReviewButton.Active, GetRewardGroup.Active) = (!done, !done, done);
        _taskprocesstext.Value = PanelTaskBoard.Count(_taskinfo);
        _taskprocessimg.Value = PanelTaskBoard.Share(_taskinfo);
    }

    public void AskForReward()
    {
        PanelTaskBoard.BeginClaim(_taskinfo.GetRewardItem() ?? [], main: true);
        Me.DoGuideClick("ClaimTaskReward");
        Netware.Instance.RequestTaskAchievement(_taskinfo);
    }

    /// <summary>Tells the task's story again.</summary>
    public void ReviewMainTaskTalk()
    {
        if (_taskinfo.Story() is not { } talk)
            return;
        PanelTaskBoard.Close();
        SystemUIHelper.ShowTalkWindow(talk, null, canskip: true);
    }
}

/// <summary>One reward of a task.</summary>
public sealed class TaskRewardCell : Component
{
    public Image RewardItemIcon;
    public Text RewardItemCount;

    /// <summary>The background of a recipe, without which it would look like the item itself.</summary>
    public Image? Paper;

    /// <summary>The box that the reward's picture is fitted into.</summary>
    public Vector2 RewardSetSize = new(76);

    /// <summary>True if there is room for the reward's name.</summary>
    public bool Named;

    public void UpdateShow(GamerCommand reward)
    {
        SystemUIHelper.ProcessEventReward(reward, RewardItemIcon, RewardItemCount, RewardSetSize);
        bool recipe = reward.Type == GamerCommandType.Unlock_Blueprints;
        Paper?.Object.Active = recipe;
        if (recipe && Paper != null)
            SystemUIHelper.UpdateSpriteAsync(Paper, IconPath.getBluePrintsQualityBG(GamerCommandHelper.GetUnlockBlueprintsQuality(reward)));
        if (!Named)
            return;
        if (recipe)
            RewardItemCount.Value = MultiStringHelper.EquipName(reward.Value);
        else if (reward.Type == GamerCommandType.Add_SpecUpgradeItem_Count)
            RewardItemCount.Value = $"{MultiStringHelper.SpecUpGradeItemName(reward.Target)} ×{reward.Value:N0}";
        else if (reward.Type is GamerCommandType.Add_Item_Count or GamerCommandType.Add_ExcitedTicket)
            RewardItemCount.Value = $"{RewardFacts.Name(reward)} ×{reward.Value:N0}";
    }
}
