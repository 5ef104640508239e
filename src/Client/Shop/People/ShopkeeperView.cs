namespace Morvex;

/// Makes the keeper's figure from the parts that the player has chosen. For each slot it knows what the last build shows,
/// what is being tried on (_cfm) and what is worn and saved (_org).
public sealed class ShopkeeperView : Component
{
    public int m_bodyid, m_bodycolorid, m_faceid, m_facecolorid, m_hairid, m_haircolorid, m_itemid, m_itemcolor, m_catid, m_catcolor, m_catitemid, m_catitemcolor;
    public int m_bodyid_cfm, m_bodycolorid_cfm, m_faceid_cfm, m_facecolorid_cfm, m_hairid_cfm, m_haircolorid_cfm, m_itemid_cfm, m_itemcolor_cfm, m_catid_cfm, m_catcolor_cfm, m_catitemid_cfm, m_catitemcolor_cfm;
    public int m_bodyid_org, m_bodycolorid_org, m_faceid_org, m_facecolorid_org, m_hairid_org, m_haircolorid_org, m_itemid_org, m_itemcolor_org, m_catid_org, m_catcolor_org, m_catitemid_org, m_catitemcolor_org;

    /// Gets every finished figure, and what it wears on its back. Copy the figure, don't show it itself.
    public Action<SceneObject, SceneObject?>? OnBuildNpcDone { get; set; }

    /// Where the item belongs: 0 the wings, 1 the pet.
    public int attachpos { get; private set; }

    public static ShopkeeperView GetInstance() => Host.Find<ShopkeeperView>().Live() ?? new SceneObject("ShopkeeperView").Add<ShopkeeperView>();

    protected override void OnCreate() => Host.Set(this);

    public void LoadHero(int bodyid, int bodycolorid, int faceid, int facecolorid, int hairid, int haircolorid, bool confirm, bool is_woman) { }
    public void SetItem(int itemid, int itemcolor, bool confirm) { }
    public void SetCat(int bodyid, int bodycolor, bool confirm) { }
    public void SetCatItem(int itemid, int itemcolor, bool confirm) { }
    public void SaveChange() { }
    public void ResetAll() { }
    public void ResetID(AvatarPart part) { }
    public void ResetID2(AvatarPart part, int id, int colorid) { }
    public bool changed => false;
    public bool Catchanged => false;
    public void RootItemSetNull() { }
}
