namespace Morvex;

/// <summary>Quest slots of the inn, progress in each quest, and team presets.</summary>
public sealed partial class Gamer
{
    public List<QuestOngoingInfo> QuestSlotsInfo { get; private set; } = [];

    public int QuestSlotCount => QuestSlotsInfo.Count;

    public void InitQuestSlots(List<QuestOngoingInfo> slots) => QuestSlotsInfo = slots;

    public QuestOngoingInfo? GetQuestSlot(int slotIndex) => QuestSlotsInfo.Find(slot => slot.SlotIndex == slotIndex);

    /// <summary>Adds the slot that the player has bought.</summary>
    public void AddQuestSlot()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        QuestSlotsInfo.Add(new() { SlotIndex = QuestSlotsInfo.Count });
        StatisticsMgr.OnGetQuestSlot(QuestSlotsInfo.Count);
    }

    /// <summary>Empties the slot. A senior slot stays a senior one.</summary>
    public static void ClearQuestSlot(QuestOngoingInfo slot)
    {
        slot.QuestID = 0;
        slot.BeginTime = slot.CompletionTime = DateTime.MinValue;
        slot.QuestHeroList = [];
    }

    /// <summary>Records a quest that is being requested. Hero ids below 1 are empty positions of the team.</summary>
    public void AddQuest(List<int> heroIDs, DateTime begin, int seconds, int slotIndex, QuestProgressInfo progress, int power)
    {
        var end = begin.AddSeconds(seconds);
        foreach (var hero in GetHeros(heroIDs))
            (hero.State, hero.StateBeginTime, hero.StateEndTime) = (HeroState.Questing, begin, end);
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        (slot.QuestID, slot.QuestStep, slot.BossFight) = (progress.DataID, progress.QuestStep, QuestProgressInfoHelper.IsAtBoss(progress));
        slot.BeginTime = begin;
        slot.CompletionTime = end;
        slot.QuestHeroList = [.. heroIDs];
        slot.Teampower = power;
    }

    /// <summary>Undoes the start of a quest that the server has refused.</summary>
    public void OnQuestRefused(int slotIndex)
    {
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        // Heroes who are busy elsewhere stay busy.
        HealHeros(
            slot.QuestHeroList.Where(id =>
                GetHero(id)?.State == HeroState.Questing
                && !QuestSlotsInfo.Exists(other => other != slot && other.QuestHeroList.Contains(id))
            )
        );
        ClearQuestSlot(slot);
    }

    public QuestProgressInfo? GetQuestProgressInfo(int questID) => DetailData.QuestProgressInfos.Find(quest => quest.DataID == questID);

    public QuestProgressInfo? GetQuestInfo(int questID) => GetQuestProgressInfo(questID);

    public int GetQuestTeamMemberLimit() => GameCalculator.GetMaxQuestTeamSlot(GetOwnHeroMaxLevel());

    // ---- team presets, kept on the device and by the server

    public HashSet<int> PreTeamHeros { get; } = [];

    public bool isInPreteam(int heroID) => PreTeamHeros.Contains(heroID);

    /// <summary>Takes over the presets that the server has, and sends it those that it lacks.</summary>
    void CheckTeamSetting()
    {
        bool send = false;
        var teams = new List<string>();
        for (int i = 0; i < ConfigCache.PlayerConfig.TeamSettingSlotMax; i++)
        {
            string own = string.Join(',', LocalPlayer.DoGetTeamSettingHeroList(i + 1));
            string? held = BriefData.TeamSettingData.Get(i);
            if (string.IsNullOrEmpty(held))
                send |= held != own;
            else if (held != own)
                LocalPlayer.DoSetTeamSettingHeroList(
                    i + 1,
                    (own = held).Split(',').Select(id => int.TryParse(id, out int number) ? number : 0)
                );
            teams.Add(own);
        }
        if (send)
            Netware.Instance.RequestSyncTeamSetting(teams);
        UpdatePreTeamHeros();
    }

    public void UpdatePreTeamHeros()
    {
        PreTeamHeros.Clear();
        for (int i = 1; i <= ConfigCache.PlayerConfig.TeamSettingSlotMax; i++)
            PreTeamHeros.UnionWith(LocalPlayer.DoGetTeamSettingHeroList(i));
    }
}
