/*
 * Turns one line of object names into moves for RandomPlayer, which does the clicking, waiting and
 * leaping itself. Plan deals out the ways in random order, and each Errand is built from one of
 * them. The player then calls Next until Over is true, and Next looks for a step that can be done
 * on the present screen, with Find and Pressable locating the object. Nothing forces the written
 * order: it only decides between steps done equally often, so an errand can resume wherever the
 * screen allows.
 */
namespace Morvex;

/// <summary>
/// A goal that the random player follows for a while: the way to a feature that takes many clicks, and what to do there. Of the steps within
/// reach, the player takes the one done least so far, and still does other things in between.
/// </summary>
sealed class Errand(World world, Hand hand, Random dice, string way)
{
    /// <summary>`Moves` is how many moves an errand takes, and `Times` is how often a step may be repeated.</summary>
    const int Moves = 60,
        Times = 5;

    /// <summary>Steps without a click. Waiting lets customers walk in; sleeping lets teams return and work finish.</summary>
    public const string Wait = "wait",
        Sleep = "sleep";

    /// <summary>
    /// The errands, each with the names of the objects to press. `#Type` stands for any object with such a component, and `#Type/Name` for the object
    /// of that name within it.
    /// </summary>
    static readonly string[] all =
    [
        """
            sleep wait #FloatingShoppingIcons WindowSale/Raise WindowSale/Lower WindowSale/Accept WindowSale/Refuse
            PanelStoreOrder/Refuse
            """,
        """
            wait wait #FloatingShoppingIcons PanelStoreOrder/Accept WindowShopMain/Inn OrderBtn PanelStoreOrder/HandIn
            PanelStoreOrder/Finish PanelStoreOrder/Over
            """,
        """
            ToDungeon PanelSecretMap/Enter Easy/OpenGroup Normal/OpenGroup Member1/Mainbody #TeamMemberCell #TeamMemberCell
            TeamMemberSelect/Done BtnStartGame GameGroup RollGroup panelrollview BtnItemList #SecretGameItemCell UseGroup
            PanelSecretGameEnvinfo/Fight PanelSecretGameEnvinfo/GoOn PanelSecretGameEnvinfo/Buy keybtn SecretCellEvent_EventBox/Leave
            Choice1 SubmitBtn #SecretCellEvent_EventAnswer RollGroup panelrollview #SecretGameFinalBoxCell RollGroup panelrollview
            """,
        """
            ToDungeon AddBtn Some Full PanelSecretMap/Shop #SecretShopItemCell CoinTab Renew GameGroup MpBarAddBtn
            """,
        """
            WindowShopMain/Town TownMenuPanel/Map #TownBuilding CostSlider/Knob WithCoins WithGems DirectLvUP sleep
            """,
        """
            WindowShopMain/Town sleep #TownDynamicEventTrigger UITalk CostSlider/Knob TownEventCoinPanel/CostBtn SubmitBtn
            GetRewardBtn PrepareTmp/Place #NewHeroCell BtnJoin TeamOut Hurry TeamQuickDone/Hurry
            """,
        """
            WindowShopMain/Inn HireMarker WindowHeroHire/Hire #script_Template_QuestSlot #script_Template_QuestCell Position
            #TeamMemberCell #TeamMemberCell #TeamMemberCell TeamMemberSelect/Done WindowSubQuest/Senior Unlocked WindowSubQuest/Start
            sleep FixButtonGroup FixAllObj BtnHealAll BtnBattleAgain WindowQuestAccount/Done TeamQuickDone/Hurry
            """,
        """
            WindowShopMain/Furniture _toggleOnSale categories/Rack categories/Storage categories/Resourcebin #NewFurnitureCell/BuyBtn
            OBJ_Confirm #Furniture OBJ_CFG_ROTATE OBJ_CFG_UPGRADE coinupgradeimg Panel_ItemUpgrade/Button Hurry Pay OBJ_CFG_STORE
            """,
        """
            WindowShopMain/Furniture _toggleOnSale categories/Decoration categories/Carpet categories/Floor categories/Wall
            #NewFurnitureCell ConfirmShopAvatar/Button OBJ_Confirm _toggleInventory SplitGroup PanelDoSplit/Confirm _toggleExchange
            #NewFurnitureCell/BuyBtn
            """,
        """
            WindowShopMain/Heroes #NewHeroCell BtnToDetail #NewHeroEquipmentSlotCell #NewSelectEquipCell Wear #SoulEquipCell Wake
            Upgrade Piece Submit PanelSoulEquip/Unlock PanelSoulEquip/Change Reroll UseItem UseGems
            """,
        """
            WindowShopMain/Inn EvilWarEnterance BtnPrepare SubmitGroup RewardBar/Claim Final/Claim ToBattle Battle_Easy Position
            #TeamMemberCell #TeamMemberCell TeamMemberSelect/Done EvilWar_Battle/Start sleep Fighting Hurry Completed TakeSpoils
            """,
        """
            WindowShopMain/Inn LegionEnterance #LegionListCell Accept ProcessButtonGroup SingleItemSubmitPanel/Submit _btnFirmAppeal
            OrderHelpWarning/Ask BtnEndOrder Unlocked ChestsTab BuyKeys PanelBuyItem/Buy Open0 Open1 Open2
            """,
        """
            Guild _objApply MissionTab _objAssignHeroButton #CellMissionChoosingHero _objAssignButton _objAssistButton sleep
            _objHaventGetRewardSlot OrdersTab submitbtn SingleItemSubmitPanel/Submit WindowFirm/Store BuyButton FirmStore/Box
            ConfirmBox
            """,
        """
            Guild Leave Found _inputFirmName DialogCreateFirm/Confirm Badge #FirmBadgeCell WindowSelectBadge/Confirm _toggleAutoAccept
            sleep _btnApplications WindowFirmMemberApplication/Refuse WindowFirmMemberApplication/Accept _btnAcceptAll
            #ListItemFirmMember _btnPromote _btnDemote _btnKickout _btnAbdicate _inputSearch _panelSearch/Search
            """,
        """
            WindowShopMain/Workers #NewWorkerCell HireBtn BtnToDetail Ubtn SaveBtn AddSlot CoinBtn #Workspace FixWorkspaceButton
            BuildMe Improve CoinUpgradeButton sleep InUpgradeBtn
            """,
        """
            #RobotTrigger NormalBtn Crafts Ubtn CraftSaveBtn CraftResetBtn AddSlotBtn #TmpMachineSlot #NewEquipmentViewCell/BuildBtn
            sleep #TmpMachineSlot Panel_EquipmentJudgeView/Take
            """,
        """
            #script_Template_CraftSlot #NewEquipmentViewCell/BuildBtn NewLackBuildPanel/BuildBtn MakePart NewLackBuildPanel/Buy BuyAll
            NewLackBuildPanel/Reap TeamQuickDone/Hurry sleep Panel_EquipmentJudgeView/Upgrade Panel_EquipmentJudgeView/Take
            """,
        """
            TaskBoard/Tasks MiniFrame RenewBtn ClaimTask ClaimSet GetWeekReward/Change Freebtn GetWeekReward/Take sleep
            WindowShopMain/Board PanelGamerBoard/Tasks CanGetReward AllDoneGroup Achievements _achieveStepReward
            PanelGamerBoard/Rewards Normal Additional CostLevelupBtn BuyBusinessLevel/Buy
            """,
        """
            WindowShopMain/Keeper KeeperPage/ToDress #NewTabCell #AvatarPartCell #AvatarIconCell KeeperPage/Save KeeperPage/Buy
            WindowShopMain/Settings KeeperPage/Rename DialogChangePlayerName/_inputFirmName DialogChangePlayerName/Confirm
            WindowShopMain/Collections #CollectbookEntrance
            """,
        """
            WindowShopMain/Board PanelGamerBoard/BuyVip DialogVipCards/Buy PayButton PanelGamerBoard/VipPage WindowPay/Take
            #CellVipGuardian Light DialogConfirmSelectingGuardian/Confirm MoreFlames PanelBuyItem/Buy WindowPay/Growbag BuyFund
            #CellGrowthFundLevelStage
            """,
        """
            Gifts/Open WindowDailySign/Calendar WindowDailySign/Press Month1/Take Month2/Take Mornings MainGroup sleep
            WindowShopMain/Festival TaskCompleteFlag Spin Stall WindowFestival/Buy
            """,
        """
            Chat GuildTab _inputChating Send OthersGroup Befriend Block Blacklist Unblock Mailbox GetButton DelButton
            """,
    ];

    /// <summary>Added to every errand: the way to the shop, and the answers to most questions.</summary>
    const string Home = "TownMenuPanel/Shop ",
        Answers = " GoOn Tp1_Button KBtn Tp2_Button2";

    /// <summary>
    /// A null separator splits at any white space, so the line breaks within a way separate names
    /// just as spaces do. Removing empty entries guarantees that each step has a first character,
    /// which Find reads without a check.
    /// </summary>
    readonly string[] steps = (Home + way + Answers).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    /// <summary>
    /// Counts by position in `steps`, not by name. A name written twice, such as `#TeamMemberCell
    /// #TeamMemberCell`, therefore has two counters and may be taken ten times instead of five. A
    /// missing key means zero.
    /// </summary>
    readonly Dictionary<int, int> taken = [];
    int left = Moves;
    /// <summary>
    /// The last step that was handed out. Calls that found nothing leave it as it was.
    /// </summary>
    string? last;

    /// <summary>Returns all errands in random order.</summary>
    public static Queue<string> Plan(Random dice)
    {
        // Shuffle works in place, so it gets a copy and the shared list keeps its order. The
        // player asks for a new plan only when the queue is empty, so no errand returns before all
        // the others have had their turn.
        var ways = all.ToArray();
        dice.Shuffle(ways);
        return new(ways);
    }

    /// <summary>
    /// Next does not check this itself, so the caller has to ask before each call.
    /// </summary>
    public bool Over => left <= 0;

    /// <summary>Returns the next step and the object to press. Both are null if no step is within reach.</summary>
    public (string? Step, SceneObject? Thing) Next()
    {
        // Counts down even when no step is found, so an errand that is stuck ends too. Moves that
        // the player spends on other things do not call Next and cost nothing here.
        left--;
        // OrderBy is stable, so steps with equal counts keep their written order. Take
        // `TownMenuPanel/Shop sleep wait ...` where no object can be reached: the first call
        // returns sleep and the second wait, as its count is still 0. The third finds only these
        // two, both at 1, and returns sleep again.
        foreach (int place in Enumerable.Range(0, steps.Length).OrderBy(place => taken.GetValueOrDefault(place)))
        {
            string step = steps[place];
            // Two sleeps never follow each other directly: after one, some other step must be
            // handed out first. If sleep is all that remains within reach, the call ends with
            // nothing. Waits have no such limit and may repeat until their count is used up.
            if (taken.GetValueOrDefault(place) == Times || step is Sleep && last is Sleep)
                continue;
            var thing = step is Wait or Sleep ? null : Find(step);
            if (thing == null && step is not (Wait or Sleep))
                continue;
            // The step counts as done as soon as it is returned, before the caller presses
            // anything. A click without effect therefore uses up a turn as well, and the next call
            // prefers other steps. Changing the dictionary inside the loop does no harm, because
            // the method returns at once.
            taken[place] = taken.GetValueOrDefault(place) + 1;
            return (last = step, thing);
        }
        // With both null, the player drops the errand if he is at home, and otherwise presses
        // Escape or waits a second. A null object alone is no failure, since wait and sleep have
        // none.
        return default;
    }

    /// <summary>
    /// Looks the step up anew on each call, since the screen changes between moves. Null means that
    /// it cannot be pressed now, and Next goes on to another step.
    /// </summary>
    SceneObject? Find(string step)
    {
        // A plain name is a path for the hand. The object found may only be a frame around the
        // real button, so something pressable within it is preferred, and the object itself is the
        // fallback.
        if (step[0] != '#')
            return hand.FindReachable(step) is { } named ? Pressable(named, "") ?? named : null;
        // `#NewFurnitureCell/BuyBtn` gives the type NewFurnitureCell and the name BuyBtn. Without
        // a slash the name is empty, and anything pressable within the object will do.
        string[] words = step[1..].Split('/');
        // The type's name must match exactly, so a derived component is not found by the name of
        // its base. Shuffling lets repeated steps reach different cells of a list. It draws once
        // from the shared dice for each match, so the number of matches also shifts the later
        // choices of the game.
        return world
            .FindAll<Component>()
            .Where(part => part.Running && part.GetType().Name == words[0])
            .OrderBy(_ => dice.Next())
            .Select(part => Pressable(part.Object, words.ElementAtOrDefault(1) ?? ""))
            .FirstOrDefault(static thing => thing != null);
    }

    /// <summary>
    /// Returns the object that carries the click handler, which may lie deeper than `thing`, or
    /// null if there is none that the hand can reach. The `or` belongs to the type pattern, so the
    /// name is checked for both kinds of handler. An empty name accepts any object.
    /// </summary>
    SceneObject? Pressable(SceneObject thing, string name) =>
        thing
            .GetAllBelow<Component>()
            .Where(part => part is IPointerClick or IPointerDown && (name == "" || part.Object.Name == name))
            .Select(static part => part.Object)
            .FirstOrDefault(part => hand.Reach(part) != null);
}
