using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The boxes behind the boss. Leaving them ends the run.</summary>
public sealed class SecretCellEvent_FinalRewards : Component
{
    const string Name = "PanelSecretGame_FinalRewards";

    public SecretGameFinalBoxCell tmpcell;
    public Text FreeDesc;

    readonly List<SecretGameFinalBoxCell> BoxList = [];
    bool openfromgame;

    public static SecretCellEvent_FinalRewards? Instance => UIManager.TryGetWindow<SecretCellEvent_FinalRewards>();

    /// <summary>Number of free boxes that were requested but aren't open yet.</summary>
    public int Awaited => BoxList.Count(box => box.clicked.Pending);

    /// <summary>Opens the boxes from the last cell of the run.</summary>
    public static void Open() =>
        OpenWindow<SecretCellEvent_FinalRewards>(Name, window =>
            window.UpdateView(Me.CurSecretGameCell?.isFinishCell == true ? Me.CurSecretEnvironmentInfo : null, fromGame: true)
        );

    /// <summary>Opens the boxes from a map's card.</summary>
    public static void Open(SecretEnvMode mode) =>
        OpenWindow<SecretCellEvent_FinalRewards>(Name, window => window.UpdateView(Me.GetModeSecretEnvironmentInfo(mode), fromGame: false));

    public static void Close() => UIManager.TryCloseWindow<SecretCellEvent_FinalRewards>();

    public void CloseMe()
    {
        Close();
        if (openfromgame)
            Netware.Instance.RequestAskEndSecretGame();
    }

    void UpdateView(SecretEnvironmentInfo? map, bool fromGame)
    {
        openfromgame = fromGame;
        if (map is not { IsWon: true })
        {
            Close();
            return;
        }
        int seen = fromGame ? SecretTeam.Peeks(Me.SecretMembers) : 0;
        Fill(BoxList, tmpcell, map.FinalRewardInfo, (cell, box) => cell.InitView(box, map.Difficulty, peek: box.index < seen));
        UpdateCount(map.Difficulty);
    }

    public void UpdateCount(SecretEnvMode mode)
    {
        int total = Table.FinalFreeBoxCount(mode),
            left = Me.GetModeSecretEnvironmentInfo(mode)?.FinalBoxFreeCount ?? 0;
        FreeDesc.Value =
            left != 0
                ? MultiStringHelper.Format("secretgame_finalrewards_freecount", $"{total - left}/{total}")
                : Words("secretgame_finalrewards_costget");
        BoxList.ForEach(box => box.SelfCheck());
    }

    public void OnRefused() => BoxList.ForEach(box => box.clicked.End());
}
