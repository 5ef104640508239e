/*
 * Gathers newly gained looks in a shared list and shows them together in one window. Both public
 * Open overloads reduce their input to pairs of picture and name, and the private one adds these
 * to Received, then redraws or opens the window. OnWindowOpen draws the whole list, so it serves
 * the first opening as well as later additions.
 */
namespace Morvex;

/// Shows new parts and portraits. What comes while it is open joins the others.
[Tour.News]
public sealed class PanelAvatarItemGet : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelAvatarItemGet.prefab";

    sealed class Received : List<(string Picture, string Name)>;

    const int Widest = 5;

    public NewAvatarCell TmpPart;
    public LayoutGroup Shelf;
    public SceneObject WayToWardrobe;

    readonly List<NewAvatarCell> createdcells = [];

    /// <summary>
    /// Parts whose Source is null are left out by OfType.
    /// </summary>
    public static void Open(IEnumerable<AvatarInfo> parts) =>
        Open(
            parts
                .Select(part => part.Source)
                .OfType<AvatarSource>()
                .Select(part => (part.IconPath, MultiStringHelper.AvatarName(part.SourceID)))
        );

    public static void Open(AvatarIconSource icon) => Open([(icon.ResPath, MultiStringHelper.AvatarFrameName(icon.SourceID))]);

    static void Open(IEnumerable<(string Picture, string Name)> things)
    {
        if (UIManager.Instance is not { } windows)
            return;
        var received = Host.Get<Received>();
        bool asked = windows.IsAsked(typeof(PanelAvatarItemGet));
        // Closing doesn't empty the list, so a fresh opening must, or the previous things would
        // show again.
        if (!asked)
            received.Clear();
        // Except also drops repeats within things: with A and B held, adding B, C, C appends one
        // C. ToList finishes reading the list before AddRange changes it.
        received.AddRange(things.Except(received).ToList());
        // If the window is asked for but can't be found yet, nothing is drawn now; the things wait
        // in Received for OnWindowOpen.
        if (asked)
            windows.GetWindow<PanelAvatarItemGet>()?.OnWindowOpen();
        else
            windows.OpenSecondaryModalWindow<PanelAvatarItemGet>(PrefabFile);
    }

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        WayToWardrobe.Active = UIManager.TryGetWindow<KeeperPage>() == null;
        // No things give 1 column, three give 3, and eight give 5 with the rest in further rows.
        Shelf.Columns = Math.Clamp(Host.Get<Received>().Count, 1, Widest);
        SystemUIHelper.FillCells(Host.Get<Received>(), createdcells, TmpPart, (cell, thing) => cell.Show(thing.Picture, thing.Name));
    }

    public void OnWindowClose() { }

    public void CloseMe() => UIManager.TryCloseWindow<PanelAvatarItemGet>();
}

public sealed class NewAvatarCell : Component
{
    public Image Icon;
    public Text cellname;

    public void Show(string picture, string name)
    {
        SystemUIHelper.UpdateSpriteAsync(Icon, picture);
        cellname.Value = name;
    }
}
