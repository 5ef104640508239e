using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Describes a dungeon item, and lets the player use it where that is possible.</summary>
public sealed class PanelUseSecretGameItem : SecretGameItemCell
{
    public Text ItemDesc,
        Note;
    public SceneObject UseGroup;

    /// <summary>Opens the window for an item. One for escaping can only be used with `forceuse`, during a fight.</summary>
    public static void Open(ItemInfo info, bool forceuse) =>
        OpenWindow<PanelUseSecretGameItem>(nameof(PanelUseSecretGameItem), window => window.UpdateView(info, forceuse));

    public static void Close() => UIManager.TryCloseWindow<PanelUseSecretGameItem>();

    public void CancelView() => Close();

    void UpdateView(ItemInfo info, bool forceuse)
    {
        InitCell(info);
        ItemDesc.Value = MultiStringHelper.SecretGameItemDesc(info.Source!);
        string? whyNot = WhyNot(info.Source!.Command.Type, forceuse);
        UseGroup.Active = info.Count > 0 && whyNot == null;
        string? note = whyNot ?? (Works(info.Source.Command.Type) ? "Dungeon_LastsLonger" : null);
        (Note.Object.Active, Note.Value) = (note != null, note == null ? "" : Words(note));
    }

    static string? WhyNot(GamerCommandType effect, bool inFight) =>
        effect switch
        {
            GamerCommandType.Add_SecretBoxKey => "Dungeon_AtABox",
            _ when !Me.InSecretGame => "Dungeon_OnTheWay",
            GamerCommandType.SecretEscapeBattle when !inFight => "Dungeon_InAFight",
            GamerCommandType.SecretMap_Move when Me.CurSecretGameCell is { battletask: not null, ReachedCell: false } =>
                "Dungeon_AfterTheFight",
            _ => null,
        };

    /// <summary>Whether a potion of the same kind still strengthens the team.</summary>
    static bool Works(GamerCommandType effect) =>
        DungeonRules.PotionGroup(effect) is { } group && Record.ProfessionGroupAtkBufferStep_Tool40.GetValueOrDefault(group) > 0;

    public void ClickUse()
    {
        if (Me.GetMyItem(Curinf.SourceID) is not { Count: > 0 } item)
            return;
        if (item.Source!.Command.Type == GamerCommandType.SecretMap_Move)
            SecretGameRollItem.ShowRollPanel(directUse: true);
        Netware.Instance.RequestUseSecretGameItem(item.SourceID);
        Close();
    }
}
