using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>A player at the real windows, and the real realm behind them. The account is made; each test class logs it in.</summary>
public abstract class StagedGameTests : IClassFixture<SampleStage>, IDisposable
{
    private protected readonly SampleStage stage;
    private protected readonly RealmHouse house = RealmHouse.Running();
    private protected readonly StagedLine line;
    private protected readonly int player;
    private protected readonly string token;
    readonly IDisposable entered;

    protected StagedGameTests(SampleStage stage)
    {
        this.stage = stage;
        entered = stage.Enter();
        line = new(stage, house);
        var account = house.Register("Ann");
        (player, token) = (account.id, account.token);
    }

    /// <summary>Logs the player in with the game's real windows, past the tutorial, and waits for the shop.</summary>
    protected void EnterShop(string name)
    {
        Host.Set<ClientUi>(new GameUi());
        house.Change(player, player =>
        {
            player.DetailData.CurrentTask = null;
            player.Role.Name = name;
            player.Guides.Clear();
            player.Guides.AddRange(TeachGuideInfo.AllDone());
        });
        line.LogIn(player, token);
        Until(() => ShopController.Instance != null && UIManager.TryGetWindow<PanelLoading>() == null, "the shop");
    }

    protected void Until(Func<bool> condition, string what) => line.Until(condition, () => what);

    public void Dispose()
    {
        line.Dispose();
        entered.Dispose();
        house.Dispose();
        GC.SuppressFinalize(this);
    }
}
