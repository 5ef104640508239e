/*
 * Shows the player's puzzle pictures as a book and one of them at full size. Open sorts the
 * pictures for one half of the collection and draws the spread at the remembered index. NextPage
 * and PrePage move that index, and ShowFull lays a single picture over the book, which RotateView
 * turns. The index of each half and the chosen view are kept outside the window, so they survive
 * its closing.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>An album of puzzle pictures, two to a spread. A complete one can be looked at alone, upright or turned.</summary>
public sealed class BlockImgBook : Component, IBackKey
{
    /// <summary>
    /// The index starts at 0 and moves by this step, so it stays even and always points at a left
    /// page.
    /// </summary>
    const int Spread = 2;
    const float Seconds = 0.25f,
        TurnedAngle = 270,
        TurnedScale = 0.6f;

    sealed class Remembered
    {
        public int maleindex,
            femaleindex;
        public bool vview = true;
    }

    public BlockImgPage page1,
        page2;
    public SceneObject nextbtn,
        prebtn,
        FullimgPanel;
    public RectTransform FullBg;
    public Image Fullimg;
    public Text Title;

    List<BlockImageSource> srclist = [];
    bool malepage,
        canrotate = true;

    static Remembered Kept => LocalPlayer.ThisRun<Remembered>();

    /// <summary>
    /// Returns a reference, so that adding to it changes the remembered field itself. The field
    /// depends on malepage, which must be set before the first use.
    /// </summary>
    ref int Index => ref malepage ? ref Kept.maleindex : ref Kept.femaleindex;

    /// <summary>
    /// Upright is no turn at full size; otherwise the picture is turned by 270 degrees and shrunk
    /// to 0.6.
    /// </summary>
    static (Vector3 Angles, float Scale) Pose => Kept.vview ? (default, 1) : (new(0, 0, TurnedAngle), TurnedScale);

    public static BlockImgBook? GetInstance() => UIManager.TryGetWindow<BlockImgBook>();

    public static void Open(bool male) => OpenWindow<BlockImgBook>("PanelBlockImgBook", book =>
        {
            (book.malepage, book.srclist) = (male, InOrder(male));
            book.Title.Value = male ? Words("Dungeon_BookMale") : Words("Dungeon_BookFemale");
            book.CloseFull();
            book.ShowSpread();
        });

    /// <summary>Pictures with the most pieces first, then those with the latest new piece.</summary>
    public static List<BlockImageSource> InOrder(bool male) =>
        [
            .. ConfigCache
                .BlockImageSourceArray.Where(row => row.isMale == male)
                .OrderByDescending(row => Me.GetBlockImgCount(row.SourceID))
                .ThenByDescending(row => Me.GetBlockImgGetTime(row.SourceID))
                .ThenBy(row => row.SourceID),
        ];

    public static void Close() => UIManager.TryCloseWindow<BlockImgBook>();

    public void CloseMe() => Close();

    public void Back()
    {
        // The first press only puts away the full picture, and the next one closes the book.
        if (FullimgPanel.Active)
            CloseFull();
        else
            Close();
    }

    public void NextPage() => Turn(Spread);

    public void PrePage() => Turn(-Spread);

    void Turn(int pages)
    {
        // The range isn't checked here; the buttons are hidden at either end instead.
        Index += pages;
        ShowSpread();
    }

    void ShowSpread()
    {
        // With 5 pictures, index 4 shows the last one on the left, hides the right page and, since
        // 4 + 2 < 5 is false, the next button.
        Show(page1, Index);
        Show(page2, Index + 1);
        (prebtn.Active, nextbtn.Active) = (Index >= Spread, Index + Spread < srclist.Count);

        void Show(BlockImgPage page, int index)
        {
            page.Object.Active = index < srclist.Count;
            if (page.Object.Active)
                page.Show(srclist[index]);
        }
    }

    // ---- one picture alone

    public void ShowFull(BlockImageSource picture)
    {
        // Ends a turn that may still be running. Its last step may then never come, so canrotate
        // is set again after loading.
        FullBg.KillTweens();
        (canrotate, FullBg.LocalAngles) = (false, Pose.Angles);
        // The panel appears only when the image is ready, growing from nothing, so the previous
        // picture isn't seen.
        Fullimg.Load(picture.ImgPath, () =>
        {
            (canrotate, FullBg.LocalScale, FullimgPanel.Active) = (true, default, true);
            FullBg.ScaleTo(Pose.Scale, Seconds);
        });
    }

    public void RotateView()
    {
        if (!canrotate)
            return;
        (canrotate, Kept.vview) = (false, !Kept.vview);
        FullBg.KillTweens();
        // The view was flipped above, so Pose already describes the target.
        FullBg.RotateTo(Pose.Angles, Seconds);
        // Both movements last equally long, so the end of this one frees the button for both.
        FullBg.ScaleTo(Pose.Scale, Seconds).OnDone(() => canrotate = true);
    }

    public void CloseFull() => FullimgPanel.Active = false;
}
