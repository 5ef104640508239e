namespace Morvex;

static class TeachTour
{
    /// A new player hears the story, and follows the guide to his first piece and its reward.
    [Tour.Stop(40)]
    static void FirstSteps(Tour tour)
    {
        Follow("ShopMain_CraftSlot", "guide");
        Follow("Product_Build");
        tour.Until("the finished piece", () => Gamer.Instance.GetAllProductSlots[0].EquipmentHasDone);
        Follow("ShopMain_CraftSlot");
        CraftTour.TakePiece(tour, 0);
        tour.Until("the task done", () => Gamer.Instance.DetailData.CurrentTask is { HaveAchievement: true });
        TaskStops.Claim(tour);

        // where the arrow points: there are several of the kind
        void Follow(string marker, string? picture = null)
        {
            TeachGuideUnit? unit = null;
            tour.Until($"the guide's arrow at {marker}", () =>
                !tour.TakeNews()
                && UIManager.TryGetWindow<TeachGuide>()?.IsUsing(unit = TeachguideMgr.Instance.GetActiveGuideUnit(marker, 0, 0)) == true
            );
            if (picture != null)
                tour.Picture(picture);
            tour.Press(unit!.Object);
        }
    }
}
