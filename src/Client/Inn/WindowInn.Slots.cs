/*
 * Keeps one card per quest slot and sells further slots. A card's position in `QuestSlotMap`
 * equals the slot's index in the player's data, so events that carry an index find their card
 * directly. A purchase runs from the button through a choice of coins or gems to AddPaidSlot,
 * which both ways of paying share. If the coins don't suffice, the coin path turns into the gem
 * path.
 */
namespace Morvex;

// The quest slots, and buying one more.
public sealed partial class WindowInn
{
    public SceneObject obj_quest,
        AddSlotBtn;

    public script_Template_QuestSlot Template_QuestSlot;

    readonly List<script_Template_QuestSlot> QuestSlotMap = [];

    static bool HasAllSlots => Me.QuestSlotCount >= GlobalVar.MaxQuestQueueSize;

    public void InitQuestSlots(int first = 0)
    {
        ShowCards(first);
        AddSlotBtn.Active = !HasAllSlots;
        // Cards made by ShowCards must not end up behind the button, so it is moved to the end
        // after each filling.
        AddSlotBtn.MoveToLast();
    }

    /// <summary>Fills the cards from index `first` on. Earlier ones stay as they are.</summary>
    void ShowCards(int first)
    {
        Template_QuestSlot.Object.Active = false;
        for (int index = first; index < Me.QuestSlotCount; index++)
            AddQuestSlot(index);
        SystemUIHelper.HideOtherObj(Me.QuestSlotCount, QuestSlotMap);
    }

    public void AddQuestSlot(int index)
    {
        var (card, slot) = (SystemUIHelper.GetObj(index, QuestSlotMap, Template_QuestSlot), Me.GetQuestSlot(index));
        card.SlotIndex = index;
        // The guide counts cards from 1, so the card at index 0 gets SubID 1.
        card.Object.GetBelow<TeachGuideUnit>()?.SubID = index + 1;
        card.InitSlot(slot);
        // A missing slot doesn't match this pattern, so the guide starts only for an existing slot
        // of level 0 once the feature is unlocked.
        if (slot is { Level: 0 } && Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorQuest))
            Me.ActiveNewGuide_ConditionFunc(Feature.UnlockSeniorQuest);
    }

    [Observer(GameLogType.QuestBegin)]
    public void QuestBegin(GameEvent e)
    {
        update_Obj_Quest(e);
        if (Me.GetQuestSlot(e.Get<int>(0)) is { } slot)
            WindowShopMain.SetTeamAlarm(slot);
    }

    /// <summary>
    /// QuestBegin calls this too, so both events must carry the slot index as argument 0. An index
    /// without a card is skipped.
    /// </summary>
    [Observer(GameLogType.QuestSlotUpgradeDone)]
    public void update_Obj_Quest(GameEvent e) => QuestSlotMap.Get(e.Get<int>(0))?.InitSlot(Me.GetQuestSlot(e.Get<int>(0)));

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent e)
    {
        // Refills from index 0, so that AddQuestSlot checks each slot again for the guide.
        if (e.Get<Feature>(0) == Feature.UnlockSeniorQuest)
            InitQuestSlots();
    }

    [Observer(GameLogType.QuestEnd)]
    public void QuestDone(GameEvent e)
    {
        // Here argument 1 is the slot index and argument 2 the result, unlike QuestBegin, where
        // the index is argument 0.
        var result = e.Get<QuestRewardInfo>(2)!;
        if (result.QuestState != QuestRewardInfo.NotOver)
        {
            Log.Info("QuestEnd CreateAccount");
            QuestSlotMap[e.Get<int>(1)].ServerDataComing(result);
            return;
        }
        script_Template_QuestSlot.ClickedForGather = false;
        WindowWarning.Open(Words("QuestTimeError"), "", false);
    }

    public void QuestSlotAdd_BtnOnclick()
    {
        if (HasAllSlots || !GameCalculator.GetBuyQuestSlotCost(Me.QuestSlotCount, out int coins, out int gems, out int level))
        {
            WindowWarning.Open(Words("Attention_19"), "", true);
            return;
        }
        // `level` counts from 0 but is shown from 1: a required level of 9 appears as 10.
        WindowSlotWarning.CreateCostWarning(
            coins,
            gems,
            () => PopQuestSlotAdd_CoinWarning(coins, gems, level),
            () => PopQuestSlotAdd_CurrencyWarning(gems),
            Me.Level >= level,
            true,
            level + 1,
            0
        );
    }

    /// <summary>
    /// Only the coin path checks the level. If it is too low, the warning is given
    /// QuestSlotAdd_BtnOnclick, which leads back to the choice of payment.
    /// </summary>
    void PopQuestSlotAdd_CoinWarning(int coins, int gems, int level)
    {
        if (Me.Level < level)
            WindowWarning.Open(
                MultiStringHelper.Format("PopUpInfo_BuySlot_NeedUseCurrency", level + 1),
                "",
                true,
                QuestSlotAdd_BtnOnclick,
                Words("Menu_CloseIt")
            );
        else
            RequestAddQuestSlot_Coin(coins, gems);
    }

    void RequestAddQuestSlot_Coin(int coins, int gems)
    {
        if (Me.ChangeCoin(-coins, GainSource.AddQuestCapacity))
            AddPaidSlot(withCoins: true);
        else
            PopQuestSlotAdd_CurrencyWarning(gems, window => window.ShowNoCoin());
    }

    void PopQuestSlotAdd_CurrencyWarning(int gems, Action<UseGemConfirm>? shown = null) =>
        SystemUIHelper.CreateCostGemConfirm(
            gems,
            Words("PopUpInfo_BuySlotUseCurrency"),
            null,
            () => RequestAddQuestSlot_Currency(gems),
            shown
        );

    void RequestAddQuestSlot_Currency(int gems)
    {
        if (Me.ChangeCurrency(-gems, GainSource.AddQuestCapacity))
            AddPaidSlot(withCoins: false);
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }

    /// <summary>
    /// Call only after the payment has succeeded. The slot is added first, so `QuestSlotCount - 1`
    /// is its index: going from 3 slots to 4 fills only card 3.
    /// </summary>
    void AddPaidSlot(bool withCoins)
    {
        Me.AddQuestSlot();
        InitQuestSlots(Me.QuestSlotCount - 1);
        Netware.Instance.RequestBuyQuestSlot(withCoins);
        WindowFloatup.Add(Words("Attention_20"));
    }
}
