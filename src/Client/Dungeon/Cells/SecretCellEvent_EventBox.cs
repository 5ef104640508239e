using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>A locked box on the way: a key opens it, or gems.</summary>
public sealed class SecretCellEvent_EventBox : Component
{
    public Image TheBox;
    public Sprite BoxOpen,
        BoxClose;
    public Text GemCost;
    public SceneObject keybtn,
        gembtn;

    public static void Open() => OpenWindow<SecretCellEvent_EventBox>("PanelSecretGame_EventBox", window => window.UpdateView());

    public void Close() => UIManager.TryCloseWindow<SecretCellEvent_EventBox>();

    void UpdateView()
    {
        bool havekey = HeldItem(GamerCommandType.Add_SecretBoxKey) != null;
        TheBox.Sprite = Me.CurSecretGameCell?.eventtask?.passed == true ? BoxOpen : BoxClose;
        (GemCost.Value, keybtn.Active, gembtn.Active) = ($"{Table.CurrencyOpenEventBox:N0}", havekey, !havekey);
    }

    public void OpenBoxKey() => Ask(withGems: false);

    public void OpenBoxGem() =>
        SystemUIHelper.AskForGems(Table.CurrencyOpenEventBox, Words("Desc_Add_SecretBoxKey"), () => Ask(withGems: true));

    /// <summary>Only sends the request. The box is open once the server says so.</summary>
    void Ask(bool withGems)
    {
        Netware.Instance.PlayerOpenEventBox(withGems);
        Close();
    }

    public void Giveup()
    {
        Netware.Instance.PlayerGiveupEventBox();
        Close();
    }
}
