/*
 * Draws one team slot and turns its clicks into actions. The window's ShowTeam hands each slot its
 * hero ID through UpdateCell, and removing a hero goes back to the window, which then redraws all
 * slots. What a click does depends on whether a run is under way.
 */
namespace Morvex;

/// <summary>A slot in the dungeon team.</summary>
public sealed class SecretGameMemberCell : Component
{
    /// <summary>Height of the portrait while its buttons are hidden, which puts it in the middle.</summary>
    const float Lowered = -16;

    public int index;
    public Image heroIcon;
    public SceneObject additem,
        lockitem,
        MenuGroup;
    public RectTransform Mainbody;

    int heroid;

    bool havehero => heroid > 0;
    /// <summary>
    /// The index counts from 0, so a limit of 3 locks the slots from index 3 on.
    /// </summary>
    bool lockedcell => index >= Me.GetQuestTeamMemberLimit();

    public void UpdateCell(int id)
    {
        // Both 0 and -1 stand for an empty slot.
        heroid = id;
        (heroIcon.Object.Active, additem.Active, lockitem.Active) = (
            havehero,
            !havehero && !lockedcell && !Me.InSecretGame,
            !havehero && lockedcell
        );
        if (havehero)
            heroIcon.Load(Me.GetHeroListIcon(id, small: true));
        // During a run a click only shows a hero, so empty slots are dead. Before it, they open
        // the picker or tell when they unlock.
        Mainbody.Object.Get<Button>()!.Interactable = havehero || !Me.InSecretGame;
        EnableMenuGroup(havehero && !Me.InSecretGame);
    }

    void EnableMenuGroup(bool setenable) => (MenuGroup.Active, Mainbody.AnchoredPosition) = (setenable, new(0, setenable ? 0 : Lowered));

    public void CellClick()
    {
        if (Me.InSecretGame)
            PanelSecretGameHeroinfo.Open(heroid);
        else if (lockedcell)
            WindowFloatup.Add(
                MultiStringHelper.Format("Skill_UnlockAtHeroLevel", ConfigCache.QuestConfig.TeamCountData.GetByIndex(index).NeedLevel + 1)
            );
        else if (PanelSecretGameUI.GetInstance() is { } window)
        {
            // The picker asks the window for the selected slot, so this is set before it opens.
            window.CurrentSelectedMemberSlotIndex = index;
            TeamMemberSelect.Open(window);
        }
    }

    public void BtnOpenEquip() => ChangeEquipUI.Open(heroid, HeroUsage.SecretGame);

    public void BtnRemove() => PanelSecretGameUI.GetInstance()?.RemoveHero(heroid);
}
