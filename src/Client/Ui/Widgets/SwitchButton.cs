namespace Morvex;

/// <summary>An on/off switch: a knob that slides over its track and says which state it shows.</summary>
public sealed class SwitchButton : Component, ITranslated
{
    public RectTransform Main,
        BtnBlock;
    public Text OffLab,
        OnLab,
        BtnBlockLab;
    public string OffLabTag = "",
        OnLabTag = "";

    /// <summary>Width of the track, or 0 to use the width of its rectangle.</summary>
    public float MainSizeW;

    Image? BlockImg;

    public bool isOn { get; set; }

    [NotCopied]
    public Action? SwitchAction { get; set; }
    public bool SwitchEnabled { get; private set; } = true;

    protected override void OnCreate()
    {
        BlockImg = BtnBlock.Object.GetBelow<Image>(inactiveToo: true);
    }

    protected override void OnEnable() => Translate();

    public void Translate()
    {
        OffLab.Value = Words(OffLabTag);
        OnLab.Value = Words(OnLabTag);
        BtnBlockLab.Value = (isOn ? OnLab : OffLab).Value;
    }

    public void InitSwitch(bool on)
    {
        BtnBlock.KillTweens();
        isOn = on;
        BtnBlock.AnchoredPosition = new(Place, 0);
        Show();
    }

    /// <summary>Toggles the switch. A disabled switch doesn't move, but still calls <see cref="SwitchAction"/>, so that its owner can say why.</summary>
    public void PressSwitcher()
    {
        if (SwitchEnabled)
        {
            isOn = !isOn;
            BtnBlock.KillTweens();
            BtnBlock.SlideXTo(Place, 0.12f).Ease(Ease.OutCubic);
            Show();
        }
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        SwitchAction?.Invoke();
    }

    float Place => ((MainSizeW > 0 ? MainSizeW : Main.Size.X) - BtnBlock.Size.X) / 2 * (isOn ? 1 : -1);

    void Show()
    {
        BtnBlockLab.Value = Words(isOn ? OnLabTag : OffLabTag);
        if ((BlockImg ??= BtnBlock.Object.GetBelow<Image>(inactiveToo: true)) is { } knob)
            Styles.Instance.Apply(knob.Object, isOn ? "knob.on" : "knob");
    }

    public void setEnable(bool enable)
    {
        SwitchEnabled = enable;
        if ((BlockImg ??= BtnBlock.Object.GetBelow<Image>(inactiveToo: true)) is { } knob)
            SystemUIHelper.SetGray(knob, !enable);
    }
}
