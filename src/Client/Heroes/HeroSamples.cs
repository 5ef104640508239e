using static Morvex.SampleHeroes;

namespace Morvex;

static class HeroSamples
{
    const int Stranger = 11;

    static NewWindowHeroList List(int heroID, bool detail)
    {
        Play();
        return Opened<NewWindowHeroList>(() => NewWindowHeroList.Open(HeroUsage.Normalview, Me.GetHero(heroID), detail));
    }

    [Sample]
    static void HeroList() => List(Yara, detail: false);

    [Sample]
    static void HeroListStranger() => List(Bram, detail: false).SelectCell(Stranger);

    [Sample]
    static void HeroGear() => List(Wanda, detail: true).Tabs.DoSelect(0);

    [Sample]
    static void HeroSkills() => List(Kofi, detail: true).Tabs.DoSelect(1);

    [Sample]
    static void HeroHire()
    {
        Play();
        WindowHeroHire.Open(Zed, inInn: false, opendetail: false);
    }

    [Sample]
    static void HeroDiary()
    {
        Play();
        Opened<UseExpConfirm>(() => UseExpConfirm.Open(ConfigCache.ItemSourceArray.GetBySourceID(2)!, Linn)).RaiseCount();
    }

    [Sample]
    static void HeroBook()
    {
        Play();
        HeroCollectCellIndexPage.Open();
    }

    [Sample]
    static void HeroBookPage()
    {
        Play();
        HeroCollectPage.Open(Gorm);
    }

    [Sample]
    static void HeroBookStranger()
    {
        Play();
        HeroCollectPage.Open(Stranger);
    }

    [Sample(Idle = ["TmpCell"])]
    static void HeroOutfits()
    {
        Play();
        Opened<HeroAvatarCollectPage>(() => HeroAvatarCollectPage.Open(Kofi)).UpdateHeroModel(1);
    }

    [Sample(Idle = ["Close"])]
    static void HeroOutfitPrice()
    {
        Play();
        HeroAvatarExchangePanel.Open(Wanda, 1, dressAfter: false);
    }

    [Sample]
    static void HeroOutfitNew()
    {
        Play();
        PanelHeroAvatarGet.Open(Wanda, Me.GetHero(Wanda)!.Source!.Avatars[1]);
    }

    [Sample]
    static void HeroGearChoice()
    {
        Play();
        NewWindowEquipSelectForHero.Open(Bram, 0);
    }

    [Sample]
    static void HeroGearMissing()
    {
        Play();
        Me.SyncEquipments([]);
        NewWindowEquipSelectForHero.Open(Bram, 0);
    }

    [Sample]
    static void HeroSkill() => SkillPanel.Open(ConfigCache.SkillSourceArray.GetBySourceID(9)!, locked: true, 13);
}
