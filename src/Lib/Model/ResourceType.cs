namespace Morvex.Lib;

/// <summary>The twelve raw materials that the bins gather.</summary>
public enum ResourceType
{
    PiLiao = 0,
    MuLiao = 1,
    Tong = 2,
    CaoYao = 3,
    MianBu = 4,
    SongMu = 5,
    Tie = 6,
    BaiHua = 7,
    MoFa = 8,
    BaoShi = 9,
    ShouPi = 10,
    YaMa = 11,
}

public enum SpecialResourceType
{
    Uncategorized = 0,
    ProductionMaterial = 1,
}

/// <summary>Tools that upgrades use up.</summary>
public enum UpgradeToolType
{
    None = 0,
    Type_Furniture = 10,
    Type_Workbench = 11,
    Type_Workspace = 12,
    count = 13,
}
