namespace Morvex;

/// <summary>One guardian: who they are, what they speed up, and the button that activates them.</summary>
public sealed class VipGuardianDetailView : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/PanelVipGuardianDetailView.prefab";

    public Text Name,
        Desc,
        Reduction,
        ButtonWords;
    public Image Portrait,
        Kind;
    public Countdown Time;

    readonly List<Image> kinds = [];
    VipGuardianSource guardian = new();

    public static void Open(int id)
    {
        if (ConfigCache.VipGuardianConfig.Guardians.GetBySourceID(id) is { } row)
            Open(row);
    }

    public static void Open(VipGuardianSource row) =>
        UIManager.Instance?.OpenWindow<VipGuardianDetailView>(PrefabFile, made => made.Get<VipGuardianDetailView>()!.Show(row));

    public static void Close() => UIManager.TryCloseWindow<VipGuardianDetailView>();

    public void CloseMe() => Close();

    void Show(VipGuardianSource row)
    {
        guardian = row;
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        (Name.Value, Desc.Value) = (MultiStringHelper.GetVipGuardianName(row.SourceID), MultiStringHelper.GetVipGuardianDesc(row.SourceID));
        GuardianViews.ShowEffect(row, Reduction, kinds, Kind);
        SystemUIHelper.UpdateSpriteAsync(Portrait, $"Assets/Sprites/UI/Pay/VipGuardianIcon/45_ts{row.SourceID}_2.png");
        ShowState();
    }

    void ShowState()
    {
        bool lit = Me.Vip.LitUntil(guardian.SourceID) != null;
        SystemUIHelper.SetGray(Portrait, !lit);
        ButtonWords.Value = lit ? Words("Pay_Gods_New_Button_ExtendAltarTime") : Words("Pay_Gods_New_Button_LightUpAltar");
        Time.Object.Parent!.Active = GuardianViews.ShowTime(Time, guardian.SourceID, ShowState);
    }

    public void OnClickLight()
    {
        if (!Me.IsVip)
            Ask(Words("Pay_Gods_New_NeedActive"), DialogVipCards.Open);
        else if (Me.FireCount < 1)
            Ask(Words("ItemUseFrameDesc_NoFire"), UIFire.Buy);
        else
            Leave(() => DialogConfirmSelectingGuardian.Open(guardian));
    }

    static void Ask(string question, Action agreed) => SystemUIHelper.CreateWarning(question, "", true, null, () => Leave(agreed));

    static void Leave(Action next)
    {
        Close();
        next();
    }
}

/// <summary>Asks before a flame is spent on a guardian.</summary>
public sealed class DialogConfirmSelectingGuardian : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/DialogConfirmSelectingGuardian.prefab";

    public Text Title,
        Reduction,
        AddedDays;
    public Image Kind;
    public Countdown Status;

    readonly List<Image> kinds = [];
    VipGuardianSource guardian = new();

    public static void Open(VipGuardianSource row) =>
        UIManager.Instance?.OpenWindow<DialogConfirmSelectingGuardian>(PrefabFile, made =>
            made.Get<DialogConfirmSelectingGuardian>()!.Show(row)
        );

    static void Close() => UIManager.TryCloseWindow<DialogConfirmSelectingGuardian>();

    void Show(VipGuardianSource row)
    {
        guardian = row;
        (Title.Value, AddedDays.Value) = (
            MultiStringHelper.Format("FormatText_SetGuardian", MultiStringHelper.GetVipGuardianName(row.SourceID)),
            $"+{VipState.FireDays}"
        );
        GuardianViews.ShowEffect(row, Reduction, kinds, Kind);
        ShowStatus();
    }

    void ShowStatus()
    {
        bool lit = Me.Vip.LitUntil(guardian.SourceID) != null;
        Status.Label.Color = lit ? Color.White : Styles.Instance.Color("red");
        if (lit)
            GuardianViews.ShowTime(Status, guardian.SourceID, ShowStatus);
        else
            Status.Stop(Words("Pay_Gods_New_AltarUnactive"));
    }

    public void OnClickConfirm()
    {
        if (!Me.Vip.HasRoomFor(guardian.SourceID, 1))
        {
            WindowFloatup.Add(MultiStringHelper.Format("VipTimeLimit2", ConfigCache.VipGuardianConfig.DaysLimit));
            return;
        }
        if (Me.FireCount > 0)
            Netware.Instance.UseItem(VipState.Fire, guardian.SourceID, 1);
        Close();
    }

    public void OnClickCancel()
    {
        Close();
        VipGuardianDetailView.Open(guardian);
    }
}
