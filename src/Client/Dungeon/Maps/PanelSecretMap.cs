using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The dungeon's overview, which leads to its maps, its shop and the albums.</summary>
public sealed class PanelSecretMap : Component, IWindow, IBackKey
{
    public const float SlideSeconds = 0.25f;

    public RectTransform MainBG;
    public SceneObject MapList;

    public static PanelSecretMap? GetInstance() => UIManager.TryGetWindow<PanelSecretMap>();

    public static void Open(Action? loaded = null) => OpenWindow<PanelSecretMap>(nameof(PanelSecretMap), _ =>
        {
            SystemUIHelper.OpenLoadingPanel(false);
            loaded?.Invoke();
        });

    public static void Close() => UIManager.TryCloseWindow<PanelSecretMap>();

    public void CloseMe() => Close();

    public void Back()
    {
        if (MapList.Active)
            HideGameMaps();
        else
            Close();
    }

    public void OnWindowOpen()
    {
        HideGameMaps();
        MainBG.KillTweens();
        MainBG.AnchoredPosition = default;
    }

    public void EnterGame()
    {
        if (Me.InSecretGame && Me.CurSecretEnvironmentInfo is { HasExpired: false })
        {
            PanelSecretGameUI.Resume();
            return;
        }
        if (Record.playingSecretEnvironmentInfos.Exists(map => map.HasExpired))
            Netware.Instance.RequestAskRenewSecretGame();
        ShowGameMaps();
    }

    public void ShowGameMaps()
    {
        MapList.Active = true;
        WindowMotion.Open(MapList);
    }

    public void HideGameMaps() => MapList.Active = false;

    public void GotoShop()
    {
        Slide(-Rect.Size.X);
        PanelSecretShop.Open(frommainmap: true);
    }

    public void BackShop() => Slide(0);

    void Slide(float x)
    {
        MainBG.KillTweens();
        MainBG.SlideXTo(x, SlideSeconds).Ease(Ease.Linear);
    }

    public void OpenBlockImgBook_Male() => BlockImgBook.Open(male: true);

    public void OpenBlockImgBook_Female() => BlockImgBook.Open(male: false);

    public void OpenDesc() =>
        DescInfoPage.OpenScroll([
            new("SecretGame_Tips7", "SecretGame_Tips8"),
            new("SecretGame_Tips9", "SecretGame_Tips10"),
            new("SecretGame_Tips11", "SecretGame_Tips12"),
        ]);
}
