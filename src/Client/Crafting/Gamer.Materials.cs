namespace Morvex;

/// How the player comes by what a production or a workshop lacks.
public sealed partial class Gamer
{
    /// Seconds from a click to the one that was meant as the same.
    const float Twice = 1;

    double reapedAt = double.MinValue;

    public List<ResourceBinInfo> PlacedBins(ResourceType type) =>
        DetailData.ResourceBinInfos.FindAll(bin => bin.Placed && bin.Source?.ResourceType == type);

    /// What lies in the bins, as far as the shop can keep it.
    public int GetReapableCount(ResourceType type) =>
        Math.Clamp(
            GetCurCommonResourceCapacity(type) - this.getResourceCount(type),
            0,
            PlacedBins(type).Sum(bin => GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow))
        );

    /// Of all kinds together.
    public long MaterialsHeld
    {
        get
        {
            long sum = 0;
            foreach (var stock in DetailData.ResourcesInfo.Values) // without a closure: a window asks every frame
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

    /// The second click of a double click finds nothing more, which is no news.
    public void TellOfReaping(bool reaped)
    {
        double now = World.Instance.Time;
        if (reaped)
            reapedAt = now;
        else if (now > reapedAt && now < reapedAt + Twice)
            return;
        WindowFloatup.Add(Words(reaped ? "Produce_ResourceCollected" : "Produce_NoResourceToCollect"));
    }

    /// False when none of them had anything that the shop could take.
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

    /// Books the gems, or tells the player that he has too few.
    public bool PayGems(int price, GainSource reason)
    {
        if (price == 0 || ChangeCurrency(-price, reason))
            return true;
        SystemUIHelper.CreateWarning_NoCurrency();
        return false;
    }

    /// Books the coins, or offers the missing ones for gems and tries again then.
    public bool PayCoins(int price, GainSource reason, Action again)
    {
        if (price == 0 || ChangeCoin(-price, reason))
            return true;
        SystemUIHelper.CreateWarning_ExchangeMoney(price, again);
        return false;
    }
}
