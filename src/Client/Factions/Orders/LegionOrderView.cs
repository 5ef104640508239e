namespace Morvex;

/// <summary>A faction's order as an offer, in progress, or as the wait for the next.</summary>
public sealed class LegionOrderView : Component
{
    public LegionOrder_New newPage;
    public LegionOrder_Process processPage;
    public LegionOrder_Cooldown cooldownPage;

    int LegionID;

    public void UpdateInfo(int legionID)
    {
        LegionID = legionID;
        UpdateView();
    }

    /// <summary>Shows and fills only the page that fits the order's state.</summary>
    public void UpdateView()
    {
        var order = Me.GetLegionOrder(LegionID);
        (newPage.Object.Active, processPage.Object.Active) = (order is { HaveAccepted: false }, order is { Runs: true });
        cooldownPage.Object.Active = order is null or { HasEnd: true };
        if (order == null || order.HasEnd)
            cooldownPage.Init(LegionID, order);
        else if (order.HaveAccepted)
            processPage.Init(order);
        else
            newPage.Init(order);
    }

    public void StopTicks()
    {
        foreach (var countdown in Object.GetAllBelow<Countdown>(inactiveToo: true))
            countdown.Stop();
    }
}

/// <summary>The cooldown between two orders.</summary>
public sealed class LegionOrder_Cooldown : Component
{
    public Countdown TimeText;
    public Image Land;

    public void Init(int legionID, LegionOrderInfo? order)
    {
        SystemUIHelper.UpdateSpriteAsync(Land, IconPath.LegionFlag(legionID));
        if (order?.NextOfferTime > SystemClock.UtcNow)
            TimeText.CountTo(order.NextOfferTime, AskForOffer);
        else
            AskForOffer();

        void AskForOffer()
        {
            TimeText.Stop(Words("WaitZPlease"));
            Netware.Instance.RequestNewLegionOrder(legionID);
        }
    }
}
