namespace Morvex.Lib;

/// <summary>A skin of a hero or civilian. Its id is its index in the list.</summary>
public class HeroAvatar
{
    public string NickName { get; set; } = "";

    [Asset]
    public string Icon { get; set; } = "";

    [Asset]
    public string Prefab { get; set; } = "";
    public HeroAvatarUnlockRequirement[] Requirements { get; set; } = [];
    public int CurrenyPrice { get; set; }
    public int id { get; set; }
    public int hide { get; set; }
    public int iDecorate { get; set; }
}

public class HeroAvatarUnlockRequirement
{
    [Ref<SpecialResourceSource>]
    public int SpecResourceID { get; set; }
    public int Count { get; set; }

    public SpecialResourceSource? SpecResource => ConfigCache.SpecialResourceSourceArray.GetBySourceID(SpecResourceID);
}
