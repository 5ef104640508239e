namespace Morvex;

// Sprites arrive in later frames. The one requested last wins, whichever arrives last.
public static partial class SystemUIHelper
{
    const string GreyMaterial = "Assets/Materials/GrayM.mat";

    public static void UpdateSpriteAsync(Image image, string spriteName, Action? DoAct = null) => Load(image, spriteName, null, DoAct);

    public static void UpdateSpriteAsyncWithNativeSize(Image image, string spriteName, Action? DoAct = null) =>
        Load(image, spriteName, static i => i.SetNativeSize(), DoAct);

    /// <summary>
    /// Shows a sprite so that its longer side fits into the box's shorter one. Smaller sprites keep their size. `cmd_scale` is applied after that.
    /// </summary>
    public static void UpdateSpriteAsyncWithSetSize(
        Image image,
        string spriteName,
        Vector2 NeedSize,
        float cmd_scale = 1,
        Action? DoAct = null
    ) =>
        Load(
            image,
            spriteName,
            i =>
            {
                i.SetNativeSize();
                var size = i.Rect.Size;
                float longer = Math.Max(size.X, size.Y),
                    room = Math.Min(NeedSize.X, NeedSize.Y);
                i.Rect.SetSize(size * (longer > room && room > 0 ? room / longer * cmd_scale : cmd_scale));
            },
            DoAct
        );

    static void Load(Image image, string spriteName, Action<Image>? fit, Action? done)
    {
        if (AssetBundleMgr.Instance is not { } assets)
            return;
        image.Color = Color.Clear; // nothing stale while it loads
        AssetSupervisorHelper.SetLoadRecPath(image.Object, spriteName);
        if (spriteName == "")
            return;
        assets.LoadOrNone<Sprite>(spriteName, sprite =>
        {
            if (sprite == null || image.Gone || !AssetSupervisorHelper.isCurrentLoadAsset(image.Object, spriteName))
                return;
            AssetSupervisorHelper.AddAssetSupervisor(image.Object, spriteName);
            image.Color = Color.White;
            image.Sprite = sprite;
            fit?.Invoke(image);
            done?.Invoke();
        });
    }

    /// <summary>Shows one sprite of a sheet.</summary>
    public static void UpdateSpriteAsyncByAltas(Image image, string spriteName, int index, bool SetNativeSize)
    {
        AssetBundleMgr.Instance?.LoadAssetWithSubAssets<Sprite>(spriteName, sprites =>
        {
            if (sprites == null || image.Gone)
                return;
            if (index < 0 || index >= sprites.Length)
            {
                Log.Warning($"Access invalid index of spriteAtlas:{spriteName}, index: {index}");
                return;
            }
            AssetSupervisorHelper.AddAssetSupervisor(image.Object, spriteName);
            image.Sprite = sprites[index];
            if (SetNativeSize)
                image.SetNativeSize();
        });
    }

    /// <summary>Greys a graphic, or restores its colours. The last call counts, even if the material is still loading.</summary>
    public static void SetGray(Graphic img, bool gray)
    {
        var wish = img.Object.GetOrAdd<GreyWish>();
        wish.Grey = gray;
        if (!gray)
        {
            img.Material = null;
            return;
        }
        if (AssetBundleMgr.Instance is not { } assets)
            return;
        assets.SetPermanent(GreyMaterial);
        assets.LoadAsset<Material>(GreyMaterial, material =>
        {
            if (!img.Gone && wish.Grey)
                img.Material = material;
        });
    }

    sealed class GreyWish : Component
    {
        public bool Grey;
    }
}
