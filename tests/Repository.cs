namespace Morvex.Tests;

/// <summary>The folders of the checkout that the tests were built in.</summary>
static class Repository
{
    public static readonly string Root = FindRoot(),
        Content = Path.Combine(Root, "content"),
        Tables = Path.Combine(Content, "Tables");

    static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Morvex.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
