namespace Morvex;

/// <summary>The wheel of the six guardians, around the number of VIP days left.</summary>
public sealed class PanelSelectingGuardian : Component
{
    /// <summary>The guardians' sectors on the wheel, in degrees counterclockwise from the right.</summary>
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

/// <summary>A guardian on the wheel.</summary>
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

/// <summary>Helpers for all views that show a guardian.</summary>
static class GuardianViews
{
    /// <summary>Shows a guardian's remaining time, which doesn't run while they are frozen. Returns false if they have none.</summary>
    public static bool ShowTime(Countdown time, int guardian, Action changed)
    {
        if (Me.Vip.LitUntil(guardian) is { } end)
        {
            // A guardian also stops when VIP ends.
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

/// <summary>Shows how many flames the player has, and leads to where they can buy more.</summary>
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
