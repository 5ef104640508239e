/*
 * Describes one skin as a plain table row with prices, sale window and unlock condition, and
 * contains no logic of its own.
 */
namespace Morvex.Lib;

/// <summary>A skin of the shop's floor or walls.</summary>
public class ShopAvatarSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string AssetPath { get; set; } = "";
    public int DecorationPoints { get; set; }

    [Ref<DecorationGroupSource>]
    public int DecorationGroup { get; set; }
    public ShopAvatarComponentType Type { get; set; }
    public int Coin { get; set; }
    public int Currency { get; set; }
    public UnlockSource Unlock { get; set; } = new();
    public DateTime SellBeginTime { get; set; }
    public DateTime SellEndTime { get; set; }
    public int TexRepeat { get; set; }
    public Source Source { get; set; }

    /// <summary>
    /// The value fills the {0} of the format, so an IconName of "oak" leads to the text key
    /// "oak_name".
    /// </summary>
    [TextKey<FurnitureDescInfoSource>(Format = "{0}_name")]
    public string IconName { get; set; } = "";
    public int SourceVersion { get; set; }
}
