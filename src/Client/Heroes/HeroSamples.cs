using static Morvex.SampleHeroes;

namespace Morvex;

static class HeroSamples
{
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
