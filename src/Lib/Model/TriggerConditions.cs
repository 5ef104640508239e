using SimpleExpressionEngine;

namespace Morvex.Lib;

/// The condition texts of the tables, read once each. A faulty one is logged once and never holds.
public sealed class TriggerConditions
{
    readonly Dictionary<string, BooleanNode?> parsed = [];

    public static bool Holds(string condition, IPlayerState player) =>
        Host.Get<TriggerConditions>().Read(condition)?.Eval(new Questions(player)) ?? false;

    /// For texts that may go without one.
    public static bool StillFits(string condition, IPlayerState? player) => condition == "" || player == null || Holds(condition, player);

    BooleanNode? Read(string condition)
    {
        if (parsed.TryGetValue(condition, out var node))
            return node;
        try
        {
            node = Parser.ParseBool(condition);
        }
        catch (FormatException fault)
        {
            Log.Error($"The condition \"{condition}\" cannot be read: {fault.Message}");
        }
        return parsed[condition] = node;
    }

    /// The functions that a condition can call; each gives 1 or 0. An unknown one, or one that lacks an argument, gives 0.
    sealed class Questions(IPlayerState player) : IContext
    {
        public double ResolveDoubleVariable(string name) => 0;

        public double CallDoubleFunction(string name, double[] arguments) =>
            (name, arguments) switch
            {
                ("HaveCompleted_Task", [var task, ..]) => player.DetailData.HaveTaskCompleted((int)task),
                ("Check_Building_Level", [var building, var level, ..]) => player.HasBuilding((int)building, (int)level),
                ("Check_KeeperLevel", [var level, ..]) => level <= player.KeeperLevel(),
                ("HaveCompleted_TownEvent", [var done, ..]) => player.HasDone((int)done),
                ("Has_Workspace", [var room, ..]) => player.DetailData.WorkspaceInfos.Exists(own => own.DataID == (int)room),
                ("Has_Bench", [var bench, ..]) => player.DetailData.WorkBenchInfos.Exists(own => own.DataID == (int)bench),
                ("Has_Hero", [var hero, ..]) => player.DetailData.HeroInfos.Exists(own =>
                    own.DataID == (int)hero && own.State != HeroState.UnHired
                ),
                ("Has_Recipe", [var recipe, ..]) => player.OwnBlueprints.Any(own => own.HasUnlock && own.EquipmentDataID == (int)recipe),
                ("Has_Points", _) => player.DetailData.WorkerInfos.Exists(static worker => worker is { Hired: true, AwaitsPoints: true }),
                ("Is_Making", _) => player.IsMaking,
                _ => false,
            }
                ? 1
                : 0;
    }
}
