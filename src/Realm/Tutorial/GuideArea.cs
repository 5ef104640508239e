namespace Morvex.Realm;

/// <summary>Stores how far players are in the tutorials. The client decides what comes next, and gets no answers.</summary>
sealed class GuideArea : Area
{
    public GuideArea(GameServer server)
        : base(server)
    {
        On(NetMessages.ActiveNewGuide, (player, id) => Open(player, id));
        On(NetMessages.SetGameGuide, SetDone);
    }

    /// <summary>
    /// Finds or starts a tutorial, or returns null if there is none with this id. One that follows another starts without a message of its own, so any message
    /// may be its first.
    /// </summary>
    static TeachGuideInfo? Open(Player player, int id)
    {
        if (player.Guides.Find(guide => guide.SourceID == id) is { } held)
            return held;
        if (ConfigCache.TeachGuideSourceArray.GetBySourceID(id) == null)
            return null;
        var guide = new TeachGuideInfo();
        guide.InitTeachGuideInfo(id);
        player.Guides.Add(guide);
        return guide;
    }

    /// <summary>Marks a step of a tutorial as done. If `step` is -1, the player has skipped the rest.</summary>
    static void SetDone(Player player, int id, int step)
    {
        if (Open(player, id) is not { } guide)
            return;
        var done = guide.StepDone;
        if (step == -1)
            guide.StepDone = [.. done.Select(static _ => true)];
        else if (step >= 0 && step < done.Count)
            done[step] = true;
    }
}
