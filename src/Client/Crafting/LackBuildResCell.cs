/*
 * Shows one line of what an item takes: the amount owned and wanted and, if that is too little, a
 * way to get the rest. `EnableMe` must run first, since it stores the need that the buttons work
 * on. A missing material gets the buy button, which leads to `BuyMe`, and a missing part gets the
 * make button, which leads to `BuildMe`.
 */
namespace Morvex;

/// <summary>One material that an item needs: shows whether there is enough or, if not, how to get more.</summary>
public sealed class LackBuildResCell : Component
{
    public Image Icon,
        Frame;
    public Text Title,
        Advice,
        Amount,
        CostGemValue;
    public SceneObject Done,
        Buy;
    public Button MakePart;

    MaterialNeed need;
    bool ForMachineWorker;

    public void EnableMe(MaterialNeed shown, bool machine, int guideID)
    {
        (need, ForMachineWorker) = (shown, machine);
        Object.Get<TeachGuideUnit>()?.SubID = guideID;
        need.ShowPicture(Icon, Frame);
        bool lacks = need.Missing > 0;
        (Title.Value, CostGemValue.Value) = (need.Name, $"{need.GemPrice:N0}");
        CostText.Show(Amount, need.Owned, need.Wanted);
        (Done.Active, Buy.Active, MakePart.Object.Active) = (!lacks, lacks && need.Part == null, lacks && need.Part != null);
        if (lacks && need.Part is { } part)
            EquipmentLook.Offer(MakePart, CheckCanBuild(part));
        Advice.Value = lacks ? WayToMore() : Words("Lack_Enough");
    }

    /// <summary>
    /// If the player owns the part's recipe, the check uses the key that `BlueprintLook` gives for
    /// it, otherwise the key with the quality that the item asks for.
    /// </summary>
    ProductChecker CheckCanBuild(EquipmentKey part) =>
        new ProductChecker(Me).TestProductCondition(
            Me.OwnBlueprint(part.DataID) ? BlueprintLook.KeyOf(part.DataID) : part,
            ForMachineWorker,
            isAdvanceMode: false
        );

    /// <summary>
    /// Picks the first advice that applies, so the order matters: collect what is ready, then get a
    /// bin, then get more room, and only then wait.
    /// </summary>
    string WayToMore()
    {
        if (need.Resource is not { } type)
            return need.Part != null ? Words("Lack_Part") : Words("Lack_Find");
        int ready = Me.GetReapableCount(type);
        if (ready >= need.Missing)
            return Words("Lack_InBin");
        // Adds up the units per second of the placed bins. With none placed the sum is 0, which
        // must be caught before the division below.
        double aSecond = Me.PlacedBins(type).Sum(static bin => 1.0 / bin.SecondsPerUnit);
        if (aSecond <= 0)
            return MaterialNeed.BringsBin(type) is { } building
                ? MultiStringHelper.Format("Lack_BinLocked", building)
                : Words("Lack_NoBin");
        // If the shop can't hold the wanted amount, no waiting would ever be enough.
        if (Me.GetCurCommonResourceCapacity(type) < need.Wanted)
            return Words("Lack_SmallBin");
        // For example, with 30 missing, 10 ready, and bins that take 60 and 30 seconds per unit,
        // the rate is 0.05 a second, and the remaining 20 take 400 seconds.
        return MultiStringHelper.Format("Lack_Wait", TimeHelper.GetRemainTimeStrAuto((int)Math.Ceiling((need.Missing - ready) / aSecond)));
    }

    public void BuyMe()
    {
        // Keeps the need as it is now, because the cell may show another one by the time the
        // player confirms.
        var wanted = need;
        ExchangeProduceItem.Open(wanted.GemPrice, wanted.Icon, wanted.Missing, null, () =>
        {
            var reason = wanted.Resource != null ? GainSource.BuyProductResource : GainSource.BuyProductSpecialResource;
            // The material is only requested once the gems are paid.
            if (!Me.PayGems(wanted.GemPrice, reason))
                return;
            if (wanted.Resource is { } type)
                Netware.Instance.RequestAddNormalResource(type, wanted.Missing);
            else if (wanted.Special is { } id)
                Netware.Instance.RequestAddSpecialResource(id, wanted.Missing);
            WindowFloatup.Add(Words("BuyResourceForEquipmentProduct"));
        });
    }

    public void BuildMe()
    {
        if (need.Part is not { } part)
            return;
        var check = CheckCanBuild(part);
        BuildOrder.Try(check, check.NeedHighLevelEquip, part.DataID, ForMachineWorker);
    }
}
