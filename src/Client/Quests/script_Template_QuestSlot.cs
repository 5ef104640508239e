namespace Morvex;

/// <summary>
/// A quest slot of the inn: a card that is free, away or back. A press chooses a quest, hurries it or collects it;
/// a long press on a free card makes a senior slot of it.
/// </summary>
public sealed class script_Template_QuestSlot : Component
{
    const float Turn = 0.5f,
        Stride = 0.5f;

    /// <summary>Stops presses on all cards while the quest selection opens, or while a result is awaited.</summary>
    sealed class Gathering
    {
        public readonly AwaitedAnswer Answer = new();
    }

    public RectTransform Card;
    public SceneObject Obj_Null,
        Obj_Quest,
        CanUpgrade,
        Highlevel,
        DoingBG,
        DoneBG,
        Chicken1,
        Chicken2;
    public Image ImageIconDoing,
        ImageIconDone;
    public Countdown TextProcessValue;

    Tween? flip;

    [NotCopied]
    public int SlotIndex { get; set; }

    public QuestOngoingInfo? QuestInfo { get; private set; }

    public static bool ClickedForGather
    {
        get => Host.Get<Gathering>().Answer.Pending;
        set
        {
            Host.Get<Gathering>().Answer.End();
            if (value)
                Host.Get<Gathering>().Answer.Begin();
        }
    }

    public bool inQuesting => QuestInfo is { IsEmpty: false };
    public bool inAnim => flip is { Over: false };

    bool isHighlevel => Me.GetQuestSlot(SlotIndex) is { Level: > 0 };
    static bool SeniorIsOpen => Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorQuest);

    protected override void OnCreate() => Object.GetBelow<LongPress>()?.AddEvent(OpenUpgradeWarning, BtnClick);

    /// <summary>The hen walks while the team is away.</summary>
    protected override void OnUpdate(float seconds)
    {
        bool left = (int)(World.Time / Stride) % 2 == 0;
        (Chicken1.Active, Chicken2.Active) = (left, !left);
    }

    // ---- what it shows

    public void InitSlot(QuestOngoingInfo? info)
    {
        flip?.Kill();
        (QuestInfo, Card.LocalScale) = (info, Vector3.One);
        (CanUpgrade.Active, Highlevel.Active) = (SeniorIsOpen && !isHighlevel, isHighlevel);
        Face(quest: false);
        if (info is not { IsEmpty: false })
            return;
        string icon = IconPath.SpecResource(Find(info));
        SystemUIHelper.UpdateSpriteAsync(ImageIconDoing, icon);
        SystemUIHelper.UpdateSpriteAsync(ImageIconDone, icon);
        (DoingBG.Active, DoneBG.Active) = (true, false);
        if (info.IsCompleted)
            ShowFinished();
        else
            TextProcessValue.CountTo(info.CompletionTime, ShowFinished, TimeLeft);
        Flip(toQuest: true);
    }

    static int Find(QuestOngoingInfo slot) => ConfigCache.QuestConfig.Quests.GetBySourceID(slot.QuestID)?.SpecialResourceID ?? 0;

    /// <summary>Formats the time left. A second that has begun counts as a whole one.</summary>
    public static string TimeLeft(TimeSpan left)
    {
        float seconds = (int)left.TotalSeconds + 1;
        return left.TotalHours >= 1 ? TimeHelper.GetRemainTimeStr3(seconds) : TimeHelper.GetRemainTimeStr2(seconds);
    }

    void ShowFinished()
    {
        (DoingBG.Active, DoneBG.Active) = (false, true);
        Me.DoOtherGuideCheck(TeachOtherConditions.EndQuest);
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
    }

    void Face(bool quest) => (Obj_Null.Active, Obj_Quest.Active) = (!quest, quest);

    void Flip(bool toQuest)
    {
        Face(!toQuest);
        flip = new Sequence()
            .Append(Card.ScaleTo(new Vector3(0, 1, 1), Turn).Ease(Ease.InQuad))
            .Call(() => Face(toQuest))
            .Append(Card.ScaleTo(Vector3.One, Turn).Ease(Ease.OutQuad))
            .On(this);
    }

    // ---- presses

    public void BtnClick()
    {
        if (inAnim || ClickedForGather)
            return;
        Me.DoGuideClick("QuestSlotClick");
        if (QuestInfo is not { IsEmpty: false } slot)
            ChooseQuest();
        else
        {
            if (slot.IsCompleted)
                AudioManager.TryPlaySFX(AudioManager.sound_complete);
            CheckStorage(slot, () => BringHome(slot));
        }
    }

    /// <summary>Collects the result or offers to hurry. Decided only now, because the team may have come home while the player was asked.</summary>
    static void BringHome(QuestOngoingInfo slot)
    {
        if (slot.IsCompleted)
            Collect(slot);
        else
            OfferQuickDone(slot);
    }

    void ChooseQuest()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        ClickedForGather = true;
        SystemUIHelper.HideInn(true);
        WindowQuestSelect.Open(SlotIndex, () => ClickedForGather = false);
    }

    /// <summary>Warns if the rewards don't fit into the storage. They arrive all the same.</summary>
    static void CheckStorage(QuestOngoingInfo slot, Action goOn)
    {
        int capacity = GameCalculator.getCurrentShopMaxInventory(Me.DetailData);
        string? warning =
            Me.getSpecResourceCount(Find(slot)) + slot.SpecResRewardCount > capacity ? Words("NoEnoughSpaceForQuestTask")
            : slot.RewardEquip && Me.IsInventoryFull() ? Words("FullStoreForQuestEndWarning")
            : null;
        if (warning == null)
            goOn();
        else
            SystemUIHelper.CreateWarning(warning, "", false, null, goOn, Words("QuestReward_Wait"), Words("QuestReward_Now"));
    }

    static void Collect(QuestOngoingInfo slot)
    {
        ClickedForGather = true;
        Me.AwaitQuestResult(slot);
        Netware.Instance.RequestTeamQuestEnd(slot.QuestID, slot.SlotIndex);
    }

    static void OfferQuickDone(QuestOngoingInfo slot) =>
        TeamQuickDone.Open(
            calltime =>
            {
                ClickedForGather = true;
                Me.AwaitQuestResult(slot);
                GameController.Instance.RemoveAlart(slot.SlotIndex);
                Netware.Instance.RequestTeamQuestQuickEnd(slot.QuestID, slot.SlotIndex, calltime);
            },
            slot.CompletionTime,
            HeroState.Questing,
            slot.QuestHeroList
        );

    public void OpenUpgradeWarning()
    {
        if (!SeniorIsOpen || isHighlevel && !inQuesting)
            BtnClick();
        else if (Me.GetQuestSlot(SlotIndex) is not { IsEmpty: true })
            WindowWarning.Open(Words("Quest_SlotInUse"), "", true);
        else
            QuestSlotUpgradeWarning.Open(SlotIndex);
    }

    public void ServerDataComing(QuestRewardInfo result)
    {
        InitSlot(null);
        Flip(toQuest: false);
        WindowQuestAccount.Open(HeroUsage.Quest, SlotIndex, result, () =>
        {
            ClickedForGather = false;
            SystemUIHelper.HideInn(true);
        });
    }
}
