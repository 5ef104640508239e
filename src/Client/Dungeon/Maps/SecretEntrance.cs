/*
 * Shows on the main screen whether the dungeon can be entered and how a current run stands. While
 * enabled, it listens for changes to soul equipment and dungeon data, and both lead to a redraw
 * from the player's data. The clicks send a request and, where a window is needed, open it at once
 * without waiting for the answer.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The dungeon's entrance on the main screen. During a run it shows the current map and leads straight there.</summary>
public sealed class SecretEntrance : Component, ITranslated
{
    public Image MainBg;
    public SceneObject GameGroup;
    public Text GameType,
        Progress;
    public Countdown LastTime;

    protected override void OnEnable()
    {
        Gamer.DelegateOnSoulEquipChange.Add(UpdateSoulEquip);
        Gamer.DelegateOnSecretInfoChange.Add(InitView);
        // Without a player there is nothing to read, so the first drawing is left to a later
        // signal.
        if (Gamer.Maybe != null)
            InitView();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnSoulEquipChange.Remove(UpdateSoulEquip);
        Gamer.DelegateOnSecretInfoChange.Remove(InitView);
    }

    public void Translate() => InitView();

    void UpdateSoulEquip(SoulEquipInfo? _) => SystemUIHelper.SetGray(MainBg, !Me.CanSecretGame);

    void InitView()
    {
        UpdateSoulEquip(null);
        var map = Me.InSecretGame ? Me.CurSecretEnvironmentInfo : null;
        GameGroup.Active = map != null;
        if (map == null)
            return;
        (GameType.Value, Progress.Value) = (NameOf(map), Words("SecretAdventure_InAdventure"));
        LastTime.CountToRenewal(map);
    }

    public void ClickToSecretMap()
    {
        Netware.Instance.RequestAskSyncSecretMP();
        BehindCurtain<PanelSecretMap>(() => PanelSecretMap.Open());
    }

    public void ClickToSecretGaming()
    {
        // Outside a run the map window opens, and a run on a live map resumes. A run whose map has
        // expired or is missing can only be ended.
        if (!Me.InSecretGame)
            ClickToSecretMap();
        else if (Me.CurSecretEnvironmentInfo is { HasExpired: false })
        {
            Netware.Instance.RequestAskSyncSecretMP();
            PanelSecretGameUI.Resume();
        }
        else
            Netware.Instance.RequestAskEndSecretGame();
    }
}
