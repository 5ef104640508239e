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

    /// <summary>What the bin held at LastCalcResourceTime.</summary>
    [ProtoMember(9)]
    public int CurrentResource { get; set; }

    [ProtoMember(10)]
    public DateTime LastCalcResourceTime { get; set; }

    [ProtoMember(11)]
    public override bool Placed { get; set; }

    [ProtoMember(12)]
    public override bool Upgrading { get; set; }

    /// <summary>Units produced per hour. 0 until the realm has sent the rate.</summary>
    [ProtoMember(13)]
    public int PerHourGetNumber { get; set; }

    [ProtoMember(14)]
    public override OwnSource ownsrc { get; set; }

    protected override ResourceBinSource? FindSource() => ConfigCache.ResourceBinSource.GetBySourceID(DataID);

    public int SecondsPerUnit => SecondsAt(GetCurPerHourGetNumber());

    /// <summary>Seconds per unit at this hourly rate. They are rounded down, so slightly different rates can give the same.</summary>
    public static int SecondsAt(int perHour) => perHour > 0 ? Math.Max(3600 / perHour, 1) : 1;

    /// <summary>The hourly rate after an upgrade to `brought`, raised if needed so that each unit takes at least a second less than before.</summary>
    public static int RateAfterUpgrade(int before, int brought) => Math.Max(brought, 3600 / Math.Max(SecondsAt(before) - 1, 1));

    public ResourceType? GetSourceType() => Source?.ResourceType;

    /// <summary>Updates CurrentResource to now, without losing the progress on the next unit. Does nothing to a bin in storage.</summary>
    public void Settle(DateTime now)
    {
        if (!Placed)
            return;
        // If the clock was set back, the formula below would count the difference as time that has passed.
        if (LastCalcResourceTime > now)
            LastCalcResourceTime = now;
        int count = GameCalculator.GetResourcebinResCountByUTCTime(this, now);
        LastCalcResourceTime =
            count >= (GetCurLevelInfo()?.RefillCapacity ?? 0)
                ? now
                : LastCalcResourceTime.AddSeconds((count - CurrentResource) * (double)SecondsPerUnit);
        CurrentResource = count;
    }

    /// <summary>The hourly rate. If none is set, sets the resource's initial speed.</summary>
    public int GetCurPerHourGetNumber()
    {
        if (PerHourGetNumber <= 0 && Source != null)
            PerHourGetNumber = ConfigCache.PlayerConfig.GetInitialProductSpeed(Source.ResourceType);
        return PerHourGetNumber;
    }
}
