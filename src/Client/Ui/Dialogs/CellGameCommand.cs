/*
 * Draws one reward into a cell and opens its details on a click. UpdateShow keeps the command,
 * hides what an earlier reward may have left, lets SystemUIHelper draw picture and count, and then
 * adds what equipment, blueprints and packages need. RewardFacts decides whether there are
 * details, both for the button's state and for CellClick. Many parts are optional, so that simpler
 * cells can leave them out.
 */
namespace Morvex;

/// <summary>One reward of an offer: picture, name or count, quality and level. A click shows details, if there are any.</summary>
public sealed class CellGameCommand : Component
{
    public const string MoneyHeap = "Assets/Sprites/UI/GameCommandIcon/46_icon1.png";

    const string Experience = "Assets/Sprites/UI/GameCommandIcon/z_icon_exp.png";

    public Image _imgIcon,
        _imgQualityBG;
    /// <summary>
    /// Labels that a cell doesn't have stay null, and the methods below then skip them.
    /// </summary>
    public Text? _txtCount,
        ELevel,
        ItemSourceCount;
    public Image? ItemSourceIcon;

    /// <summary>Labels of cells that show the reward's name and amount separately.</summary>
    public Text? NameLab,
        AmountLab;
    public QualityImage? _imgQuality;
    public SceneObject? _GotFlag;

    /// <summary>The boxes that the pictures are fitted into.</summary>
    public Vector2 SetSizeMain = new(64),
        SetSizeItemSource = new(24);

    /// <summary>
    /// Null after SimpleImgTxt, which makes CellClick do nothing.
    /// </summary>
    public GamerCommand? MyCurrentCmd { get; private set; }

    // ---- what it shows

    public void UpdateShow(GamerCommand command, Action? loaded = null)
    {
        MyCurrentCmd = command;
        // The branches below only switch extras on, so a reused cell would otherwise keep the
        // frame or level of its last reward.
        HideExtras();
        SystemUIHelper.ProcessEventReward(command, _imgIcon, _txtCount, SetSizeMain, loaded);
        if (GamerCommandHelper.IsAddEquipment(command.Type))
        {
            var (row, quality) = (
                GamerCommandHelper.GetRewardEquipmentSource(command),
                GamerCommandHelper.GetRewardEquipmentQuality(command)
            );
            // If no equipment is found for the command, the frame is that of a piece that can be
            // sold.
            Frame(quality, IconPath.getEquipmentQualityBG(quality, row?.CantSale ?? false));
            // Levels are counted from 0 in the data and from 1 on screen: level 0 shows "1". An
            // unknown piece gives 0, which hides the label.
            SetLevel(row == null ? 0 : row.Level + 1);
            // Has to follow ProcessEventReward, which was given the same label, so that the name
            // replaces the count.
            SetText(MultiStringHelper.GetGameCommandRewardName(command, false));
        }
        else if (command.Type == GamerCommandType.Unlock_Blueprints)
        {
            var quality = GamerCommandHelper.GetUnlockBlueprintsQuality(command);
            Frame(quality, IconPath.getBluePrintsQualityBG(quality));
        }
        else if (command.Type == GamerCommandType.Add_Item_Count)
        {
            SetItemSource(GamerCommandHelper.GetAddItemSource(command));
            SetText(
                MultiStringHelper.GetGameCommandRewardName(command, false) + " " + MultiStringHelper.GetGameCommandRewardName(command, true)
            );
        }
        NameLab?.Value = RewardFacts.Name(command);
        AmountLab?.Value = RewardFacts.Amount(command);
        // The button reacts only if CellClick would find something to open.
        Object.Get<Button>()?.Interactable = RewardFacts.Details(command) != null;
    }

    /// <summary>Shows a picture and a text that don't stand for a reward.</summary>
    public void SimpleImgTxt(string sprite, string title)
    {
        MyCurrentCmd = null;
        HideExtras();
        SetGotFlagShow(false);
        SetImage(sprite);
        SetText(title);
        NameLab?.Value = title;
        AmountLab?.Value = "";
        Object.Get<Button>()?.Interactable = false;
    }

    /// <summary>
    /// Level 0 and a null item are the values with which SetLevel and SetItemSource hide their
    /// parts.
    /// </summary>
    void HideExtras()
    {
        _imgQualityBG.Object.Active = false;
        SetLevel(0);
        SetItemSource(null);
    }

    void Frame(Quality quality, string sprite)
    {
        _imgQualityBG.Object.Active = true;
        _imgQuality?.SetQuality(quality);
        SystemUIHelper.UpdateSpriteAsync(_imgQualityBG, sprite);
    }

    public void SetImage(string sprite, Action? loaded = null) =>
        SystemUIHelper.UpdateSpriteAsyncWithSetSize(_imgIcon, sprite, SetSizeMain, DoAct: loaded);

    /// <summary>Like UpdateShow, but shows coins and gems as a heap, as offers and the business pass do.</summary>
    public void UpdateShowHeaped(GamerCommand command)
    {
        UpdateShow(command);
        // Comes after UpdateShow so that the heap replaces the usual picture. The text stays, so
        // 500 coins still show their count.
        if (command.Type is GamerCommandType.Add_Coin or GamerCommandType.Add_Currency)
            SetImage(MoneyHeap);
    }

    public void SetText(string title) => _txtCount?.Value = title;

    public string GetItemName() => _txtCount?.Value ?? "";

    /// <summary>
    /// UpdateShow doesn't touch this flag. Whoever reuses a cell for another reward must set it
    /// anew.
    /// </summary>
    public void SetGotFlagShow(bool show) => _GotFlag?.Active = show;

    public void SetLevel(int level)
    {
        if (ELevel == null)
            return;
        ELevel.Value = $"{level}";
        // Switches the label's parent, so that everything around the number disappears with it.
        ELevel.Object.Parent!.Active = level > 0;
    }

    /// <summary>Shows the content of a package in the cell's corner.</summary>
    public void SetItemSource(ItemSource? item, Action? loaded = null)
    {
        // Needs both the picture and the count; a cell with only one of them shows no content.
        if (ItemSourceIcon == null || ItemSourceCount == null)
            return;
        // A null item gives a null type, which matches none of the kinds below, so the corner is
        // hidden.
        var type = item?.Command.Type;
        bool experience = type is GamerCommandType.Add_Hero_Exp or GamerCommandType.Add_Worker_Exp;
        ItemSourceIcon.Object.Parent!.Active =
            experience || type is GamerCommandType.Add_Resource_Count or GamerCommandType.Add_SpecResource_Count;
        // Stops for packages with other content, whose corner was just hidden.
        if (item == null || !ItemSourceIcon.Object.Parent.Active)
            return;
        // Resources are drawn like a reward of their own, only smaller. Experience has a fixed
        // picture and takes its number from the command: a value of 200 shows "×200".
        if (!experience)
        {
            SystemUIHelper.ProcessEventReward(item.Command, ItemSourceIcon, ItemSourceCount, SetSizeItemSource, loaded);
            return;
        }
        SystemUIHelper.UpdateSpriteAsyncWithSetSize(ItemSourceIcon, Experience, SetSizeItemSource, DoAct: loaded);
        ItemSourceCount.Value = $"×{item.Command.Value}";
    }

    // ---- details

    public void CellClick()
    {
        if (MyCurrentCmd != null)
            RewardFacts.Details(MyCurrentCmd)?.Invoke();
    }
}
