using SimpleExpressionEngine;

namespace Morvex.Lib;

/// <summary>Evaluates the conditions in the tables. Each is parsed once; an invalid one is logged once and never holds.</summary>
public sealed class TriggerConditions
{
    readonly Dictionary<string, BooleanNode?> parsed = [];

    public static bool Holds(string condition, IPlayerState player) =>
        Host.Get<TriggerConditions>().Read(condition)?.Eval(new Questions(player)) ?? false;

    /// <summary>As <see cref="Holds"/>, but also true if there is no condition or no player.</summary>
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

    /// <summary>The functions that a condition can call. Each returns 1 or 0; an unknown function or a missing argument gives 0.</summary>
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
