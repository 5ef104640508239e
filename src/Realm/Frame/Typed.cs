namespace Morvex.Realm;

/// <summary>Checks what players write for others to read.</summary>
static class Typed
{
    public static ForbiddenWords Forbidden => ConfigCache.Tables.One<ForbiddenWords>();

    public static bool Fits(string text, int width) => RoleName.Width(text) <= width && !text.Any(char.IsControl) && !Forbidden.AreIn(text);
}
