namespace Morvex;

/// One material of a production: whether there is enough, else how to get more.
public sealed class LackBuildResCell : Component
{
    public RequirementCell Amount;
    public Text Title,
        Advice,
        ReapCount;
    public SceneObject Done,
        Reap,
        MakePart;

    MaterialNeed need;
    bool ForMachineWorker;

    public void Show(MaterialNeed shown, bool machine)
    {
        (need, ForMachineWorker) = (shown, machine);
        Amount.updateResCell(need);
        int ready = need.Resource is { } type ? Me.GetReapableCount(type) : 0;
        bool lacks = need.Missing > 0;
        (Title.Value, ReapCount.Value) = (need.Name, $"+{ready}");
        (Done.Active, Reap.Active, MakePart.Active) = (!lacks, lacks && ready > 0, lacks && need.Part != null);
        Advice.Value =
            !lacks ? Words("Lack_Enough")
            : need.Resource is { } resource ? FromBins(resource, ready)
            : Words(need.Part != null ? "Lack_Part" : "Storage_EmptyResourceTip_SpecialRes");
    }

    string FromBins(ResourceType type, int ready)
    {
        if (ready >= need.Missing)
            return Words("Lack_InBin");
        var bins = Me.PlacedBins(type);
        if (bins.Count == 0)
            return Words("Lack_NoBin");
        if (Me.GetCurCommonResourceCapacity(type) < need.Wanted)
            return Words("Lack_SmallBin");
        double aSecond = bins.Sum(bin => bin.GetCurPerHourGetNumber()) / 3600.0;
        return aSecond > 0
            ? MultiStringHelper.Format("Lack_Wait", TimeHelper.GetRemainTimeStrAuto((int)Math.Ceiling((need.Missing - ready) / aSecond)))
            : Words("Lack_NoBin");
    }

    public void ReapMe()
    {
        if (need.Resource is { } type)
            Me.ReapBins(type);
        Reap.Active = false;
    }

    public void BuildMe()
    {
        if (need.Part is { } part)
            BuildOrder.Place(part.DataID, ForMachineWorker);
    }
}

public sealed partial class Gamer
{
    public List<ResourceBinInfo> PlacedBins(ResourceType type) =>
        DetailData.ResourceBinInfos.FindAll(bin => bin.Placed && bin.Source?.ResourceType == type);

    /// What lies in the bins, as far as the shop can keep it.
    public int GetReapableCount(ResourceType type) =>
        Math.Clamp(
            GetCurCommonResourceCapacity(type) - this.getResourceCount(type),
            0,
            PlacedBins(type).Sum(bin => GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow))
        );

    public void ReapBins(ResourceType type)
    {
        var now = SystemClock.UtcNow;
        foreach (var bin in PlacedBins(type))
            if (GatherResourcebin(bin.ID, now, showWarning: false) > 0)
                Netware.Instance.RequestGatherResourcebin(bin.ID, now);
        AudioManager.TryPlaySFX(AudioManager.sound_resource);
    }
}
