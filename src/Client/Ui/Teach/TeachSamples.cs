namespace Morvex;

static class TeachSamples
{
    [Sample] static void Talk() => UITalk.Open(ConfigCache.TalkConfig.Talks[0], null, canskip: true);
}
