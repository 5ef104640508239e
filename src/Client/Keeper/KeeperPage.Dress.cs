namespace Morvex;

// Trying things on the keeper and the cat, and choosing a portrait.
public sealed partial class KeeperPage
{
    /// In the order of the tabs.
    enum Subject
    {
        Keeper,
        Cat,
        Portrait,
    }

    /// Units of the screen for a metre of each.
    const float KeeperScale = 235,
        CatScale = 480;

    /// Degrees: a little from the side, where wings and tails show.
    const float KeeperYaw = 168,
        CatYaw = 148;

    public NewTableList DressTabs;
    public NPCModelNode KeeperPos,
        CatPos;
    public AvatarIcon _avatarIcon;
    public PanelAvatarList _panelKeeperAvatar,
        _panelCatAvatar;
    public PanelAvatarIconList _panelAvatarIconList;
    public PanelAvatarCart _panelAvatarCart;
    public AvatarConfirmPanel _panelAvatarConfirm;
    public Text CatName;
    public SceneObject CatNameBG,
        SaveBtn,
        ResetWarning;

    Subject subject;

    /// The model is made once in a frame, however many slots have changed; of those on their way the newest counts.
    bool outdated;
    int modelRequests;

    bool IsKeeperAvatarShowing => _panelKeeperAvatar.Running;
    bool IsCatAvatarShowing => _panelCatAvatar.Running;
    bool IsAvatarIconShowing => _panelAvatarIconList.Running;

    // ---- tabs

    public void BtnClick_ToDress()
    {
        Me.DoGuideClick("TabDressClick");
        (InfoPage.Active, DressPage.Active, _panelAvatarConfirm.Object.Active) = (false, true, false);
        _SwitchDressTab(0);
    }

    bool SwitchDressTab(int index)
    {
        bool atOnce = !Me.NeedSaveEditingAvatar;
        EndEditing(() => _SwitchDressTab(index));
        return atOnce;
    }

    void _SwitchDressTab(int index)
    {
        DressTabs.DoSelect(index, dontInvokeCallback: true);
        Present((Subject)index);
        _panelKeeperAvatar.Object.Active = subject == Subject.Keeper;
        _panelCatAvatar.Object.Active = subject == Subject.Cat;
        _panelAvatarIconList.Object.Active = subject == Subject.Portrait;
        if (subject == Subject.Keeper)
            _panelKeeperAvatar.UpdateShow(AvatarPart.Body);
        else if (subject == Subject.Cat)
            _panelCatAvatar.UpdateShow(AvatarPart.CatMod);
        else
            _panelAvatarIconList.UpdateShow(pictures: true);
    }

    // ---- who stands on the stage

    void Present(Subject next)
    {
        (subject, outdated) = (next, true);
        KeeperPos.Object.Active = next == Subject.Keeper;
        CatPos.Object.Active = CatNameBG.Active = next == Subject.Cat;
        _avatarIcon.Object.Active = next == Subject.Portrait;
    }

    protected override void OnUpdate(float seconds)
    {
        if (outdated)
            UpdateModelShow();
    }

    void UpdateModelShow()
    {
        outdated = false;
        int request = ++modelRequests;
        if (subject == Subject.Keeper)
            UpdateShopkeeper(request);
        else if (subject == Subject.Cat)
            UpdateCat(request);
        else
            _avatarIcon.ShowMine();
    }

    static AvatarSource? Tried(AvatarPart slot) => Me.EditingAvatarSources.Find(part => part.PartIndex == slot && part.Suits(Me.Male));

    void UpdateShopkeeper(int request)
    {
        var builder = ShopkeeperView.GetInstance();
        builder.OnBuildNpcDone = (figure, thing) =>
        {
            if (Gone || request != modelRequests)
                return;
            Stand(KeeperPos, builder.Dress(figure, thing, KeeperPos.Object, inInterface: true), KeeperScale, KeeperYaw);
        };
        builder.SetItem(Id(AvatarPart.Wings), 0, confirm: false);
        builder.LoadHero(
            Id(AvatarPart.Body),
            0,
            Id(AvatarPart.Face),
            0,
            Id(AvatarPart.Hair),
            0,
            confirm: false,
            is_woman: !Me.Male,
            close: true
        );

        static int Id(AvatarPart slot) => Tried(slot)?.SourceID ?? 0;
    }

    void UpdateCat(int request)
    {
        if (Tried(AvatarPart.CatMod) is not { } cat)
            return;
        CatName.Value = MultiStringHelper.AvatarName(cat.SourceID);
        AvatarCatAttach.MakeCat(
            cat,
            Tried(AvatarPart.CatItem),
            CatPos.Object,
            Layer.UI,
            made => Stand(CatPos, made, CatScale, CatYaw),
            () => request == modelRequests
        );
    }

    /// In place of the one before, and turned as the player had turned that.
    void Stand(NPCModelNode stage, SceneObject model, float scale, float yaw)
    {
        var before = stage.effectGO;
        model.Transform.LocalRotation = before?.Transform.LocalRotation ?? Turning.Yaw(yaw);
        (model.Transform.LocalScale, model.Transform.LocalPosition) = (new Vector3(scale), Vector3.Zero);
        Layers.SetLayer(model, Layer.UI, recursive: true);
        before?.DestroyNow();
        stage.effectGO = model;
        model.Get<Animator>()?.SetTrigger(stage == KeeperPos && before != null ? "hi01" : "hianim");
    }

    // ---- trying on and saving

    [Observer(GameLogType.EditingAvatarChanged)]
    public void OnEditingKeeperAvatarChanged(GameEvent e)
    {
        outdated = true;
        ShowSaving();
    }

    /// After a purchase the event tells whether it has succeeded.
    [Observer(GameLogType.UpdateSelectingAvatar)]
    [Observer(GameLogType.AvatarBuyResult)]
    public void OnGetAvatarBuyResult(GameEvent e)
    {
        ShopkeeperView.GetInstance().SaveChange();
        ShowSaving();
    }

    [Observer(GameLogType.UpdateSelectingAvatarIcon)]
    public void OnUpdateSelectingAvatarIcon(GameEvent e)
    {
        if (!IsAvatarIconShowing)
            return;
        _avatarIcon.ShowMine();
        SystemUIHelper.ScaleMe(_avatarIcon.Object);
        _panelAvatarIconList.UpdateShow();
    }

    /// Lists, cart and confirmation follow what is tried on.
    void ShowSaving()
    {
        SaveBtn.Active = ResetWarning.Active = _panelAvatarCart.Object.Active = Me.NeedSaveEditingAvatar;
        _panelAvatarCart.UpdateShow();
        if (IsKeeperAvatarShowing)
            _panelKeeperAvatar.UpdateShow();
        if (IsCatAvatarShowing)
            _panelCatAvatar.UpdateShow();
        if (_panelAvatarConfirm.Object.Active)
            _panelAvatarConfirm.UpdateShow(Me.GetNeedPayAvatarSource());
    }

    public void OnClickSave()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        Save(null);
    }

    /// Does not go on while something is still to be paid.
    void Save(Action? saveCallback)
    {
        if (Me.GetNeedPayAvatarSource() is { Count: > 0 } unpaid)
        {
            _panelAvatarConfirm.UpdateShow(unpaid);
            return;
        }
        Netware.Instance.UpdateAvatar(Me.GetNeedSaveAvatarSource());
        saveCallback?.Invoke();
    }

    /// Goes on once the player has said what becomes of the things that are tried on.
    void EndEditing(Action saveCallback)
    {
        if (!Me.NeedSaveEditingAvatar)
            saveCallback();
        else
            SystemUIHelper.CreateWarning(
                Words("keeperpage_savedress"),
                "",
                true,
                Discard,
                () => Save(saveCallback),
                Words("Dress_Discard"),
                Words("Dress_Save")
            );

        void Discard()
        {
            Me.ResetEditingAvatars();
            saveCallback();
        }
    }

    public void DoResetKeeper() => Me.ResetEditingAvatars();
}
