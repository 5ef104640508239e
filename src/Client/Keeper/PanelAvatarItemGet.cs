/*
 * Presents newly received looks in a grid whose size follows their number. Both Open methods lead
 * to Add, which collects the looks in a list held by Host and then opens the window or refreshes
 * the open one. The window reads that list in OnWindowOpen, so looks can be added before it has
 * loaded.
 */
namespace Morvex;

/// <summary>Shows new parts and portraits. Those that arrive while it is open are added.</summary>
[News(Moment = 0)]
public sealed class PanelAvatarItemGet : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelAvatarItemGet.prefab";

    /// <summary>
    /// A type of its own, so that Host.Get finds this list. The static Add and the window share it.
    /// </summary>
    sealed class Received : List<ILook>;

    const int Widest = 5,
        Highest = 3;
    const float Narrowest = 460,
        Rims = 68;

    public newavatarcell TmpPart;
    public RectTransform Frame;
    public LayoutGroup Shelf;
    public SceneObject WayToWardrobe;

    readonly List<newavatarcell> createdcells = [];

    public static void Open(IEnumerable<AvatarInfo> parts) => Add(parts.Select(part => part.Source).OfType<ILook>());

    public static void Open(AvatarIconSource icon) => Add([icon]);

    static void Add(IEnumerable<ILook> things)
    {
        if (UIManager.Instance is not { } windows)
            return;
        var received = Host.Get<Received>();
        bool asked = windows.IsAsked(typeof(PanelAvatarItemGet));
        // Closing doesn't empty the list, so the looks of the last time are dropped when a new
        // window is about to open.
        if (!asked)
            received.Clear();
        // Except leaves out looks that are already listed and repeats within `things`. ToList
        // completes the comparison before the list grows.
        received.AddRange(things.Except(received).ToList());
        if (asked)
            windows.GetWindow<PanelAvatarItemGet>()?.OnWindowOpen();
        else
            windows.OpenSecondaryModalWindow<PanelAvatarItemGet>(PrefabFile);
    }

    /// <summary>
    /// Add also calls this on an open window, so it must be repeatable: it lays out and fills the
    /// whole grid again.
    /// </summary>
    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        // The way to the wardrobe is offered only if the keeper's page isn't open already.
        WayToWardrobe.Active = UIManager.TryGetWindow<KeeperPage>() == null;
        // Up to five looks share one row, and more columns come only when three rows are full: 3
        // looks give 3 columns, 7 give 5, and 20 give 7, since (20 + 2) / 3 is 7 in whole numbers.
        int count = Host.Get<Received>().Count;
        // A fourth row wouldn't fit the screen, so very many items, as from an old saved game, get more columns.
        Shelf.Columns = Math.Max(Math.Clamp(count, 1, Widest), (count + Highest - 1) / Highest);
        Frame.SetWidth(Math.Max(Narrowest, Shelf.Columns * (Shelf.Cell.X + Shelf.Spacing.X) + Rims));
        SystemUIHelper.FillCells(Host.Get<Received>(), createdcells, TmpPart, Show);
    }

    static void Show(newavatarcell cell, ILook look)
    {
        if (look is AvatarSource part)
        {
            cell.SetImg(part.IconPath);
            cell.cellname.Value = MultiStringHelper.AvatarName(part.SourceID);
        }
        else if (look is AvatarIconSource icon)
        {
            cell.SetIconImg(icon.ResPath, icon.Type == AvatarIconType.Border);
            cell.cellname.Value = MultiStringHelper.AvatarFrameName(icon.SourceID);
        }
    }

    public void OnWindowClose() { }

    public void CloseMe() => UIManager.TryCloseWindow<PanelAvatarItemGet>();
}

public sealed class newavatarcell : Component
{
    public Image Icon,
        face;
    public Text cellname;

    public void SetImg(string path) => SetIconImg(path, isFrame: false);

    /// <summary>Shows a new portrait. If it is a frame, it surrounds the player's own picture.</summary>
    public void SetIconImg(string path, bool isFrame)
    {
        SystemUIHelper.UpdateSpriteAsync(Icon, path);
        // The player's own picture appears only inside a frame, and only if one is selected.
        face.Object.Active = isFrame && Me.SelectingAvatarIconCenterSource != null;
        if (face.Object.Active)
            SystemUIHelper.UpdateSpriteAsync(face, Me.SelectingAvatarIconCenterSource!.ResPath);
    }
}
