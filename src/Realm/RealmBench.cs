using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Morvex.Realm;

/// <summary>
/// Measures how fast a realm full of advanced players answers when each sends one request per second. They are at war, and in guilds that have missions. Uses
/// temporary data of its own.
/// </summary>
static class RealmBench
{
    const int Players = 1000,
        GuildSize = 10,
        Seconds = 25,
        WarmUp = 5;
    const double Limit = 20;

    public static async Task<bool> Run(RealmOptions options)
    {
        var folder = Directory.CreateTempSubdirectory("morvex-bench");
        double[] waits;
        await using (var realm = await RealmServer.Start(options with { Data = folder.FullName }))
        {
            await realm.Game.Ready;
            var lines = new List<Line>();
            for (int i = 0; i < Players; i++)
                lines.Add(await Line.Open(realm, i));
            waits =
            [
                .. (await Task.WhenAll(lines.Select((line, i) => line.Play(TimeSpan.FromSeconds((double)i / Players)))))
                    .SelectMany(own => own)
                    .Order(),
            ];
        }
        folder.Delete(recursive: true);
        double slow = waits[waits.Length * 99 / 100];
        Console.Out.WriteLine(
            $"{Players} players, a request a second each: median {waits[waits.Length / 2]:0.0} ms, 99th percentile {slow:0.0} ms (limit {Limit})"
        );
        return slow <= Limit;
    }

    sealed class Line(Socket socket, RequestData[] requests)
    {
        readonly FrameCutter cutter = new();

        public static async Task<Line> Open(RealmServer realm, int number)
        {
            string name = $"keeper{number}",
                guild = $"Guild {number / GuildSize}";
            var (login, requests) = await realm.Thread.Run(() =>
            {
                int id = realm.Accounts.Add(name, "");
                RequestData[] usual = [];
                realm.Game.Change(() =>
                {
                    var player = realm.Game.Find(id)!;
                    (player.IsStocked, player.Role.Name) = (true, name);
                    player.Join(realm.Game.FindGuild(guild) ?? realm.Game.FoundGuild(guild));
                    usual = Usual(player);
                });
                return (NetMessages.Login.Pack(id, realm.Accounts.NewToken(id)), usual);
            });
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            await socket.ConnectAsync(IPAddress.Loopback, realm.GamePort);
            var line = new Line(socket, requests);
            await line.Ask(login);
            return line;
        }

        /// <summary>Frequent requests that change the player's largest records or concern other players.</summary>
        static RequestData[] Usual(Player player) =>
            [
                FurnitureMessages.GatherResourcebin.Pack(player.DetailData.ResourceBinInfos[0].ID, default),
                CraftingMessages.BlueprintFavor.Pack(player.Blueprints[0].EquipmentDataID, true),
                NetMessages.ExchangeCoin.Pack(1),
                CraftingMessages.BlueprintFavor.Pack(player.Blueprints[0].EquipmentDataID, false),
                ChatMessages.Chat.Pack(ChatChannel.Firm, ChatRules.NoEmoji, "Hello!", 0L),
                RaidMessages.QueryPrepareStageProgress.Pack(),
            ];

        /// <summary>Sends one request per second, and returns how many milliseconds each one took.</summary>
        public async Task<List<double>> Play(TimeSpan late)
        {
            var waits = new List<double>();
            await Task.Delay(late);
            using var beat = new PeriodicTimer(TimeSpan.FromSeconds(1));
            for (int second = 0; second < Seconds && await beat.WaitForNextTickAsync(); second++)
            {
                long start = Stopwatch.GetTimestamp();
                await Ask(requests[second % requests.Length]);
                if (second >= WarmUp)
                    waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            await Task.Delay(TimeSpan.FromSeconds(2)); // so that leaving doesn't slow down other players' last requests
            socket.Dispose();
            return waits;
        }

        /// <summary>Sends a request and an echo, and waits for the echo's answer, because not every request gets one.</summary>
        async Task Ask(RequestData request)
        {
            await socket.SendAsync((byte[])[.. Frame.Write(request), .. Frame.Write(NetMessages.Echo.Pack())]);
            while (true)
                if (!cutter.Next(out var body))
                    cutter.Filled(
                        await socket.ReceiveAsync(cutter.Space()) is > 0 and var count ? count : throw new EndOfStreamException()
                    );
                else if (
                    SerializationHelper.Deserialize<MessageBatch>(body.Span).Messages is [var only]
                    && SerializationHelper.Deserialize<Message>(only).Type == (int)SCMsgID.Echo
                )
                    return;
        }
    }
}
