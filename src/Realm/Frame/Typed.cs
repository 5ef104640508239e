namespace Morvex.Realm;

/// What players write for others to read.
static class Typed
{
    /// Kept with the tables.
    public static ForbiddenWords Forbidden => ConfigCache.Tables.One<ForbiddenWords>();

    public static bool Fits(string text, int width) => RoleName.Width(text) <= width && !text.Any(char.IsControl) && !Forbidden.AreIn(text);
}
