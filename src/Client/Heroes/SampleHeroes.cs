/*
 * Builds a fixed player in memory and loads it into the running game. Play first shapes the
 * records, then hands them to SampleWorld, and from there on works through Me, which needs the
 * loaded heroes. Hero states come before the quest slots, because Away takes a quest's end from
 * its hero. Opened serves samples that need a window on screen.
 */
namespace Morvex;

/// <summary>A player whose heroes are in every state, for the samples of heroes, teams and quests.</summary>
public static class SampleHeroes
{
    public const int Bram = 1,
        Wanda = 2,
        Kofi = 3,
        Linn = 4,
        Gorm = 5,
        Yara = 6,
        Felix = 7,
        Isolde = 8,
        Zed = 9;

    /// <summary>Bram, Wanda, Kofi and Gorm are free and dressed; Linn rests, Yara is hurt, Felix and Isolde are away, Zed waits in the inn.</summary>
    public static void Play()
    {
        // One moment serves all state times in Play, so their distances to each other are exact.
        var (records, now) = (Veteran.WithShop(9), SystemClock.UtcNow);
        var heroes = records.Detail.HeroInfos;
        heroes.RemoveAll(hero => hero.DataID > Zed);
        // The numbers derive from the id, so heroes differ but are the same on each run. Bram (1)
        // gets level 14, 3/9 of the experience for a level-up, 43 sales and 8 refusals; Zed (9)
        // gets level 6, 3 sales and none refused. The experience part is at most 6/9, so nobody is
        // due for a level-up.
        foreach (var hero in heroes)
        {
            (hero.LevelLimit, hero.Level) = (15, 15 - hero.DataID);
            (hero.Exp, hero.SaleTimesCount, hero.RefuseTimesCount) = (
                hero.LevelupExp * (2 + hero.DataID % 5) / 9,
                48 - 5 * hero.DataID,
                9 - hero.DataID
            );
            (hero.adventure_success_count, hero.adventure_failure_count, hero.QuestHurtCount) = (70 - 7 * hero.DataID, 6, 3);
            if (hero.DataID < Zed)
                Veteran.Dress(records, hero, hero.DataID == Wanda ? 7 : 4);
        }
        // Must come before the calls to Put, which look the heroes up in the loaded player.
        SampleWorld.Play(records);
        Put(Linn, HeroState.Rest, now.AddSeconds(222));
        Put(Yara, HeroState.HurtRest, now.AddMinutes(14));
        Put(Felix, HeroState.Questing, now.AddMinutes(21));
        // Ends a minute in the past, so this quest is already over, while Felix still has 21
        // minutes to go.
        Put(Isolde, HeroState.Questing, now.AddMinutes(-1));
        Put(Zed, HeroState.UnHired, default);
        Me.InitQuestSlots([
            new() { SlotIndex = 0 },
            Away(1, quest: 4, Felix),
            Away(2, quest: 2, Isolde),
            new() { SlotIndex = 3, Level = 1 },
        ]);
        Me.SyncServerSoulEquips([
            new()
            {
                HeroID = Wanda,
                SoulSourceID = Wanda,
                Exp = 290,
                SkillIDs = [1, 17, 0],
            },
        ]);
        Me.BriefData.TeamSettingSlotCount = 3;
        int[][] presets =
        [
            [Bram, Wanda, Kofi, Gorm],
            [Gorm, Linn, Felix],
            [],
        ];
        // Team presets are numbered from 1, so the first array goes to preset 1. The last one is
        // left empty on purpose as a case of its own.
        for (int i = 0; i < presets.Length; i++)
            LocalPlayer.DoSetTeamSettingHeroList(i + 1, presets[i]);
        Me.UpdatePreTeamHeros();
    }

    static void Put(int id, HeroState state, DateTime until) => (Me.GetHero(id)!.State, Me.GetHero(id)!.StateEndTime) = (state, until);

    /// <summary>
    /// The quest began nine minutes ago and ends with the hero's state: 30 minutes in all for
    /// Felix, 8 for Isolde. Call it after Put has set that time.
    /// </summary>
    static QuestOngoingInfo Away(int slot, int quest, int hero) =>
        new()
        {
            SlotIndex = slot,
            QuestID = quest,
            QuestHeroList = [hero],
            BeginTime = SystemClock.UtcNow.AddMinutes(-9),
            CompletionTime = Me.GetHero(hero)!.StateEndTime,
        };

    /// <summary>Opens a window, and returns it once it is shown.</summary>
    public static T Opened<T>(Action open)
        where T : Component
    {
        open();
        // Lets the world run for 0.3 seconds in steps of 0.03, since a window is not ready right
        // when the call returns.
        SampleWorld.Settle(World.Instance, 0.3f, frame: 0.03f);
        return UIManager.TryGetWindow<T>()!;
    }
}
