/*
 * Presents a picture in its own window, either with a newly gained piece or whole as a preview.
 * Open and OpenReview look up the picture and meet in Present, where a piece of null means a
 * preview. Present resets the window, fills the page and runs a sequence that ends by allowing the
 * window to close. PointAt marks the new piece once the page has its full size.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Presents a new piece in its picture, or previews a whole picture.</summary>
[RepeatOpen, News("puzzle-piece")]
public sealed class GetBlockImgPanel : Component, IWindow
{
    const float NameSeconds = 1,
        ShrinkSeconds = 0.25f,
        GrowSeconds = 0.75f;

    public BlockImgPage page;
    public SceneObject fxobj,
        infotext,
        ContinueLab;
    public Text ImageName;
    public Image Piece;

    Sequence? show;

    /// <summary>
    /// The label is also the lock: while it is hidden, CloseMe does nothing, so the presentation
    /// can't be cut short by it.
    /// </summary>
    bool canclose => ContinueLab.Active;

    public static void Open(int picture, int piece)
    {
        // An unknown picture opens no window.
        if (RowOf(picture) is { } row)
            UIManager.Instance?.OpenModalWindow<GetBlockImgPanel>(
                Template(nameof(GetBlockImgPanel)),
                root => root.Get<GetBlockImgPanel>()!.Present(row, piece),
                PriorityLevel: WindowInfo.PresentPriority
            );
    }

    public static void OpenReview(int picture)
    {
        if (RowOf(picture) is { } row)
            OpenWindow<GetBlockImgPanel>(nameof(GetBlockImgPanel), window => window.Present(row, piece: null));
    }

    static BlockImageSource? RowOf(int picture) => ConfigCache.BlockImageSourceArray.GetBySourceID(picture);

    void Present(BlockImageSource picture, int? piece)
    {
        (fxobj.Active, ContinueLab.Active, ImageName.Value) = (false, false, MultiStringHelper.BlockImgName(picture));
        (page.Transform.LocalScale, infotext.Transform.LocalScale) = (default, piece == null ? default : Vector3.One);
        Piece.Load(picture.IconPath);
        // A preview shows all pieces in colour; a gain shows the missing ones in grey.
        page.Show(picture, whole: piece == null);
        // A gain takes 1 + 0.25 + 0.75 = 2 seconds: the text stays, shrinks, and the page grows. A
        // preview skips the first two steps and takes 0.75 seconds.
        show = new Sequence();
        if (piece != null)
            show.Wait(NameSeconds).Append(infotext.Transform.ScaleTo(0, ShrinkSeconds));
        show.Append(page.Transform.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack))
            .OnDone(() =>
            {
                if (piece is { } gained)
                    PointAt(gained);
                ContinueLab.Active = true;
            });
    }

    void PointAt(int piece)
    {
        // Without a matching cell there is no mark, but the caller goes on to show the label, so
        // the window can still be closed.
        if (page.CellOf(piece) is not { } cell)
            return;
        fxobj.Get<Image>()!.Load($"{Sprites}Parts/piece_{piece}.png");
        (fxobj.Transform.Position, fxobj.Active) = (cell.Transform.Position, true);
        AudioManager.TryPlaySFX(AudioManager.sound_new);
    }

    /// <summary>
    /// Stops the sequence, whose last step would otherwise touch a window that is gone.
    /// </summary>
    public void OnWindowClose() => show?.Kill();

    public void CloseMe()
    {
        if (canclose)
            UIManager.TryCloseWindow<GetBlockImgPanel>();
    }
}
