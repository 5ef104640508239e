/*
 * Shows what a donation has earned and keeps the player from closing it too soon. Open creates the
 * window and hands the numbers to Fill, which starts a tween on continueitem. CloseMe has no
 * effect until that tween is done, but the static Close does not wait.
 */
namespace Morvex;

/// <summary>Thanks for a donation, with what it has earned.</summary>
[News("thanks")]
public sealed class FirmHelpGet : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Legion/PanelFirmHelpGet.prefab";
    const float Wait = 1.5f,
        Grow = 1;

    public EquipmentTile Tile;
    public Text Pieces,
        Credit,
        Coins;
    public SceneObject continueitem;

    bool canquit;

    public static void Open(int equipmentID, Quality quality, int pieces, int credit, int coins) =>
        UIManager.Instance?.OpenWindow<FirmHelpGet>(PrefabFile, root =>
            root.Get<FirmHelpGet>()!.Fill(new(equipmentID, quality), pieces, credit, coins)
        );

    public static void Close() => UIManager.TryCloseWindow<FirmHelpGet>();

    void Fill(EquipmentKey goods, int pieces, int credit, int coins)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Tile.Show(goods);
        Pieces.Value = $"{pieces}";
        Credit.Value = $"{credit:N0}";
        Coins.Value = $"{coins:N0}";
        canquit = false;
        // A tween left from an earlier Fill could otherwise set canquit too early.
        continueitem.KillTweens();
        continueitem.Transform.LocalScale = Vector3.Zero;
        // canquit turns true after Wait plus Grow, 1.5 + 1 = 2.5.
        continueitem.Transform.ScaleTo(1, Grow).Delay(Wait).OnDone(() => canquit = true);
    }

    public void CloseMe()
    {
        if (canquit)
            Close();
    }
}
