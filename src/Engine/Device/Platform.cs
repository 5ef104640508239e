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

/// <summary>Thrown if the game can't run on this machine. The message tells the player why.</summary>
public sealed class UnfitException(string message) : Exception(message);

/// <summary>Information about the machine and the program. Options and tests can change all of it.</summary>
public sealed class Platform
{
    bool focused = true;
    Reachability? reachability;

    public static Platform Instance => Host.Get<Platform>();

    public string Name { get; set; } =
        OperatingSystem.IsWindows() ? "WindowsPlayer"
        : OperatingSystem.IsMacOS() ? "OSXPlayer"
        : "LinuxPlayer";

    /// <summary>Version of the running program, such as "1.4.0".</summary>
    public string Version { get; set; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0]
        ?? "0.0.0";

    /// <summary>The game's language that is closest to the system's: "en", "cn" or "tw".</summary>
    public string Language
    {
        get => field ??= FindLanguage();
        set;
    }

    /// <summary>Folder of the program and the content shipped with it.</summary>
    public string ProgramFolder { get; set; } = AppContext.BaseDirectory;

    /// <summary>Folder for everything that is kept between runs. Created when first used.</summary>
    public string DataFolder
    {
        get => Directory.CreateDirectory(DataPath).FullName;
        set => DataPath = Path.GetFullPath(value);
    }

    /// <summary>Path of the <see cref="DataFolder"/>, without creating it.</summary>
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

    /// <summary>True while the game's window has the keyboard focus.</summary>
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

    /// <summary>True if the main loop ends after this frame.</summary>
    public bool Quitting { get; private set; }

    public void Quit() => Quitting = true;

    /// <summary>Opens an address in the player's browser. Tests replace it.</summary>
    public Action<Uri> Browser { get; set; } = Browse;

    /// <summary>Shows a web page in the player's browser. Only http and https: addresses come from the network.</summary>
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

    // .NET runs without culture data here, so it can't tell the language.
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
        // Never through a shell, which could run a part of the address as a command.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo("rundll32", ["url.dll,FileProtocolHandler", page.AbsoluteUri])
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [page.AbsoluteUri]);
        Process.Start(start)?.Dispose();
    }
}
