using static Morvex.DungeonUi;

namespace Morvex;

/// Tells what a dungeon item does, and uses it where it can be used.
public sealed class PanelUseSecretGameItem : SecretGameItemCell
{
    public Text ItemDesc;
    public SceneObject UseGroup;

    /// An escape can only be used with `forceuse`, from the fight.
    public static void Open(ItemInfo info, bool forceuse) =>
        OpenWindow<PanelUseSecretGameItem>(nameof(PanelUseSecretGameItem), window => window.UpdateView(info, forceuse));

    public static void Close() => UIManager.TryCloseWindow<PanelUseSecretGameItem>();

    public void CancelView() => Close();

    void UpdateView(ItemInfo info, bool forceuse)
    {
        InitCell(info);
        ItemDesc.Value = MultiStringHelper.SecretGameItemDesc(info.Source!);
        bool fits = info.Source!.Command.Type switch
        {
            GamerCommandType.SecretEscapeBattle => forceuse,
            GamerCommandType.Add_SecretBoxKey => false,
            GamerCommandType.SecretMap_Move => Me.CurSecretGameCell is not { battletask: not null, ReachedCell: false },
            _ => true,
        };
        UseGroup.Active = fits && info.Count > 0 && Me.InSecretGame;
    }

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
