namespace Morvex.Lib;

/// <summary>A puzzle picture with 20 pieces.</summary>
public sealed class BlockImageSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string Name_EN { get; set; } = "";
    public string Name_TW { get; set; } = "";
    public string Name_CN { get; set; } = "";

    /// <summary>Decoration points for each piece. <see cref="TotalDecoration"/> is added for a complete picture.</summary>
    public int BlockDecoration { get; set; }
    public int TotalDecoration { get; set; }

    [Asset]
    public string ImgPath { get; set; } = "";
    public bool isMale { get; set; }
    public float offsetx { get; set; }
    public float offsety { get; set; }

    [Asset]
    public string IconPath { get; set; } = "";
    public int Final_Weight { get; set; }
    public int SourceVersion { get; set; }
}
