namespace Morvex;

static class TeachTour
{
    /// A new player hears the story, makes the first piece and takes the first reward.
    [Tour.Stop(45)]
    static void FirstSteps(Tour tour)
    {
        Listen("story-of-the-first-task");
        tour.See<TeachGuide>();
        tour.Picture("guide-make");
        Follow("ShopMain_CraftSlot");
        tour.See<NewWindowProductList>();
        tour.Picture("guide-build");
        Follow("Product_Build");
        tour.Until("the finished piece", () => tour.Hand.Find("LeftGuide") != null && Gamer.Instance.GetAllProductSlots[0].EquipmentHasDone);
        tour.Picture("guide-collect");
        Follow("ShopMain_CraftSlot");
        tour.Press("Row/Take");
        tour.Until("the task done", () => Gamer.Instance.DetailData.CurrentTask is { HaveAchievement: true });
        tour.Picture("guide-tasks");
        tour.Press("TaskBoard/Tasks");
        tour.See<PanelTaskBoard>();
        tour.Picture("tasks");
        tour.Press("GetRewardGroup");
        tour.See<GetItem>();
        tour.Picture("reward", rest: 2);
        tour.Press("GetItem/Touch");
        Listen("story-of-the-second-task");

        // where the arrow points: there are several of the kind
        void Follow(string marker) => tour.Hand.Click(TeachguideMgr.Instance.GetActiveGuideUnit(marker, 0, 0)!.Object);

        void Listen(string picture)
        {
            tour.See<UITalk>();
            tour.Picture(picture, rest: 1.5f);
            for (; tour.Sees<UITalk>(); tour.Rest(0.7f))
                if (tour.Reaches("UITalk/_imgTalkBG")) tour.Hand.Click("UITalk/_imgTalkBG");
        }
    }
}
