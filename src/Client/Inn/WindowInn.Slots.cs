namespace Morvex;

// The quest slots, and buying one more.
public sealed partial class WindowInn
{
    public SceneObject obj_quest,
        AddSlotBtn;

    static bool HasAllSlots => Me.QuestSlotCount >= GlobalVar.MaxQuestQueueSize;

    public void InitQuestSlots()
    {
        ShowCards();
        AddSlotBtn.Active = !HasAllSlots;
        AddSlotBtn.MoveToLast();
    }

    partial void ShowCards();

    public void QuestSlotAdd_BtnOnclick()
    {
        if (HasAllSlots || !GameCalculator.GetBuyQuestSlotCost(Me.QuestSlotCount, out int coins, out int gems, out int level))
        {
            WindowWarning.Open(Words("Attention_19"), "", true);
            return;
        }
        WindowSlotWarning.CreateCostWarning(
            coins,
            gems,
            () => BuyWithCoins(coins, gems, level),
            () => OfferForGems(gems),
            Me.Level >= level,
            true,
            level + 1,
            0
        );
    }

    void BuyWithCoins(int coins, int gems, int level)
    {
        if (Me.Level < level)
            WindowWarning.Open(
                MultiStringHelper.Format("PopUpInfo_BuySlot_NeedUseCurrency", level + 1),
                "",
                true,
                QuestSlotAdd_BtnOnclick,
                Words("Menu_CloseIt")
            );
        else if (Me.ChangeCoin(-coins, GainSource.AddQuestCapacity))
            AddPaidSlot(withCoins: true);
        else
            OfferForGems(gems);
    }

    void OfferForGems(int gems) => SystemUIHelper.CreateCostGemConfirm(gems, Words("PopUpInfo_BuySlotUseCurrency"), null, () =>
        {
            if (Me.ChangeCurrency(-gems, GainSource.AddQuestCapacity))
                AddPaidSlot(withCoins: false);
            else
                SystemUIHelper.CreateWarning_NoCurrency();
        });

    void AddPaidSlot(bool withCoins)
    {
        Me.AddQuestSlot();
        InitQuestSlots();
        Netware.Instance.RequestBuyQuestSlot(withCoins);
        WindowFloatup.Add(Words("Attention_20"));
    }
}
