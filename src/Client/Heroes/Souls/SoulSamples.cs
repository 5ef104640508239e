using static Morvex.SampleHeroes;

namespace Morvex;

static class SoulSamples
{
    static void With(Action open)
    {
        Play();
        open();
    }

    [Sample]
    static void SoulAsleep() => With(() => PanelUnlockSoulEquip.Open(Bram, ConfigCache.SoulEquipConfig.GetSource(Bram)!));

    [Sample]
    static void SoulWakes() =>
        With(() =>
        {
            SoulWoken.Open(Me.GetSoulEquipInfo(Wanda)!);
            SampleWorld.Settle(World.Instance, 1.5f);
        });

    [Sample]
    static void SoulAwake() => With(() => PanelSoulEquip.Open(Wanda));

    [Sample]
    static void SoulSkillChange() => With(() => PanelSoulEquipSkillChange.Open(Wanda, 1));

    [Sample]
    static void SoulSkillSlot() => With(() => PanelUnlockSoulEquipSkillWarning.Open(Wanda));

    [Sample]
    static void SoulSkillReroll() => With(() => PanelSoulEquipSkillChangeWarning.Open(Wanda, 1));

    [Sample]
    static void SoulFeeding()
    {
        Play();
        var window = Opened<PanelSoulEquipAddExp>(() => PanelSoulEquipAddExp.Open(Wanda));
        window.Tabs.DoSelect(2);
        window.AddToEatList(window.Candidates[1]);
    }

    [Sample(Idle = ["Piece", "Lock", "Unlock", "Unactived", "Close"])]
    static void SoulGrown()
    {
        Play();
        Opened<PanelSoulEquipAddExp>(() => PanelSoulEquipAddExp.Open(Wanda));
        Me.UpdateSoulEquip(
            new()
            {
                HeroID = Wanda,
                SoulSourceID = Wanda,
                Exp = 380,
                SkillIDs = [1, 17, 0],
            }
        );
    }
}
