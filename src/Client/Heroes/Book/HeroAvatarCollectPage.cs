namespace Morvex;

/// <summary>One hero's skins: try them on, get them, wear them.</summary>
public sealed class HeroAvatarCollectPage : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowInn/Window_HeroAvatar.prefab";

    public HeroStage HeroNode;
    public Image HeroGroup;
    public Text HeroNickName,
        AvatarOwnProcess,
        ConfirmLabel;
    public HeroAvatarCell TmpCell;
    public HeroAvatarDescPanel DescPanel;
    public SceneObject ConfirmBtn;

    readonly List<HeroAvatarCell> HeroAvatarCellList = [];
    HeroInfo _heroinfo = new();

    /// <summary>The skin that is being tried on.</summary>
    int OrgSelect;

    public static void Open(int heroID) =>
        UIManager.Instance?.OpenWindow<HeroAvatarCollectPage>(PrefabFile, root =>
            root.Get<HeroAvatarCollectPage>()!.InitPage(Me.GetHero(heroID)!)
        );

    public static void Close() => UIManager.TryCloseWindow<HeroAvatarCollectPage>();

    public void OnWindowOpen()
    {
        HeroCollectPage.GetInstance()?.StepAside(true);
        DescPanel.ClosePanel();
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnHeroInfoChanged.Add(OnHeroChanged);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnHeroInfoChanged.Remove(OnHeroChanged);
        HeroCollectPage.GetInstance()?.StepAside(false);
        ClientNotifier.Instance.Notify<HeroCollectPage>(GameLogType.HeroAvatarExchageResult, new());
    }

    void OnHeroChanged(HeroInfo hero)
    {
        if (hero == _heroinfo)
            InitPage(hero);
    }

    [Observer(GameLogType.HeroAvatarExchageResult)]
    public void HeroAvatarExchageResult(GameEvent e) => InitPage(_heroinfo);

    void InitPage(HeroInfo hero)
    {
        _heroinfo = hero;
        SystemUIHelper.UpdateSpriteAsync(HeroGroup, HeroLook.ProfessionIcon(hero.Source!.Profession_Group));
        AvatarOwnProcess.Value = MultiStringHelper.Format("HeroAvatarInfoText_Process", hero.AvatarGetRate());
        UpdateAvatarCells();
        UpdateHeroModel(hero.AvatarID);
    }

    void UpdateAvatarCells() =>
        SystemUIHelper.FillCells(HeroAvatarCell.Listed(_heroinfo.Source!), HeroAvatarCellList, TmpCell, (cell, skin) =>
            cell.InitCell(_heroinfo.DataID, skin.id, this)
        );

    /// <summary>Tries a skin on.</summary>
    public void UpdateHeroModel(int skin)
    {
        (OrgSelect, ConfirmBtn.Active) = (skin, skin != _heroinfo.AvatarID);
        HeroNickName.Value = HeroLook.FullName(_heroinfo.DataID, skin);
        ConfirmLabel.Value = _heroinfo.OwnsSkin(skin) ? Words("Skin_Wear") : Words("Skin_Get");
        HeroNode.Show(_heroinfo.DataID, skin, () => HeroNode.Animator?.SetTrigger("idle02"));
        HeroAvatarCellList.ForEach(cell => cell.BeSelect(skin));
    }

    public void ConFirmChange()
    {
        if (OrgSelect == _heroinfo.AvatarID)
            return;
        if (_heroinfo.OwnsSkin(OrgSelect))
            Netware.Instance.SendDressHeroAvatar(_heroinfo.DataID, OrgSelect);
        else
            HeroAvatarExchangePanel.Open(_heroinfo.DataID, OrgSelect, dressAfter: true);
    }

    public void CloseWindow()
    {
        if (OrgSelect == _heroinfo.AvatarID)
            Close();
        else
            SystemUIHelper.CreateWarning(
                Words("HeroAvatarWindowQuitWarning"),
                "",
                false,
                Close,
                ConFirmChange,
                Words("Menu_CloseIt"),
                ConfirmLabel.Value
            );
    }

    public void OpenStorage() => NewWindowStorageList.OpenStorage(GotoAvatarRes: true);

    public void OpenDescPanel() => DescPanel.InitPanel();
}

/// <summary>Explains what skins are good for, and where they come from.</summary>
public sealed class HeroAvatarDescPanel : Component
{
    public void InitPanel() => Object.Active = true;

    public void ClosePanel() => Object.Active = false;
}
