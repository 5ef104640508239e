namespace Morvex;

/// Says which crafts and benches an item still needs.
public static class CantBuildHelp
{
    public static void Open(CraftSourceEntity[] crafts, Action? onloaded, bool formachineworker)
    {
        var lines = new List<string>();
        foreach (var craft in crafts)
        {
            string name = MultiStringHelper.GetCraftName(craft.Type);
            int points = formachineworker ? Gamer.Instance.Machine_CraftValue(craft.Type) : Gamer.Instance.DetailData.GetCraftPoint(craft.Type) + Gamer.Instance.GetCraftEnhancePercent(craft.Type);
            if (points < craft.Value) lines.Add(MultiStringHelper.Format("Product_HelpCraft", name, craft.Value, points));
            if (Gamer.Instance.GetWorkbenchInfo(craft.Type, craft.BenchLevel) == null && SystemUIHelper.GetWorkbenchSource(craft.Type) is { } bench)
                lines.Add(MultiStringHelper.Format("Product_HelpBench", MultiStringHelper.WorkBenchNameWithLevel(craft.BenchLevel, bench.SourceID)));
        }
        WindowWarning.Open(string.Join('\n', lines), "", true);
        onloaded?.Invoke();
    }
}
