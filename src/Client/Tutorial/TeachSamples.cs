namespace Morvex;

static class TeachSamples
{
    [Sample]
    static void Talk() => UITalk.Open(ConfigCache.TalkConfig.Talks[0], null, canskip: true);

    /// <summary>The first guide, as a new player meets it.</summary>
    [Sample(Idle = ["DialogpassLayer"])]
    static void FirstSteps() => Guide(0);

    [Sample(Idle = ["DialogpassLayer"])]
    static void FirstStepsReward() => Guide(3);

    static void Guide(int step)
    {
        ShopSamples.Enter(PlayerRecords.New);
        int id = TaskSource.BeginTask!.TeachGuideSourceID;
        if (step == 0)
            Me.ResetGuide(id);
        var guide = Me.GetGuide(id)!;
        TeachguideMgr.Instance.AddActiveGuideStep(guide, guide.GetStepData(step)!);
    }
}
