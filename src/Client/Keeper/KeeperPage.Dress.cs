namespace Morvex;

// Lets the player try things on the keeper and the cat, and choose a portrait.
public sealed partial class KeeperPage
{
    /// <summary>What the player can change, in the order of the tabs.</summary>
    enum Subject
    {
        Keeper,
        Cat,
        Portrait,
    }

    /// <summary>Size of each model, in interface units per metre.</summary>
    const float KeeperScale = 235,
        CatScale = 480;

    /// <summary>Rotation in degrees, slightly from the side so that wings and tails are visible.</summary>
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

    /// <summary>True if the model must be rebuilt, which happens at most once per frame. If several are loading, only the newest is shown.</summary>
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

    // ---- the model on display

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

    /// <summary>Replaces the previous model, and keeps the rotation that the player gave it.</summary>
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

    /// <summary>Updates the shop's keeper and this page. Called after saving, and after a purchase whether or not it succeeded.</summary>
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

    /// <summary>Updates lists, cart and confirmation to match what is tried on.</summary>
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

    /// <summary>Saves what is tried on and calls `saveCallback`. If something isn't paid for yet, asks to buy it instead.</summary>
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

    /// <summary>Calls `saveCallback` once the player has saved or discarded what is tried on.</summary>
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
