namespace Morvex;

/// <summary>The switches on the settings page. Each is saved immediately; the shop applies the changes when the page closes.</summary>
public sealed partial class SettingGroup : Component
{
    /// <summary>Shopkeeper level, counted from 0, from which workers and customers can be sent away.</summary>
    const int PeopleLevel = 2;

    /// <summary>Number of presses on the sound switch that reveal the customer switch.</summary>
    const int HiddenPresses = 10;

    public SwitchButton MusicSwBtn,
        SfxSwBtn,
        WorkerSwBtn,
        ProductSwBtn,
        DrawSwBtn,
        CustomerSwBtn;
    public SwitchButton? FullScreenSwBtn;
    public LayoutGroup? FrameRectFrame;

    bool workerison,
        customerison;
    int activesw_count;

    static bool MayMovePeople => Me.Level >= PeopleLevel;
    static bool MayContinue => Me.MayContinueProduct;

    public void init_SettingGroup()
    {
        FrameRectFrame ??= Object.Get<LayoutGroup>();
        activesw_count = 0;
        InitMusic(true);
        InitProduct(true);
        InitSfx(true);
        InitWorker(true);
        InitDraw(true);
        InitCustomer(true);
        if (FullScreenSwBtn != null)
            Init(FullScreenSwBtn, FullScreen.On, FullScreen.Toggle);
    }

    /// <summary>Updates the full-screen switch, because F11 changes the mode too.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (FullScreenSwBtn is { } button && button.isOn != FullScreen.On)
            button.InitSwitch(FullScreen.On);
    }

    static void Init(SwitchButton button, bool on, Action action, bool enabled = true)
    {
        button.setEnable(enabled);
        button.SwitchAction = action;
        button.InitSwitch(on);
    }

    public void InitMusic(bool init) => Init(MusicSwBtn, LocalPlayer.BGMON, MusicSetting);

    public void InitProduct(bool init) => Init(ProductSwBtn, LocalPlayer.ContinueProductON, ProductSetting, MayContinue);

    public void InitSfx(bool init) => Init(SfxSwBtn, LocalPlayer.SFXON, SfxSetting);

    public void InitDraw(bool init) => Init(DrawSwBtn, LocalPlayer.DrawON, DrawSetting, enabled: false);

    public void InitWorker(bool init)
    {
        if (init)
            workerison = LocalPlayer.WorkerON;
        Init(WorkerSwBtn, LocalPlayer.WorkerON, WorkerSetting, MayMovePeople);
    }

    public void InitCustomer(bool init)
    {
        if (init)
            customerison = LocalPlayer.CustomerON;
        Init(CustomerSwBtn, LocalPlayer.CustomerON, CustomerSetting, MayMovePeople);
        Row(CustomerSwBtn).Active = LocalPlayer.CustomerSwitchActive;
    }

    /// <summary>The switch with its caption.</summary>
    static SceneObject Row(SwitchButton button) =>
        button.Object.Parent!.Get<LayoutElement>() != null ? button.Object.Parent! : button.Object;

    static void Toast(string text) => WindowFloatup.Add(text);

    public void MusicSetting()
    {
        LocalPlayer.BGMON = !LocalPlayer.BGMON;
        if (LocalPlayer.BGMON)
            AudioManager.GetInstance()?.BGMON();
        else
            AudioManager.GetInstance()?.BGMOFF();
    }

    public void ProductSetting()
    {
        LocalPlayer.ContinueProductON = MayContinue && !LocalPlayer.ContinueProductON;
        if (!MayContinue)
            Toast(Words("setting_warning_need3slot"));
        Me.DoGuideClick("KeepOpenClick");
    }

    public void SfxSetting()
    {
        LocalPlayer.SFXON = !LocalPlayer.SFXON;
        if (LocalPlayer.CustomerSwitchActive || ++activesw_count < HiddenPresses)
            return;
        LocalPlayer.CustomerSwitchActive = true;
        InitCustomer(true);
        if (FrameRectFrame != null)
            Layouts.Now(FrameRectFrame.Object);
    }

    public void WorkerSetting()
    {
        if (WorkerSwBtn.SwitchEnabled)
            LocalPlayer.WorkerON = !LocalPlayer.WorkerON;
        else
            ToastLevel();
    }

    public void CustomerSetting()
    {
        if (CustomerSwBtn.SwitchEnabled)
            LocalPlayer.CustomerON = !LocalPlayer.CustomerON;
        else
            ToastLevel();
    }

    static void ToastLevel() => Toast(MultiStringHelper.Format("UnlockAtKeeperLevelB", 3));

    public void DrawSetting() => Toast(Words("HaveNotDesigned"));

    /// <summary>Applies to the shop what has changed since the page was opened.</summary>
    public void apply_Setting()
    {
        if (LocalPlayer.WorkerON != workerison)
            ShowWorkers(LocalPlayer.WorkerON);
        if (LocalPlayer.CustomerON != customerison)
            ShowCustomers(LocalPlayer.CustomerON);
    }
}
