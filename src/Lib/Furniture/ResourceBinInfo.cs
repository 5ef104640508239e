namespace Morvex.Lib;

[ProtoContract]
public class ResourceBinInfo : FurnitureInfo<ResourceBinSource, ResourceBinLevelInfoSourceEntity>
{
    [ProtoMember(1)]
    public override int ID { get; set; }

    [ProtoMember(2)]
    public override int DataID { get; set; }

    [ProtoMember(3)]
    public override int Level { get; set; }

    [ProtoMember(4)]
    public override int Row { get; set; }

    [ProtoMember(5)]
    public override int Column { get; set; }

    [ProtoMember(6)]
    public override int Rotation { get; set; }

    [ProtoMember(7)]
    public override DateTime UpgradeBeginTime { get; set; }

    [ProtoMember(8)]
    public override DateTime UpgradeDoneTime { get; set; }

    /// What the bin held at LastCalcResourceTime.
    [ProtoMember(9)]
    public int CurrentResource { get; set; }

    [ProtoMember(10)]
    public DateTime LastCalcResourceTime { get; set; }

    [ProtoMember(11)]
    public override bool Placed { get; set; }

    [ProtoMember(12)]
    public override bool Upgrading { get; set; }

    /// 0 until the realm has told the rate.
    [ProtoMember(13)]
    public int PerHourGetNumber { get; set; }

    [ProtoMember(14)]
    public override OwnSource ownsrc { get; set; }

    protected override ResourceBinSource? FindSource() => ConfigCache.ResourceBinSource.GetBySourceID(DataID);

    public int SecondsPerUnit => SecondsAt(GetCurPerHourGetNumber());

    /// A bin works in whole seconds for each unit, so neighbouring rates may yield the same.
    public static int SecondsAt(int perHour) => perHour > 0 ? Math.Max(3600 / perHour, 1) : 1;

    /// The speed after a level that is to bring so much: a second less for each unit, also for who was once given more than that.
    public static int Faster(int before, int brought) => Math.Max(brought, 3600 / Math.Max(SecondsAt(before) - 1, 1));

    public ResourceType? GetSourceType() => Source?.ResourceType;

    /// What it has made until now stays in it; the unit it is working on goes on. In the store it stays as it is.
    public void Settle(DateTime now)
    {
        if (!Placed)
            return;
        // The formula would take time that has gone back for time that has passed.
        if (LastCalcResourceTime > now)
            LastCalcResourceTime = now;
        int count = GameCalculator.GetResourcebinResCountByUTCTime(this, now);
        LastCalcResourceTime =
            count >= (GetCurLevelInfo()?.RefillCapacity ?? 0)
                ? now
                : LastCalcResourceTime.AddSeconds((count - CurrentResource) * (double)SecondsPerUnit);
        CurrentResource = count;
    }

    /// The hourly rate. A bin that was told none takes the resource's first speed and keeps it.
    public int GetCurPerHourGetNumber()
    {
        if (PerHourGetNumber <= 0 && Source != null)
            PerHourGetNumber = ConfigCache.PlayerConfig.GetInitialProductSpeed(Source.ResourceType);
        return PerHourGetNumber;
    }
}
