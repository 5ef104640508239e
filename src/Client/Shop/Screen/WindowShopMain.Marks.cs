/*
 * Works out the screen's marks from the player's data and keeps timers for those that change by
 * themselves. RefreshMarks redoes all of them, while events redo single ones. The furniture and
 * bonus checks each own one tick, which they remove before adding another, and StopMarkTicks drops
 * both when the window closes. Team alarms are static and filed by slot with GameController;
 * UpdateShow starts them and OnWindowClose stops them.
 */
namespace Morvex;

/// <summary>Marks for what is new, the button of timed bonuses, and the alarms of quests.</summary>
public sealed partial class WindowShopMain
{
    public SceneObject NewWorkerRedPoint,
        NewHeroRedPoint,
        LvUpWorkerRedPoint,
        LvUpHeroRedPoint,
        WorkerPtSignPoint,
        LoginRewardFlag,
        NewFurnitureFlag,
        NewFreeLotteryFlag,
        TeamBackFlag,
        StoreOrderFlag,
        bufferbtn,
        buffernobtn;

    /// <summary>
    /// Set only while a free draw lies ahead and nothing else marks the furniture button.
    /// </summary>
    [NotCopied]
    public TickInfo? FurnitureBtnTick { get; private set; }

    /// <summary>
    /// Its own callback doesn't clear it, so it may hold a tick that has already run until the next
    /// check or stop.
    /// </summary>
    [NotCopied]
    public TickInfo? BufferTick { get; private set; }

    void RefreshMarks()
    {
        CheckNewFurnitureFlags();
        refreshWorkerFlag();
        refreshHeroFlag();
        // These handlers don't read their event, so an empty one will do. One that starts to read
        // arguments would need real ones here.
        checkLoginRewardFlag(new());
        RefreshInnFlag(new());
        RefreshStoreOrderFlag(new());
        CheckBufferGame(new());
    }

    void StopMarkTicks()
    {
        Ticks.Instance.Remove(FurnitureBtnTick);
        Ticks.Instance.Remove(BufferTick);
        FurnitureBtnTick = BufferTick = null;
    }

    /// <summary>
    /// At most one hero mark is lit: new heroes hide the level mark, and a locked menu hides both.
    /// </summary>
    public void refreshHeroFlag()
    {
        bool open = Has(Feature.UnlockHeroMenu),
            fresh = open && LocalPlayer.UnlockedButNotHiredHero.Count > 0;
        (NewHeroRedPoint.Active, LvUpHeroRedPoint.Active) = (fresh, open && !fresh && Me.AnyHeroLevelupLimit());
    }

    /// <summary>
    /// One worker mark at most, in the order new worker, held experience, unspent points. If one
    /// worker holds experience and another awaits points, only the level mark shows.
    /// </summary>
    public void refreshWorkerFlag()
    {
        bool open = Has(Feature.UnlockWorkerMenu),
            fresh = open && LocalPlayer.UnlockedNewWorker.Count > 0;
        bool canRise = open && !fresh && Me.DetailData.WorkerInfos.Exists(worker => worker.HasHeldExp);
        (NewWorkerRedPoint.Active, LvUpWorkerRedPoint.Active) = (fresh, canRise);
        WorkerPtSignPoint.Active =
            open && !fresh && !canRise && Me.DetailData.WorkerInfos.Exists(worker => worker is { Hired: true, AwaitsPoints: true });
    }

    [Observer(GameLogType.WorkerGetNewCraftPoint)]
    public void WorkerGetNewCraftPoint(GameEvent e)
    {
        // Swaps the marks without looking through the workers. The next refreshWorkerFlag may swap
        // them back, since held experience ranks above points there.
        if (Has(Feature.UnlockWorkerMenu) && !NewWorkerRedPoint.Active)
            (LvUpWorkerRedPoint.Active, WorkerPtSignPoint.Active) = (false, true);
    }

    /// <summary>Marks the furniture button for new designs or, if there are none, for a free draw in the lottery.</summary>
    public void CheckNewFurnitureFlags()
    {
        Ticks.Instance.Remove(FurnitureBtnTick);
        FurnitureBtnTick = null;
        // Cleared before the early return, so the lottery mark can't stay lit beside the furniture
        // mark.
        NewFreeLotteryFlag.Active = false;
        NewFurnitureFlag.Active = Me.HasNewFurnitureToSee || Me.GetDecorationNewInComeIDs().Count > 0;
        if (NewFurnitureFlag.Active || !Me.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery))
            return;
        var due = Me.DetailData.NextFreeFurnitureLotteryDate;
        // A draw due exactly now counts as free. Checked at 11:30 with a draw due at 12:00, the
        // tick runs this method again at 12:00, and the mark lights then.
        if (due <= SystemClock.UtcNow)
            NewFreeLotteryFlag.Active = true;
        else
            FurnitureBtnTick = Ticks.Instance.Add(due, CheckNewFurnitureFlags);
    }

    [Observer(GameLogType.checkLoginRewardFlag)]
    public void checkLoginRewardFlag(GameEvent e) => LoginRewardFlag.Active = !Me.HasSignedToday || Me.CanGetNextAccumulateLoginReward;

    // ---- timed bonuses

    [Observer(GameLogType.checkbuffer)]
    public void CheckBufferGame(GameEvent e)
    {
        Ticks.Instance.Remove(BufferTick);
        BufferTick = null;
        // The default date is the lowest there is, so the first real end replaces it. If there is
        // no bonus it stays, and no tick is set below.
        var (latest, any) = (default(DateTime), false);
        foreach (var end in BonusEnds())
            (latest, any) = (end > latest ? end : latest, true);
        (bufferbtn.Active, buffernobtn.Active) = (any, !any);
        // Only the last end matters: with ends at 10:05 and 10:20 the button stays until 10:20.
        // The callback doesn't count again, so a bonus gained meanwhile needs the checkbuffer
        // event, which replaces this tick.
        if (latest > SystemClock.UtcNow)
            BufferTick = Ticks.Instance.Add(latest, () => (bufferbtn.Active, buffernobtn.Active) = (false, true));
    }

    static IEnumerable<DateTime> BonusEnds()
    {
        var (detail, now) = (Me.DetailData, SystemClock.UtcNow);
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockShopExcitedState) && detail.ExcitedEndTime > now)
            yield return detail.ExcitedEndTime;
        // A guardian lasts no longer than the VIP time: with 9 days left on the guardian and 4 on
        // VIP, the end given is in 4 days.
        if (Me.IsVip)
            foreach (var guardian in ConfigCache.VipGuardianConfig.Guardians)
                if (Me.Vip.Guardians.Find(held => held.GuardianID == guardian.SourceID) is { } active && active.EndTime > now)
                    yield return active.EndTime < Me.VipEndTime ? active.EndTime : Me.VipEndTime;
        if (Me.IsAutoHealHero(out var healed))
            yield return healed;
        if (Me.GetLatestTradeBonusBuffer() is { } trade)
            yield return trade.EndTime;
        // Goes by number from 0 to 10 inclusive; a craft type with a higher value would be left
        // out.
        for (var craft = (CraftType)0; (int)craft <= 10; craft++)
            if (Me.GetCraftBuffer(craft) is { } better)
                yield return better.EndTime;
        foreach (var hero in detail.HeroInfos)
            if (Me.GetLatestHeroPowerBuffer(hero.DataID) is { } power)
                yield return power.EndTime;
    }

    // ---- teams that come home

    /// <summary>Marks the inn while a team is back, because the player may have missed the banner.</summary>
    [Observer(GameLogType.QuestTimeOverAlart)]
    [Observer(GameLogType.QuestEnd)]
    public void RefreshInnFlag(GameEvent e) => TeamBackFlag.Active = Me.QuestSlotsInfo.Exists(static slot => slot.IsCompleted);

    /// <summary>Marks the inn while a customer waits there for the goods of an accepted order.</summary>
    [Observer(GameLogType.StoreOrderAccept)]
    [Observer(GameLogType.StoreOrderFavorChange)]
    public void RefreshStoreOrderFlag(GameEvent e) =>
        StoreOrderFlag.Active = Me.DetailData.StoreOrderInfos.Exists(static order => order.State == StoreOrderState.Dealing);

    public static void StopTeamAlarms()
    {
        // Goes through every possible index, not just the current slots, so an alarm whose slot
        // has since gone is removed too.
        for (int slot = 0; slot < GlobalVar.MaxQuestQueueSize; slot++)
            GameController.Instance.RemoveAlart(slot);
    }

    public static void StartTeamAlarms()
    {
        // Clearing first lets this be called on every showing without a second alarm for the same
        // team.
        StopTeamAlarms();
        foreach (var slot in Me.QuestSlotsInfo)
            SetTeamAlarm(slot);
    }

    /// <summary>Announces the slot's team when it is back. Also called for a team that has just set out.</summary>
    public static void SetTeamAlarm(QuestOngoingInfo slot)
    {
        // A team that is already back is announced at once, so opening the screen also reports
        // what ended while it was closed.
        if (slot.CompletionTime > SystemClock.UtcNow)
            GameController.Instance.AddquestAlarts(slot.SlotIndex, Ticks.Instance.Add(slot.CompletionTime, Tell));
        else
            Tell();

        void Tell()
        {
            // The team may have been brought home early, for gems.
            if (!slot.IsCompleted)
                return;
            // This condition looks at all slots, not just this one, so it holds while any team is
            // back.
            PanelAlart.CreateAlart(Words("AlartMsg_QuestComplete"), static () => Me.QuestSlotsInfo.Exists(static slot => slot.IsCompleted));
            // Reaches RefreshInnFlag, which lights the mark on the inn.
            ClientNotifier.Instance.NotifyAll(GameLogType.QuestTimeOverAlart, new(true));
        }
    }
}
