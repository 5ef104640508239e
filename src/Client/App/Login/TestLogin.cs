namespace Morvex;

/// <summary>Lets developers log in to a server without the login window. Not part of any scene in the game.</summary>
public sealed class TestLogin : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Login/TestLogin.prefab";

    public string ServerAddress = "127.0.0.1",
        AccessToken = "";
    public int ServerPort = 8017,
        UserID;

    public TextInput _username,
        _password;
    public SceneObject form;
    public Text festivals;

    int shownCount = -1;

    public static void Open() => UIManager.Instance?.OpenWindow<TestLogin>(PrefabFile);

    protected override void OnUpdate(float seconds)
    {
        if (Gamer.Maybe == null)
            DrawLogin();
        else
            DrawFestivalFunctions();
    }

    public void DrawLogin() => (form.Active, festivals.Object.Active) = (true, false);

    public void DrawFestivalFunctions()
    {
        (form.Active, festivals.Object.Active) = (false, true);
        if (shownCount != Me.GetFestivals().Count)
            festivals.Value = $"Own Festival count: {shownCount = Me.GetFestivals().Count}";
    }

    public void DrawTestFunctions() => DrawFestivalFunctions();

    public void LoginAsTestUser() => Enter(ServerAddress, ServerPort, UserID, AccessToken);

    public void LoginByName() =>
        Netware.Instance.LoginByOfficial(_username.Value, _password.Value, MorvexConfig.GetServerListTag(), answer =>
        {
            if (answer is { serverlist: [var first, ..] })
                Enter(first.IP, first.Port, answer.id, answer.token);
        });

    static void Enter(string address, int port, int user, string token) => Netware.Instance.Connect(address, port, connected =>
        {
            (Gamer.LastServerIP, Gamer.LastServerPort) = (address, port);
            if (!connected)
                return;
            LocalPlayer.UserID = user;
            Netware.Instance.RequestLogin(user, token);
        });
}
