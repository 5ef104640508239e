/*
 * Shows decorations with their suite and the ways to get them, as a single page for a piece in the
 * scene or as a book with a tab per suite. In the book, GotoPage notes the wanted decoration and
 * selects a tab, which leads to SelectedSuite; that loads the suite's IDs into `pages` and calls
 * FreshPage. A Bookmark remembers the last suite, and the index window is moved to it if it is
 * open. DecorationGroupInfo fills the suite and the list of ways for both kinds of page.
 */
namespace Morvex;

/// <summary>One decoration: what it does, its suite, and how to get it. As a book, it pages through a suite.</summary>
public sealed class WindowDecCollect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Window_DecCollectPage.prefab";

    public BookTabs Frame;
    public NewTabCell CellTmp;
    public SceneObject NextBtn,
        PreBtn;
    public FurnitureBookBaseInfo baseinfo;
    public DecorationGroupInfo dgroupinfo;

    int[] pages = [];
    /// <summary>
    /// The position in `pages`, and the decoration at which the next selected suite should open, or
    /// 0 for none.
    /// </summary>
    int grouppageindex,
        gotodecid;

    sealed class Bookmark
    {
        /// <summary>
        /// Position in DecorationChapter.All of the suite shown last.
        /// </summary>
        public int cellindex;
    }

    static Bookmark Last => LocalPlayer.ThisRun<Bookmark>();

    /// <summary>Opens the single page of a piece that the player has.</summary>
    public static void Open(ISceneFurniture piece) => Open(single: true, page =>
        {
            page.baseinfo.SetBaseInfo(piece, locked: false);
            page.dgroupinfo.InitPage(piece.DataID);
        });

    /// <summary>Opens the book at the suite that was shown last.</summary>
    public static void Open() => Open(0);

    public static void Open(int decoration) => Open(single: false, book => book.GotoPage(decoration));

    static void Open(bool single, Action<WindowDecCollect> show) => UIManager.Instance?.OpenWindow<WindowDecCollect>(PrefabFile, root =>
        {
            var book = root.Get<WindowDecCollect>()!;
            book.NextBtn.Active = book.PreBtn.Active = !single;
            book.Frame.Show(tabs: !single);
            show(book);
        });

    public static void Close() => UIManager.TryCloseWindow<WindowDecCollect>();

    public void CloseMe() => Close();

    protected override void OnCreate() => DecorationChapter.MakeTabs(Frame.theTabList, CellTmp, SelectedSuite);

    public void GotoPage(int decoration)
    {
        // Must be set before DoSelect, because SelectedSuite reads it to find the page.
        gotodecid = decoration;
        // If several chapters hold the decoration, the last one wins. An ID that none holds, such
        // as the 0 from Open(), gives -1 and leads to the suite shown last.
        int holding = Array.FindLastIndex(DecorationChapter.All, chapter => chapter.DecorationIDs.Contains(decoration));
        Frame.theTabList.DoSelect(holding >= 0 ? holding : Last.cellindex);
    }

    /// <summary>Shows a suite, and selects it in the index window below, too.</summary>
    void SelectedSuite(DecorationChapter chapter)
    {
        pages = chapter.DecorationIDs;
        // IndexOf gives -1 if the wanted decoration isn't in this suite, and Max turns that into
        // the first page.
        FreshPage(Math.Max(0, Array.IndexOf(pages, gotodecid)));
        // The wish is used up here, so a tab chosen later opens at its first page.
        gotodecid = 0;
        Last.cellindex = Array.FindIndex(DecorationChapter.All, other => other.Name == chapter.Name);
        // Selects only if the index window stands at another suite, so one that already agrees
        // isn't selected again.
        if (WindowDecCollectIndexPage.GetInstance()?.theTabList is { } index && index.currentindex != Last.cellindex)
            index.DoSelect(Last.cellindex);
    }

    public void NextDecPage() => FreshPage(grouppageindex + 1);

    public void PreDecPage() => FreshPage(grouppageindex - 1);

    void FreshPage(int page)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        // Without pages the remainder below would divide by zero. The page before stays on show.
        if (pages.Length == 0)
            return;
        // Wraps at both ends: with 5 decorations, page 5 becomes 0 and page -1 becomes 4.
        int id = pages[grouppageindex = (page + pages.Length) % pages.Length];
        baseinfo.SetBaseInfo(FurnitureType.Decoration, id, 0, locked: !DecorationChapter.IsOwned(id), simple: false);
        dgroupinfo.InitPage(id);
    }
}

/// <summary>A decoration's suite, and how to get the decoration.</summary>
public sealed class DecorationGroupInfo : Component
{
    /// <summary>
    /// MostWays limits the rows. The flags are numbers in the icon_flag file names, a range they
    /// share with the SourceIDs of factions.
    /// </summary>
    const int MostWays = 3,
        LotteryFlag = 4,
        ShopFlag = 5,
        UnknownFlag = 6,
        GuildFlag = 7;

    public Image GroupImage,
        SuiteGroup_icon;
    public SceneObject SuiteGroup,
        NoSuite,
        TotalDescPtView,
        TotalDescPtView_Flag;
    public Text SuiteGroup_name,
        SuiteGroup_rate,
        TotalDescPtView_Value;
    public FurnitureUsageDescCell GetwayTmp;

    readonly List<FurnitureUsageDescCell> GetWayList = [];

    public void InitPage(int decoration)
    {
        var row = ConfigCache.DecorationSource.GetBySourceID(decoration)!;
        // Null for a decoration without a suite, in which case NoSuite is shown instead.
        var suite = ConfigCache.DecorationGroupSourceArray.GetBySourceID(row.SuiteID);
        (SuiteGroup.Active, NoSuite.Active) = (suite != null, suite == null);
        if (suite != null)
            ShowSuite(suite);
        int rows = 0;
        // Ways yields its results lazily and in order of rank, so Take drops the later ones. A
        // keeper level and a faction's two lines already make three, and then lottery and store
        // aren't searched. If there is no way at all, DefaultIfEmpty supplies one row of unknown
        // origin.
        foreach (var (flag, words) in Ways(row).Take(MostWays).DefaultIfEmpty((UnknownFlag, Words("EquipSourceGroupName_Unknown"))))
            SystemUIHelper.GetObj(rows++, GetWayList, GetwayTmp).Show($"Assets/Sprites/UI/CollectBook/icon_flag_{flag}.png", words);
        SystemUIHelper.HideOtherObj(rows, GetWayList);
    }

    /// <summary>
    /// The rate is a percentage rounded up: 1 owned of 3 gives (100 + 3 - 1) / 3 = 34, and none
    /// gives 0. The suite must hold at least one decoration, because its length is the divisor.
    /// </summary>
    void ShowSuite(DecorationGroupSource suite)
    {
        int owned = suite.DecorationIDs.Count(DecorationChapter.IsOwned),
            all = suite.DecorationIDs.Length;
        SystemUIHelper.UpdateSpriteAsync(GroupImage, suite.IconPath);
        SystemUIHelper.UpdateSpriteAsync(SuiteGroup_icon, suite.SuiteIconPath);
        (SuiteGroup_name.Value, SuiteGroup_rate.Value) = (
            MultiStringHelper.GetTheName(suite.SourceName),
            MultiStringHelper.Format("CollectDg", (owned * 100 + all - 1) / all)
        );
        (TotalDescPtView.Active, TotalDescPtView_Value.Value, TotalDescPtView_Flag.Active) = (
            suite.TotalDecoration > 0,
            $"+{suite.TotalDecoration}",
            owned == all
        );
    }

    static IEnumerable<(int Flag, string Words)> Ways(DecorationSource row)
    {
        int id = row.SourceID;
        // The stored keeper level is one lower than the level in the text, so 4 is shown as 5.
        if (row is { Source: Lib.Source.Common, UnlockType: SourceUnlockType.ByKeeperLevel })
            yield return (ShopFlag, MultiStringHelper.Format("decorationgetway_keeperlevelbuy", row.UnlockByKeeperLevel + 1));
        var maker = ConfigCache.LegionConfig.Legions.FirstOrDefault(faction => faction.PeculiarDecorations.Contains(id));
        if (maker is { SourceID: var faction })
        {
            // The faction's own ID serves as the flag, so both rows carry the same icon.
            yield return (faction, MultiStringHelper.Format("decorationgetway_legion1", MultiStringHelper.LegionName(faction)));
            yield return (faction, MultiStringHelper.Format("decorationgetway_legion2", MultiStringHelper.LegionName(faction)));
        }
        // Pools that aren't active are passed over, and the first one with this decoration among
        // its prizes is named.
        var lottery = Array.Find(ConfigCache.FurnitureLotterySourceArray, pool =>
            pool.isActived && pool.Itemlist.Any(prize => prize.FurnitureID == id)
        );
        if (lottery != null)
            yield return (LotteryFlag, MultiStringHelper.Format("decorationgetway_lottery", Words($"FlotteryName_{lottery.SourceID}")));
        var offers = ConfigCache.src_FirmStore.SlotItemWeightDataList;
        // This command carries the decoration's ID in Target, unlike Unlock_Blueprints, where
        // RecipeOrigin reads the ID from Value.
        if (offers.Any(offer => offer.Item is { Type: GamerCommandType.Add_Decoration_Count } item && item.Target == id))
            yield return (GuildFlag, Words("decorationgetway_firmstore"));
    }
}
