/*
 * Keeps the list of held items up to date and announces what a used item did. UpdateView and the
 * item delegate both lead to RenewItemlist, which builds the list anew from the player's items.
 */
using static Morvex.DungeonUi;

namespace Morvex;

// The bag with the player's dungeon items.
public sealed partial class PanelSecretGameUI
{
    public SecretGameItemCell tmpitemcell;
    public SceneObject emptyitemobj;

    readonly List<SecretGameItemCell> itemcells = [];

    void UpdateItems(ItemInfo item)
    {
        // The delegate reports other kinds of items too, and those don't touch this list.
        if (item.Source?.Type == "SecretGame")
            RenewItemlist();
    }

    void RenewItemlist()
    {
        // Items used up may still be listed with a count of 0, so they are dropped here.
        var held = Me.GetSecretGameItems().FindAll(item => item.Count > 0);
        Fill(itemcells, tmpitemcell, held, (cell, item) => cell.InitCell(item));
        emptyitemobj.Active = held.Count == 0;
    }

    public void ShowSecretItemUseRsl(GamerCommand cmd)
    {
        if (cmd.Type == GamerCommandType.SecretEscapeBattle)
            PanelSecretGameEnvinfo.Instance?.CloseMe();
        if (EffectOf(cmd) is { } words)
            WindowFloatup.Add(words);
    }

    /// <summary>
    /// Returns null for a command without a text, and then nothing floats up. Potions are
    /// recognised by their group. The group's number is raised by one for the text key, so group 0
    /// reads "HeroGroupHelper_G1Name".
    /// </summary>
    static string? EffectOf(GamerCommand cmd) =>
        cmd.Type switch
        {
            GamerCommandType.Add_SecretMPValue => MultiStringHelper.Format("Desc_Add_SecretMPValue", cmd.Value),
            GamerCommandType.Add_SecretMPLimit => MultiStringHelper.Format("Desc_Add_SecretMPLimit", cmd.Value),
            GamerCommandType.Add_SecretHP => MultiStringHelper.Format("Desc_Add_SecretHP", cmd.Value),
            GamerCommandType.SecretEscapeBattle => Words("Desc_SecretEscapeBattle"),
            _ when DungeonRules.PotionGroup(cmd.Type) is { } group => MultiStringHelper.Format(
                "Desc_Secret_AtkRate_Round",
                cmd.Value,
                Words($"HeroGroupHelper_G{(int)group + 1}Name"),
                $"{cmd.Target}%"
            ),
            _ => null,
        };
}
