namespace Morvex;

/// The six guardians round the days of VIP that are left.
public sealed class PanelSelectingGuardian : Component
{
    /// Degrees against the clock from the right, by guardian.
    static readonly float[][] sectors =
    [
        [91, 146],
        [33, 88],
        [273, 328],
        [152, 207],
        [212, 268],
        [0, 28, 333, 360],
    ];

    public RoundBtn Disc;
    public CellVipGuardian[] Guardians = [];
    public SceneObject VipGroup,
        NormalGroup;
    public Text DaysLeft;

    protected override void OnCreate() => Disc.SetAction(static sector => VipGuardianDetailView.Open(sector + 1), sectors);

    public void UpdateShow()
    {
        (VipGroup.Active, NormalGroup.Active, DaysLeft.Value) = (Me.IsVip, !Me.IsVip, $"{Me.LeftVipDays}");
        foreach (var guardian in Guardians)
            guardian.UpdateShow();
    }
}

/// A guardian on the wheel.
public sealed class CellVipGuardian : Component
{
    public int GuardianID;
    public Image Icon;
    public SceneObject Lit,
        Dark;
    public Countdown Time;

    public void UpdateShow()
    {
        SystemUIHelper.UpdateSpriteAsync(Icon, $"Assets/Sprites/UI/Pay/VipGuardianIcon/Round/45_ts{GuardianID}_1.png");
        SystemUIHelper.SetGray(Icon, Me.Vip.LitUntil(GuardianID) == null);
        Lit.Active = GuardianViews.ShowTime(Time, GuardianID, UpdateShow);
        Dark.Active = !Lit.Active;
    }

    public void OnClick() => VipGuardianDetailView.Open(GuardianID);
}

/// What all views of a guardian show alike.
static class GuardianViews
{
    /// Counts down while he works, and stands while he is frozen. False for a dark one.
    public static bool ShowTime(Countdown time, int guardian, Action changed)
    {
        if (Me.Vip.LitUntil(guardian) is { } end)
        {
            // He stops with VIP, too.
            var stop = end < Me.VipEndTime ? end : Me.VipEndTime;
            time.CountTo(stop, changed, left => Say(left + (end - stop)));
            return true;
        }
        var frozen = Me.Vip.Frozen(guardian);
        time.Stop(frozen is { } rest ? Say(rest) : "");
        return frozen != null;

        static string Say(TimeSpan span) => TimeHelper.GetRemainTimeStrAuto((int)span.TotalSeconds);
    }

    public static void ShowEffect(VipGuardianSource guardian, Text reduction, List<Image> icons, Image original)
    {
        reduction.Value = $"-{guardian.ReduceProductDuration * 100:F0}%";
        SystemUIHelper.FillCells(guardian.EffectEquipmentTypes, icons, original, static (icon, type) =>
            SystemUIHelper.UpdateSpriteAsync(icon, IconPath.GetEquipTypeIcon(type))
        );
    }
}

/// The player's flames, and the way to more.
public sealed class UIFire : Component
{
    public Text Count;

    protected override void OnEnable()
    {
        Gamer.DelegateOnItemChanged.Add(Show);
        Show(null);
    }

    protected override void OnDisable() => Gamer.DelegateOnItemChanged.Remove(Show);

    void Show(ItemInfo? changed) => Count.Value = $"{Me.FireCount:N0}";

    public void OnClick()
    {
        if (Me.IsVip)
            Buy();
        else
            SystemUIHelper.CreateWarning(Words("Pay_Gods_New_NeedActive"), "", true, null, DialogVipCards.Open);
    }

    public static void Buy()
    {
        if (ConfigCache.ItemSourceArray.GetBySourceID(VipState.Fire) is { } flame)
            PanelBuyItem.Open(flame);
    }
}
