namespace Morvex;

static class TeachStops
{
    /// <summary>A new player watches the story, and follows the guide to the first crafted item and its reward.</summary>
    [Tour.Stop(40)]
    static void FirstSteps(Tour tour)
    {
        Follow(tour, "ShopMain_CraftSlot", "guide");
        Follow(tour, "Product_Build");
        TakeFirstPiece(tour);
        TaskStops.Claim(tour);
    }

    public static void TakeFirstPiece(Tour tour)
    {
        tour.Until("the finished piece", () => Me.GetAllProductSlots[0].EquipmentHasDone);
        Follow(tour, "ShopMain_CraftSlot");
        CraftStops.TakePiece(tour, 0);
        tour.Until("the task done", () => Me.DetailData.CurrentTask is { HaveAchievement: true });
    }

    /// <summary>Waits until the guide's arrow points at a marker with this name, and returns the marked object.</summary>
    public static SceneObject AwaitArrow(Tour tour, string marker)
    {
        TeachGuideUnit? unit = null;
        tour.Until($"the guide's arrow at {marker}", () =>
            !tour.TakeNews()
            && (
                unit = tour
                    .World.FindAll<TeachGuideUnit>()
                    .Find(one => one.UnitName == marker && UIManager.TryGetWindow<TeachGuide>()?.IsUsing(one) == true)
            ) != null
        );
        return unit!.Object;
    }

    public static void Follow(Tour tour, string marker, string? picture = null)
    {
        var target = AwaitArrow(tour, marker);
        if (picture != null)
            tour.Picture(picture);
        tour.Press(target);
    }
}
