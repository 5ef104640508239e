namespace Morvex;

/// <summary>Ways to get missing material and to pay: collecting from the bins, gems and coins.</summary>
public sealed partial class Gamer
{
    /// <summary>Seconds within which a second click counts as part of a double click.</summary>
    const float Twice = 1;

    double reapedAt = double.MinValue;

    public List<ResourceBinInfo> PlacedBins(ResourceType type) =>
        DetailData.ResourceBinInfos.FindAll(bin => bin.Placed && bin.Source?.ResourceType == type);

    /// <summary>How much the bins hold, limited to what the shop still has room for.</summary>
    public int GetReapableCount(ResourceType type) =>
        Math.Clamp(
            GetCurCommonResourceCapacity(type) - this.getResourceCount(type),
            0,
            PlacedBins(type).Sum(bin => GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow))
        );

    /// <summary>Total amount of all kinds of material that the player has.</summary>
    public long MaterialsHeld
    {
        get
        {
            long sum = 0;
            foreach (var stock in DetailData.ResourcesInfo.Values) // no Sum, which would allocate: a window asks in every frame
                sum += stock.CurrentCount;
            return sum;
        }
    }

    public void EmptyBins()
    {
        bool reaped = ReapAllBins();
        AudioManager.TryPlaySFX(reaped ? AudioManager.sound_resource : AudioManager.sound_click);
        TellOfReaping(reaped);
    }

    /// <summary>Tells the player whether anything was collected, but not after the second click of a double click, which never finds anything.</summary>
    public void TellOfReaping(bool reaped)
    {
        double now = World.Instance.Time;
        if (reaped)
            reapedAt = now;
        else if (now > reapedAt && now < reapedAt + Twice)
            return;
        WindowFloatup.Add(Words(reaped ? "Produce_ResourceCollected" : "Produce_NoResourceToCollect"));
    }

    /// <summary>Collects from all placed bins. Returns false if none of them had anything that the shop could take.</summary>
    bool ReapAllBins()
    {
        var (now, reaped) = (SystemClock.UtcNow, false);
        foreach (var bin in DetailData.ResourceBinInfos.FindAll(bin => bin.Placed))
        {
            if (GatherResourcebin(bin.ID, now, showWarning: false) <= 0)
                continue;
            Netware.Instance.RequestGatherResourcebin(bin.ID, now);
            reaped = true;
        }
        return reaped;
    }

    /// <summary>Deducts the gems, or tells the player there aren't enough.</summary>
    public bool PayGems(int price, GainSource reason)
    {
        if (price == 0 || ChangeCurrency(-price, reason))
            return true;
        SystemUIHelper.CreateWarning_NoCurrency();
        return false;
    }

    /// <summary>Deducts the coins. If there are too few, offers the missing ones for gems, and then calls `again`.</summary>
    public bool PayCoins(int price, GainSource reason, Action again)
    {
        if (price == 0 || ChangeCoin(-price, reason))
            return true;
        SystemUIHelper.CreateWarning_ExchangeMoney(price, again);
        return false;
    }
}
