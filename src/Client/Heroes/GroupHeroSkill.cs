/*
 * Fills a fixed row of icons from a hero's skill entries and, if asked, a second row from their
 * soul equipment. InitHeroSkill comes first, since it sets the hero to whom later updates and
 * presses refer. While enabled, the component listens for soul equipment changes and redraws only
 * the second row.
 */
namespace Morvex;

/// <summary>A hero's skills as a row of icons, in the dungeon with those of their soul equipment. A press explains one.</summary>
public sealed class GroupHeroSkill : Component
{
    public List<Image> SkillImgs = [],
        SoulImgs = [];
    public SceneObject SoulSkill;

    /// <summary>Shows skills not learnt yet like the others. Their explanation always names the level that unlocks them.</summary>
    public bool AsPromise;

    HeroInfo hinfo = new();
    bool withSoul;

    HeroSkillSourceEntity[] Entries => hinfo.Source?.UnlockSkills ?? [];

    protected override void OnEnable() => Gamer.DelegateOnSoulEquipChange.Add(UpdateSoulSkillView);

    protected override void OnDisable() => Gamer.DelegateOnSoulEquipChange.Remove(UpdateSoulSkillView);

    public void InitHeroSkill(int heroid, bool secretusage)
    {
        (hinfo, withSoul) = (Me.GetHero(heroid) ?? new() { DataID = heroid }, secretusage);
        for (int i = 0; i < SkillImgs.Count; i++)
        {
            // Icons beyond the last entry are hidden: with three icons and two entries, the third
            // is switched off.
            var entry = Entries.Get(i);
            SkillImgs[i].Object.Active = entry != null;
            if (entry == null)
                continue;
            SystemUIHelper.UpdateSpriteAsync(SkillImgs[i], IconPath.GetSkillIcon(entry.Skill()?.IconName));
            SystemUIHelper.SetGray(SkillImgs[i], !AsPromise && !hinfo.Knows(entry));
        }
        // Comes after hinfo is set, because the method compares the record's hero with it.
        UpdateSoulSkillView(Me.GetSoulEquipInfo(heroid));
    }

    public void UpdateSoulSkillView(SoulEquipInfo? soul)
    {
        // The event may concern another hero, whose record must not be drawn here. Null passes
        // this test and hides the row below.
        if (soul != null && soul.HeroID != hinfo.DataID)
            return;
        SoulSkill.Active = withSoul && soul != null;
        if (!SoulSkill.Active)
            return;
        for (int i = 0; i < SoulImgs.Count; i++)
        {
            var skill = soul!.SkillAt(i);
            SoulImgs[i].Object.Active = skill != null;
            if (skill != null)
                SystemUIHelper.UpdateSpriteAsync(SoulImgs[i], skill.IconPath);
        }
    }

    public void ClickSkill(int index)
    {
        if (Entries.Get(index) is { } entry && entry.Skill() is { } skill)
            SkillPanel.Open(skill, AsPromise || !hinfo.Knows(entry), entry.UnlockHeroLevel);
    }

    public void ClickSoulSkill(int index)
    {
        // Looks the record up again, so a press explains the skill that the slot holds now.
        if (Me.GetSoulEquipInfo(hinfo.DataID)?.SkillAt(index) is { } skill)
            SkillPanel.Open(skill);
    }
}
