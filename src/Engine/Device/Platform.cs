using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Morvex.Engine;

public enum Reachability
{
    None,
    Carrier,
    Local,
}

/// The game cannot run here; the message tells the player why.
public sealed class UnfitException(string message) : Exception(message);

/// What the game knows of the machine and the program. Everything can be set, by an option or a test.
public sealed class Platform
{
    bool focused = true;
    Reachability? reachability;

    public static Platform Instance => Host.Get<Platform>();

    public string Name { get; set; } =
        OperatingSystem.IsWindows() ? "WindowsPlayer"
        : OperatingSystem.IsMacOS() ? "OSXPlayer"
        : "LinuxPlayer";

    /// Of the running program, such as "1.4.0".
    public string Version { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0]
        ?? "0.0.0";

    /// The system's language as far as the game has it: "en", "cn" or "tw".
    public string Language
    {
        get => field ??= FindLanguage();
        set;
    }

    /// Where the program lies, with the content that comes with it.
    public string ProgramFolder { get; set; } = AppContext.BaseDirectory;

    /// Where everything is kept that outlives a run. Made when it is first asked for.
    public string DataFolder
    {
        get => Directory.CreateDirectory(DataPath).FullName;
        set => DataPath = Path.GetFullPath(value);
    }

    /// The same without making it.
    public string DataPath { get; private set; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Morvex"
        );

    public Reachability Reachability
    {
        get => reachability ?? (NetworkInterface.GetIsNetworkAvailable() ? Reachability.Local : Reachability.None);
        set => reachability = value;
    }

    /// Whether the player looks at the game's window.
    public bool Focused
    {
        get => focused;
        set
        {
            if (focused == value)
                return;
            focused = value;
            FocusChanged?.Invoke(value);
        }
    }

    public event Action<bool>? FocusChanged;

    /// The main loop ends after this frame.
    public bool Quitting { get; private set; }

    public void Quit() => Quitting = true;

    /// How an address is shown.
    public Action<Uri> Browser { get; set; } = Browse;

    /// Shows a web page in the player's browser. Only http and https: addresses come from the network.
    public bool OpenAddress(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning("An address was not opened: it is no web page.");
            return false;
        }
        return Log.Guard(() => Browser(uri));
    }

    [DllImport("kernel32")]
    static extern ushort GetUserDefaultUILanguage();

    // The runtime runs without cultures, so it cannot tell.
    static string FindLanguage()
    {
        string name = OperatingSystem.IsWindows()
            ? (GetUserDefaultUILanguage() & 0x3FF, GetUserDefaultUILanguage()) switch
            {
                (4, 0x0404 or 0x0C04 or 0x1404) => "zh_TW",
                (4, _) => "zh",
                _ => "en",
            }
            : new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
                .Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(value => !string.IsNullOrEmpty(value))
                ?? "";
        return !name.StartsWith("zh") ? "en"
            : name.StartsWith("zh_TW") || name.StartsWith("zh_HK") || name.Contains("Hant") ? "tw"
            : "cn";
    }

    static void Browse(Uri page)
    {
        // Never through a shell: the address is one argument, whatever it holds.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo("rundll32", ["url.dll,FileProtocolHandler", page.AbsoluteUri])
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [page.AbsoluteUri]);
        Process.Start(start)?.Dispose();
    }
}
