/*
 * Shows the old and new pass level in a window that can't be closed straight away. UpdateView
 * locks it, SetCanClosePanel unlocks it, and until then Close does nothing.
 */
namespace Morvex;

/// <summary>Celebrates a new level of the pass.</summary>
[News("pass-level")]
public sealed class BusinessLvUp : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/GamerBoard/PanelBusinessLvup.prefab";

    public PassBadge lvicon1,
        lvicon2;
    public CloseBusinessLvup CtrlNode;

    /// <summary>
    /// Takes the new level first and the previous one second, while the badges run the other way:
    /// lvicon1 shows the previous level.
    /// </summary>
    public static void Open(int level, int before) => UIManager.Instance?.OpenWindow<BusinessLvUp>(PrefabFile, made =>
        {
            AudioManager.TryPlaySFX(AudioManager.sound_levelup);
            made.Get<BusinessLvUp>()!.UpdateView(level, before);
        });

    public void UpdateView(int level, int before)
    {
        CtrlNode.Canclose = false;
        lvicon1.Show(before);
        lvicon2.Show(level);
    }

    public void Close()
    {
        if (!CtrlNode.Canclose)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<BusinessLvUp>();
    }
}

/// <summary>Lets the celebration's animation report that it is over.</summary>
public sealed class CloseBusinessLvup : Component
{
    public bool Canclose { get; set; }

    public void SetCanClosePanel() => Canclose = true;
}
