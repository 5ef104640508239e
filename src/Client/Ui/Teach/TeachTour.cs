namespace Morvex;

static class TeachTour
{
    /// A new player does what the first guide asks for.
    [Tour.Stop(45)]
    static void FirstSteps(Tour tour)
    {
        tour.See<TeachGuide>();
        Tap("guide-welcome");
        Tap("guide-tap");
        Tap("guide-coins");
        tour.Picture("guide-press");
        tour.Press("WindowShopMain/Keeper");
        tour.See<KeeperPage>();
        Tap("guide-languages");
        tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<KeeperPage>());
        tour.Picture("guide-furniture");
        tour.Press("WindowShopMain/Furniture");
        tour.See<WindowFurniture>();
        tour.Picture("furniture");
        tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<WindowFurniture>());

        void Tap(string picture)
        {
            tour.Picture(picture);
            tour.Press("DialogpassLayer");
        }
    }
}
