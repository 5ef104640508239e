/*
 * Runs the investing that the building windows share. A derived window calls Select to set _info,
 * and its ShowBuilding calls ShowInvestment, which lays out the slider and ends in OnSliderChange,
 * where the steps and prices are set. Invest then either pays or hands the payment to a warning,
 * and a payment that succeeds ends in Send. While waiting is set, further payments are ignored.
 * UpdateBuildingInfo clears it, redraws the window and, if the level has passed OrgLevel,
 * celebrates and calls OnLevelUp.
 */
namespace Morvex;

/// <summary>Base of all building windows, with the investment slider, its two prices and the level-up.</summary>
public abstract class InvestWindow : Component, IWindow
{
    const float CheerSeconds = 0.5f;

    public Slider CostSlider;
    public Text BuildingName,
        BuildingLevel,
        SliderProcess,
        CostCoinValue,
        CostCurrencyValue;
    public Button WithCoins;
    public SceneObject NormalInvest,
        DirectLvUP,
        MaxLevelInfo,
        LevelInfo,
        CostSliderMax,
        DisableCoin,
        DisableCurrency,
        BuildingRoot,
        LevelEffect;

    public RisenSign Risen;

    /// <summary>The slider's paid part, and the template for the lines between its steps.</summary>
    public RectTransform Paid,
        StepLine;

    readonly List<RectTransform> ProcessBarLine = [];
    SceneObject? _extenditem;
    /// <summary>
    /// The path asked for last. LoadScenery compares it with its own path to tell a request that a
    /// newer one has overtaken.
    /// </summary>
    string scenery = "";
    /// <summary>
    /// The level when the building was selected or last celebrated. UpdateBuildingInfo celebrates
    /// only a level above it.
    /// </summary>
    int OrgLevel;

    /// <summary>True until the realm answers, so that a second tap doesn't pay twice.</summary>
    bool waiting;

    /// <summary>The building. Null for a resource building that the player doesn't have yet.</summary>
    protected BuildingInfo? _info;

    /// <summary>
    /// The steps to buy now, not counting those already paid. OnSliderChange keeps it at 1 or more.
    /// </summary>
    protected int CurrentInvestStep { get; private set; } = 1;
    /// <summary>
    /// The cast comes before the multiplication so that a large price times many steps is worked
    /// out in 64 bits. Without a building or level data the price is 0.
    /// </summary>
    long CoinCount => (long)CurrentInvestStep * (_info?.LevelData?.SingleInvestCoin ?? 0);
    long CurrencyCount => (long)CurrentInvestStep * (_info?.LevelData?.SingleInvestCurrency ?? 0);

    protected abstract void ShowBuilding();

    /// <summary>Shows what the chosen steps grant.</summary>
    protected abstract void ShowGain();

    protected virtual void OnPaid() { }

    protected virtual void OnLevelUp() { }

    /// <summary>Opens the window. If that fails, the camera, which has already flown to the building, returns.</summary>
    protected static void Open<T>(string template, Action<T> show)
        where T : InvestWindow
    {
        // Comparing with true also covers a missing UIManager, where the result is null.
        if (UIManager.Instance?.OpenWindow<T>(template, root => show(root.Get<T>()!)) != true)
            TownController.Instance?.OnCloseUIBuilding();
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        TmpMoveOutScreen.DoHide(Object, false); // it may have been closed while it was off screen
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        waiting = LevelEffect.Active = Risen.Object.Active = false;
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopRoutines();
    }

    public void CloseMe()
    {
        AudioManager.TryPlayBGM(BGMType.Town);
        UIManager.Instance?.CloseWindow(Object);
        TownController.Instance?.OnCloseUIBuilding();
    }

    protected void LoadScenery(string path, Action<SceneObject> arrived)
    {
        _extenditem.Live()?.DestroyNow();
        scenery = path;
        ScenePlace.Make(
            path,
            BuildingRoot,
            made =>
            {
                // Two requests for the same path both pass the check below, so what the first one
                // made must go before the second is kept.
                _extenditem.Live()?.DestroyNow();
                if ((_extenditem = made) != null)
                    arrived(made!);
            },
            () => scenery == path
        );
    }

    protected void Select(int buildingID)
    {
        // OrgLevel has to change together with _info. Otherwise switching to a building of a
        // higher level would look like a level-up at its next update.
        _info = Me.GetBuildingInfo(buildingID);
        (OrgLevel, BuildingName.Value) = (_info?.Level ?? 0, MultiStringHelper.BuildingName(buildingID));
    }

    // ---- the slider

    protected void ShowInvestment()
    {
        // Needs a building with level data, so callers must check _info first. The step count must
        // be at least 1, because Range below rejects a negative count.
        var info = _info!;
        int steps = info.LevelData!.LevelupInvestCount;
        BuildingLevel.Value = $"{info.Level + 1}";
        DirectLvUP.Active = Me.MayLevelUp(info);
        NormalInvest.Active = !DirectLvUP.Active;
        MaxLevelInfo.Active = CostSliderMax.Active = info.ReachMaxLevel;
        LevelInfo.Active = CostSlider.Object.Active = !info.ReachMaxLevel;
        // The right anchor is the share already paid: 3 of 8 steps give 0.375. Without the cast to
        // float the integer division would give 0 until all steps are paid.
        Paid.AnchorMax = Paid.AnchorMax with { X = Math.Min(1, (float)info.CurLevelInvestCount / steps) };
        CostSlider.Filled!.Object.Index = 0; // draws the paid part over the chosen part
        Paid.Object.Active = info.CurLevelInvestCount > 0;
        // Draws lines between the steps only, not at the ends: 4 steps give lines at 0.25, 0.5 and
        // 0.75.
        SystemUIHelper.FillCells(Enumerable.Range(1, steps - 1), ProcessBarLine, StepLine, (line, step) =>
            line.AnchorMin = line.AnchorMax = new Vector2((float)step / steps, 0.5f)
        );
        CostSlider.Max = steps;
        CostSlider.Value = info.CurLevelInvestCount + 1;
        // Called directly so that prices and gains are redrawn even if the slider's value happens
        // to stay the same.
        OnSliderChange();
    }

    /// <summary>Updates the prices. The slider can't go below the steps already paid.</summary>
    public void OnSliderChange()
    {
        if (_info == null)
            return;
        CostSlider.Value = MathF.Max(CostSlider.Value, _info.CurLevelInvestCount + 1);
        // With 3 steps paid and the slider at 5, 2 steps are bought. The floor of 1 covers a
        // slider that can't go beyond the paid steps.
        CurrentInvestStep = Math.Max(1, (int)CostSlider.Value - _info.CurLevelInvestCount);
        WithCoins.Question = (_info.Level, CurrentInvestStep);
        SliderProcess.Value = $"{CostSlider.Value:N0}/{CostSlider.Max:N0}";
        (CostCoinValue.Value, CostCurrencyValue.Value) = ($"{CoinCount:N0}", $"{CurrencyCount:N0}");
        // The prices have just changed, so affordability must be checked again. The handler
        // doesn't read its event, so an empty one will do.
        UpdateMoney(new());
        ShowGain();
    }

    [Observer(GameLogType.MoneyUpdate)]
    public void UpdateMoney(GameEvent e) =>
        (DisableCoin.Active, DisableCurrency.Active) = (Me.Coin < CoinCount, Me.Currency < CurrencyCount);

    [Observer(GameLogType.UpdateBuildingInfo)]
    public void UpdateBuildingInfo(GameEvent e)
    {
        // Cleared before the returns below, so that none of them can leave the payments blocked.
        waiting = false;
        if (_info == null || e.Get<BuildingInfo>(0) != _info)
            return;
        ShowBuilding();
        // An update within the same level, such as a paid step, needs only the redraw above.
        if (_info.Level <= OrgLevel)
            return;
        OrgLevel = _info.Level;
        AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        // Switched off first because the effect may still be active from an earlier level, and
        // setting true again would then change nothing.
        LevelEffect.Active = false;
        LevelEffect.Active = true;
        var badge = BuildingLevel.Object.Parent!.Transform;
        badge.LocalScale = new(1.6f);
        badge.ScaleTo(Vector3.One, CheerSeconds).Ease(Ease.OutBack);
        Risen.Show(_info);
        OnLevelUp();
    }

    // ---- paying

    public void InvestCoin() => Invest(PayCoins);

    public void InvestCurrency() => Invest(PayGems);

    public void DirectLevelUP()
    {
        if (waiting)
            return;
        waiting = true;
        Netware.Instance.RequestBuildingLevelUpEndLimit(_info!);
    }

    /// <summary>Pays, but warns first if the investment can't raise the level.</summary>
    void Invest(Action pay)
    {
        if (waiting || _info is not { Source: { } row } info)
            return;
        // The order matters: the top level is tested first, then whether steps are left or no
        // limit applies. In the limited cases pay is passed to the warning, so the player can
        // still invest for the gain alone.
        if (info.ReachMaxLevel)
            SystemUIHelper.CreateInvestWarning_byLimitMax(row, info, pay);
        else if (info.StepsLeft > 0 || !Me.LevelupLimit(info))
            pay();
        else if (row.Type == BuildingType.Hall)
            SystemUIHelper.CreateInvestWarning_byHell(row, info, pay);
        else
            SystemUIHelper.CreateInvestWarning_byKeeper(row, info, pay);
    }

    /// <summary>Pays with coins, or offers to pay with gems if the player has too few coins.</summary>
    void PayCoins()
    {
        // The range test comes first because the cast to int would overflow on a larger price.
        // ChangeCoin does the deduction, and if it returns false, nothing is sent and gems are
        // offered instead.
        if (CoinCount <= int.MaxValue && Me.ChangeCoin(-(int)CoinCount, GainSource.InvestBuilding))
            Send(withCoins: true);
        else
            AskForGems(static question => question.ShowNoCoin());
    }

    void PayGems()
    {
        if (Me.Currency < CurrencyCount)
            SystemUIHelper.CreateWarning_NoCurrency();
        else
            AskForGems(null);
    }

    void AskForGems(Action<UseGemConfirm>? shown)
    {
        // Capped so that the cast can't overflow into a negative price.
        int gems = (int)Math.Min(CurrencyCount, int.MaxValue);
        SystemUIHelper.CreateCostGemConfirm(
            gems,
            Words("BCW_ToDoCost"),
            null,
            () =>
            {
                if (Me.PayGems(gems, GainSource.InvestBuilding))
                    Send(withCoins: false);
            },
            shown
        );
    }

    void Send(bool withCoins)
    {
        // Set before the request goes out, so that a tap made before the answer is dropped by
        // Invest or DirectLevelUP. OnPaid therefore also runs before the realm has answered.
        waiting = true;
        AudioManager.TryPlaySFX(AudioManager.sound_build);
        OnPaid();
        Netware.Instance.RequestInvestBuilding(_info!, withCoins, CurrentInvestStep);
    }
}
