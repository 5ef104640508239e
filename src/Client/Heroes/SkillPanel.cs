/*
 * Shows a skill's name, icon, kind and description in a window. The two public Open methods turn
 * their kind of skill into the same plain values and pass a fill action to the private Open, which
 * runs it on the loaded window. InitView then sets every field, so nothing of an earlier skill
 * remains.
 */
namespace Morvex;

/// <summary>Explains one skill of a hero or of a soul equipment.</summary>
public sealed class SkillPanel : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelTeamSetting/SkillPanel.prefab";

    public Image SkillLab,
        SkillIcon;
    public Text SkillName,
        SkillDesc,
        SkillKind,
        SkillUnlockInfo;

    public static void Open(SkillSource skill, bool locked, int needlv) =>
        Open(window =>
        {
            window.InitView(
                MultiStringHelper.SkillName(skill.SourceID),
                IconPath.GetSkillIcon(skill.IconName),
                skill.Describe(),
                skill.Type
            );
            // Set after InitView, which clears this text. A locked skill names the hero level it
            // needs, an unlocked one shows nothing.
            window.SkillUnlockInfo.Value = locked ? MultiStringHelper.Format("Skill_UnlockAtHeroLevel", needlv) : "";
        });

    /// <summary>
    /// Soul skills have no leader or team kind, so they pass as Common, which leaves the kind text
    /// empty and hides the label.
    /// </summary>
    public static void Open(SoulSkillData skill) =>
        Open(window =>
            window.InitView(
                MultiStringHelper.SoulSkillName(skill),
                skill.IconPath,
                MultiStringHelper.SoulSkillDesc(skill),
                SkillType.Common
            )
        );

    static void Open(Action<SkillPanel> fill) =>
        UIManager.Instance?.OpenWindow<SkillPanel>(PrefabFile, root => fill(root.Get<SkillPanel>()!));

    public void Close() => UIManager.TryCloseWindow<SkillPanel>();

    void InitView(string name, string icon, string description, SkillType type)
    {
        SkillName.Value = name;
        SkillDesc.Value = description;
        // Cleared for soul skills, whose Open sets no unlock text.
        SkillUnlockInfo.Value = "";
        SkillKind.Value = Kind(type);
        SystemUIHelper.UpdateSpriteAsync(SkillIcon, icon);
        // Common skills have no label to show, matching the empty text that Kind gives them.
        SkillLab.Object.Active = type != SkillType.Common;
        SystemUIHelper.UpdateSpriteAsync(SkillLab, IconPath.skilltypeicon(type, GlobalVar.LanguageIndex));
    }

    /// <summary>Says when a skill of this kind takes effect.</summary>
    public static string Kind(SkillType type) =>
        type switch
        {
            SkillType.Leader => Words("SkillDesc_Leader"),
            SkillType.Unique => Words("SkillDesc_Team"),
            _ => "",
        };
}
