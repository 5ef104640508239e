namespace Morvex.Lib;

/// A skin of a hero or of a townsman. Its id is its place in the list.
public class HeroAvatar
{
    public string NickName { get; set; } = "";
    public string Icon { get; set; } = "";
    public string Prefab { get; set; } = "";
    public HeroAvatarUnlockRequirement[] Requirements { get; set; } = [];
    public int CurrenyPrice { get; set; }
    public int id { get; set; }
    public int hide { get; set; }
    public int iDecorate { get; set; }
}

public class HeroAvatarUnlockRequirement
{
    public int SpecResourceID { get; set; }
    public int Count { get; set; }
}
