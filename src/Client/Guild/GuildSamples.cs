/*
 * Each sample puts the player into a made-up state, mostly through SampleCompany and the setters
 * of Gamer, and then opens the window to show. The state comes first, so that the window finds it
 * when it opens. Samples that use SelfFirmInfo or SelfFirmMemberInfo rely on SampleCompany.Join
 * having set them.
 */
namespace Morvex;

/// <summary>Samples of the search for a guild and of all guild windows, except those of the mission.</summary>
static class GuildSamples
{
    [Sample]
    static void GuildsOpen() => UnlockFirmFunc.Open();

    [Sample(Idle = ["InfoTab"])]
    static void GuildSearch()
    {
        SampleCompany.Gather();
        // Guild 2 has 3 + 2 = 5 members and appears as already applied to, the others with the
        // button to apply.
        Me.SetCandidateFirms([
            .. SampleCompany.GuildIds.Select(id => new FirmProfileForApplicant
            {
                Info = SampleCompany.Guild(id),
                MemberCount = 3 + id,
                HaveSentApplication = id == 2,
            }),
        ]);
        WindowFirm.Open();
    }

    [Sample]
    static void GuildNoneFound()
    {
        SampleCompany.Gather();
        (Me.DetailData.LastFirmName, Me.DetailData.NextFirmDate) = ("Angry Teapots", SystemClock.UtcNow.AddMinutes(95));
        // Empty, not null: null would show the text for a search that is still running.
        Me.SetCandidateFirms([]);
        WindowFirm.Open();
    }

    [Sample]
    static void GuildFound() => DialogCreateFirm.Open();

    [Sample]
    static void GuildFounded()
    {
        SampleCompany.Join();
        PanelFirmCreated.Open(Me.SelfFirmInfo!.Name);
    }

    /// <summary>
    /// Leaves three undecided applications, from players 7, 8 and 9. GuildApplications relies on
    /// number 8.
    /// </summary>
    static void WithApplicants()
    {
        SampleCompany.Join();
        Me.SetFirmMemberApplications([
            .. Enumerable.Range(7, 3).Select(id => new FirmMemberApplication { FirmID = Me.SelfFirmInfo!.ID, UserID = id }),
        ]);
    }

    [Sample]
    static void GuildOwn()
    {
        WithApplicants();
        WindowFirm.Open();
    }

    [Sample]
    static void GuildYoung()
    {
        SampleCompany.Join();
        // The same guild again, with the player as its only member.
        Me.SetSelfFirmInfo(Me.SelfFirmInfo, [Me.SelfFirmMemberInfo!]);
        WindowFirm.Open();
    }

    [Sample]
    static void GuildMemberMenu()
    {
        GuildOwn();
        SampleCompany.Await<WindowFirm>().Object.GetAllBelow<ListItemFirmMember>()[1].OnClick();
    }

    [Sample]
    static void GuildApplications()
    {
        WithApplicants();
        WindowFirmMemberApplication.Open();
        SampleCompany.Await<WindowFirmMemberApplication>();
        // Decided only after the window is open, because the next read of
        // MemberApplicationsWithResult drops decided applications.
        Me.UpdateFirmMemberApplicationResult(FirmMemberApplicationResult.Accept, Me.SelfFirmInfo!.ID, 8);
    }

    [Sample]
    static void GuildBadge()
    {
        SampleCompany.Join();
        WindowSelectBadge.Open();
    }

    [Sample]
    static void GuildToplist()
    {
        SampleCompany.Join();
        WindowFirmToplist.Open();
    }

    [Sample]
    static void GuildStore()
    {
        SampleCompany.Join();
        var (detail, table) = (Me.DetailData, ConfigCache.src_FirmStore);
        var offers = table.SlotItemWeightDataList;
        // Spreads the slots over the whole table: 20 offers and 4 slots give the offers 2, 7, 12
        // and 17. The 2 added keeps the last index in range only if there are more than two offers
        // per slot.
        detail.CurrentFirmStoreSlotList =
        [
            .. Enumerable.Range(0, table.SlotCount).Select(slot => offers[slot * offers.Length / table.SlotCount + 2]),
        ];
        // Only the second slot is sold out, so both looks appear.
        detail.CurrentFirmStoreSlotSaleOut = [.. detail.CurrentFirmStoreSlotList.Select((_, slot) => slot == 1)];
        detail.NextFirmStoreSlotListRefresh = SystemClock.UtcNow.AddHours(5.5);
        FirmStore.Open();
    }

    [Sample]
    static void GuildBox()
    {
        SampleCompany.Join();
        GetFirmBox.Open(new(GamerCommandType.Add_FurnitureCoin, 3));
    }
}
