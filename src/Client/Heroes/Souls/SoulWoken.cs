using System.Collections;

namespace Morvex;

/// <summary>Shows a soul equipment waking up: its shadow stirs, then it appears in colour.</summary>
[News("soul-awake")]
public sealed class SoulWoken : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/SoulWoken.prefab";

    /// <summary>The sleeping shadow turns over `Turns` times, by `Angle` degrees or more. Each turn takes `TurnSeconds`.</summary>
    const int Turns = 5;
    const float Angle = 9,
        TurnSeconds = 0.11f;

    public Image Asleep,
        Awake,
        Hero;
    public SceneObject Rays,
        Ribbon,
        Sparks,
        Continue;
    public Opacity Board;
    public Text Name,
        Owner,
        Health;

    bool awake;

    public static void Open(SoulEquipInfo soul) =>
        UIManager.Instance?.OpenWindow<SoulWoken>(PrefabFile, root => root.Get<SoulWoken>()!.Show(soul));

    public void OnWindowOpen() => awake = false;

    public void OnWindowClose() => StopRoutines();

    public void CloseMe()
    {
        if (!awake)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UIManager.TryCloseWindow<SoulWoken>();
    }

    void Show(SoulEquipInfo soul)
    {
        string icon = soul.Source!.IconPath;
        Asleep.ShowTinted(icon, HeroLook.Shadow);
        SystemUIHelper.UpdateSpriteAsync(Awake, icon);
        SystemUIHelper.UpdateSpriteAsync(Hero, Me.GetHeroListIcon(soul.HeroID, small: true));
        Name.Value = MultiStringHelper.GetTheName($"SoulEquipName_{soul.SoulSourceID}");
        Owner.Value = MultiStringHelper.HeroName(soul.HeroID);
        Health.Value = MultiStringHelper.Format("PanelSoulEquip_HP", soul.CurrentLevelData?.ThisLevelHP ?? 0);
        Reveal(false);
        Run(Wake());
    }

    void Reveal(bool shown)
    {
        (awake, Asleep.Object.Active, Awake.Object.Active) = (shown, !shown, shown);
        Rays.Active = Ribbon.Active = Sparks.Active = Continue.Active = Board.Object.Active = shown;
    }

    IEnumerator Wake()
    {
        yield return Wait.Seconds(0.35f);
        for (int i = 0; i < Turns; i++)
        {
            float angle = i == Turns - 1 ? 0 : (i % 2 == 0 ? Angle : -Angle) * (1 + i * 0.3f);
            Asleep.Transform.RotateTo(new(0, 0, angle), TurnSeconds).Ease(Ease.InOutSine);
            yield return Wait.Seconds(TurnSeconds);
        }
        Reveal(true);
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Awake.Transform.LocalScale = new(0.6f);
        Awake.Transform.ScaleTo(Vector3.One, 0.4f).Ease(Ease.OutBack);
        Board.Alpha = 0;
        Board.FadeTo(1, 0.3f);
    }
}
