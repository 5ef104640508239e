using System.Collections;
using System.Security.Cryptography;

namespace Morvex;

/// <summary>Reads the design tables out of their bundle: all of them or none.</summary>
public static class SourceLoader
{
    const string BundleName = "text/source";

    static string PathOf(string file) => $"Assets/Text/Json/{file}.json";

    /// <summary>Remembers which texts the current tables were read from, so that unchanged texts aren't read again.</summary>
    sealed class Source
    {
        public TextAsset? First;
        public TableSet? Tables;
    }

    /// <summary>Loads the tables; called before each login. If it fails, passes false, keeps the old tables and logs the reason.</summary>
    public static IEnumerator LoadSources(Action<bool> done)
    {
        PanelName.InitDic(); // loads the forbidden words, before the first name or chat message
        TableSet? tables = null;
        if (AssetBundleMgr.Instance is { } assets)
        {
            bool loaded = false;
            yield return assets.LoadBundleAssets(BundleName, () => loaded = true);
            if (loaded)
            {
                var texts = Tables.Files.ToDictionary(file => file.Name, file => assets.GetLoadedAsset<TextAsset>(PathOf(file.Name)));
                var (source, first) = (Host.Get<Source>(), texts[Tables.Files[0].Name]);
                if (first != null && first == source.First && source.Tables == ConfigCache.Tables)
                {
                    done(true); // read already, and the bundle is the same
                    yield break;
                }
                string build = MorvexConfig.GetConfigName();
                var reading = new Work<TableSet>(() => Tables.Read(name => Decipher(name, texts[name]), build));
                yield return reading;
                tables = reading.Value;
                (source.First, source.Tables) = (tables == null ? null : first, tables);
            }
        }
        if (tables != null)
            ConfigCache.Use(tables);
        done(tables != null);
    }

    /// <summary>Loads the interface texts. Called once, before the login is shown.</summary>
    public static IEnumerator LoadLanguage(Action<bool> done)
    {
        string name = Tables.Language.Name;
        TextAsset? asset = null;
        if (AssetBundleMgr.Instance is { } assets && assets.Knows(PathOf(name)))
        {
            bool over = false;
            assets.LoadAsset<TextAsset>(PathOf(name), loaded => (asset, over) = (loaded, true));
            yield return Wait.Until(() => over);
        }
        var reading = new Work<TableSet>(() =>
        {
            var read = new TableSet();
            Tables.Language.Read(Decipher(name, asset) ?? throw new TableException(name, "the file is missing"), read, "");
            return read;
        });
        yield return reading;
        if (reading.Value is { } texts)
        {
            ConfigCache.LanguageSource = texts.Rows<LanguageSource>();
            MultiStringHelper.ForgetPrimeTexts();
        }
        done(reading.Value != null);
    }

    static string? Decipher(string name, TextAsset? asset)
    {
        try
        {
            return asset == null ? null : RijndaelHelper.Decrypt(asset.Text);
        }
        catch (Exception failure) when (failure is FormatException or CryptographicException)
        {
            throw new TableException(name, "the text cannot be deciphered", failure);
        }
    }
}
