namespace Morvex;

/// <summary>A sample board with all reusable controls.</summary>
public sealed class ControlBoard : Component, IWindow
{
    public NewTableList tabs;
    public Text page,
        held;
    public StarGroup stars;
    public ProgressBar coins,
        energy,
        experience,
        broken;
    public SwitchButton music,
        sound;
    public MyDropDown sort;
    public RoundBtn round;
    public LongPress hold;

    public void OnWindowOpen()
    {
        tabs.OnSwitchTabCallbacks = ShowPage;
        tabs.DoSelect(0);
        tabs.SetAlart(2, true);
        coins.Value = 0.34f;
        energy.Value = 0.64f;
        experience.Value = 0.2f;
        broken.Value = 0.05f;
        music.InitSwitch(LocalPlayer.BGMON);
        music.SwitchAction = () => LocalPlayer.BGMON = music.isOn;
        sound.InitSwitch(false);
        sort.AddOptions_ML(["Sample_SortNew", "Sample_SortPrice", "Sample_SortName"]);
        sort.FakeInitIt(null, 1);
        round.SetAction(
            sector => page.Value = MultiStringHelper.Format("Sample_Sector", sector),
            [
                [0, 45, 315, 360],
                [45, 135],
                [135, 225],
                [225, 315],
            ]
        );
        hold.AddEvent(() => held.Value = Words("Sample_HeldLong"), () => held.Value = Words("Sample_HeldShort"));
    }

    bool ShowPage(int index)
    {
        page.Value = tabs.Tabs[index].ActivedWords!.Value;
        stars.UpdateView(3 + index % 2, 5);
        return true;
    }

    public void OpenMenuSoon() => Repeat(sort.OpenList, 0.3f, float.MaxValue);

    public void LevelUp() => experience.DoValue_Add(0.6f, 2);

    public void Close() => UIManager.TryCloseWindow<ControlBoard>();
}

static class ControlSamples
{
    const string Board = "Assets/Prefabs/UI/Samples/Controls.prefab";

    [Sample]
    static void Controls() => UIManager.Instance!.OpenWindow<ControlBoard>(Board);

    [Sample]
    static void ControlsOpenMenu() =>
        UIManager.Instance!.OpenWindow<ControlBoard>(Board, window => window.Get<ControlBoard>()!.OpenMenuSoon());
}
