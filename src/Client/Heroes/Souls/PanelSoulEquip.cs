namespace Morvex;

/// <summary>A soul equipment that is awake: how it has grown, and its three skills.</summary>
public sealed class PanelSoulEquip : SoulView
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/Panel_SoulEquip.prefab";

    public Image Icon;
    public Text SoulName,
        Hp,
        Exp,
        Food;
    public PredictionExpBar Bar;
    public SceneObject Upgrade;
    public SoulEquipSkillBtn TmpSkill;

    readonly List<SoulEquipSkillBtn> skills = [];

    public static void Open(int heroID) =>
        UIManager.Instance?.OpenWindow<PanelSoulEquip>(PrefabFile, root => root.Get<PanelSoulEquip>()!.InitCell(heroID));

    public void CloseMe() => UIManager.TryCloseWindow<PanelSoulEquip>();

    protected override void UpdateShow()
    {
        if (Soul is not { } soul)
            return;
        SystemUIHelper.UpdateSpriteAsync(Icon, soul.Source!.IconPath);
        SoulName.Value = MultiStringHelper.GetTheName($"SoulEquipName_{soul.SoulSourceID}");
        (Hp.Value, Upgrade.Active) = (
            MultiStringHelper.Format("PanelSoulEquip_HP", soul.CurrentLevelData?.ThisLevelHP),
            soul.Exp < soul.MaxExp
        );
        ShowGrowth(soul, 0, Bar, Exp, Food);
        // Soul equipment that is fully grown needs no more food.
        Food.Object.Active = Upgrade.Active;
        // Slots open in order, so only the next of the locked ones is shown.
        var shown = Enumerable
            .Range(0, SoulEquipInfo.SkillSlots)
            .Where(slot => slot == 0 || soul.SkillAt(slot) != null || soul.SkillAt(slot - 1) != null);
        SystemUIHelper.FillCells(shown, skills, TmpSkill, (button, slot) => button.InitBtn(soul, slot));
    }

    public void OpenUpgrade() => PanelSoulEquipAddExp.Open(HeroID);

    public void OpenDesc() =>
        DescInfoPage.OpenScroll([
            new("SecretGame_Tips1", "SecretGame_Tips2"),
            new("SecretGame_Tips3", "SecretGame_Tips4"),
            new("SecretGame_Tips5", "SecretGame_Tips6"),
        ]);
}

/// <summary>One skill slot of a soul equipment.</summary>
public sealed class SoulEquipSkillBtn : Component
{
    public SceneObject Locked,
        Unlocked;
    public SoulSkillLine Skill;

    SoulEquipInfo soul;
    int slot;

    public void InitBtn(SoulEquipInfo shown, int index)
    {
        (soul, slot) = (shown, index);
        var skill = soul.SkillAt(slot);
        (Locked.Active, Unlocked.Active) = (skill == null, skill != null);
        if (skill != null)
            Skill.Show(skill);
    }

    public void DescClick() => SkillPanel.Open(soul.SkillAt(slot)!);

    public void ChangeClick() => PanelSoulEquipSkillChange.Open(soul.HeroID, slot);

    public void UnlockClick() => PanelUnlockSoulEquipSkillWarning.Open(soul.HeroID);
}

/// <summary>A soul skill: its icon, its name and what it does.</summary>
public sealed class SoulSkillLine : Component
{
    public Image SkillIcon;
    public Text SkillName,
        SkillDesc;

    public void Show(SoulSkillData skill)
    {
        SystemUIHelper.UpdateSpriteAsync(SkillIcon, skill.IconPath);
        (SkillName.Value, SkillDesc.Value) = (MultiStringHelper.SoulSkillName(skill), MultiStringHelper.SoulSkillDesc(skill));
    }
}
