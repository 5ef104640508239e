using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    /// The present task, if it still counts.
    TaskInfo? OpenTask =>
        DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(this.KeeperLevel(), out _)
            ? task
            : null;

    /// The player has done something that a task may ask for, with a thing of this id.
    public void CountTask(TaskType type, int id = 0)
    {
        if (OpenTask is not { } task || task.GetTaskType() != type || task.GetTaskParam1() is var wanted && wanted > 0 && wanted != id)
            return;
        task.Progress++;
        Send(QuestMessages.UpdateTaskProgress, task);
    }

    /// A task that waited for a level begins to count.
    void TellOpenedTask(int levelBefore)
    {
        if (DetailData.CurrentTask is not { } task || !task.isLocked(levelBefore, out _) || task.isLocked(this.KeeperLevel(), out _))
            return;
        CountOwned();
        Send(QuestMessages.UnlockCurrentTask, task);
    }

    /// True when the player has come closer to a task that asks for possessions.
    public bool CountOwned()
    {
        if (OpenTask is not { } task || Owned(task) is not { } owned || owned <= task.Progress)
            return false;
        task.Progress = Math.Min(owned, task.GetTaskTarget());
        return true;
    }

    /// None for tasks that count deeds.
    int? Owned(TaskInfo task)
    {
        int kind = task.GetTaskParam1();
        return task.GetTaskType() switch
        {
            TaskType.OwnFurnitureByType => FurnitureArea.All(this).Count(piece => piece.Source?.Type == (FurnitureType)kind),
            TaskType.PlacedFurnitureByID => FurnitureArea
                .All(this)
                .Count(piece => piece.Placed && piece.Source?.Type == (FurnitureType)kind && piece.DataID == task.GetTaskParam2()),
            TaskType.BuyDecoration => Decorations.Count(piece => piece.ownsrc == OwnSource.GameBuy),
            TaskType.UpgradeFurniture => FurnitureArea.All(this).Max(piece => piece.Level),
            TaskType.OwnBluePrints => Blueprints.Count(recipe => recipe.HasUnlock),
            TaskType.HireWorker => DetailData.WorkerInfos.Count(worker => worker.Hired),
            TaskType.UpgradeWorker => DetailData.WorkerInfos.Max(worker => worker.CurrentLevel),
            TaskType.BusinessIncome => (int)Math.Min(DetailData.business_income_count, int.MaxValue),
            TaskType.UpgradeShop => BriefData.ShopLevel,
            _ => null,
        };
    }
}
