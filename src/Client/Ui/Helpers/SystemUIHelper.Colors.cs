/*
 * Holds the fixed palette of the interface and maps item qualities to colours. The fields are
 * shared constants with components from 0 to 1. Two methods choose by quality: QualityColor
 * returns these fields, while QualityNameColor takes most of its colours from the loaded Styles,
 * so it needs Styles.Instance when called.
 */
namespace Morvex;

// The colours that windows show numbers and names in.
public static partial class SystemUIHelper
{
    /// <summary>
    /// Equals about 241, 234, 206 in bytes. Both quality methods return it for Common, so changing
    /// it affects item names as well.
    /// </summary>
    public static readonly Color defaultColor = new(0.945f, 0.91765f, 0.80784f);
    public static readonly Color ColorNormal = Color.White;
    public static readonly Color ColorGood = new(0, 0.5412f, 0.055f);
    public static readonly Color ColorGreat = new(0, 0.3333f, 0.596f);
    public static readonly Color ColorEpic = new(0.4627f, 0, 0.596f);
    public static readonly Color ColorLegendary = new(0.7333f, 0.4666f, 0);
    public static readonly Color ColorMythical = new(0.7059f, 0.0431f, 0.0431f);
    public static readonly Color UINumerColorB = new(0.47f, 1, 0.80784f, 0.98f);
    public static readonly Color ColorGreen = new(0.102f, 0.867f, 0.102f);
    /// <summary>
    /// WindowWarning.ShowSize uses this when the total exceeds the limit: 10 needed and 95 present
    /// against a limit of 100 shows 105 in red.
    /// </summary>
    public static readonly Color ColorRed = new(0.847f, 0.1568f, 0.149f);
    /// <summary>
    /// The fourth component is the opacity, here one half, so what lies behind shows through.
    /// </summary>
    public static readonly Color ColorSelected = new(0.392f, 1, 0, 0.5f);
    public static readonly Color ColorSaleBase = new(0.47f, 0.117f, 0);
    public static readonly Color ColorSaleBuffer = new(0.4f, 1, 0);
    public static readonly Color ColorSaleBuffer2 = new(0.098f, 0.49f, 0.098f);
    public static readonly Color ColorSaleDis = new(1, 0.392f, 0.392f);
    public static readonly Color DropDownColor = new(1, 0.67f, 0.0823f);
    public static readonly Color ColorLike = new(0.0157f, 0.698f, 0.0157f);
    public static readonly Color ColorNormalLike = new(1, 0.9333f, 0.18f);
    public static readonly Color ColorDisLike = new(1, 0, 0.1176f);

    /// <summary>Returns the colour for names on a dark background, where the colours of the item slots are hard to read.</summary>
    public static Color QualityNameColor(Quality q) =>
        q switch
        {
            Quality.Good => Styles.Instance.Color("leaf"),
            Quality.Great => Styles.Instance.Color("sky"),
            Quality.Epic => Styles.Instance.Color("violet"),
            Quality.Legendary => Styles.Instance.Color("gold"),
            Quality.Mythical => Styles.Instance.Color("red"),
            _ => defaultColor,
        };

    /// <summary>
    /// Good maps to ColorGreen here, not to ColorGood. A quality outside the list gives white,
    /// whereas QualityNameColor falls back to defaultColor. A new quality needs a case in both
    /// methods, or it silently gets these fallbacks.
    /// </summary>
    public static Color QualityColor(Quality q) =>
        q switch
        {
            Quality.Common => defaultColor,
            Quality.Good => ColorGreen,
            Quality.Great => ColorGreat,
            Quality.Epic => ColorEpic,
            Quality.Legendary => ColorLegendary,
            Quality.Mythical => ColorMythical,
            _ => Color.White,
        };
}
