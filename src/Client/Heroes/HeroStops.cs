using static Morvex.SampleHeroes;

namespace Morvex;

/// <summary>Tour stops for heroes: hiring, equipment, skins, quests and their rewards.</summary>
static class HeroStops
{
    const string Trip = "heroes";
    const int Meadow = 1,
        Feather = 11,
        FriendOfHeroes = 21;

    static void Press<T>(Tour tour, Predicate<T> wanted, string part = "")
        where T : Component
    {
        T? cell = null;
        tour.Until($"a {typeof(T).Name}", () =>
            (cell = tour.World.FindAll<T>().Find(one => one.Object.ActiveInTree && wanted(one))) != null
        );
        tour.Press(part == "" ? cell!.Object : cell!.Object.Find(part)!);
    }

    static void OpenHero(Tour tour, int hero)
    {
        tour.Press("WindowShopMain/Heroes");
        Press<NewHeroCell>(tour, cell => cell.HeroID == hero);
        tour.Picture("heroes");
        tour.Press("BtnToDetail");
    }

    static void PressSlot(Tour tour, int slot) =>
        Press<script_Template_QuestSlot>(tour, card => card.SlotIndex == slot && !card.inAnim, "Press");

    static void ChooseMeadow(Tour tour)
    {
        PressSlot(tour, 0);
        tour.See<WindowQuestSelect>();
        tour.Picture("quests");
        Press<script_Template_QuestCell>(tour, cell => cell.MyQuestProgressInfo?.DataID == Meadow, "Quest");
    }

    static void SetOut(Tour tour)
    {
        tour.Picture("team");
        tour.Press("Start");
        tour.Until("the team's departure", () => !Me.GetQuestSlot(0)!.IsEmpty);
    }

    static void LeaveInn(Tour tour)
    {
        tour.BackTo<WindowInn>();
        tour.Press("WindowInn/Leave");
        tour.BackToShop();
    }

    [Tour.Stop(10, Trip = Trip)]
    static void Equip(Tour tour)
    {
        OpenHero(tour, Bram);
        int power = Me.HeroPower(Me.GetHero(Bram)!);
        Press<NewHeroEquipmentSlotCell>(tour, cell => cell.Marker.SubID == 1, "Press");
        Press<NewSelectEquipCell>(tour, _ => true);
        tour.Picture("weapons");
        tour.Press("Wear");
        tour.Until("a stronger hero", () => Me.HeroPower(Me.GetHero(Bram)!) > power);
    }

    [Tour.Stop(20, Trip = Trip)]
    static void WakeSoul(Tour tour)
    {
        Press<SoulEquipCell>(tour, _ => true);
        tour.Press("Wake");
        tour.Until("the soul", () => Me.GetSoulEquipInfo(Bram) != null);
        if (!tour.Sees<PanelSoulEquip>())
            Press<SoulEquipCell>(tour, _ => true);
        tour.Press("Upgrade");
        tour.Press("Piece");
        tour.Picture("feeding");
        tour.Press("Submit");
        tour.Press("Tp2_Button2");
        tour.Until("a fed soul", () => Me.GetSoulEquipInfo(Bram)!.Exp > 0);
        tour.BackTo<NewWindowHeroList>();
    }

    [Tour.Stop(30, Trip = Trip)]
    static void ChangeSkin(Tour tour)
    {
        tour.Press("Book");
        Press<HeroAvatarCell>(tour, _ => true);
        tour.See<HeroAvatarCollectPage>();
        tour.Press(UIManager.TryGetWindow<HeroAvatarCollectPage>()!.Object.GetAllBelow<HeroAvatarCell>()[^1].Object);
        tour.Picture("outfits");
        tour.Press("ConfirmBtn");
        tour.Press("Exchange");
        tour.Until("the new outfit", () => Me.GetHero(Bram)!.AvatarID != 0);
        tour.BackToShop();
    }

    [Tour.Stop(40, Trip = Trip)]
    static void Hire(Tour tour)
    {
        tour.Press("WindowShopMain/Inn");
        tour.Press("HireMarker");
        tour.Picture("hire");
        tour.Press("WindowHeroHire/Hire");
        tour.Until("Kofi's yes", () => Me.HasHiredHero(Kofi));
        tour.Until("the portrait that the sixth hero earns", () => Me.DetailData.OwnAvatarIcons.Contains(FriendOfHeroes));
        tour.BackTo<WindowInn>();
    }

    [Tour.Stop(50, Trip = Trip)]
    static void SendPreset(Tour tour)
    {
        ChooseMeadow(tour);
        tour.Press("Presets");
        tour.Press("PanelTeamSetting/Add");
        foreach (int hero in (int[])[Bram, Kofi])
            Press<TeamSettingSelectCell>(tour, cell => cell.CurrentHeroID == hero);
        tour.Press("PanelMemberSelect/Save");
        tour.Picture("presets");
        tour.Press("PanelTeamSetting/Use");
        SetOut(tour);
        tour.Picture("inn");
    }

    [Tour.Stop(60, Trip = Trip)]
    static void Hurry(Tour tour)
    {
        PressSlot(tour, 0);
        tour.Press("Hurry");
        tour.See<WindowQuestAccount>();
        tour.Picture("won");
        tour.Press("Done");
        tour.Until("the finds", () => Me.getSpecResourceCount(Feather) > 0);
    }

    /// <summary>Sends a team that was put together by hand. The game is closed while it is away.</summary>
    [Tour.Stop(70, Trip = Trip)]
    static void SendByHand(Tour tour)
    {
        ChooseMeadow(tour);
        tour.See<WindowSubQuest>();
        tour.Press(WindowSubQuest.GetInstance()!.Cells[0].Button!.Marker.Object);
        Press<TeamMemberCell>(tour, cell => cell.HeroID == Wanda);
        tour.Picture("picker");
        tour.Press("TeamMemberSelect/box/Done");
        SetOut(tour);
        LeaveInn(tour);
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void Welcome(Tour tour)
    {
        tour.PassUntil(Me.GetQuestSlot(1)!.CompletionTime);
        tour.Press("WindowShopMain/Inn");
        int finds = Me.getSpecResourceCount(Feather);
        PressSlot(tour, 0);
        tour.Press("Done");
        tour.Until("more finds", () => Me.getSpecResourceCount(Feather) > finds);
    }

    [Tour.Stop(1020, Trip = Trip)]
    static void Lose(Tour tour)
    {
        PressSlot(tour, 1);
        tour.See<WindowQuestAccount>();
        tour.Until("the guide's word on wounds", () => tour.Reaches("DialogpassLayer"));
        tour.Picture("hurt");
        tour.TakeNews();
        tour.Picture("lost");
        long coins = Me.Coin;
        tour.Press("FixButtonGroup");
        tour.Picture("broken");
        tour.Press("FixAllObj");
        tour.Press("KBtn");
        tour.Until("the repair", () => Me.Coin < coins);
        tour.Press("BtnHealAll");
        tour.Press("KBtn");
        tour.Until("rested heroes", () => !tour.Reaches("BtnHealAll"));
        tour.Press("Done");
        tour.Until("Linn back on her feet", () => Me.GetHero(Linn)!.isNormal);
    }

    [Tour.Stop(1030, Trip = Trip)]
    static void EnlargeInn(Tour tour)
    {
        tour.Press("InnUpgradeEnterance");
        tour.Press("KBtn");
        tour.See<NewQuestZone>();
        tour.Picture("new-quest");
        LeaveInn(tour);
    }

    [Tour.Stop(1040, Trip = Trip)]
    static void CraftFromFind(Tour tour)
    {
        int finds = Me.getSpecResourceCount(Feather);
        var recipe = CraftStops.Makeable.FirstOrDefault(known => known.Source!.RequireSpecialResources.Any(need => need.ID == Feather));
        Tour.Expect(CraftStops.Begin(tour, recipe), "Nothing can be made of the finds.");
        tour.Until("a find less", () => Me.getSpecResourceCount(Feather) < finds);
    }
}
