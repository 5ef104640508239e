namespace Morvex;

/// <summary>One row of a faction's news.</summary>
public sealed class LegionEventInfoCell : Component, IListCell
{
    const float Low = 65,
        High = 113;

    public Text desc,
        timelab,
        forcevalue,
        status1,
        status2;
    public Image stripe,
        statusicon1,
        statusicon2,
        statuschip1,
        statuschip2;
    public Image? legionicon;
    public SceneObject forcegroup,
        statusgroup;

    /// <summary>True if the row is wide enough to show a change of state beside its text, so its height never changes.</summary>
    public bool consthigh;

    /// <summary>Returns a faction's public log, and the entries that concern only the player.</summary>
    public static IEnumerable<LegionEventLog> LogsOf(int faction) =>
        [.. Me.GetLegionInfo(faction)?.EventLogs ?? [], .. Me.GetLegionRelationInfo(faction)?.PersonalLegionEventLogs ?? []];

    /// <summary>Shows the entries, newest last, and keeps the newest in sight unless the player has scrolled away.</summary>
    public static void Show(ScrollList list, IEnumerable<LegionEventLog> entries)
    {
        var log = FactionRules.Merged(entries);
        var view = list.Object.Get<ScrollView>()!;
        bool follows = list.Total == 0 || view.Range.Y - view.Offset.Y < 1;
        list.Refresh(log.Count, log);
        if (follows)
            list.ScrollTo(log.Count - 1);
    }

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not List<LegionEventLog> log)
            return;
        UpdateView(log[index]);
        stripe.Object.Active = index % 2 == 0;
    }

    public void UpdateView(LegionEventLog entry)
    {
        desc.Value = entry.InWords();
        if (legionicon != null)
            SystemUIHelper.UpdateSpriteAsync(legionicon, IconPath.Legion(entry.SelfID));
        ShowStrength(
            entry._type switch
            {
                LegionEventLogType.TriggerEventEffect when entry.Effect is { Type: LegionEventEffectType.ChangeStrength_Val } effect =>
                    effect.ChangeStrengthVal,
                LegionEventLogType.EvilWarBattleSucceed => entry.EvilWarEffectVal,
                LegionEventLogType.EvilWarBattleFailed => -entry.EvilWarEffectVal,
                _ => 0,
            }
        );
        statusgroup.Active = entry._type == LegionEventLogType.StateChanged;
        if (statusgroup.Active)
        {
            ShowState(entry.LastState, statusicon1, statuschip1, status1);
            ShowState(entry.ChangedState, statusicon2, statuschip2, status2);
        }
        Object.GetOrAdd<LayoutElement>().Height = statusgroup.Active && !consthigh ? High : Low;
        int age = (int)Math.Clamp((SystemClock.UtcNow - entry.HappendTime).TotalSeconds, 0, int.MaxValue - 1);
        timelab.Value = MultiStringHelper.Format("TimeFormat9", TimeHelper.GetRemainTimeStrAuto(age));
    }

    void ShowStrength(int change)
    {
        forcegroup.Active = change != 0;
        (forcevalue.Value, forcevalue.Color) = ($"{change:+0;-0}", change < 0 ? SystemUIHelper.ColorRed : SystemUIHelper.ColorGreen);
    }

    static void ShowState(LegionState state, Image icon, Image chip, Text name)
    {
        SystemUIHelper.UpdateSpriteAsync(icon, IconPath.LegionStateIcon(state));
        // faded, because the quality colours are too bright for a list
        (name.Value, chip.Color) = (MultiStringHelper.LegionStatusName(state), SystemUIHelper.QualityColor((Quality)state + 1).Fade(0.6f));
    }
}
