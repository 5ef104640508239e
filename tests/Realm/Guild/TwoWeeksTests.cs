using static Morvex.Lib.GuildMessages;

namespace Morvex.Tests.Realm;

/// <summary>A realm shared by friends of all levels, who play at different hours and join and leave guilds. Some stop playing for good.</summary>
public sealed class TwoWeeksTests : IDisposable
{
    const int Days = 14;

    static readonly int[] levels = [50, 45, 40, 36, 32, 28, 25, 20, 16, 12, 8, 5];

    /// <summary>The last day on which a keeper plays, by the keeper's index. One of them leads a guild.</summary>
    static readonly Dictionary<int, int> lastVisits = new()
    {
        [2] = 1,
        [4] = 6,
        [11] = 3,
    };

    readonly RealmHouse house = new(neighbours: true);

    /// <summary>For each keeper, the index of the one who founds the guild that they want to be in.</summary>
    readonly int[] homes = [0, 0, 0, 0, 4, 4, 4, 7, 7, 7, 10, 10];

    public void Dispose() => house.Dispose();

    [Fact, Trait("Category", "slow")]
    public void WhoeverPlaysFindsCompanyMissionsAndRaidsThatSuitHimAndGetsWhatHeEarns()
    {
        List<Resident> keepers = [.. levels.Select((level, index) => new Resident(house, $"Keeper {index}", level))];
        for (int day = 0; day <= Days; day++)
            foreach (var (index, keeper) in keepers.Index())
            {
                if (index % 4 == 0)
                    house.Pass(TimeSpan.FromHours(8));
                if (day <= lastVisits.GetValueOrDefault(index, Days))
                    keeper.Visit(seat => Mingle(seat, index, day));
            }
        // All missions end, and players find what they are owed there or in their mail.
        house.Pass(TimeSpan.FromHours(8));
        foreach (var (index, keeper) in keepers.Index())
        {
            keeper.Seat.Reconnect();
            keeper.Seat.Do(GetFirmMissionRewards);
            int members = keeper.Seat.Look(player => player.Guild!.Members.Count);
            string story =
                $"Level {keeper.Level} came {keeper.Visits} times, found {members} in his guild and {keeper.Missions} missions, was not paid for {keeper.Owed} "
                + $"and could supply the raid {keeper.Supplied} times of {keeper.Preparations}";
            bool content =
                members >= 6 && keeper.Missions * 3 >= keeper.Visits && keeper.Owed == 0 && keeper.Supplied == keeper.Preparations;
            Assert.True(content, story);
        }
        Assert.Contains(keepers, keeper => keeper.Supplied > 3);

        void Mingle(Seat seat, int index, int day)
        {
            if (seat.GuildId() == 0)
            {
                if (index == homes[index])
                    seat.Do(CreateNewFirm, $"Guild {index}");
                else if (keepers[homes[index]].Seat.GuildId() is > 0 and var guild)
                    seat.Do(ApplyForFirmMember, guild);
            }
            foreach (
                var application in seat.Look(player =>
                    player.Guild is { } own && own.LeaderIds.Contains(player.Id) ? own.Applications.ToList() : []
                )
            )
                seat.Do(AcceptFirmMemberApplication, application.FirmID, application.UserID);
            // One leaves and one is removed, soon after they have sent their heroes.
            if ((index, day) is not ((3, 8) or (5, 5)))
                return;
            house.Pass(TimeSpan.FromHours(2));
            if (index == 5)
                seat.Do(LeaveFirm, seat.GuildId());
            else
            {
                keepers[0].Seat.Reconnect();
                keepers[0].Seat.Do(KickoutFirmMember, seat.Id);
                keepers[0].Seat.Leave();
            }
            homes[index] = 10;
        }
    }
}
