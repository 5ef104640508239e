using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    /// Until the player has the list of workers they look after themselves: newcomers begin at once, and new points go into their own craft.
    internal bool LeadsWorkers => BriefData.HasUnlockFeature(Feature.UnlockWorkerMenu);

    internal void Teach(WorkerInfo worker, int exp)
    {
        worker.Learn(exp);
        if (LeadsWorkers || worker.getWorkerSkillPointOverage() is not (> 0 and var free) || worker.Source is not { Crafts: [var own, ..] })
            return;
        worker.CraftPointsAssign[(int)own.Type] += free;
        worker.NewPointsAssigned = true;
    }
}
