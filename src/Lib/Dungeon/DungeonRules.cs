using Brevatis.Framework;

namespace Morvex.Lib;

/// What the client previews and the realm charges.
public static class DungeonRules
{
    static SecretEnvironmentConfig Table => ConfigCache.SecretEnvironmentConfig;

    /// A newcomer's larder is full.
    public static GamerSecretEnvironmentInfo NewRecord() =>
        new()
        {
            SecretEnvironmentMP = Table.defaultmpmax,
            SecretEnvironmentMP_MAX = Table.defaultmpmax,
            LastGetMPDateTime = SystemClock.UtcNow,
        };
}
