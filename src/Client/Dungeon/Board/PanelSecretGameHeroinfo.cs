/*
 * Opens a small window on one hero of the dungeon team. Open looks the hero up and passes it to
 * UpdateView, which fills the name, portrait, skills and attack display once.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Shows the skills of a hero in the dungeon, and what their potion still does.</summary>
public sealed class PanelSecretGameHeroinfo : Component
{
    public Text Heronamelab;
    public Image Portrait;
    public GroupHeroSkill skillgroup;
    public AttackModifier GroupAtkBuffGroup;

    public static void Open(int heroid)
    {
        // A team slot without a hero passes 0 or -1 here during a run. If no hero is found, no
        // window opens.
        if (Me.GetHero(heroid) is { } hero)
            OpenWindow<PanelSecretGameHeroinfo>("PanelSecretGame_HeroInfo", window => window.UpdateView(hero));
    }

    public void CloseMe() => UIManager.TryCloseWindow<PanelSecretGameHeroinfo>();

    void UpdateView(HeroInfo hero)
    {
        var group = hero.Source!.Profession_Group;
        Heronamelab.Value = $"{MultiStringHelper.HeroNickName(hero.DataID, hero.AvatarID)} {MultiStringHelper.HeroName(hero.DataID)}";
        Portrait.Load(hero.GetListIcon(small: true));
        skillgroup.InitHeroSkill(hero.DataID, true);
        // Both values are looked up by profession group, not by hero, so heroes of one group show
        // the same potion.
        GroupAtkBuffGroup.Show(
            DungeonRules.GetProfessionGroupAtkBuff(group)?.Command.Target,
            Record.ProfessionGroupAtkBufferStep_Tool40.GetValueOrDefault(group)
        );
    }
}
