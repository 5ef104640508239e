namespace Morvex;

/// What the random player has in mind for a while: the way to a feature that lies behind many presses, and what one does there.
/// He presses what he has pressed least of it, the later the better, and strays as ever.
sealed class Errand(World world, Hand hand, string[] way)
{
    const int Moves = 45;

    /// Names of things, or with a # the class of a part: any of them will do.
    static readonly string[][] all =
    [
        [
            .. Way("ToDungeon PanelSecretMap/Enter Easy/OpenGroup Normal/OpenGroup Member1/Mainbody Member2/Mainbody #TeamMemberCell"),
            .. Way("TeamMemberSelect/Done BtnStartGame RollGroup panelrollview PanelSecretGameEnvinfo/Fight PanelSecretGameEnvinfo/GoOn"),
            .. Way("PanelSecretGameEnvinfo/Buy keybtn GameGroup SecretCellEvent_EventBox/Leave Choice1 SubmitBtn #SecretGameFinalBoxCell"),
            .. Way("#SecretCellEvent_EventAnswer PanelSecretGameUI/Shop"),
        ],
        [
            .. Way("WindowShopMain/Town TownMenuPanel/Map #TownBuilding #TownDynamicEventTrigger WithCoins UITalk GetRewardBtn SubmitBtn"),
            .. Way("PrepareTmp/Place #NewHeroCell BtnJoin TeamOut Hurry TeamQuickDone/Hurry"),
        ],
        [
            .. Way("WindowShopMain/Inn HireMarker WindowHeroHire/Hire #script_Template_QuestSlot #script_Template_QuestCell Position"),
            .. Way("#TeamMemberCell TeamMemberSelect/Done WindowSubQuest/Start TeamQuickDone/Hurry FixButtonGroup FixAllObj BtnHealAll"),
            .. Way("BtnBattleAgain WindowQuestAccount/Done"),
        ],
        [
            .. Way("WindowShopMain/Furniture categories/Rack categories/Storage categories/Resourcebin BuyBtn #Furniture OBJ_CFG_ROTATE"),
            .. Way("OBJ_CFG_UPGRADE coinupgradeimg OBJ_CFG_STORE OBJ_Confirm"),
        ],
        [
            .. Way("WindowShopMain/Heroes #NewHeroCell BtnToDetail #NewHeroEquipmentSlotCell #NewSelectEquipCell Wear #SoulEquipCell Wake"),
            .. Way("Upgrade Piece Submit"),
        ],
        [
            .. Way("WindowShopMain/Inn EvilWarEnterance BtnPrepare SubmitGroup RewardBar/Claim Final/Claim ToBattle Battle_Easy Fighting"),
            .. Way("Position #TeamMemberCell TeamMemberSelect/Done EvilWar_Battle/Start Hurry Completed TakeSpoils"),
        ],
        [
            .. Way("WindowShopMain/Inn LegionEnterance #LegionListCell Accept ProcessButtonGroup SingleItemSubmitPanel/Submit BtnEndOrder"),
            .. Way("ChestsTab BuyKeys PanelBuyItem/Buy Open0 Open1"),
        ],
        [
            .. Way("Guild _objApply MissionTab _objAssignButton _objAssistButton _objAssignHeroButton _objHaventGetRewardSlot OrdersTab"),
            .. Way("submitbtn SingleItemSubmitPanel/Submit WindowFirm/Store BuyButton Box ConfirmBox"),
        ],
    ];

    /// What most questions are answered with.
    static readonly string[] answers = Way("GoOn Tp1_Button KBtn Tp2_Button2");

    readonly string[] steps = [.. way, .. answers];
    readonly int[] pressed = new int[way.Length + answers.Length];
    int left = Moves;

    static string[] Way(string names) => names.Split(' ');

    public static Errand Choose(World world, Hand hand, Random dice) => new(world, hand, all[dice.Next(all.Length)]);

    public bool Over => left <= 0;

    public SceneObject? Next()
    {
        left--;
        foreach (int step in Enumerable.Range(0, steps.Length).OrderBy(step => pressed[step]).ThenByDescending(static step => step))
            if (Find(steps[step]) is { } thing)
            {
                pressed[step]++;
                return thing;
            }
        return null;
    }

    SceneObject? Find(string step) =>
        step[0] != '#'
            ? hand.FindReachable(step)
            : world
                .FindAll<Component>()
                .Where(part => part.Running && part.GetType().Name == step[1..])
                .SelectMany(static part => part.Object.GetAllBelow<Component>().Where(static below => below is IPointerClick))
                .Select(static part => part.Object)
                .FirstOrDefault(thing => hand.Reach(thing) != null);
}
