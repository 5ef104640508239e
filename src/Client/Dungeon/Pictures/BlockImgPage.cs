namespace Morvex;

/// <summary>A puzzle picture with the pieces that the player lacks in grey.</summary>
public sealed class BlockImgPage : Component
{
    public List<BlockImgCell> cells = [];
    public SceneObject coverimg;
    public PuzzleTabs Tabs;
    public Text? NameLab,
        decorationget,
        CountLab;

    BlockImageSource? cursrc;
    bool getall;

    /// <summary>Shows a picture. If `whole` is true, the pieces that the player lacks are in colour, too.</summary>
    public void Show(BlockImageSource picture, bool whole = false)
    {
        (cursrc, getall) = (picture, Me.HaveBlockImgComplete(picture.SourceID));
        foreach (var cell in cells)
            cell.Show(picture, grey: !whole && !Me.HaveBlockImg(picture.SourceID, cell.index + 1));
        coverimg.Active = Tabs.Object.Active = !whole && !getall;
        Tabs.Page = this;
        NameLab?.Value = MultiStringHelper.BlockImgName(picture);
        decorationget?.Value = $"{Me.BlockImgDecoration(picture.SourceID):N0}";
        CountLab?.Value = $"{Me.GetBlockImgCount(picture.SourceID)}/{Puzzles.Pieces}";
        Object.Get<Button>()?.Enabled = getall;
    }

    public BlockImgCell? CellOf(int piece) => cells.Find(cell => cell.index + 1 == piece);

    public void ClickShowALL()
    {
        if (cursrc != null && getall)
            BlockImgBook.GetInstance()?.ShowFull(cursrc);
    }
}

/// <summary>One piece, which shows its part of the whole picture. Pieces are numbered row by row from the top left.</summary>
public sealed class BlockImgCell : Component
{
    /// <summary>How far pictures are shifted down from the middle of their frame.</summary>
    const float Drop = 75;

    static readonly Color missing = new(0.5f, 0.45f, 0.55f);

    public Vector2 blocksize,
        imgsize;
    public int totalx,
        totaly,
        index;
    public Image cellbg;

    public void Show(BlockImageSource picture, bool grey)
    {
        var (column, row) = (index % totalx, index / totalx);
        float x = imgsize.X / 2 + (imgsize.X - blocksize.X * totalx) / 2 - blocksize.X / 2 - blocksize.X * column;
        float y = blocksize.Y / 2 + (imgsize.Y - blocksize.Y * totaly) / 2 - imgsize.Y / 2 + blocksize.Y * row;
        cellbg.Rect.AnchoredPosition = new(x - picture.offsetx, y - Drop);
        cellbg.Load(picture.ImgPath, () => cellbg.Color = grey ? missing : Color.White);
        SystemUIHelper.SetGray(cellbg, grey);
    }
}

/// <summary>The small icon of a picture.</summary>
public sealed class BlockImgRewardCell : Component
{
    public Image Icon;

    public void InitIcon(string path) => Icon.Load(path);
}
