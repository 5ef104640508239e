/*
 * Sells one more worker slot for coins or gems. Open loads the window and calls UpdateShow, which
 * finds the row for the next slot, keeps it in a field and fills in the texts and buttons. Both
 * purchase methods read that row, so they need UpdateShow to have succeeded first. Either kind of
 * payment ends in Bought, which raises the capacity, tells the server and closes the window.
 */
namespace Morvex;

/// <summary>Dialog that sells the player one more worker slot.</summary>
public sealed class AddWorkerSlot : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_AddWorkerSlot.prefab";

    public Text CurrentLimit,
        NextLimit,
        CoinPrice,
        GemPrice,
        NeedLevel;
    public Button CoinBtn,
        GemBtn;

    WorkerHireLimitSource place;

    /// <summary>
    /// The text shows the stored level plus one, while the checks compare raw values: a NeedLevel
    /// of 9 is shown as 10.
    /// </summary>
    string LevelWords => MultiStringHelper.Format("PopUpInfo_AddWorkerSlot_LowLevel", place.NeedLevel + 1);

    public static void Open() => UIManager.Instance?.OpenWindow<AddWorkerSlot>(PrefabFile, root => root.Get<AddWorkerSlot>()!.UpdateShow());

    public static void Close() => UIManager.TryCloseWindow<AddWorkerSlot>();

    public void CloseBtn_OnClick() => Close();

    void UpdateShow()
    {
        int capacity = Me.DetailData.CurrentWorkerHireCapacity;
        // Rows are looked up by bought capacity alone, without the slots from items. With a
        // capacity of 4 and 2 extra slots, row 5 sets the price while the window shows 6 and 7. No
        // row means that nothing is left to buy.
        if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(capacity + 1) is not { } row)
        {
            Close();
            WindowFloatup.Add(Words("NoMoreWorkerSlotCanAdd"));
            return;
        }
        place = row;
        // Undoes the zero scale that UpdateSlotByCoin uses to hide the dialog.
        Transform.LocalScale = Vector3.One;
        (CurrentLimit.Value, NextLimit.Value) = ($"{capacity + Me.extraWorkerCount}", $"{capacity + Me.extraWorkerCount + 1}");
        (CoinPrice.Value, GemPrice.Value, NeedLevel.Value) = ($"{row.Coin:n0}", $"{row.Currency}", LevelWords);
        NeedLevel.Object.Active = Me.Level < row.NeedLevel;
        EquipmentLook.Offer(CoinBtn, Me.Level >= row.NeedLevel && Me.Coin >= row.Coin, pays: true);
        GemBtn.ShowPrice("button.spend", gems: row.Currency);
        Me.DoUIGuideCheck(TeachUIConditions.AddWorkerSlot);
    }

    public void UpdateSlotByCoin()
    {
        Me.DoGuideClick("AddWorkerByCoin");
        if (Me.Level < place.NeedLevel)
        {
            // Hidden by scale instead of closed, so that the dialog keeps its row and can come
            // back when the warning's callback runs.
            Transform.LocalScale = Vector3.Zero;
            WindowWarning.Open(LevelWords, "", true, () => Transform.LocalScale = Vector3.One);
        }
        else if (Me.ChangeCoin(-place.Coin, GainSource.AddWorkerCapacity))
            Bought(withCoins: true);
        else
            AskForGems(question => question.ShowNoCoin());
    }

    public void UpdateSlotByCurrency() => AskForGems(null);

    /// <summary>
    /// Gems are taken only in the confirmation's callback, and Bought runs only if PayGems
    /// succeeds. `shown` adjusts the question, for example to say that coins are short.
    /// </summary>
    void AskForGems(Action<UseGemConfirm>? shown) =>
        SystemUIHelper.CreateCostGemConfirm(
            place.Currency,
            Words("PopUpInfo_AddWorkerSlotByCurrency"),
            null,
            () =>
            {
                if (Me.PayGems(place.Currency, GainSource.AddWorkerCapacity))
                    Bought(withCoins: false);
            },
            shown
        );

    /// <summary>
    /// Callers must have taken the payment already. The capacity goes up before the notification,
    /// so observers read the new number.
    /// </summary>
    static void Bought(bool withCoins)
    {
        Me.DetailData.CurrentWorkerHireCapacity++;
        Netware.Instance.RequestAddWorkerSlot(withCoins);
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkerSlotUpdate);
        WindowFloatup.Add(Words("Attention_9"));
        Close();
    }
}
