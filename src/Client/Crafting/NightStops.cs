namespace Morvex;

/// <summary>Checks that a grown shop finishes its work overnight, and that the work is still finished after a restart.</summary>
static class NightStops
{
    const string Trip = "night";

    static bool AllDone => Me.GetAllProductSlots.All(slot => slot.EquipmentDataID == 0 || slot.EquipmentHasDone);

    [Tour.Stop(10, Trip = Trip)]
    static void Evening(Tour tour)
    {
        Tour.Expect(!AllDone, "Nobody is at work.");
        tour.Picture("evening");
        tour.Pass(TimeSpan.FromDays(3));
        tour.Until("the finished work", () => AllDone);
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void Morning(Tour tour)
    {
        Tour.Expect(AllDone, "The clock has gone back.");
        tour.Picture("morning");
    }
}
