namespace Morvex;

static class TeachStops
{
    /// A new player hears the story, and follows the guide to his first piece and its reward.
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

    /// Where the arrow points: there may be several of the kind.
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
